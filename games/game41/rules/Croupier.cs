/*
 * Draws a spin as raw bytes and works out what it pays. DrawSpin plays the cascade to its end and
 * stores the triangles as round 0; if the final board holds enough bonus triangles, the bytes of
 * the bonus follow as round 1. Write packs both into the result message, and Read parses that
 * message back, so the feats are judged by what it says.
 */
using Games.Kit;

namespace Game41;

/// <summary>Deals triangles until no group is left, and the rounds of the bonus if the last board opens it.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>The seven colours, bonus triangles and wilds.</summary>
    private static readonly Deck Triangle = Deck.Of(134, 134, 134, 134, 134, 134, 134, 15, 50);

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The last board has no group, so more than 4 boards mean at least four from which groups
    /// flew.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["new row"] = spin => Bonus(spin).Any(round => round.UnlockedLevel > 0),
            ["level up"] = spin => Bonus(spin).Any(round => round.Has(BonusGameRoundData.LevelUp)),
            ["top level"] = spin => Bonus(spin).Any(round => round.Has(BonusGameRoundData.LevelMax)),
            ["five rows"] = spin => Bonus(spin).Any(round => round.OpenRows == BonusGameRoundData.Rows),
            ["two groups"] = spin => Read(spin).Rounds.Any(round => round.Groups.Length > 1),
            ["long cascade"] = spin => Read(spin).Rounds.Length > 4,
            ["flock"] = spin => Read(spin).Rounds.Any(round => round.Groups.Any(group => group.Cells.Length >= 9)),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        // Taken keeps the triangles in the order drawn, refills included, and becomes round 0.
        var triangles = new Supply<int>(_ => Triangle.Draw(random));
        var boards = MainGameRoundData.Play(triangles, totalBet);
        List<DealtRound> rounds =
        [
            new(
                [.. triangles.Taken.Select(color => (byte)color)],
                boards.Sum(board => board.Groups.Sum(group => group.Money))
            ),
        ];
        if (boards[^1].HasBonus)
        {
            // The win is counted from the bytes as read back, so it agrees with the rounds that
            // Read yields.
            var bonus = BonusDealer.Deal(random);
            rounds.Add(new(bonus, BonusData.Read(bonus, totalBet).Sum(round => round.Money)));
        }
        return new(totalBet, rounds);
    }

    /// <summary>
    /// Without a bonus there is no round 1, and an empty array takes its place.
    /// </summary>
    private static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(money, spin.Win, spin.Rounds[0].Cells, spin.Rounds.ElementAtOrDefault(1)?.Cells ?? []);

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, [.. DrawPlain().Rounds[0].Cells.Select(color => (int)color)]);

    private static BonusGameRoundData[] Bonus(Spin spin) => spin.HasFeature ? Read(spin).BonusRounds : [];

    /// <summary>
    /// The money is 0 because no feat looks at it.
    /// </summary>
    private static MainGameData Read(Spin spin) => Messages.ReadResult(Write(spin, 0), spin.TotalBet);
}
