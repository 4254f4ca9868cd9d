using Games.Kit;
using static Game68.enuIconKind;

namespace Game68;

public enum enuIconKind
{
    Wild3X,
    Wild2X,
    SevenRed,
    SevenBlue,
    SevenWhite,
    SevenBar,
    Bar3,
    Bar2,
    Bar1,
    Bonus,
    SuperBonus,

    // what follows are no icons of the board, but rows of the pay table
    IconMax,
    Wild3X2X,
    AnySeven,
    AnyBar,
    Any1Wild3X,
    Any1Wild2X,
    AnyWild,
    AnyBonus,
    Wild3X3X2X,
    Wild2X2X3X,
}

public enum enuWinType
{
    None,
    BigWin,
    SuperWin,
}

/// <summary>A spin as both sides count it: the middle row pays, and a wheel may follow.</summary>
/// <param name="Cells">Reel by reel, each from the top.</param>
/// <param name="WheelResults">Of the first and the second turn: the index of an award, or more for no such turn.</param>
public sealed record GameData(int[] Cells, int[] WheelResults, int TotalBet, long? Win = null) : RoundResult(Win)
{
    public const int Reels = 3;
    public const int Rows = 3;
    public const int BONUS_INDEX_MAX = 6;
    public const int NoTurn = 15;

    public static readonly BoardShape Shape = new(Reels, Rows, 172, 138);

    /// <summary>Times the bet, by kind.</summary>
    private static readonly int[] LineScores =
    [
        500,
        300,
        20,
        15,
        10,
        8,
        5,
        3,
        2,
        0,
        0,
        0,
        100,
        1,
        1,
        3,
        2,
        0,
        0,
        1000,
        900,
    ];

    /// <summary>Of the normal wheel, whose second half repeats the first.</summary>
    private static readonly int[] Awards = [2, 10, 6, 8, 12, 4];

    public enuIconKind[] Line { get; } = [.. Cells.Chunk(Rows).Select(reel => (enuIconKind)reel[1])];

    /// <summary>The awards on which the wheel stops; none without a first turn.</summary>
    public int[] Turns { get; } = [.. WheelResults.TakeWhile(result => result < BONUS_INDEX_MAX)];

    public bool IsBonus => Turns.Length > 0;

    public bool IsSuperBonus => IsBonus && Line[2] == SuperBonus;

    /// <summary>The first two reels let the player hope for the wheel.</summary>
    public bool IsForecast => Line[0] == Bonus || Line[1] == Bonus;

    public bool IsSuperBonusForecast => IsAnyBonus(Line[0]) && IsAnyBonus(Line[1]);

    public int LineMultiple => MultipleOf(Line);

    public long LineScore => LineMultiple * Stake;

    public int BonusMultiple =>
        IsBonus ? Turns.Aggregate(1, (product, turn) => product * AwardOf(turn, IsSuperBonus)) : 0;

    public long BonusMoney => BonusMultiple * Stake;

    public long TotalMoney => LineScore + BonusMoney;

    public bool IsSlotWin => LineScore > 0 || IsBonus;

    /// <summary>The reels whose middle icon celebrates: wilds, and the icons that bring the wheel.</summary>
    public int[] CelebratingReels =>
        [.. Enumerable.Range(0, Reels).Where(reel => IsAnyWild(Line[reel]) || (IsBonus && IsAnyBonus(Line[reel])))];

    /// <summary>Only whole hundreds of a bet count.</summary>
    private long Stake => TotalBet / 100 * 100;

    public static int GetLineScore(enuIconKind kind) => LineScores.ElementAtOrDefault((int)kind);

    public static int AwardOf(int index, bool isSuper) => Awards[index % Awards.Length] * (isSuper ? 10 : 1);

    /// <summary>The data are eight cells in half bytes, the ninth in a whole one, and the two turns in half bytes.</summary>
    public static GameData Read(byte[] data, int totalBet, long? win = null) =>
        new(HalfBytes.UnpackHighFirst(data, Reels * Rows), HalfBytes.UnpackHighFirst([data[5]], 2), totalBet, win);

    public byte[] Write() => [.. HalfBytes.PackHighFirst(Cells), .. HalfBytes.PackHighFirst(WheelResults)];

    /// <param name="thresholds">Multiples of the bet, rising; each that the line exceeds raises its type.</param>
    public enuWinType WinType(IEnumerable<int> thresholds) =>
        (enuWinType)Math.Min((int)enuWinType.SuperWin, thresholds.TakeWhile(least => least < LineMultiple).Count());

    private static int MultipleOf(enuIconKind[] line)
    {
        if (Array.TrueForAll(line, icon => icon == line[0]))
            return GetLineScore(line[0]);
        var others = Array.FindAll(line, icon => !IsAnyWild(icon));
        var triples = line.Count(icon => icon == Wild3X);
        var single = GetLineScore(triples > 0 ? Any1Wild3X : Any1Wild2X);
        return others switch
        {
            [] => GetLineScore(triples == 2 ? Wild3X3X2X : Wild2X2X3X),
            [var third] => (triples == 1 ? GetLineScore(Wild3X2X) : single) * FactorOf(third),
            [var one, var other] => single * (one == other ? FactorOf(one) : 1),
            _ when Array.TrueForAll(line, icon => icon is >= SevenBar and <= Bar1) => GetLineScore(AnyBar),
            _ when Array.TrueForAll(line, icon => icon is >= SevenRed and <= SevenBar) => GetLineScore(AnySeven),
            _ => 0,
        };
    }

    /// <summary>What wilds multiply: the pay of the seven or bar that they stand for.</summary>
    private static int FactorOf(enuIconKind icon) => icon <= Bar1 ? GetLineScore(icon) : 1;

    private static bool IsAnyWild(enuIconKind icon) => icon is Wild3X or Wild2X;

    private static bool IsAnyBonus(enuIconKind icon) => icon is Bonus or SuperBonus;
}
