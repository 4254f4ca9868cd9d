using System.Collections.Concurrent;
using System.Text;

namespace Engine;

/// <summary>
/// Small files that must be whole or not there at all. Only their owner may open them: whoever opens a file can lock it, and
/// so keep the program from it.
/// </summary>
public static class Files
{
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>In seconds: for so long a frame may wait until another program lets go of a file.</summary>
    private const double Moment = 0.5;
    private const string Unreadable = ".unreadable";

    /// <summary>The files that are there, but whose content nobody here knows.</summary>
    private static readonly ConcurrentDictionary<string, bool> Unread = [];

    /// <summary>
    /// Replaces the file in one step: whoever reads it, even after a crash, finds the old content or the new one. A
    /// full or write-protected disk is reported and answered with false. An old file that could not be read is kept
    /// beside the new one.
    /// </summary>
    public static bool Write(string path, ReadOnlySpan<byte> content)
    {
        var fresh = path + ".new";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Delete(fresh);
            using (var stream = Open(fresh, FileMode.CreateNew))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            if (Unread.ContainsKey(path) && File.Exists(path))
                File.Move(path, path + Unreadable, overwrite: true);
            Unread.TryRemove(path, out _);
            Insist.On(() => File.Move(fresh, path, overwrite: true), Moment);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' could not be written: {error.Message}");
            return false;
        }
    }

    public static bool Write(string path, string content) => Write(path, Encoding.UTF8.GetBytes(content));

    /// <summary>
    /// A file whose content makes no sense stays as a copy beside the one that replaces it. Returns the copy's path, for
    /// the sentence that tells the player what he has lost.
    /// </summary>
    public static string KeepDamaged(string path)
    {
        try
        {
            var copy = PlaceForDamaged(path);
            File.Copy(path, copy, overwrite: true);
            return copy;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' could not be copied: {error.Message}");
            Unread[path] = true;
            return path + Unreadable;
        }
    }

    /// <summary>The path of a damaged file's copy. An older copy stays, since it may hold what this one has lost.</summary>
    public static string PlaceForDamaged(string path)
    {
        var content = File.ReadAllBytes(path);
        for (var number = 1; ; number++)
        {
            var copy = path + ".damaged" + (number == 1 ? "" : number);
            if (!File.Exists(copy) || File.ReadAllBytes(copy).AsSpan().SequenceEqual(content))
                return copy;
        }
    }

    /// <summary>
    /// For what only grows; several programs may write to it. A failure is not reported here: for a log, the report would be
    /// logged in turn.
    /// </summary>
    /// <param name="most">A file with more bytes takes no further line: for what others send, who could fill the disk.</param>
    public static bool TryAppendLine(string path, string line, long most = long.MaxValue)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true } file && file.Length > most)
                return false;
            Insist.On(() => Append(path, Encoding.UTF8.GetBytes(line + "\n")), Moment);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Makes the folder, if need be, and closes it to the machine's other users, with all that it holds. Whoever writes there
    /// tells what is wrong with the disk.
    /// </summary>
    public static void MakeOwnFolder(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, OwnerOnly | UnixFileMode.UserExecute);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // some disks know no permissions
        }
    }

    /// <summary>The content, or none where there is no such file or it can't be read.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return ReadOrThrow(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Unread[path] = true;
            Log.Error($"'{path}' could not be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The content, or none where there is no such file; throws if it can't be read.</summary>
    public static byte[]? ReadOrThrow(string path)
    {
        byte[]? content = null;
        Insist.On(() => content = File.Exists(path) ? File.ReadAllBytes(path) : null, Moment);
        return content;
    }

    public static string? ReadText(string path) => Read(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>The path of a name that came from outside; none if it would lead out of the folder.</summary>
    public static string? Inside(string folder, string name)
    {
        var harmless = name.Length > 0 && name is not ("." or "..") && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;
        return harmless ? Path.Combine(folder, name) : null;
    }

    private static void Append(string path, byte[] line)
    {
        using var stream = Open(path, FileMode.Append);
        var end = stream.Position;
        try
        {
            stream.Write(line);
        }
        catch
        {
            stream.SetLength(end); // a full disk takes a part of it, and the next line would follow that
            throw;
        }
    }

    /// <summary>Nobody else may write to the file meanwhile. Only Windows can let others read it all the same.</summary>
    private static FileStream Open(string path, FileMode mode)
    {
        var options = new FileStreamOptions
        {
            Mode = mode,
            Access = FileAccess.Write,
            Share = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None,
            BufferSize = 0, // each file is written at once
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        return new(path, options);
    }
}
