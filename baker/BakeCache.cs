using System.IO.Compression;

namespace Baker;

/// <summary>
/// Everything that was baked, as zip files named after a fingerprint of all that went into them. Any number of checkouts
/// and processes share the folder: a file appears whole, and goes only when nobody has used it for two weeks.
/// </summary>
internal sealed class BakeCache(string folder)
{
    private static readonly TimeSpan KeepUnusedFor = TimeSpan.FromDays(14);

    private readonly DirectoryInfo folder = new(folder);

    public FileInfo this[string name] => new(Path.Combine(folder.FullName, name));

    /// <summary>The file of this name, which then stays for two more weeks; none if nobody has made it.</summary>
    public string? Use(string name)
    {
        if (this[name] is not { Exists: true } file)
            return null;
        file.LastWriteTimeUtc = DateTime.UtcNow;
        return file.FullName;
    }

    /// <summary>The file of this name; <paramref name="make"/> runs only if nobody has made it or is making it.</summary>
    public string Once(string name, Func<string> make)
    {
        if (Use(name) is { } file)
            return file;
        folder.Create();
        using var turn = Turn.Take(this[name].FullName);
        return Use(name) ?? make();
    }

    public string Store(string name, IEnumerable<(string Name, byte[] Content)> entries)
    {
        var file = this[name].FullName;
        var draft = $"{file}.{Guid.NewGuid():N}";
        try
        {
            using (var zip = ZipFile.Open(draft, ZipArchiveMode.Create))
                foreach (var (entry, content) in entries)
                {
                    // pictures and sounds hardly shrink, and a stored entry is read at once
                    using var stream = zip.CreateEntry(entry, CompressionLevel.NoCompression).Open();
                    stream.Write(content);
                }
            File.Move(draft, file, overwrite: true);
            return file;
        }
        finally
        {
            File.Delete(draft);
        }
    }

    public void ThrowOutUnused()
    {
        foreach (var file in folder.EnumerateFiles())
            if (file.Exists && DateTime.UtcNow - file.LastWriteTimeUtc > KeepUnusedFor)
                file.Delete();
    }
}
