using Games.Kit;

namespace Game33;

/// <summary>A column. No icon runs by twice in a row.</summary>
public sealed class ScrollUnit : Reel
{
    private int m_nPreIconIndex;

    protected override int DrawFiller()
    {
        int icon;
        do icon = base.DrawFiller();
        while (icon == m_nPreIconIndex);
        return m_nPreIconIndex = icon;
    }
}
