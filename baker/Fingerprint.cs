using System.Security.Cryptography;
using System.Text;

namespace Baker;

/// <summary>A short text that stands for content: letters and digits only, as the lists of labels need it.</summary>
internal static class Fingerprint
{
    public static string Of(params ReadOnlySpan<byte[]> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts)
        {
            // the length keeps ("ab", "c") apart from ("a", "bc")
            hash.AppendData(BitConverter.GetBytes(part.Length));
            hash.AppendData(part);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 10));
    }

    public static string Of(params ReadOnlySpan<string> parts)
    {
        var bytes = new byte[parts.Length][];
        for (var i = 0; i < parts.Length; i++)
            bytes[i] = Encoding.UTF8.GetBytes(parts[i]);
        return Of(bytes);
    }
}
