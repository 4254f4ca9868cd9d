using Engine;

namespace Game240;

/// <summary>A reel on which the icons that count for free games, and the special wild, lie on top.</summary>
public sealed class Reel : Games.Kit.Reel
{
    private int m_iSlotIconTypeCount;
    private int m_iWildSpIcon;
    private int m_iFreeGameIcon;
    private int m_iFreeGameSpIcon;
    private int neverRunsBy;

    /// <param name="noFiller">The one icon that never runs by.</param>
    public void Init(InitialGameData machine, int noFiller)
    {
        (m_iSlotIconTypeCount, neverRunsBy) = (machine.g_iSlotIconTypeCount, noFiller);
        (m_iFreeGameIcon, m_iFreeGameSpIcon) = (machine.g_iFreeGameIconNormal, machine.g_iFreeGameIconSp);
        m_iWildSpIcon = machine.g_iWildIconSp;
    }

    protected override int DrawFiller()
    {
        int icon;
        do icon = Maths.RandomInt(0, m_iSlotIconTypeCount);
        while (icon == neverRunsBy);
        return icon;
    }

    protected override int DepthAtRest(int icon, int row) => IsSpIcon(icon) ? VisibleSlots + 2 - row : 0;

    protected override int DepthOfTarget(int icon, int row) => IsSpIcon(icon) ? row + 2 : 0;

    protected override int DepthOfFiller(int icon) => IsSpIcon(icon) ? 1 : 0;

    private bool IsSpIcon(int icon) => icon == m_iWildSpIcon || icon == m_iFreeGameIcon || icon == m_iFreeGameSpIcon;
}
