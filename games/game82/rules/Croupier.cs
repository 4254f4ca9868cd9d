/*
 * Draws the whole chain of rounds in advance and writes it as one result. DrawSpin deals and packs
 * the rounds, and the feats, the tally and the messages then work from those packed cells and
 * their wins.
 */
using Games.Kit;

namespace Game82;

/// <summary>Deals the base spin, and respins from richer reels for as long as the line wins.</summary>
public sealed class Croupier : ResultDataCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(82, "reels.txt");
    private static readonly ReelStrips RespinReels = ReelStrips.Load(82, "respin_reels.txt");

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["ready hand"] = spin => new Round(StopsOf(spin), spin.TotalBet, 1).IsReadyHand,
            ["gold island"] = spin => ChestsOf(spin.Rounds) > GameData.Chests,
            ["chest"] = spin => spin.HasFeature,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var rounds = new List<DealtRound>();
        do
        {
            var stops = ReelStop.Deal(random, rounds.Count == 0 ? Reels : RespinReels, Game82WinLineRule.Kinds);
            // The count before adding is the round's index, which sets the range of its odds: 1
            // for the base spin, 1.5 or 2 for the first respin.
            var round = new Round(stops, totalBet, GameData.getRandomOdds(random, rounds.Count));
            rounds.Add(new(GameData.Pack(round), round.Score));
        } while (rounds[^1].Win > 0);
        // A base win with a losing respin makes 2 rounds and no feature; one winning respin
        // between them makes 3, hence one chest.
        return new(totalBet, rounds) { Features = ChestsOf(rounds) > 0 ? Spin.Tally(rounds[1..]) : [] };
    }

    protected override byte[] WriteResult(Spin spin) =>
        GameData.Write(Money, spin.Win, [.. spin.Rounds.Select(round => round.Cells)]);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(ReelStop.ToPairs(StopsOf(DrawPlain())));

    /// <summary>Neither the base spin nor the last respin opens one.</summary>
    private static int ChestsOf(IReadOnlyList<DealtRound> rounds) => rounds.Count - 2;

    /// <summary>
    /// The first cell is the code of the multiplier, so the reels begin at the second.
    /// </summary>
    private static ReelStop[] StopsOf(Spin spin) => ReelStop.Unpack(spin.Rounds[0].Cells[1..]);
}
