using Games.Kit;
using static Games.MeteorWilds.GameData;

namespace Games.MeteorWilds;

/// <summary>Deals from the game's reels, and then draws a shower of meteors from its table.</summary>
public abstract class MeteorCroupier : SeriesCroupier
{
    /// <summary>Whether a board wins does not hang on the bet.</summary>
    private const int AnyBet = 10_000;

    private readonly GameData rules;
    private readonly ReelStrips reels;

    /// <summary>Meteors of the first group and of the second, super wilds among them, and how often in base and free games.</summary>
    private readonly List<int[]> showers;

    protected MeteorCroupier(int game, int lineCount)
    {
        (rules, reels, showers) = (
            Load(game, lineCount),
            ReelStrips.Load(game, "reels.txt"),
            Tables.Load<int>(game, "meteors.txt")
        );
        // the moments are the client's to choose
        rules.DrawMoment = () => EMeteorType.After_Stop;
    }

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["meteors"] = spin => spin.Rounds[0].Cells.Contains(FirstGroupCode),
            ["second shower"] = spin => spin.Rounds[0].Cells.Contains(SecondGroupCode),
            ["super wild"] = spin =>
                Array.Exists(spin.Rounds[0].Cells, code => code is FirstGroupCode + 1 or SecondGroupCode + 1),
            ["retrigger"] = HasRetrigger,
        };

    /// <summary>A shower never falls in vain.</summary>
    protected override byte[] DealBoard(Random random, bool isFree)
    {
        var shower = DrawRow(random, showers, isFree ? 4 : 3);
        byte[] board;
        do board = DealBoard(random, shower);
        while (shower[0] > 0 && Evaluate(board, AnyBet).g_lScore == 0);
        return board;
    }

    private byte[] DealBoard(Random random, int[] shower)
    {
        var board = new int[rules.CellCount];
        reels.Deal(random, Rows, board);
        var (first, all, supers) = (shower[0], shower[0] + shower[1], shower[2]);
        if (all > 0)
        {
            // a meteor never destroys a scatter, nor is it wasted on a wild
            int[] targets = [.. Enumerable.Range(0, board.Length).Where(cell => board[cell] < FREE_GAME_INDEX)];
            random.Shuffle(targets);
            foreach (var (k, cell) in targets.Take(all).Index())
                board[cell] = (k < first ? FirstGroupCode : SecondGroupCode) + (k >= all - supers ? 1 : 0);
        }
        return Array.ConvertAll(board, code => (byte)code);
    }

    protected override SeriesRound Evaluate(byte[] board, int totalBet) => rules.createRoundData(board, totalBet);
}
