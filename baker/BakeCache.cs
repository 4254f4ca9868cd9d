using System.IO.Compression;
using Engine;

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
            using (var written = new FileStream(draft, FileMode.CreateNew))
            {
                using (var zip = new ZipArchive(written, ZipArchiveMode.Create, leaveOpen: true))
                    foreach (var (entry, content) in entries)
                    {
                        // pictures and sounds hardly shrink, and a stored entry is read at once
                        using var stream = zip.CreateEntry(entry, CompressionLevel.NoCompression).Open();
                        stream.Write(content);
                    }
                // or its name would outlive a power cut, and its content would not
                written.Flush(flushToDisk: true);
            }
            Insist.On(() => File.Move(draft, file, overwrite: true));
            return file;
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Takes a file that can't be read out of the cache, whatever has damaged it, so that it is made anew.</summary>
    /// <param name="opensOnly">Looks no further than whether it opens, for files that nobody is going to read now.</param>
    public void ThrowOutDamaged(string name, bool opensOnly = false)
    {
        var file = this[name].FullName;
        if (!File.Exists(file) || IsWhole(file, opensOnly))
            return;
        try
        {
            using var turn = Turn.Take(file);
            Insist.On(() =>
            {
                // somebody else may have made it anew meanwhile, or only held it
                if (!IsWhole(file, opensOnly))
                    File.Delete(file);
            });
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Windows leaves it to a program that has it open, such as a virus scanner: perhaps that is all that ails it.
            // Where the disk is read-only, whoever uses the file says so
        }
    }

    public void ThrowOutUnused()
    {
        foreach (var file in folder.EnumerateFiles())
            if (file.Exists && DateTime.UtcNow - file.LastWriteTimeUtc > KeepUnusedFor)
                file.Delete();
    }

    private static bool IsWhole(string file, bool opensOnly)
    {
        try
        {
            using var content = Checksum.Open(file);
            using var zip = new ZipArchive(content);
            return zip.Entries.All(entry => opensOnly || IsWhole(entry));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static bool IsWhole(ZipArchiveEntry entry)
    {
        using var content = entry.Open();
        return Checksum.Of(content) == entry.Crc32;
    }
}
