/*
 * Draws whole rounds for the dealer's side. DrawSpin lets GameData.Play decide how many spins
 * there are and only supplies the stops, then packs each spin as bytes with its score.
 */
using Games.Kit;

namespace Game67;

/// <summary>Deals a spin with all its respins, which have richer reels. There is nothing to resume.</summary>
public sealed class Croupier : ResultDataCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(67, "reels.txt");
    private static readonly ReelStrips RespinReels = ReelStrips.Load(67, "respin_reels.txt");

    /// <summary>
    /// LineOf reads the first spin alone, so the first two feats leave respins out. More than five
    /// rounds means the first spin and at least five respins.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["red sevens"] = spin => GameData.KindOf(LineOf(spin)) == Icon.RedSeven,
            ["two multipliers"] = spin => LineOf(spin).Count(icon => GameData.GetScoreTimes(icon) > 1) > 1,
            ["respins"] = spin => spin.HasFeature,
            ["five respins"] = spin => spin.Rounds.Count > 5,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var rounds = GameData.Play(totalBet, spin => ReelStop.Deal(random, spin == 0 ? Reels : RespinReels, Icon.X15));
        return new(totalBet, Array.ConvertAll(rounds, round => new DealtRound(round.Bytes, round.Score)));
    }

    /// <summary>
    /// The unfinished spin is not used: the board shown comes from a newly drawn plain spin.
    /// </summary>
    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(DrawPlain().Rounds[0].Cells);

    private static int[] LineOf(Spin spin) => ReelStop.LineOf(ReelStop.FromPairs([.. spin.Rounds[0].Cells]));
}
