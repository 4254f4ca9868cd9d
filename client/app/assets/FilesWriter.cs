using Engine;

/// <summary>Stores downloaded files and tells the player when the device takes none.</summary>
public static class FilesWriter
{
    private const int CannotStoreText = 12236;
    private static bool isTold;

    /// <summary>Replaces the file as a whole; where that fails the old one stays.</summary>
    public static bool WriteFile(string path, byte[] content)
    {
        var written = Files.Write(path, content);
        if (!written)
            TellThatNothingCanBeStored();
        return written;
    }

    /// <summary>One box is enough, however many files of a download can't be stored.</summary>
    public static void TellThatNothingCanBeStored()
    {
        if (isTold)
            return;
        isTold = true;
        UIMsgBox.Show(EMessageType.ERROR, Utility.ZibUtility.GetSystemMsg(CannotStoreText), _ => isTold = false);
    }
}
