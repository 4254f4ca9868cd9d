using Utility;

namespace Tests.Games;

/// <summary>
/// What a guest has downloaded is handed on to the next one of this process, or each would fetch the lobby's hundred
/// files and his game anew.
/// </summary>
internal static class Downloads
{
    private static readonly string Shelf = Path.Combine(MakeFolder(), "files");
    private static string? labels;

    static Downloads() =>
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(Path.GetDirectoryName(Shelf)!, true);

    /// <summary>In memory where there is such a place: there are many files, and each is written to the disk at once.</summary>
    public static string MakeFolder()
    {
        var parent = Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath();
        return Directory.CreateDirectory(Path.Combine(parent, Path.GetRandomFileName())).FullName;
    }

    public static void Lend()
    {
        if (labels == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(ZibUtility.documents)!);
        Directory.Move(Shelf, ZibUtility.documents);
        new Settings().AllSceneCRC = labels;
    }

    public static void TakeBack()
    {
        if (!Directory.Exists(ZibUtility.documents))
            return;
        labels = new Settings().AllSceneCRC;
        Directory.Move(ZibUtility.documents, Shelf);
    }
}
