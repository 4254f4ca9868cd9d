using System.Security.Cryptography;
using System.Text;

namespace House;

/// <summary>A file that clients can fetch.</summary>
/// <param name="Folder">Below the version's address, such as "/System"; empty for bundles.</param>
/// <param name="Label">Changes exactly when the content does.</param>
/// <param name="Size">In bytes.</param>
internal sealed record ServedFile(string Folder, string Name, string Label, long Size, Func<byte[]> Read)
{
    public string Path => $"{Folder}/{Name}";

    public static ServedFile Of(string folder, string name, byte[] content) =>
        new(folder, name, LabelOf(content), content.Length, () => content);

    public static ServedFile Of(string folder, string name, string text) =>
        Of(folder, name, Encoding.UTF8.GetBytes(text));

    private static string LabelOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, 10));
}
