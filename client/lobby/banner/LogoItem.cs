using Engine;

namespace Lobby.ScrollLogo;

/// <summary>One logo of the scrolling banner.</summary>
public sealed class LogoItem : Component
{
    public delegate void DClickCallBack(int index);

    /// <summary>Its place in the table of logos.</summary>
    public int m_iIndex { get; private set; }

    public Sprite m_spLogo { get; set; } = null!;

    /// <summary>None for a logo that only shows something.</summary>
    public DClickCallBack? m_onClickCallBack { get; set; }

    public void SetMember(int index, string sprite) => (m_iIndex, m_spLogo.SpriteName) = (index, sprite);

    protected override void OnCreated() => Touch.On(Node).Click.Add(_ => m_onClickCallBack?.Invoke(m_iIndex));
}
