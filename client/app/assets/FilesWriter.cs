using Engine;
using Utility;

/// <summary>Stores downloaded files and tells the player when the device takes none.</summary>
public static class FilesWriter
{
    private const int CannotStoreText = 12236;
    private const string CannotStore = "A file could not be saved. Please check your device's storage.";
    private static bool isTold;

    /// <summary>
    /// Replaces the file as a whole; where that fails the old one stays. Content that lies there already is not written
    /// again, so that a full disk keeps nobody from playing.
    /// </summary>
    public static bool WriteFile(string path, byte[] content)
    {
        // most updates tell themselves by their length, before the old file is read
        var isThere =
            new FileInfo(path) is { Exists: true } file
            && file.Length == content.Length
            && Files.Read(path) is { } old
            && old.AsSpan().SequenceEqual(content);
        var written = isThere || Files.Write(path, content);
        if (!written)
            TellThatNothingCanBeStored();
        return written;
    }

    /// <summary>One box is enough, however many files of a download can't be stored.</summary>
    public static void TellThatNothingCanBeStored()
    {
        if (isTold && UIMsgBox.HasNext)
            return;
        isTold = true;
        var text = ZibUtility.HasSystemMsg(CannotStoreText) ? ZibUtility.GetSystemMsg(CannotStoreText) : CannotStore;
        UIMsgBox.Show(EMessageType.ERROR, text, _ => isTold = false);
    }
}
