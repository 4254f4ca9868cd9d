namespace Baker;

/// <summary>Lets one thread of one process at a time make a thing of the cache, so that nobody makes it a second time.</summary>
internal static class Turn
{
    /// <summary>Unix's number for a disk that can't be written, as after a fault: there no turn ever comes.</summary>
    private const int ReadOnlyDisk = 30;

    /// <summary>Waits until one of these paths is free. The turn ends when it is disposed, or with the process.</summary>
    public static IDisposable Take(params string[] paths)
    {
        while (true)
        {
            foreach (var file in paths.Select(path => path + ".lock"))
                try
                {
                    return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                }
                catch (IOException error) when (File.Exists(file) && error.HResult != ReadOnlyDisk)
                {
                    // somebody else has it
                }
            Thread.Sleep(100);
        }
    }
}
