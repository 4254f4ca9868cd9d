using Engine;

namespace Game240;

/// <summary>A reel of flowers and insects. The icons that count for free games, and the golden butterfly, lie on top.</summary>
public sealed class Reel : Games.Kit.Reel
{
    // set by the scene

    public int m_iSlotIconTypeCount { get; set; }

    public int m_iWildSpIcon { get; set; }

    public int m_iFreeGameIcon { get; set; }

    public int m_iFreeGameSpIcon { get; set; }

    /// <summary>The golden butterfly never flies by: it only comes out of a cocoon.</summary>
    protected override int DrawFiller()
    {
        int icon;
        do icon = Maths.RandomInt(0, m_iSlotIconTypeCount);
        while (icon == m_iWildSpIcon);
        return icon;
    }

    protected override int DepthAtRest(int icon, int row) => IsSpIcon(icon) ? VisibleSlots + 2 - row : 0;

    protected override int DepthOfTarget(int icon, int row) => IsSpIcon(icon) ? row + 2 : 0;

    protected override int DepthOfFiller(int icon) => IsSpIcon(icon) ? 1 : 0;

    private bool IsSpIcon(int icon) => icon == m_iWildSpIcon || icon == m_iFreeGameIcon || icon == m_iFreeGameSpIcon;
}
