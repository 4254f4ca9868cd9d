/*
 * Draws a whole spin in advance as a chain of Step plates and turns each into a round whose bytes
 * come from Messages. DrawSpin lets one Pump fill and refill the plate while it has lines, and
 * puts the plates of DrawBonus right behind the step that opens a bonus game. The checks in Feats
 * read the finished spin back through StepsOf, so writing and reading in Messages must match.
 */
using Games.Kit;

namespace Game30;

/// <summary>Deals plates until one has no line, and the pictures of the bonus game.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That a white ball is among the first ones; later only among fewer.</summary>
    private const double White = 0.7;
    private const double LaterWhite = 0.1;

    /// <summary>In percent, that a ball may complete a line. It is that of a whole round: few of them go on for long.</summary>
    private static readonly Deck Luck = new(
        [
            [10, 70],
            [22, 24],
            [45, 5],
            [75, 1],
        ],
        1
    );

    /// <summary>
    /// Six rows of the table make one picture of 36 cells. Picture has twelve weights, so the table
    /// must hold at least twelve pictures.
    /// </summary>
    private static readonly int[][] Pictures =
    [
        .. Tables.Load<int>(30, "pictures.txt").Chunk(Step.Side).Select(rows => rows.SelectMany(row => row).ToArray()),
    ];

    private static readonly Deck Picture = Deck.Of(6, 6, 6, 6, 5, 5, 4, 3, 3, 2, 2, 1);

    /// <summary>How many pictures a bonus game shows.</summary>
    private static readonly Deck PictureCount = Deck.Of(0, 2, 5, 4, 2, 1);

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The last plate without a line counts as a step too, so a long cascade has at least five
    /// winning ones. Likewise each bonus game ends with a plate of strays, so five pictures make
    /// six bonus steps.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => StepsOf(spin).Count(step => !step.IsBonus) > 5,
            ["full balls"] = spin =>
                !spin.HasFeature && StepsOf(spin).Exists(step => Enumerable.Range(0, Step.Cells).Any(step.IsFull)),
            ["bonus game"] = spin => spin.HasFeature,
            ["five pictures"] = spin => StepsOf(spin).Count(step => step.IsBonus) > 5,
            ["great heart"] = spin =>
                spin.HasFeature && StepsOf(spin).Exists(step => step.Colors.SequenceEqual(Pictures[^1])),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var pump = new Pump(random, Luck.Draw(random) / 100.0);
        var steps = new List<Step>();
        List<long> shows = [];
        var step = Step.First(pump.Fill(new int[Step.Cells], Enumerable.Range(0, Step.Cells), White), totalBet);
        // The next step follows from the ordinary step, never from the bonus plates put in
        // between, which leave stages and gaps untouched. A white ball of the first plate reaches
        // stage 3 on the third, and opens the bonus game if that plate has a line.
        for (; step.Lines.Length > 0; step = step.Next(Refill(step), totalBet))
        {
            steps.Add(step);
            if (!step.OpensBonus)
                continue;
            Step[] pictures = [.. DrawBonus(random).Select(colors => Step.Bonus(colors, totalBet))];
            steps.AddRange(pictures);
            shows.Add(pictures.Sum(picture => picture.Win));
        }
        steps.Add(step);
        return new(totalBet, [.. steps.Select(it => new DealtRound(Messages.WriteStep(it), it.Win))])
        {
            Features = shows,
        };

        int[] Refill(Step before) =>
            pump.Fill(before.Colors, Enumerable.Range(0, Step.Cells).Where(before.IsGap), LaterWhite);
    }

    public static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(spin.TotalBet, spin.Win, money, spin.Rounds.Select(round => round.Cells));

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(1);

    private static List<Step> StepsOf(Spin spin) =>
        Messages.ReadSteps([.. spin.Rounds.SelectMany(round => round.Cells)], spin.TotalBet);

    /// <summary>Different pictures, and at last a few balls without a line.</summary>
    private static List<int[]> DrawBonus(Random random)
    {
        List<int[]> plates = [];
        // Contains compares arrays by reference, which is enough because each picture is one
        // shared array. A repeated draw does not count and is made again; at most five are needed
        // out of twelve.
        for (var left = (int)PictureCount.Draw(random); left > 0; )
            if (Pictures[Picture.Draw(random)] is var picture && !plates.Contains(picture))
            {
                plates.Add(picture);
                left--;
            }
        var strays = Enumerable.Range(0, Step.Cells).OrderBy(_ => random.Next()).Take(9);
        // With no luck, Fill draws a ball again until it completes no line, and with no white all
        // nine strays get a colour. The other cells stay 0, which is empty here.
        plates.Add(new Pump(random, luck: 0).Fill(new int[Step.Cells], strays, white: 0));
        return plates;
    }
}
