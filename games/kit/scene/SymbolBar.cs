using Public;

namespace Games.Kit;

/// <summary>
/// A reel of the theme's symbols, which blur while they run by, for the games whose reels move as a
/// <see cref="CBarUnit"/> does. The others have a <see cref="Reel"/>.
/// </summary>
public class SymbolBar : CBarUnit
{
    /// <summary>Otherwise its icons stay sharp while it runs.</summary>
    public bool Blurs { get; set; } = true;

    /// <summary>Gives it its cells, before it is created.</summary>
    public void Build(SlotScene kit, int rows, float cellHeight)
    {
        (m_iUnitConut, m_iHeight) = (rows, (int)cellHeight);
        m_prefabsSlotUnit = new(() => kit.BuildCell().Add<SlotUnit>().Node);
    }

    /// <summary>The cell in a row, counted from the top.</summary>
    public SlotUnit UnitAt(int row) => (SlotUnit)m_listSlotUnit[getIndex(row)];

    public override void changeIcon(int position, bool end)
    {
        base.changeIcon(position, end);
        if (!end && Blurs)
            UnitAt(position).SetBlurryIcon();
    }
}
