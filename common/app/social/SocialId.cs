using System.Security.Cryptography;
using System.Text;

namespace Public;

public static class SocialId
{
    /// <summary>Whose token this is, as the network tells anybody who shows it. The token can't be worked out from that.</summary>
    public static string Of(string token) =>
        $"{BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes("user " + token))) % 1_000_000_000_000_000:D15}";
}
