using Communication;
using Games.Kit;
using static Game79.BaseDataType;

namespace Game79;

/// <summary>A bought card as the server sends it.</summary>
/// <param name="FinalMoney">The player's, once he has seen the card.</param>
/// <param name="FinalWin">All that the card wins.</param>
/// <param name="SmallGames">In the order in which the card has them.</param>
public sealed record CardResult(
    long FinalMoney,
    int FinalWin,
    IReadOnlyList<(SmallGameType Type, BaseDataType Content)> SmallGames
)
{
    private const int HeadLength = 17;

    /// <summary>None if the purchase was refused.</summary>
    public static CardResult? Read(byte[] packet, ScratchCardData card)
    {
        if (packet.ElementAtOrDefault(1) == 0)
            return null;
        var data = new PayloadReader(packet, 2);
        var (money, win) = (data.Number(6), (int)data.Number(4));
        data = new(packet, HeadLength);
        var blocks = card.iArrSmallGameIndex.Select(_ => ReadSmallGame(data, card)).ToArray();
        return new(
            money,
            win,
            [
                .. from type in card.iArrSmallGameIndex
                from block in blocks
                where (int)block.Type == type && block.Content != null
                select (block.Type, block.Content),
            ]
        );
    }

    /// <param name="blocks">The small games, each beginning with its type.</param>
    public static byte[] Write(long money, long win, IEnumerable<byte[]> blocks) =>
        [
            (byte)EServiceCommand.CardResult,
            1,
            .. 封包解析.數值轉byte_6(money),
            .. 封包解析.數值轉byte_4((int)win),
            .. new byte[5],
            .. blocks.SelectMany(block => block),
        ];

    /// <summary>Amounts come in hundredths of the price. None for an unknown type.</summary>
    public static (SmallGameType Type, BaseDataType? Content) ReadSmallGame(PayloadReader data, ScratchCardData card)
    {
        var type = (SmallGameType)data.Next();
        var count = type is SmallGameType.MatchPicture or SmallGameType.PlainPrize ? 1 : data.Next();
        return (
            type,
            type switch
            {
                SmallGameType.ThreeAmounts => new DataType1(Many(Amount)),
                SmallGameType.MatchTarget => new DataType2(Many(() => Item(0, card.iFirstPrize))),
                SmallGameType.MatchTargetTimes => Multiplied(data.Next()),
                SmallGameType.SmallerFirst or SmallGameType.ThreeAlike => new DataType2(Many(() => Item(0, 0))),
                SmallGameType.MatchPicture => new DataType0(IsSet(), Amount()),
                SmallGameType.PlainPrize => Plain(Amount()),
                _ => null,
            }
        );

        static DataType0 Plain(int prize) => new(prize > 0, prize);

        DataType2 Multiplied(int rate) =>
            new(Many(() => Item(rate, card.iFirstPrize))) { m_bSpecialGame = true, m_iSpecialRate = rate };

        T[] Many<T>(Func<T> read) => [.. Enumerable.Range(0, count).Select(_ => read())];

        RecordAllItemMoney Item(int rate, int firstPrize) => new(IsSet(), Amount(), rate, firstPrize);

        bool IsSet() => data.Next() != 0;

        int Amount() => (int)data.Number(4) * (card.iCost / 100);
    }
}
