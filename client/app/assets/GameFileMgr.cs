using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Reads protected data files. The cipher is that of the files that are out there: it keeps curious players
/// from reading tables, and guards nothing of worth.
/// </summary>
public static partial class GameFileMgr
{
    /// <summary>Eight ASCII characters, set by the program; a file opens only with the key that it was written with.</summary>
    public static string m_PrivateKey { get; set; } = "";

    public static ICryptoTransform GetCryptoTransform(bool bEncrypto)
    {
        var key = Encoding.ASCII.GetBytes(m_PrivateKey);
        using var cipher = DES.Create();
        return bEncrypto ? cipher.CreateEncryptor(key, key) : cipher.CreateDecryptor(key, key);
    }

    /// <summary>The entries of a list that came in a bundle; "\n" in them breaks the line.</summary>
    public static List<string> LoadDatFile(byte[]? textAsset) =>
        textAsset == null ? [] : ReadEntries(textAsset).ConvertAll(entry => entry.Replace("\\n", "\n"));

    /// <summary>The lines between the header and the first empty one.</summary>
    private static List<string> ReadEntries(byte[] file) =>
        [.. ReadText(file, Encoding.Unicode).Replace("\r", "").Split('\n').Skip(1).TakeWhile(line => line != "")];

    /// <param name="usual">For a text that doesn't begin with a mark of its encoding.</param>
    private static string ReadText(byte[] file, Encoding usual)
    {
        using var reader = new StreamReader(new MemoryStream(Transform(file, false)), usual);
        return reader.ReadToEnd();
    }

    private static byte[] Transform(byte[] content, bool bEncrypto)
    {
        using var transform = GetCryptoTransform(bEncrypto);
        return transform.TransformFinalBlock(content, 0, content.Length);
    }
}
