using Games.Kit;
using Games.StayingWilds;

namespace Game240;

/// <summary>
/// Deals the butterflies. A gilded caterpillar that helped to win free games is a wild butterfly for the rest of them.
/// </summary>
public sealed class Croupier : BoardsCroupier
{
    private static readonly ReelStrips Reels = ReelStrips.Load(240, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(240, "free_reels.txt");

    private readonly BoardDealer dealer = new(Rules.CreateData(), Reels, FreeReels);

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature,
            ["gilded"] = spin => dealer.HasSpecialWild(spin.Rounds),
            ["retrigger"] = spin => dealer.HasRetrigger(spin.Rounds),
        };

    protected override Spin DrawSpin(Random random, int totalBet) => new(totalBet, dealer.Deal(random, totalBet));
}
