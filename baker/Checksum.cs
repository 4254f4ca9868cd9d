using System.IO.Compression;

namespace Baker;

/// <summary>Tells whether a file of the cache is still what was written: a power cut or a failing disk may damage any.</summary>
internal static class Checksum
{
    /// <summary>The sum that a zip file notes of each entry. Zipping into the void is the quick way to it.</summary>
    public static uint Of(Stream content)
    {
        using var zip = new ZipArchive(Stream.Null, ZipArchiveMode.Create);
        var entry = zip.CreateEntry("it", CompressionLevel.NoCompression);
        using (var copy = entry.Open())
            content.CopyTo(copy);
        return entry.Crc32;
    }

    /// <summary>Whoever replaces or deletes the file meanwhile can do so.</summary>
    public static FileStream Open(string file) =>
        new(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
}
