/*
 * Draws a whole spin at once: a chain of boards and, for a board with enough boxes, the turns of
 * the plate. DrawSpin turns each board into the bytes that Messages defines and adds up its win,
 * while DealPlate draws the turns. Read goes the other way: it writes a spin as a message and
 * parses it again, and Feats, WriteMachine and Complete work on the boards that come back. What is
 * written must therefore lead BonusData.Play to the same turns when it is read.
 */
using Games.Kit;
using static EdgeRuns.EdgeBoard;

namespace EdgeRuns;

/// <summary>Deals board after board until nothing is hit any more, and the turns of the plate.</summary>
public abstract class EdgeRunsCroupier(Chances chances) : HistoryCroupier
{
    private const int Machine = 1;
    private const string TopRound = "top round";

    /// <summary>
    /// Indexed by cell number, so that DrawSpin finds the deck of the reel on which a cell stands.
    /// </summary>
    private static readonly int[] ReelOf = Array.ConvertAll(Form.Places, place => place.Column);

    /// <summary>Those of a level, from the lowest.</summary>
    private static readonly Deck Factors = Deck.Of(2, 2, 1, 1);

    /// <summary>All cells are filled where they stand.</summary>
    private static readonly Cascade Board = new([], [.. Enumerable.Range(0, Form.Count)]);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => spin is { HasFeature: false, Rounds.Count: > 5 },
            ["five reels"] = spin => !spin.HasFeature && Read(spin).Any(HasFullRun),
            ["bonus game"] = spin => spin.HasFeature,
            ["next level"] = spin =>
                Read(spin).Any(board => board.m_BonusData.Any(turn => turn.m_iLevel is 2 or 3 or 4)),
            ["top level"] = spin => Read(spin).Any(board => board.m_BonusData.Any(IsTopPrize)),
        };

    /// <summary>A step for each board, with the turns that it brings behind its bytes.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        // Boxes that open the plate are marked in m_IsExplode too, so such a board is followed by
        // another even if no line wins.
        var boards = Board.Play(
            cell => chances.Reels[ReelOf[cell]].Draw(random),
            icons => new NormalGameData([.. icons], chances.Ratios.Draw(random, Edges.Length), totalBet),
            board => board.m_IsExplode
        );
        // Deal fills this list while the spread below runs, so the rounds have to be built before
        // the spin is.
        List<long> plates = [];
        DealtRound[] rounds = [.. boards.Select(Deal)];
        return new(totalBet, rounds) { Features = plates };

        DealtRound Deal(NormalGameData board)
        {
            if (board.m_BonusIconsData.Length == 0)
                return new(Messages.WriteBoard(board), board.m_lTotalLineScore);
            var (turns, won) = DealPlate(random);
            plates.Add(won * totalBet);
            // The turns go behind the board's 18 bytes, where Messages.TurnsOf cuts them off
            // again. Lines are already in money but the plate is in total bets: kind 3 with factor
            // 4 wins 7 * 4 = 28, which adds 5600 at a total bet of 200.
            return new(
                [
                    .. Messages.WriteBoard(board),
                    .. turns.Taken.SelectMany(turn => (byte[])[(byte)turn.Kind, (byte)turn.Factor]),
                ],
                board.m_lTotalLineScore + won * totalBet
            );
        }
    }

    /// <summary>The end never comes before a prize: nobody has waited for the plate in vain.</summary>
    /// <returns>The turns, and what they win in total bets.</returns>
    private (Supply<(int Kind, int Factor)> Turns, long Won) DealPlate(Random random)
    {
        while (true)
        {
            // A new supply for each try, so that the turns of a plate without a prize are dropped.
            // Kinds must offer a cell up to 6, or the loop never ends.
            var turns = new Supply<(int, int)>(level => (chances.Kinds.Draw(random), level + Factors.Draw(random)));
            var won = BonusData.Play(turns).Sum(turn => turn.Score);
            if (won > 0)
                return (turns, won);
        }
    }

    /// <summary>As the client gets it.</summary>
    public static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(money, spin.Win, [.. spin.Rounds.Select(round => round.Cells)]);

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(Machine, Seat.Recall<int>(TopRound), Read(DrawPlain())[0].m_GridIcon);

    protected override Spin Complete(Spin spin)
    {
        var most = Read(spin).Max(board => board.m_BonusData.Length);
        // WriteMachine sends this number as one byte, so it is capped: 300 turns are kept as 255
        // and don't wrap to 44.
        if (most > Seat.Recall<int>(TopRound))
            Seat.Keep(TopRound, Math.Min(most, byte.MaxValue));
        return base.Complete(spin);
    }

    /// <summary>
    /// Money can be 0 because only the boards are taken from the result.
    /// </summary>
    private static NormalGameData[] Read(Spin spin) =>
        Messages.ReadResult(Write(spin, money: 0), spin.TotalBet).m_NormalGameData;

    private static bool HasFullRun(NormalGameData board) =>
        board.m_LineData.Any(line => line.LineCount == Form.Columns);

    private static bool IsTopPrize(BonusData turn) => turn is { m_iLevel: BonusData.TopLevel, Score: > 0 };
}
