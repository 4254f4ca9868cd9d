using System.Globalization;
using System.Text;
using Engine;

namespace Baker;

/// <summary>
/// The files of a package and their checksums as they came, in a list beside the package's folder: it tells what a power cut,
/// the disk or somebody's tidying has damaged since.
/// </summary>
internal sealed class Inventory(string folder)
{
    private readonly string list = folder + ".files";

    /// <summary>What has to be put in its place again; null if the list itself is gone or damaged.</summary>
    public IEnumerable<string>? Damaged => Read()?.Where(it => !IsWhole(it.Key, it.Value)).Select(it => it.Key);

    /// <summary>Notes what lies in this folder, which is to take the package's place.</summary>
    public void Write(string draft)
    {
        var lines = new List<string>();
        foreach (var path in Directory.EnumerateFiles(draft, "*", SearchOption.AllDirectories))
        {
            using var content = Checksum.Open(path);
            lines.Add(
                $"{Checksum.Of(content):x8} {Path.GetRelativePath(draft, path).Replace(Path.DirectorySeparatorChar, '/')}"
            );
        }
        Files.Write(list, string.Join('\n', [.. lines, SumOf(lines)]));
    }

    /// <summary>Whether this file is as it came. One that the package never held counts as such: no fetching brings it.</summary>
    public bool IsWhole(string file)
    {
        // older programs left no list
        if (!File.Exists(list))
            return new FileInfo(Path.Combine(folder, file)) is { Exists: true, Length: > 0 };
        return Read() is { } sums && (!sums.TryGetValue(file, out var sum) || IsWhole(file, sum));
    }

    private bool IsWhole(string file, uint sum)
    {
        try
        {
            using var content = Checksum.Open(Path.Combine(folder, file));
            return Checksum.Of(content) == sum;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private Dictionary<string, uint>? Read() =>
        File.Exists(list) && File.ReadAllLines(list) is [.. var lines, var sum] && sum == SumOf(lines)
            ? lines.ToDictionary(line => line[9..], line => uint.Parse(line.AsSpan(0, 8), NumberStyles.HexNumber))
            : null;

    /// <summary>The list's last line.</summary>
    private static string SumOf(IEnumerable<string> lines) =>
        $"{Checksum.Of(new MemoryStream(Encoding.UTF8.GetBytes(string.Join('\n', lines)))):x8}";
}
