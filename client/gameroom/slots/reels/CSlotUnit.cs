using Engine;

namespace Public;

/// <summary>A cell of a reel: one icon.</summary>
public class CSlotUnit : Component
{
    private const int FirstIcon = 2;

    protected Sprite? m_sprite;
    protected int m_iIconIndex;
    protected string[] m_arySName = [];

    public virtual void init(int iWidth, int iHeight, Atlas? atlas, string[] names)
    {
        m_sprite = Node.Get<Sprite>();
        if (m_sprite != null)
        {
            m_sprite.Atlas = atlas;
            m_sprite.SetSize(iWidth, iHeight);
        }
        m_arySName = names;
        setIcon(FirstIcon);
    }

    /// <summary>An icon without a picture leaves the one that was shown.</summary>
    public virtual void setIcon(int icon)
    {
        if (m_sprite == null)
            return;
        m_iIconIndex = icon;
        m_sprite.Enabled = true;
        if (icon >= 0 && icon < m_arySName.Length)
            m_sprite.SpriteName = m_arySName[icon];
    }

    /// <summary>For games whose cells look otherwise on a winning line.</summary>
    public virtual void setLineIcon(int icon) { }

    public int getIconIndex() => m_iIconIndex;

    public void setEnable(bool enable)
    {
        if (m_sprite != null)
            m_sprite.Enabled = enable;
    }
}
