/*
 * Plays out a whole bet at once on the side of the house. DrawSpin deals a board, Pays judges it,
 * and Step.PlayAll decides whether another follows and in which act. Each step is then kept only
 * as its message bytes and its win, so whatever needs the steps later reads them back through
 * StepsOf.
 */
using Games.Kit;

namespace Game28;

/// <summary>Deals boards and what falls into their gaps.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That a round begins with a line of stars. By themselves four of them hardly ever meet.</summary>
    private const double StarLineChance = 1 / 170.0;

    private static readonly int[] AllCells = [.. Enumerable.Range(0, Plate.Form.Count)];
    private static readonly Deck Suits = new(Tables.Load<int>(28, "suits.txt"), 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => !spin.HasFeature && spin.Rounds.Count > 4,
            ["bonus game"] = spin => spin.HasFeature,
            ["late bonus"] = spin => spin.HasFeature && StepsOf(spin)[1].Act == 0,
            ["great finale"] = spin =>
                spin.HasFeature && StepsOf(spin).Count(step => step is { Act: > 0, HasLines: true }) > 9,
            ["four bursts"] = spin => spin.Rounds.Count > 4 && StepsOf(spin).Count(step => step.HasLines) >= 4,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        Step? last = null;
        // Deal gets the previous step before the new one replaces it, which is how a cascade knows
        // its gaps.
        var steps = Step.PlayAll(act => last = Pays.Judge(Deal(random, last, act), act));
        // A bet of 200 has a line bet of 20, so a step that pays 25 parts wins 500.
        var lineBet = totalBet / Protocol.BetUnit;
        DealtRound[] rounds =
        [
            .. steps.Select(step => new DealtRound(Messages.WriteStep(step), (long)step.Pay * lineBet)),
        ];
        // Rounds and steps match one to one, so the index of a round finds its act.
        return new(totalBet, rounds) { Features = Spin.Tally(rounds.Where((_, step) => steps[step].Act > 0)) };
    }

    private static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(money, spin.Win, spin.Rounds.Select(round => round.Cells));

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(1, StepsOf(DrawPlain())[0].Kinds);

    private static List<Step> StepsOf(Spin spin) => Messages.ReadResult(Write(spin, money: 0), spin.TotalBet).Steps;

    /// <summary>
    /// A winning board keeps its act and has its gaps refilled. A line of stars moves the act from
    /// 0 to 1, and a board without lines ends its act, so both lead to a fresh board.
    /// </summary>
    private static int[] Deal(Random random, Step? last, int act)
    {
        // a board goes on only within its round
        if (last is { HasLines: true } && last.Act == act)
            return new Cascade(Plate.LanesOf(act > 0), AllCells).Refill(
                last.Kinds,
                last.Burst,
                _ => Suits.Draw(random)
            );
        var board = Suits.Draw(random, Plate.Form.Count);
        // Stars overwrite the drawn suits: the corners in each act, or rarely one random line in
        // the base game.
        int[] stars =
            act > 0 ? Plate.Locked
            : random.NextDouble() < StarLineChance ? random.GetItems(Plate.Lines, 1)[0]
            : [];
        foreach (var cell in stars)
            board[cell] = Plate.Star;
        return board;
    }
}
