using System.Text;
using Engine;

namespace Public;

/// <summary>
/// Files by number, in a folder of their own. One that is not there may be replaced by a text that the program brings
/// along. Numbers are little-endian; what fails logs it and returns -2.
/// </summary>
/// <param name="findText">A text of the program by the file's name.</param>
public sealed class CBASIC(string folder, Func<string, byte[]?>? findText = null) : IDisposable
{
    private const int Failed = -2;
    private const int MAX_FILE_CD = 100;
    private const int LongestLine = 65500;

    /// <summary>The first bytes of a file, by the number of its format. A longer mark comes before one that begins it.</summary>
    private static readonly (int Format, byte[] Mark)[] Marks =
    [
        (5, [0xff, 0xfe, 0, 0]),
        (4, [0, 0, 0xfe, 0xff]),
        (1, [0xef, 0xbb, 0xbf]),
        (2, [0xfe, 0xff]),
        (3, [0xff, 0xfe]),
        (10, "BM"u8.ToArray()),
        (11, [0x89, .. "PNG"u8]),
        (12, [0xff, 0xd8, 0xff]),
    ];

    private readonly Stream?[] FILE_CD = new Stream?[MAX_FILE_CD];
    private int TRACK_FILE_CD = Failed;

    /// <summary>Makes a file, or empties it.</summary>
    public int OPENO(string name) =>
        Open(name, "建檔失敗", path => File.Open(path, FileMode.Create, FileAccess.ReadWrite, FileShare.ReadWrite));

    /// <summary>Opens a file or the program's text, or makes the file if there is neither.</summary>
    public int OPENR(string name) =>
        Open(
            name,
            "開檔失敗",
            path => (File.Exists(path) ? null : TextOf(name)) ?? File.Open(path, FileMode.OpenOrCreate)
        );

    /// <summary>Opens what is there.</summary>
    public int OPENI(string name) =>
        Open(name, "開檔失敗", path => File.Exists(path) ? File.Open(path, FileMode.Open) : TextOf(name));

    /// <summary>Reads all of a file at once.</summary>
    public int FAST_OPENI(string name)
    {
        var number = OPENI(name);
        if (number < 0)
            return number;
        using var file = FILE_CD[number]!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        FILE_CD[number] = new MemoryStream(bytes, writable: false);
        return number;
    }

    public void CLOSE(int number)
    {
        if (FileOf(number) is not { } file)
            return;
        file.Dispose();
        FILE_CD[number] = null;
    }

    public long GET_FILE_SIZE(int number) => FileOf(number)?.Length ?? Failed;

    /// <returns>The new position, which never leaves the file.</returns>
    public long MOVE(int number, int offset) => Seek(number, file => file.Position + offset);

    public long SMOVE(int number, int offset) => Seek(number, _ => offset);

    public long EMOVE(int number, int offset) => Seek(number, file => file.Length + offset);

    /// <returns>How many bytes there were.</returns>
    public int READ(int number, Span<byte> target) =>
        FileOf(number)?.ReadAtLeast(target, target.Length, false) ?? Failed;

    public byte READ_BYTE(int number) => Read(number, 1)[0];

    public short READ_SHORT(int number) => BitConverter.ToInt16(Read(number, 2));

    public int READ_INT(int number) => BitConverter.ToInt32(Read(number, 4));

    public long READ_INT64(int number) => BitConverter.ToInt64(Read(number, 8));

    public float READ_FLOAT(int number) => BitConverter.ToSingle(Read(number, 4));

    public double READ_DOUBLE(int number) => BitConverter.ToDouble(Read(number, 8));

    public int WRITE(int number, ReadOnlySpan<byte> bytes)
    {
        if (FileOf(number) is not { CanWrite: true } file)
            return Failed;
        file.Write(bytes);
        file.Flush();
        return bytes.Length;
    }

    /// <summary>Writes a line in UTF-8.</summary>
    public int WRITE(int number, string text)
    {
        var line = Encoding.UTF8.GetBytes(text);
        return line.Length > LongestLine || WRITE(number, [.. line, .. "\r\n"u8]) < 0 ? Failed : 0;
    }

    /// <summary>Adds a line to the trace.</summary>
    public int TRACK_SAVE(string text)
    {
        if (TRACK_FILE_CD < 0 && (TRACK_FILE_CD = OPENO("track.txt")) >= 0)
            WRITE_FILE_HEADER(TRACK_FILE_CD, 1);
        return WRITE(TRACK_FILE_CD, text);
    }

    /// <summary>Marks the beginning of a file as of a format.</summary>
    public void WRITE_FILE_HEADER(int number, int format)
    {
        if (Array.Find(Marks, mark => mark.Format == format).Mark is not { } bytes)
            return;
        SMOVE(number, 0);
        WRITE(number, bytes);
    }

    /// <returns>The number of its format; 0 for another, and -1 if it can't be read.</returns>
    public int CHECK_FILE_FORMAT(string name)
    {
        var number = OPENI(name);
        if (number < 0)
            return -1;
        var start = new byte[4];
        var length = READ(number, start);
        CLOSE(number);
        return length < 2 ? -1 : Array.Find(Marks, mark => start.AsSpan(0, length).StartsWith(mark.Mark)).Format;
    }

    public void Dispose()
    {
        for (var number = 0; number < MAX_FILE_CD; number++)
            CLOSE(number);
    }

    private int Open(string name, string failure, Func<string, Stream?> open)
    {
        var number = Array.IndexOf(FILE_CD, null);
        if (number < 0)
            return Failed;
        try
        {
            var home = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
            var path = Path.GetFullPath(name, home);
            // a name must not lead out of the folder
            if (path.StartsWith(home, StringComparison.Ordinal))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                FILE_CD[number] = open(path);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn(error.Message);
        }
        if (FILE_CD[number] != null)
            return number;
        Log.Warn($"{name} {failure}");
        return Failed;
    }

    private Stream? TextOf(string name) =>
        findText?.Invoke(name) is { } text ? new MemoryStream(text, writable: false) : null;

    private Stream? FileOf(int number) => number is >= 0 and < MAX_FILE_CD ? FILE_CD[number] : null;

    private long Seek(int number, Func<Stream, long> goal) =>
        FileOf(number) is { } file ? file.Position = Math.Clamp(goal(file), 0, file.Length) : Failed;

    /// <summary>What the file has not is 0.</summary>
    private byte[] Read(int number, int length)
    {
        var bytes = new byte[length];
        READ(number, bytes);
        return bytes;
    }
}
