namespace Game43;

public enum Side
{
    Player = 1,
    Banker = 2,
}

/// <summary>The bet areas, in the order of every bet on the wire.</summary>
public static class Area
{
    public const int Banker = 0;
    public const int Player = 1;
    public const int Tie = 2;
    public const int BankerPair = 3;
    public const int PlayerPair = 4;
    public const int Count = 5;

    public const int HighestLimitLevel = 40;

    /// <summary>Every bet on the wire counts these.</summary>
    public const long BetUnit = 50_000;

    /// <summary>The most units that one player may place on an area.</summary>
    public static int LimitOf(int area, int level) => (area < Tie ? 5 : 1) * Math.Clamp(level, 1, HighestLimitLevel);

    /// <summary>Banker and player exclude each other, and no area takes more than its limit.</summary>
    public static bool Allows(IReadOnlyList<int> units, int level) =>
        (units[Banker] == 0 || units[Player] == 0) && units.Index().All(bet => bet.Item <= LimitOf(bet.Index, level));
}

/// <summary>What is added to the odds of the three side bets in one round: 0 to 3 each.</summary>
public readonly record struct Bonus(int Tie, int BankerPair, int PlayerPair)
{
    public byte Bits => (byte)(Tie << 4 | BankerPair << 2 | PlayerPair);

    public static Bonus Of(byte bits) => new(bits >> 4 & 3, bits >> 2 & 3, bits & 3);
}

/// <summary>One round of baccarat: both hands, how they are drawn, and what they pay.</summary>
public sealed record Coup(Hand Banker, Hand Player, Bonus Bonus = default)
{
    public const int TieOdds = 8;
    public const int PairOdds = 11;

    /// <summary>As they travel: the banker's three, then the player's.</summary>
    public byte[] Codes => [.. Banker.Codes, .. Player.Codes];

    public int CardCount => Codes.Count(code => code != 0);

    public eResultType Winner =>
        Banker.Point > Player.Point ? eResultType.eBanker
        : Banker.Point < Player.Point ? eResultType.ePlayer
        : eResultType.eTie;

    public RoadMark Mark =>
        new(
            Winner,
            (Banker.IsPair ? ePairType.eBanker : 0) | (Player.IsPair ? ePairType.ePlayer : 0),
            Math.Max(Banker.Point, Player.Point)
        );

    public Hand this[Side side] => side == Side.Player ? Player : Banker;

    public static Coup Read(ReadOnlySpan<byte> codes) =>
        new(new(codes[0], codes[1], codes[2]), new(codes[3], codes[4], codes[5]));

    /// <summary>Deals two cards to each side in turn, and third cards by the rules.</summary>
    public static Coup Deal(Func<byte> draw)
    {
        byte[] first = [draw(), draw(), draw(), draw()];
        return Complete(new(first[1], first[3]), new(first[0], first[2]), _ => draw());
    }

    /// <summary>Gives the two-card hands the third cards that the rules ask for.</summary>
    public static Coup Complete(Hand banker, Hand player, Func<Side, byte> draw)
    {
        if (banker.FirstPoint >= 8 || player.FirstPoint >= 8)
            return new(banker, player);
        if (player.FirstPoint <= 5)
            player = player with { Third = draw(Side.Player) };
        if (BankerDraws(banker.FirstPoint, player.HasThird ? Hand.PointOf(player.Third) : null))
            banker = banker with { Third = draw(Side.Banker) };
        return new(banker, player);
    }

    /// <param name="playerThird">The point of the player's third card; none if he stands.</param>
    public static bool BankerDraws(int point, int? playerThird) =>
        playerThird == null
            ? point <= 5
            : (point, playerThird)
                is
                    (<= 2, _)
                    or
                    (3, not 8)
                    or
                    (4, >= 2 and <= 7)
                    or
                    (5, >= 4 and <= 7)
                    or
                    (6, 6 or 7);

    /// <summary>What comes back for every hundred that stand on an area, the stake included.</summary>
    /// <param name="takesCommission">A table of the fixed type; the others pay half when the banker wins with 6.</param>
    public int PercentOn(int area, bool takesCommission) =>
        (area, Winner) switch
        {
            (Area.Banker or Area.Player, eResultType.eTie) => 100,
            (Area.Banker, eResultType.eBanker) when takesCommission => 195,
            (Area.Banker, eResultType.eBanker) => Banker.Point == 6 ? 150 : 200,
            (Area.Player, eResultType.ePlayer) => 200,
            (Area.Tie, eResultType.eTie) => (1 + TieOdds + Bonus.Tie) * 100,
            (Area.BankerPair, _) when Banker.IsPair => (1 + PairOdds + Bonus.BankerPair) * 100,
            (Area.PlayerPair, _) when Player.IsPair => (1 + PairOdds + Bonus.PlayerPair) * 100,
            _ => 0,
        };

    public bool Wins(int area) => PercentOn(area, takesCommission: true) > 100;

    /// <summary>What comes back for bets of so many units on each area.</summary>
    public long ReturnOf(IReadOnlyList<int> units, long unit, bool takesCommission) =>
        units.Select((count, area) => count * unit * PercentOn(area, takesCommission)).Sum() / 100;
}
