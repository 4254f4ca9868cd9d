using Engine;
using Public;

namespace Games.Kit;

/// <summary>A cell of a <see cref="SlotBar"/>: one of the theme's symbols, which keeps its own size.</summary>
public class SlotUnit : CSlotUnit
{
    public Sprite Icon => m_sprite!;

    public override void init(int iWidth, int iHeight, Atlas? atlas, string[] names) => m_sprite = Node.Need<Sprite>();

    /// <summary>An icon without a picture leaves the one that was shown.</summary>
    public override void setIcon(int icon)
    {
        Icon.Enabled = true;
        if (icon >= 0 && Icon.Atlas?.Get(SymbolNames.Of(icon)) != null)
            Icon.SpriteName = SymbolNames.Of(m_iIconIndex = icon);
    }

    public void SetBlurryIcon() => Icon.SpriteName = SymbolNames.Blurred(m_iIconIndex);
}
