using Games.Kit;

namespace Game70;

/// <summary>
/// The game's <see cref="ResultMessages"/>: a result's data are the three icons, half a byte each, and the machine has a
/// byte for each reel.
/// </summary>
public static class Messages
{
    public const int Reels = 3;

    public static Protocol Protocol => ResultMessages.Protocol;

    public static byte[] WriteResult(long money, long win, byte[] icons) =>
        ResultMessages.WriteResult(money, win, ResultMessages.Pack([.. icons]));

    public static (long Win, int[] Icons) ReadResult(byte[] payload)
    {
        var (_, win, data) = ResultMessages.ReadResult(payload);
        return (win, ResultMessages.Unpack(data)[..Reels]);
    }

    public static byte[] WriteMachine(byte[] icons) => ResultMessages.WriteMachine(icons);

    /// <summary>A reel of which nothing is told shows icon 0.</summary>
    public static int[] ReadMachine(byte[] payload) =>
        [.. Enumerable.Range(0, Reels).Select(ResultMessages.ReadMachine(payload).Cells.ElementAtOrDefault)];
}
