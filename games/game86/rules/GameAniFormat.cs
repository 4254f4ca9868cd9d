using Games.Kit;

namespace Game86;

/// <summary>One spin, and the rules by which it wins. The house's side of the game counts with them too.</summary>
/// <param name="dkBanana">How many reels, from the left, the ape stops with a banana.</param>
public sealed record GameAniFormat(ReelStop[] Stops, int Bet, int dkBanana = 0)
{
    public const int FirstWild = 8;
    public const int LastWild = 12;
    public const int FreeGameIcon = 13;

    /// <summary>The first that fits is paid, times all wilds on the line. Wilds fit every one.</summary>
    private static readonly (int[] Icons, decimal Rate)[] Lines =
    [
        ([8, 9, 10, 11, 12], 20),
        ([1], 15),
        ([2], 10),
        ([3], 8),
        ([4], 5),
        ([5], 3),
        ([6], 2),
        ([7], 1),
        ([1, 2, 3, 4], 0.8m),
        ([5, 6, 7, 4], 0.5m),
    ];

    public static PayRow[] Pays { get; } =
    [
        .. Lines.Select(
            (line, i) =>
                new PayRow(i, Array.ConvertAll([0, 1, 2], reel => line.Icons[reel % line.Icons.Length]), line.Rate)
        ),
    ];

    public int[] Line { get; } = ReelStop.LineOf(Stops);

    /// <summary>Its place among the <see cref="Pays"/>; -1 for no win.</summary>
    public int WinType =>
        Array.FindIndex(Lines, pay => Array.TrueForAll(Line, icon => IsWild(icon) || pay.Icons.Contains(icon)));

    public decimal Rate =>
        WinType is >= 0 and var type
            ? Line.Where(IsWild).Aggregate(Lines[type].Rate, (rate, wild) => rate * (wild - FirstWild + 1))
            : 0;

    public long ResultMoney => (long)(Bet * Rate);

    public bool IsWinning => WinType >= 0;

    public bool isHugeWin => Rate >= 50;

    /// <summary>Two wilds hold the last reel back.</summary>
    public bool expectWin => Line is [>= FirstWild, >= FirstWild, _];

    public bool isFreeGame => Line[2] == FreeGameIcon;

    public static bool IsWild(int icon) => icon is >= FirstWild and <= LastWild;

    /// <summary>
    /// A reel lands with a bang: the ape's icon always, a high seven or a wild as long as all reels before it have done
    /// so. Those that bananas stop don't count.
    /// </summary>
    public bool HasStopEffect(int reel) =>
        reel >= dkBanana
        && (Line[reel] == FreeGameIcon || Line[dkBanana..(reel + 1)].All(icon => icon is 1 or 2 or >= FirstWild));
}
