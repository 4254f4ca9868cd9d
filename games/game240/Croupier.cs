/*
 * Draws a whole spin in advance: a paid board, then free boards until the games won so far are
 * used up. GameData scores each board, so the bet is set before the first. Cells marked special
 * are forced wild on the later boards of the same spin.
 */
using Games.Kit;

namespace Game240;

/// <summary>
/// Deals the butterflies. A gilded caterpillar that helped to win free games is a wild butterfly for the rest of them.
/// </summary>
public sealed class Croupier : BoardsCroupier
{
    private const int Wild = 11;
    private const int Rows = 4;
    private const int Cells = 24;

    /// <summary>However often free games win more of them.</summary>
    private const int MostFreeGames = 200;

    private static readonly ReelStrips Reels = ReelStrips.Load(240, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(240, "free_reels.txt");

    private readonly GameData rules = new();

    public Croupier() => rules.initialize();

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["gilded"] = spin => spin.HasFeature && spin.Rounds[1].Cells.Contains((byte)Wild),
            ["retrigger"] = spin => spin.HasFeature && spin.Rounds.Count - 1 > FreeGamesOf(spin.Rounds[0]),
        };

    public override Spin Draw(Random random, int totalBet)
    {
        rules.setBetValue(totalBet);
        var rounds = new List<DealtRound>();
        var board = new int[Cells];
        var staying = new bool[Cells];
        var freeGames = 0;
        do
        {
            (rounds.Count == 0 ? Reels : FreeReels).Deal(random, Rows, board);
            for (var i = 0; i < Cells; i++)
                if (staying[i])
                    board[i] = Wild;
            var round = rules.createRoundData(board);
            // The next deal reuses the board array, so the round keeps its own copy as bytes.
            rounds.Add(new(Array.ConvertAll(board, icon => (byte)icon), round.g_lScore));
            // The paid board counts among the rounds: five free games end the loop after six
            // boards, and the cap after 201.
            freeGames = Math.Min(freeGames + round.g_iAddFreeGameCount, MostFreeGames);
            // Marked after scoring, so a cell turns wild from the next board on.
            for (var i = 0; i < Cells; i++)
                staying[i] |= round.g_barrSpecialFreeGameIcon[i];
        } while (rounds.Count <= freeGames);
        return new(totalBet, rounds);
    }

    /// <summary>
    /// The count follows from the cells alone, whatever bet the rules still hold.
    /// </summary>
    private int FreeGamesOf(DealtRound round) =>
        rules.createRoundData(Array.ConvertAll(round.Cells, cell => (int)cell)).g_iAddFreeGameCount;
}
