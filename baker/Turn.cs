namespace Baker;

/// <summary>Lets one thread of one process at a time make a thing of the cache, so that nobody makes it a second time.</summary>
internal static class Turn
{
    /// <summary>Waits for whoever makes this path. The turn ends when it is disposed, or with the process.</summary>
    public static IDisposable Take(string path)
    {
        var file = path + ".lock";
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(100);
            }
        }
    }
}
