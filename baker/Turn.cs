namespace Baker;

/// <summary>Lets one thread of one process at a time make a thing of the cache, so that nobody makes it a second time.</summary>
internal static class Turn
{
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
                catch (IOException) when (File.Exists(file))
                {
                    // somebody else has it
                }
            Thread.Sleep(100);
        }
    }
}
