/*
 * Plays a spin out on a GameData, which does the counting, and then packs all its rounds into the
 * cells of a single dealt round. Feats and WriteMachine read those bytes, not symbols.
 */
using Games.Kit;

namespace Game77;

/// <summary>Deals base rounds for as long as each breaks its rock, and free rounds when all three are gone.</summary>
public sealed class Croupier : ResultDataCroupier
{
    public const int FreeRounds = 6;

    private static readonly ReelStrips Reels = ReelStrips.Load(77, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(77, "free_reels.txt");

    /// <summary>
    /// Two broken rocks and three both make three base rounds; only the feature tells them apart.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["one rock"] = spin => BaseRoundsOf(spin) == 2,
            ["two rocks"] = spin => BaseRoundsOf(spin) == 3 && !spin.HasFeature,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var spin = new GameData(totalBet);
        // Stops at the first rock that holds, whose round has been added by then: one to three
        // rounds.
        var hasBrokenAll = Array.TrueForAll(
            GoldOrder.OfRocks(random),
            rock => spin.Add(Reels.DealColumns(random, Ways.Rows), rock).IsUnlock
        );
        while (hasBrokenAll && spin.FreeGameCount < FreeRounds)
            spin.Add(FreeReels.DealColumns(random, Ways.Rows), GoldOrder.OfFreeRound(random, spin.Rounds[^1]));
        return new(totalBet, [new(spin.Write(), spin.TotalMoney)])
        {
            Features = hasBrokenAll ? [spin.Rounds.Skip(GameData.BaseRounds).Sum(round => round.Score)] : [],
        };
    }

    /// <summary>
    /// Read fills in the cells under the rocks; the bet of 0 only affects scores, which aren't
    /// used.
    /// </summary>
    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(
            Array.ConvertAll(GameData.Read(DrawPlain().Rounds[0].Cells, 0).Rounds[0].Cells, cell => (byte)cell)
        );

    private static int BaseRoundsOf(Spin spin) => spin.Rounds[0].Cells[0];
}
