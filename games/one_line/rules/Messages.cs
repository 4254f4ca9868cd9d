using Games.Kit;

namespace Games.OneLine;

/// <summary>
/// The game's blocks in the <see cref="ResultMessages"/>:
/// <code>
/// result   [reel 2 | reel 1][unused | reel 3], half a byte for each icon
/// machine  a byte for each reel
/// </code>
/// </summary>
public static class Messages
{
    public static byte[] WriteResult(long money, long win, byte[] icons) =>
        ResultMessages.WriteResult(money, win, HalfBytes.Pack([.. icons]));

    public static (long Win, int[] Icons) ReadResult(byte[] payload)
    {
        var (_, win, block) = ResultMessages.ReadResult(payload);
        return (win, HalfBytes.Unpack(block)[..ReelStop.Reels]);
    }

    /// <summary>A reel of which nothing is told shows icon 0.</summary>
    public static int[] ReadMachine(byte[] payload)
    {
        var icons = ResultMessages.ReadMachine(payload).Cells;
        return [.. Enumerable.Range(0, ReelStop.Reels).Select(reel => icons.ElementAtOrDefault(reel))];
    }
}
