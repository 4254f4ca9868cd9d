namespace Utility;

public static class MemoryInfo
{
    private const int Megabyte = 1024 * 1024;

    /// <summary>The memory that the device has left, in megabytes.</summary>
    public static long getAvalibleSize()
    {
        var memory = GC.GetGCMemoryInfo();
        return Math.Max(0, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) / Megabyte;
    }
}
