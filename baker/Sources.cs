using System.Reflection;

namespace Baker;

/// <summary>
/// The baker's own sources, built into the program: a change of a folder's code makes stale what that code has baked,
/// without anybody having to raise a version.
/// </summary>
internal static class Sources
{
    private static readonly Assembly Program = typeof(Sources).Assembly;

    /// <param name="folders">Folders of the baker's project, such as "art".</param>
    public static string Version(params string[] folders) =>
        Fingerprint.Of([
            .. Program
                .GetManifestResourceNames()
                .Where(name => folders.Any(folder => name.StartsWith(folder + "/")))
                .Order(StringComparer.Ordinal)
                .Select(Read),
        ]);

    public static byte[] Read(string name)
    {
        using var stream = Program.GetManifestResourceStream(name)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
