using Engine;
using Utility;

namespace Lobby;

/// <summary>One logo of the hall: its picture, the mark of a closed game, and the tap.</summary>
public abstract class GameLogoItem : Component
{
    private DOnClickLogo? m_dOnClickLogo;

    public delegate void DOnClickLogo(int dataIndex);

    // set by the template

    public Sprite m_spLogo { get; set; } = null!;

    public Node m_goClose { get; set; } = null!;

    public Color openColor { get; set; } = Color.White;

    public Color closeColor { get; set; } = new(0.5f, 0.5f, 0.5f);

    /// <summary>The place of the shown game in the hall's data.</summary>
    public int m_iDataIndex { get; private set; }

    public virtual void Init(DOnClickLogo onClick) => m_dOnClickLogo = onClick;

    public virtual void SetData(GameLogoData data)
    {
        m_iDataIndex = data.index;
        SetLogo(data.g_stSpriteName);
    }

    public void SetLogo(string spriteName)
    {
        if (m_spLogo.SpriteName != spriteName)
            AtlasRegisterManager.RegisterGameLogoAtlas(spriteName, m_spLogo);
    }

    protected override void OnCreated() => Touch.On(Node).Click.Add(_ => OnClickLogo());

    private void OnClickLogo()
    {
        if (m_dOnClickLogo == null)
            return;
        m_dOnClickLogo(m_iDataIndex);
        ClickSound.Play(outlivesScreen: true);
    }
}
