using Engine;
using Games.Kit;

namespace Game49;

/// <summary>A reel: three cells on a side of the board, or a single one of the nest.</summary>
public sealed class CBarUnit : SymbolBar
{
    /// <summary>The icons that run by.</summary>
    public int[] Fillers { get; set; } = [];

    /// <summary>What it will stop on, from the top.</summary>
    public int[] Target
    {
        get => m_aryiTarget;
        set => m_aryiTarget = value;
    }

    /// <summary>Shows icons at once.</summary>
    public void AssignTarget(int[] icons)
    {
        Target = icons;
        foreach (var (row, icon) in icons.Index())
            UnitAt(row).setIcon(icon);
    }

    public override int getRandomPic() => Fillers[Maths.RandomInt(0, Fillers.Length)];

    /// <summary>While the reel swings below its rest, the spare cell fills the gap at the top.</summary>
    public override void fixPositioning()
    {
        base.fixPositioning();
        if (m_fCurrentHead < 0)
            UnitAt(m_iUnitConut).Node.LocalPosition = new(0, m_fCurrentHead + m_iHeight, 0);
    }
}
