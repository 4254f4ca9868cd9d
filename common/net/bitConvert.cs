namespace Public;

public static class bitConvert
{
    /// <summary>Big-endian; the last four bytes count when there are more.</summary>
    public static int ToInt32(ref byte[] data, int startIndex, int length) =>
        data.AsSpan(startIndex, length).ToArray().Aggregate(0, (result, next) => result << 8 | next);
}
