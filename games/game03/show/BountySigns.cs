/*
 * Shows the bounties' amounts and meters, and remembers for each total bet how many lines it has
 * gathered. Show takes new figures and stores the counts under their bet; ShowCounts redraws the
 * meters from that memory alone, so it serves when only the bet changes.
 */
using Engine;
using Games.Kit;

namespace Game03;

/// <summary>The three signs beside the board.</summary>
public sealed class BountySigns
{
    private readonly BountySign[] signs;

    /// <summary>By total bet. What a bet has gathered is told only when it is played.</summary>
    private readonly Dictionary<int, (int Bells, int Cherries)> counts = [];

    public BountySigns(SlotScene kit, Node layer, float x, float top)
    {
        // The indexer uses the Bounty's number as the place here, so the order must follow the
        // enum.
        signs =
        [
            new(kit, layer, Bounty.Logo, x, top, needed: 0),
            new(kit, layer, Bounty.Bell, x, top - 146, BountyMeters.BellsNeeded),
            new(kit, layer, Bounty.Cherry, x, top - 284, BountyMeters.CherriesNeeded),
        ];
        PoolBet.Create(kit, layer, x, top - 362, 20);
    }

    public BountySign this[Bounty bounty] => signs[(int)bounty];

    public void Show(Bounties bounties, int totalBet)
    {
        this[Bounty.Logo].Value = bounties.Logo;
        this[Bounty.Bell].Value = bounties.Bell;
        this[Bounty.Cherry].Value = bounties.Cherry;
        counts[totalBet] = (bounties.BellCount, bounties.CherryCount);
        ShowCounts(totalBet);
    }

    public void ShowCounts(int totalBet)
    {
        var isKnown = counts.TryGetValue(totalBet, out var gathered);
        // A bet with no stored counts gives null, which blanks the meter, where 0 would read as a
        // known count.
        this[Bounty.Bell].Count = isKnown ? gathered.Bells : null;
        this[Bounty.Cherry].Count = isKnown ? gathered.Cherries : null;
    }
}
