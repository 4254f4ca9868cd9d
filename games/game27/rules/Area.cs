using Engine;

namespace Game27;

/// <summary>Three dice, each from 1 to 6.</summary>
public readonly record struct Throw(int A, int B, int C)
{
    public int Sum => A + B + C;

    public bool IsTriple => A == B && B == C;

    public bool IsBig => Sum > 10;

    /// <summary>A die of 0 stands for a throw that is not known.</summary>
    public bool IsKnown => A != 0 && B != 0 && C != 0;

    public int[] Dice => [A, B, C];

    public byte[] Bytes => [(byte)A, (byte)B, (byte)C];

    public static Throw Roll(Random random) => new(random.Next(1, 7), random.Next(1, 7), random.Next(1, 7));

    public int CountOf(int number) => (A == number ? 1 : 0) + (B == number ? 1 : 0) + (C == number ? 1 : 0);
}

public enum AreaKind
{
    Triple,
    AnyTriple,
    Double,
    Total,
    Combination,
    Single,
    Small,
    Big,
}

/// <summary>One of the fifty places to bet on. Client and house count with these rules.</summary>
/// <param name="Pays">Times the bet, stake included.</param>
/// <param name="Number">On the dice, or their total.</param>
/// <param name="Second">The other number of a combination.</param>
public sealed record Area(AreaKind Kind, float Pays, int Number = 0, int Second = 0)
{
    public const int Count = 50;
    public const int AnyTriple = 6;
    public const int Small = 48;
    public const int Big = 49;
    public const int TopLimitLevel = 50;

    /// <summary>From the totals 4 and 17 inwards.</summary>
    private static readonly float[] TotalPays = [70, 35, 21, 14, 10, 8.45f, 7.8f];

    private static readonly int[] Faces = [1, 2, 3, 4, 5, 6];

    /// <summary>Of a single number that one, two and three dice show.</summary>
    public static IReadOnlyList<float> SinglePays { get; } = [2, 3.3f, 13];

    /// <summary>In the order of their indexes in messages.</summary>
    public static IReadOnlyList<Area> All { get; } =
    [
        .. Faces.Select(number => new Area(AreaKind.Triple, 211, number)),
        new(AreaKind.AnyTriple, 35),
        .. Faces.Select(number => new Area(AreaKind.Double, 13.2f, number)),
        .. Enumerable.Range(4, 14).Select(total => new Area(AreaKind.Total, TotalPays[RankOf(total)], total)),
        .. from low in Faces from high in Faces where low < high select new Area(AreaKind.Combination, 7, low, high),
        .. Faces.Select(number => new Area(AreaKind.Single, 2, number)),
        new(AreaKind.Small, 2.02f),
        new(AreaKind.Big, 2.02f),
    ];

    /// <summary>The house may raise its pay for a round.</summary>
    public bool TakesAdd => Kind is AreaKind.Triple or AreaKind.AnyTriple or AreaKind.Combination;

    /// <summary>Of the own-bet panel, from 1; it is also the area's row on the felt.</summary>
    public int Page =>
        Kind switch
        {
            AreaKind.Total => 2,
            AreaKind.Combination => 3,
            AreaKind.Single => 4,
            _ => 1,
        };

    /// <summary>Of the balance after a round: each kind has one, and each pair of totals that pay alike.</summary>
    public int BalanceRow =>
        Kind < AreaKind.Total ? (int)Kind
        : Kind == AreaKind.Total ? (int)Kind + RankOf(Number)
        : (int)Kind + TotalPays.Length - 1;

    /// <summary>What all these bets bring, stakes included.</summary>
    public static long WinOf(IReadOnlyList<long> bets, Throw dice, IReadOnlyList<int> adds) =>
        All.Select((area, i) => area.WinOf(bets[i], dice, adds[i])).Sum();

    public long Limit(int level) => (Kind < AreaKind.Single ? 20_000L : 100_000) * Math.Clamp(level, 1, TopLimitLevel);

    public bool Wins(Throw dice) =>
        Kind switch
        {
            AreaKind.Triple => dice.CountOf(Number) == 3,
            AreaKind.AnyTriple => dice.IsTriple,
            AreaKind.Double => dice.CountOf(Number) >= 2,
            AreaKind.Total => dice.Sum == Number,
            AreaKind.Combination => dice.CountOf(Number) > 0 && dice.CountOf(Second) > 0,
            AreaKind.Single => dice.CountOf(Number) > 0,
            _ => !dice.IsTriple && dice.IsBig == (Kind == AreaKind.Big),
        };

    public long WinOf(long bet, Throw dice, int add)
    {
        if (!Wins(dice))
            return 0;
        var pays = Kind == AreaKind.Single ? SinglePays[dice.CountOf(Number) - 1] : Pays;
        return Times(bet, pays) + (TakesAdd ? Times(bet, add) : 0);
    }

    /// <summary>In single precision, as servers count: a client that differs by one coin leaves the table.</summary>
    private static long Times(long bet, float factor) => Maths.RoundHalfEven(bet * factor);

    private static int RankOf(int total) => Math.Min(total - 4, 17 - total);
}
