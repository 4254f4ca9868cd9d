using System.Text.RegularExpressions;
using Engine;
using Utility;

namespace Tests.Games;

/// <summary>
/// What every first start downloads is handed on from guest to guest of this process, or each would fetch the lobby's
/// hundred files anew. Pages and games that a guest adds are unknown to the next one again, unless he asks for them.
/// </summary>
internal static partial class Downloads
{
    private static readonly string Shelf = Path.Combine(MemoryFolder.Create(), "files");

    private static string? labels;

    public static void Lend()
    {
        if (labels == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(ZibUtility.documents)!);
        Directory.Move(Shelf, ZibUtility.documents);
        new Settings().AllSceneCRC = labels;
    }

    /// <summary>
    /// A guest has come to the lobby: what the first of them has by then is what all begin with, but for the game in which a new
    /// player's tutorial begins.
    /// </summary>
    public static void Note() =>
        labels ??= string.Concat(Entry().Matches(new Settings().AllSceneCRC).Where(entry => !entry.Groups[1].Success));

    /// <summary>Spares him the download of a bundle that a guest before him has fetched.</summary>
    public static void Recall(string bundle)
    {
        // without its file a label counts for nothing
        ZibUtility.SaveCRC32(bundle);
        ZibUtility.SaveCRC32(bundle + BundleManifest.Ending);
    }

    public static void TakeBack()
    {
        if (labels != null)
            Directory.Move(ZibUtility.documents, Shelf);
    }

    /// <summary>One file's label, and whether it is a game's.</summary>
    [GeneratedRegex(@"(game\d+)?[^,]+,", RegexOptions.IgnoreCase)]
    private static partial Regex Entry();
}
