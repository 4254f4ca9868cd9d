using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Xml.Serialization;
using Engine;

/// <summary>
/// Reads and writes protected data files. The cipher is that of the files that are out there: it keeps curious players
/// from reading tables, and guards nothing of worth.
/// </summary>
public static class GameFileMgr
{
    /// <summary>Eight ASCII characters, set by the program; a file opens only with the key that it was written with.</summary>
    public static string m_PrivateKey { get; set; } = "";

    private static string GamesData => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "games", "Data"));

    public static ICryptoTransform GetCryptoTransform(bool bEncrypto)
    {
        var key = Encoding.ASCII.GetBytes(m_PrivateKey);
        using var cipher = DES.Create();
        return bEncrypto ? cipher.CreateEncryptor(key, key) : cipher.CreateDecryptor(key, key);
    }

    /// <summary>The entries of a list in the games' data folder; none if there is no such file.</summary>
    public static List<string> LoadDatFile(string fileName)
    {
        var path = Files.Inside(GamesData, fileName);
        return File.Exists(path) ? ReadEntries(File.ReadAllBytes(path)) : [];
    }

    /// <summary>The entries of a list that came in a bundle; "\n" in them breaks the line.</summary>
    public static List<string> LoadDatFile(byte[]? textAsset) =>
        textAsset == null ? [] : ReadEntries(textAsset).ConvertAll(entry => entry.Replace("\\n", "\n"));

    /// <summary>Protects a whole file, or writes a protected one as readable text.</summary>
    public static void CryptoFile(string inputFilePath, string outputFilePath, bool bEncrypto)
    {
        var input = File.ReadAllBytes(inputFilePath);
        if (bEncrypto)
            File.WriteAllBytes(outputFilePath, Transform(input, true));
        else
            File.WriteAllText(outputFilePath, ReadText(input, Encoding.UTF8), Encoding.Unicode);
    }

    public static void EncryptoAndSerialize<T>(string filePath, T data)
    {
        using var document = new MemoryStream();
        new XmlSerializer(typeof(T)).Serialize(document, data);
        File.WriteAllBytes(filePath, Transform(document.ToArray(), true));
    }

    /// <summary>The record in a protected file; none in an empty one.</summary>
    public static T? DecryptoAndSerialize<T>(string filePath)
        where T : class
    {
        var document = Transform(File.ReadAllBytes(filePath), false);
        return document.Length == 0 ? null : (T?)new XmlSerializer(typeof(T)).Deserialize(new MemoryStream(document));
    }

    public static void Serialize<T>(T records, string filePath) =>
        File.WriteAllBytes(filePath, JsonSerializer.SerializeToUtf8Bytes(records));

    /// <summary>Plain data only: whatever stands in the file, no other type than the wanted one is ever made.</summary>
    public static T? Deserialize<T>(byte[] textAsset) => JsonSerializer.Deserialize<T>(textAsset);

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
