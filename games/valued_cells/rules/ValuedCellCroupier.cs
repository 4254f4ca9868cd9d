/*
 * Deals boards as byte codes and has them judged by GameData.createRoundData. DealBoard takes
 * icons from one of two sets of strips and puts a shared value code in place of each cash icon;
 * Evaluate and First then turn the codes back into a round.
 */
using Games.Kit;

namespace Games.ValuedCells;

/// <summary>Deals from the game's reels, and draws one value for all cash cells of a board.</summary>
public abstract class ValuedCellCroupier(int game, int lineCount) : SeriesCroupier
{
    private readonly GameData rules = GameData.Load(game, lineCount);
    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");
    private readonly List<int[]> values = Tables.Load<int>(game, "values.txt");

    /// <summary>
    /// A great value starts at code 91, since 91 - 20 = 71 is the first above 70.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["full column"] = spin => First(spin).FullColumns.Length > 0,
            ["great value"] = spin =>
                Array.Exists(spin.Rounds[0].Cells, code => code - GameData.CashCode > GameData.IncreaseAbove),
            ["retrigger"] = HasRetrigger,
        };

    protected override byte[] DealBoard(Random random, bool isFree)
    {
        var board = new int[rules.CellCount];
        (isFree ? freeReels : reels).Deal(random, GameData.Rows, board);
        // Drawn once per board, so that its cash cells agree. A value of 50 is dealt as 70, and
        // createRoundData takes the 20 off again. It knows codes 21 to 219 as cash, so the drawn
        // value must lie in 1 to 199.
        var cash = board.Contains(GameData.FAST_CASH_INDEX) ? GameData.CashCode + DrawRow(random, values, 1)[0] : 0;
        return Array.ConvertAll(board, icon => (byte)(icon == GameData.FAST_CASH_INDEX ? cash : icon));
    }

    protected override SeriesRound Evaluate(byte[] board, int totalBet) => rules.createRoundData(board, totalBet);

    /// <summary>The tall symbol stands on two cells, so that an odd run of it is cut.</summary>
    protected override bool IsGoodStart(Spin spin) =>
        First(spin)
            .g_iArrIcons.Chunk(GameData.Rows)
            .SelectMany(column =>
                string.Concat(column.Select(icon => icon == GameData.BIG_ICON_INDEX ? 'T' : ' ')).Split(' ')
            )
            .All(run => run.Length % 2 == 0);

    private RoundData First(Spin spin) => rules.createRoundData(spin.Rounds[0].Cells, spin.TotalBet);
}
