using System.Security.Cryptography;
using Engine;

/// <summary>
/// Bundles, pictures and sounds tell by themselves that they were damaged on this device. A text doesn't, so the digest of
/// each is kept, and one that has changed since its download is fetched anew.
/// </summary>
internal static class TextSeals
{
    public static void Put(IQuestParameter text, byte[] content) =>
        Preferences.SetString(KeyOf(text), DigestOf(content));

    public static bool IsWhole(IQuestParameter text) =>
        Files.Read(PathMgr.GetDocumentDirectoryPath(text.FileName, false, text.UseType)) is { } content
        && Preferences.GetString(KeyOf(text)) == DigestOf(content);

    private static string KeyOf(IQuestParameter text) => "TextSeal." + text.FileName;

    private static string DigestOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, 8));
}
