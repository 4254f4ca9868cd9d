namespace Game24;

/// <summary>
/// Turns a prize class into the three stops that show it. The left reel's stop is drawn; the others take the first
/// position that fits from where they stand, and so may miss sevens and bars.
/// </summary>
/// <remarks>
/// All chance comes from where the reels start. So the house, which has chosen the starts, knows the page that the client
/// must report.
/// </remarks>
public sealed class Game24CentralDogma
{
    private const int Tries = 2 * Strips.Length;
    private const int NoneFound = 20;

    /// <summary>Where the right reel stops for sevens and for bars, by line.</summary>
    private static readonly int[] sevenStops = [2, 1, 0, 0, 2];
    private static readonly int[] barStops = [3, 2, 1, 1, 3];

    private readonly Random random;
    private readonly Stake stake;
    private readonly int prideLevel;
    private readonly int lineMethod;
    private readonly Pattern linePattern;

    /// <param name="starts">Where the reels stand before the game.</param>
    public Game24CentralDogma(Stake stake, int prideLevel, int[] starts)
    {
        random = new(starts.Aggregate((seed, start) => seed * Strips.Length + start));
        (this.stake, this.prideLevel) = (stake, prideLevel);
        lineMethod = stake.Level switch
        {
            2 => random.Next(3),
            3 => random.Next(5),
            _ => 1,
        };
        linePattern = PatternOf(prideLevel);
        if (prideLevel == Prize.Sevens && lineMethod == 1 && stake.Level > 1)
            lineMethod = 0;
        replay = prideLevel == Prize.Replay && !stake.IsBounty;
        Stops[0] = Up(Target(), reel: 0);
        Stops[1] = Up(SlotApproximativelyTarget(starts[1], linePattern.Reel1), reel: 1);
        Stops[2] = RightStop(starts[2]);
    }

    public int[] Stops { get; } = new int[Strips.Reels];

    /// <summary>The next game is free.</summary>
    public bool replay { get; }

    public LineType[] Wins => Page.Wins(Stops, stake);

    public int Points => Page.countPointForThisPage(Stops, stake);

    /// <summary>A replay wins its game, and no points.</summary>
    public int PaidPoints => replay ? 0 : Points;

    /// <summary>The first allowed position that a reel reaches, since it runs towards lower ones.</summary>
    public static int SlotApproximativelyTarget(int slotCurrentPos, int[] allowList)
    {
        var below = Array.FindLastIndex(allowList, position => position <= slotCurrentPos);
        return allowList[below < 0 ? ^1 : below];
    }

    private Pattern PatternOf(int prize) =>
        prize switch
        {
            Prize.Replay or Prize.BountyCows => Pattern.CowPositionRestrict,
            Prize.Cherry => Pattern.CherryXX,
            Prize.Grapes => Pattern.GrapePositionRestrict,
            Prize.AnyGrapes => Pattern.GrapeGrapeGrape,
            Prize.Clowns => Pattern.ClownClownClown,
            Prize.Finale => random.Next(2) == 1 ? Pattern.CowCowCow : Pattern.BarCowCow,
            Prize.Bells => Pattern.BellBellBell,
            Prize.BarBarSeven => Pattern.BarBarSeven,
            Prize.Bars => Pattern.BarBarBar,
            Prize.Sevens => Pattern.SevenSevenSeven,
            _ => Pattern.ZeroGroup,
        };

    /// <summary>The left reel's part of the line. Only on the centre line has it a choice of sevens.</summary>
    private int Target() =>
        prideLevel == Prize.Sevens && lineMethod != 1
            ? linePattern.Reel0[lineMethod is 0 or 3 ? 0 : 1]
            : linePattern.Reel0[GainRandom(linePattern.Reel0.Length)];

    /// <summary>The first entry comes twice as often as any other.</summary>
    private int GainRandom(int range) => random.Next(range + 1) % range;

    /// <summary>From the position of a symbol on the line to that of the top row.</summary>
    private int Up(int position, int reel) =>
        (position - Stake.Lines[lineMethod][reel] + Strips.Length) % Strips.Length;

    private int RightStop(int start) =>
        Prize.OpensBounty(prideLevel) ? Slot2SearchTarget777bbbbb7(start)
        : linePattern == Pattern.ZeroGroup || linePattern == Pattern.CherryXX
            ? Slot2SearchTargetNoMoreThenPromiseScore(start)
        : Up(SlotApproximativelyTarget(start, linePattern.Reel2), reel: 2);

    private int Slot2SearchTargetNoMoreThenPromiseScore(int start) =>
        Search(start, (position, points) => points == 0 || prideLevel - points is 0 or 2 or 4 ? position : null);

    /// <summary>Misses the prize if the reel passes a place without a win before it comes near the sevens.</summary>
    private int Slot2SearchTarget777bbbbb7(int start) =>
        Search(
            start,
            (position, points) =>
                points is not (0 or 15) ? null
                : points == 0 && position is < 1 or > 5 ? position
                : (prideLevel == Prize.Bars ? barStops : sevenStops)[lineMethod]
        );

    /// <summary>Turns the right reel on, place by place, until one will do.</summary>
    /// <param name="stopFor">Where to stop for a position and the points of its page; none to go on.</param>
    private int Search(int start, Func<int, int, int?> stopFor)
    {
        for (var step = 1; step <= Tries; step++)
        {
            var position = (start - step + Tries) % Strips.Length;
            if (stopFor(position, Page.countPointForThisPage([Stops[0], Stops[1], position], stake)) is { } stop)
                return stop;
        }
        return NoneFound;
    }
}
