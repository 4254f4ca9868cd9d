using Engine;
using Games.Kit;

namespace Game03;

/// <summary>The three signs beside the board.</summary>
public sealed class BountySigns
{
    private readonly BountySign[] signs;

    public BountySigns(SlotScene kit, Node layer, float x, float top) =>
        signs = [
            new(kit, layer, Bounty.Logo, x, top, needed: 0),
            new(kit, layer, Bounty.Bell, x, top - 146, BountyMeters.BellsNeeded),
            new(kit, layer, Bounty.Cherry, x, top - 284, BountyMeters.CherriesNeeded),
        ];

    public BountySign this[Bounty bounty] => signs[(int)bounty];

    public void Show(Bounties bounties)
    {
        (this[Bounty.Logo].Value, this[Bounty.Bell].Value, this[Bounty.Cherry].Value) = (
            bounties.Logo,
            bounties.Bell,
            bounties.Cherry
        );
        (this[Bounty.Bell].Count, this[Bounty.Cherry].Count) = (bounties.BellCount, bounties.CherryCount);
    }
}
