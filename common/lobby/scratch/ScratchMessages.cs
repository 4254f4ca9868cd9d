using Communication;

namespace Lobby.Scratch;

/// <summary>A reply bears the number of its request; that of <see cref="BarFull"/> is <see cref="MainData"/>.</summary>
public enum EScratchAction : byte
{
    MainData = 1,
    Card,
    Completed,
    BarFull,
}

/// <summary>A card as a server deals it.</summary>
/// <param name="Layout">One of <see cref="Layouts"/>; it decides the win.</param>
public sealed record DealtCard(int Type, int Layout, long Stake, int Magnitude = 0)
{
    /// <summary>The icons of the nine cells. The one that wins is there three times.</summary>
    public static readonly byte[][] Layouts =
    [
        [0, 1, 2, 3, 0, 1, 2, 3, 0],
        [1, 0, 2, 1, 3, 2, 1, 3, 0],
        [0, 1, 3, 3, 2, 0, 1, 2, 2],
        [2, 1, 0, 3, 3, 3, 2, 0, 1],
        [1, 2, 0, 3, 2, 3, 0, 0, 1],
    ];

    private static readonly int[] StakesOfIcon = [1, 3, 5, 10];

    public static int MagnitudeAt(int cardsCollected) =>
        Math.Clamp(cardsCollected / DataFactory.buffInterval, 0, DataFactory.HighestMagnitude);

    public int Hit() => Layout % StakesOfIcon.Length;

    public long[] Prizes() => [.. StakesOfIcon.Select(stakes => stakes * Stake * (Magnitude + 1))];

    public long Win() => Prizes()[Hit()];
}

/// <summary>The replies of a scratch event, as the house and the fake server write them.</summary>
public static class ScratchMessages
{
    public static 封包解析 State(EActivity id, int total, int inHand, int percent, int nextType)
    {
        var reply = EventReply.Begin(id, (byte)EScratchAction.MainData);
        var isLong = id == EActivity.NationalDay;
        reply.Add_Bytes(isLong ? 封包解析.數值轉byte_4(total) : [(byte)total]);
        reply.Add_Bytes([(byte)inHand, (byte)percent, (byte)nextType]);
        if (isLong)
            reply.Add_Byte((byte)(DealtCard.MagnitudeAt(total) + 1));
        return reply;
    }

    public static 封包解析 Card(EActivity id, DealtCard card, int inHand, long usualBet)
    {
        var reply = EventReply.Begin(id, (byte)EScratchAction.Card, (byte)card.Type, (byte)card.Magnitude);
        reply.Add_ULong_6(card.Prizes()[^1]);
        reply.Add_int_3((int)usualBet);
        reply.Add_Bytes([(byte)inHand, (byte)card.Hit()]);
        Array.ForEach(card.Prizes(), reply.Add_ULong_6);
        reply.Add_Bytes(DealtCard.Layouts[card.Layout]);
        reply.Add_ULong_6(card.Win());
        return reply;
    }

    public static 封包解析 Count(EActivity id, int inHand) =>
        EventReply.Begin(id, (byte)EScratchAction.Completed, (byte)inHand);
}
