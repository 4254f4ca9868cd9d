using System.Text;
using System.Text.Json;
using System.Xml.Serialization;
using Engine;

/// <summary>Protected files on the disk, in the forms that the tools for them write.</summary>
public static partial class GameFileMgr
{
    private static string GamesData => Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "games", "Data"));

    /// <summary>The entries of a list in the games' data folder; none if there is no such file.</summary>
    public static List<string> LoadDatFile(string fileName)
    {
        var path = Files.Inside(GamesData, fileName);
        return File.Exists(path) ? ReadEntries(File.ReadAllBytes(path)) : [];
    }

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
}
