/*
 * Turns three stop positions into the line types they show and the points these earn under a
 * stake. Wins reads each line's symbols off the strips, blanks the lines that are closed or do not
 * pay, and keeps one slot per line, over which the points are summed. The check for a promising
 * line reads the same cells while one reel still turns. Nothing is stored between calls.
 */
namespace Game24;

/// <summary>What a line shows, the dearest last.</summary>
public enum LineType
{
    /// <summary>
    /// The order carries meaning: it indexes the points table, and Pays and MachineState.Opens
    /// compare by it.
    /// </summary>
    None,
    BarCowCow,
    Cherry,
    Grapes,
    Cows,
    Clowns,
    Bells,
    BarBarSeven,
    Bars,
    Sevens,
}

/// <summary>The nine symbols that three stops show, and what they are worth.</summary>
public static class Page
{
    private const int FinalePoints = 15;
    private const int CowsInBounty = 6;

    private static readonly int[] points = [0, 0, 2, 7, 1, 10, 15, 15, 15, 15];

    /// <summary>
    /// A left cherry wins whatever the right reel shows, but with a second cherry in the centre the
    /// line falls through to None.
    /// </summary>
    public static LineType thisLineType(Symbol left, Symbol center, Symbol right) =>
        (left, center, right) switch
        {
            (Symbol.Seven, Symbol.Seven, Symbol.Seven) => LineType.Sevens,
            (Symbol.Bar, Symbol.Bar, Symbol.Bar) => LineType.Bars,
            (Symbol.Bar, Symbol.Bar, Symbol.Seven) => LineType.BarBarSeven,
            (Symbol.Bell, Symbol.Bell, Symbol.Bell) => LineType.Bells,
            (Symbol.Clown, Symbol.Clown, Symbol.Clown) => LineType.Clowns,
            (Symbol.Cow, Symbol.Cow, Symbol.Cow) => LineType.Cows,
            (Symbol.Grape, Symbol.Grape, Symbol.Grape) => LineType.Grapes,
            (Symbol.Cherry, not Symbol.Cherry, _) => LineType.Cherry,
            (Symbol.Bar, Symbol.Cow, Symbol.Cow) => LineType.BarCowCow,
            _ => LineType.None,
        };

    /// <summary>What each line wins with; none for one that is not open or shows nothing.</summary>
    public static LineType[] Wins(int[] stops, Stake stake) =>
        [
            .. Stake.Lines.Select(
                (rows, line) =>
                    stake.IsOpen(line) && TypeOf(stops, rows) is var type && Pays(type, line, stake)
                        ? type
                        : LineType.None
            ),
        ];

    /// <summary>
    /// The finale is tested first because it is a bounty too: paying cows earn 15 there, 6 earlier
    /// in a bounty and 1 outside.
    /// </summary>
    public static int PointsOf(LineType type, Stake stake) =>
        stake.IsFinale && type != LineType.None ? FinalePoints
        : stake.IsBounty && type == LineType.Cows ? CowsInBounty
        : points[(int)type];

    public static int countPointForThisPage(int[] stops, Stake stake) =>
        Wins(stops, stake).Sum(type => PointsOf(type, stake));

    /// <summary>Two reels stand, and the third may still bring sevens or bars.</summary>
    /// <param name="isStopped">By reel.</param>
    public static bool passibleLine(int[] stops, bool[] isStopped, Stake stake) =>
        isStopped.Count(stopped => stopped) == Strips.Reels - 1
        && Stake.Lines.Where((_, line) => stake.IsOpen(line)).Any(rows => IsReach(stops, isStopped, rows));

    private static bool Pays(LineType type, int line, Stake stake) =>
        stake.IsFinale ? line == 1 && type is LineType.Cows or LineType.BarCowCow : type >= LineType.Cherry;

    private static LineType TypeOf(int[] stops, int[] rows) =>
        thisLineType(SymbolAt(0, stops, rows), SymbolAt(1, stops, rows), SymbolAt(2, stops, rows));

    /// <summary>
    /// The sum may pass the strip's end, which At wraps: stop 20 with row 2 reads position 1.
    /// </summary>
    private static Symbol SymbolAt(int reel, int[] stops, int[] rows) => Strips.At(reel, stops[reel] + rows[reel]);

    private static bool IsReach(int[] stops, bool[] isStopped, int[] rows)
    {
        Symbol[] pair =
        [
            .. Enumerable
                .Range(0, Strips.Reels)
                .Where(reel => isStopped[reel])
                .Select(reel => SymbolAt(reel, stops, rows)),
        ];
        // The pair is in reel order, so Bar then Seven counts just when the right reel has stopped
        // and one Bar is lacking.
        return pair is [Symbol.Seven, Symbol.Seven] or [Symbol.Bar, Symbol.Bar]
            || (isStopped[2] && pair is [Symbol.Bar, Symbol.Seven]);
    }
}
