namespace Tests;

/// <summary>What a piece of work leaves for the collector.</summary>
internal static class Garbage
{
    /// <summary>
    /// In bytes; the least of three times. A collection in the background takes the rest of the block that a thread
    /// allocates from, and that counts as allocated too.
    /// </summary>
    public static long Of(Action work) =>
        Enumerable
            .Range(0, 3)
            .Min(_ =>
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                work();
                return GC.GetAllocatedBytesForCurrentThread() - before;
            });
}
