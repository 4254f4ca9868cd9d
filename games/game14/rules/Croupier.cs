/*
 * Deals a whole spin in advance: DrawSpin runs a CGameData over random values until no line is
 * left, DrawBonus supplies the bonus boards, and a won jackpot goes last. Complete relies on that
 * place at the end when it announces the amount. The other overrides turn pools, results and the
 * machine's board into messages.
 */
using Games.Kit;

namespace Game14;

/// <summary>
/// Draws cell after cell for as long as the rules ask for one. The first step of a spin is the board with all its
/// refills; each further one is a bonus board.
/// </summary>
public sealed class Croupier() : JackpotCroupier(JackpotTimes)
{
    public static readonly int[] JackpotTimes = [200, 100, 50, 25];

    private static readonly List<int[]> Icons = Tables.Load<int>(14, "icons.txt");
    private static readonly Deck BaseIcons = new(Icons, 1);
    private static readonly Deck BonusIcons = new(Icons, 2);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        NameFeats(CGameData.Jackpots, spin => spin.HasFeature)
            .Prepend(new("long cascade", spin => !spin.HasFeature && spin.Rounds[0].Cells.Length > 120))
            .ToDictionary();

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        List<DealtRound> more = [];
        List<long> bonuses = [];
        var values = new Supply<byte>(_ => BaseIcons.Draw(random));
        var game = new CGameData(values, totalBet, isBonus: false);
        // Null stands for no jackpot, since 0 is itself a pool, the greatest.
        var (win, pool) = (0L, (int?)null);
        // Keys, jackpot and score must be read before CheckNext, which replaces the lines by those
        // of the refilled board.
        for (game.CheckNewGame(); game.m_listLineData.Count > 0; game.CheckNext())
        {
            if (game.TakeKeys().Length > 0)
            {
                var boards = DrawBonus(random, totalBet);
                more.AddRange(boards);
                bonuses.AddRange(Spin.Tally(boards));
            }
            // Seven of icon 3 give type 1 and so pool 0. The type then stays at -1, which no later
            // line can undercut, so a spin wins at most one jackpot.
            if (game.m_iJPType > 0)
                (pool, game.m_iJPType) = (game.m_iJPType - 1, CGameData.NoMoreJackpot);
            win += game.GetScore();
        }
        if (pool != null)
            more.Add(Jackpot(pool.Value, totalBet));
        return new(totalBet, [new([.. values.Taken], win), .. more]) { Features = bonuses };
    }

    protected override Spin Complete(Spin spin)
    {
        spin = base.Complete(spin);
        if (JackpotOf(spin) is { } pool)
            Seat.Send(Messages.WriteJackpot(pool, Pools[pool], spin.Rounds[^1].Win));
        return spin;
    }

    protected override void TellPools(long[] pools) => Seat.Send(Messages.WritePools(pools));

    protected override byte[] WriteResult(Spin spin) =>
        Messages.WriteResult(Money, spin.Win, spin.Rounds[0].Cells, BoardsOf(spin).Skip(1).Select(step => step.Cells));

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(DrawPlain().Rounds[0].Cells);

    /// <summary>Boards until one has no line; the first three always have one.</summary>
    private static List<DealtRound> DrawBonus(Random random, int totalBet)
    {
        const int sureBoards = 3;
        List<DealtRound> boards = [];
        var game = new CGameData(new(_ => BonusIcons.Draw(random)), totalBet, isBonus: true);
        // Until three boards are kept, those without a win are drawn again. From the fourth on
        // each is kept, and the first without a win ends the game, so there are at least four.
        while (boards.Count <= sureBoards || boards[^1].Win > 0)
        {
            game.CheckNewGame();
            // The board is copied, because the game overwrites its own array on the next draw.
            if (game.GetScore() > 0 || boards.Count >= sureBoards)
                boards.Add(new([.. game.Board], game.GetScore()));
        }
        return boards;
    }
}
