/*
 * Holds the rules of the game and turns a board of icons into a counted round. CreateRoundData
 * finds the lines, adds pumpkins to the running total, grants free games and multiplies the win.
 * Since the total lives in the instance, each spin needs a new one, and its boards must be passed
 * once each, in order.
 */
using Games.Kit;

namespace Game231;

/// <summary>Counts the boards of one spin in their order, for the client and for the house: its pumpkins add up.</summary>
public sealed class GameData(int m_iTotalBetValue)
{
    public const int ScatterFreeGames = 10;
    public const int ScatterPay = 3;
    public const int ThresholdFreeGames = 2;
    public const int MostBoosters = 3;
    public const int ScattersNeeded = 3;

    private static readonly List<int[]> m_listScoreTable = Tables.Load<int>(231, "pays.txt");

    public static BoardShape Shape { get; } = new(5, 3, 142, 136) { ByRows = true };

    /// <summary>They pay in bets of a line.</summary>
    public static readonly LineRules LineRules = new(
        Tables.Load<int>(231, "lines.txt"),
        [Icon.Angry_Skeleton_Index, Icon.Angry_Ghost_Index, Icon.Angry_Mummy_Index, Icon.Wild, Icon.BOOSTER_INDEX],
        (icon, length) => m_listScoreTable[icon][Shape.Columns - length]
    )
    {
        Scatters = [Icon.COLLECTABLE_INDEX, Icon.SCATTER_INDEX],
    };

    /// <summary>So many pumpkins make each monster angry. All but the first add free games too.</summary>
    public static IReadOnlyList<int> Thresholds { get; } = [3, 8, 13];

    public static IReadOnlyList<int[]> m_listLines => LineRules.Lines;

    public int m_iCollectableCount { get; private set; }

    /// <summary>The bet of a line.</summary>
    public int m_iBetRatio => m_iTotalBetValue / m_listLines.Count;

    /// <summary>
    /// Thresholds rise, so the result also tells which monsters are angry: 8 pumpkins give 2,
    /// meaning monsters 0 and 1.
    /// </summary>
    public static int AngryMonsters(int pumpkins) => Thresholds.Count(threshold => pumpkins >= threshold);

    /// <summary>
    /// No booster gives 1 and leaves the win as it is; three or more give 4.
    /// </summary>
    public static int MultiplierOf(int boosters) => 1 + Math.Min(MostBoosters, boosters);

    public RoundData CreateRoundData(int[] board)
    {
        var lines = LineRules.Find(board);
        var hasScatterWin = board.AsSpan().Count(Icon.SCATTER_INDEX) >= ScattersNeeded;
        var freeGames = hasScatterWin ? ScatterFreeGames : 0;
        // The board arrives with its monsters already angry, and the lines are paid on it so. This
        // copy is for the moment before the change.
        int[] shown = [.. board];
        var angryBefore = AngryMonsters(m_iCollectableCount);
        m_iCollectableCount += board.AsSpan().Count(Icon.COLLECTABLE_INDEX);
        for (var monster = angryBefore; monster < AngryMonsters(m_iCollectableCount); monster++)
        {
            // Only monsters that this board has angered are made calm again in the copy. From 7
            // pumpkins to 9, that is monster 1 alone, and it adds 2 free games.
            shown.AsSpan().Replace(Icon.AngryOf(monster), monster);
            freeGames += monster > 0 ? ThresholdFreeGames : 0;
        }
        var sum = lines.Sum(line => (long)line.g_fLineScore * m_iBetRatio);
        // Scatters pay in total bets, lines in bets of a line, and the boosters multiply both. At
        // a total bet of 100, a scatter win with one booster and no lines gives 300 * 2 = 600.
        sum += hasScatterWin ? (long)ScatterPay * m_iTotalBetValue : 0;
        return new(
            board,
            shown,
            lines,
            hasScatterWin,
            freeGames,
            sum * MultiplierOf(board.AsSpan().Count(Icon.BOOSTER_INDEX))
        );
    }

    /// <summary>
    /// Converts from the first board to the last, which the running total of pumpkins relies on. A
    /// second call on the same instance would go on from the total of the first.
    /// </summary>
    public RoundData[] ProcessByteToRoundData(byte[][] boards) =>
        Array.ConvertAll(boards, board => CreateRoundData(Array.ConvertAll(board, icon => (int)icon)));
}
