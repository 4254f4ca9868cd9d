/*
 * Climbs from the test binaries to the folder that holds Casino.slnx, once.
 */
namespace Tests;

/// <summary>The checkout that these tests were built in.</summary>
internal static class SourceTree
{
    public static string Folder { get; } = Find();

    public static string GameTable => Path.Combine(Folder, "content", "tables", "games.txt");

    private static string Find()
    {
        var folder = AppContext.BaseDirectory;
        // Past the root the folder is null and Path.Combine throws, so the search ends.
        while (!File.Exists(Path.Combine(folder, "Casino.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
