using Engine;

namespace Games.CampRoulette;

/// <summary>Any icon may run by. Bonus symbols lie on top.</summary>
public sealed class Reel : Kit.Reel
{
    private const int m_iSlotIconTypeCount = Icon.ANY_SEVEN;

    /// <summary>Set by the scene.</summary>
    public bool LandsAbruptly { get; set; }

    protected override bool LandsWithLastTarget => LandsAbruptly;

    protected override bool StopsAtTopSpeed => false;

    protected override int DrawFiller() => Maths.RandomInt(0, m_iSlotIconTypeCount);

    protected override int DepthOfTarget(int icon, int row) => icon == Icon.BONUS_INDEX ? 1 : 0;
}
