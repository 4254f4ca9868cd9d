using Communication;

namespace Lobby.Scratch;

/// <param name="totalCardAmount">Collected during the event.</param>
/// <param name="scratchableCardsNumber">In hand.</param>
/// <param name="progressToNextCard">In percent.</param>
/// <param name="showWindowCardType">The design of the next card in hand.</param>
public sealed record MainData(
    int totalCardAmount,
    int scratchableCardsNumber,
    int progressToNextCard,
    int showWindowCardType
)
{
    /// <summary>Cards that are scratched already.</summary>
    public int nowSelectCardsNumber { get; init; }

    /// <summary>The multiplier itself, from 1 on.</summary>
    public int nowMagnitude { get; init; }

    public bool hasReachedMaxCardAmount => scratchableCardsNumber == DataFactory.maximumCardsInHand;

    public bool isNextCardBuffed => (totalCardAmount + 1) % DataFactory.buffInterval == 0;

    public bool isBarFull => progressToNextCard >= 100;
}

public sealed record CardIconData(int type, long money, bool isHit);

/// <param name="magnitude">By how many times its plain prizes the card is raised.</param>
public sealed record ScratchCardData(
    int cardType,
    int magnitude,
    long prizeExpected,
    int averageBet,
    int cardsLeft,
    CardIconData[] cardIcons,
    long actualWin
)
{
    public bool isMagnified => magnitude != 0;

    /// <summary>The win before its multiplier.</summary>
    public long showScore => actualWin / (magnitude + 1);
}

/// <summary>Reads the replies of a scratch event.</summary>
public static class DataFactory
{
    public const int cardNum = 9;
    public const int maximumCardsInHand = 5;
    public const int maximumTotalCardsAmount = 20;
    public const int buffInterval = 5;
    public const int CardTypes = 3;
    public const int HighestMagnitude = maximumTotalCardsAmount / buffInterval;

    private const int IconTypes = 4;
    private const int maximumSelectCardsNum = 19;

    public static MainData parseToMainPageViewData(封包解析 data, EActivity id)
    {
        var isNationalDay = id == EActivity.NationalDay;
        var total = isNationalDay ? data.Get_int_4() : data.Get_Byte();
        var inHand = data.Get_Byte();
        var most = maximumTotalCardsAmount + (isNationalDay ? 1 : 0);
        return new(Math.Clamp(total, 0, most), inHand, data.Get_Byte(), data.Get_Byte())
        {
            nowSelectCardsNumber = Math.Clamp(total - inHand, 0, maximumSelectCardsNum),
            nowMagnitude = isNationalDay ? data.Get_Byte() : 0,
        };
    }

    /// <summary>Throws if a cell shows an icon that there is not.</summary>
    public static ScratchCardData parseToScratchCardData(封包解析 data, EActivity id)
    {
        var (cardType, magnitude, prizeExpected) = (data.Get_Byte(), data.Get_Byte(), data.Get_Long(6));
        var (averageBet, cardsLeft, hitNumber) = (data.Get_int_3(), data.Get_Byte(), data.Get_Byte());
        var divisor = id == EActivity.NationalDay ? magnitude + 1 : 1;
        var iconDataTemplate = Enumerable
            .Range(0, IconTypes)
            .Select(type => new CardIconData(type, data.Get_Long(6) / divisor, type == hitNumber))
            .ToArray();
        var cells = Enumerable.Range(0, cardNum).Select(_ => iconDataTemplate[data.Get_Byte()]).ToArray();
        return new(cardType, magnitude, prizeExpected, averageBet, cardsLeft, cells, data.Get_Long(6));
    }
}
