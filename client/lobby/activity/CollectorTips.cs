/*
 * Counts updates from startCountDown on, shows one of two sprites by that count in OnUpdate, and
 * ends in stopCountDown, which hides both and calls back.
 */
using Engine;

namespace Lobby;

/// <summary>Shows the two tips of a collector one after the other.</summary>
public sealed class CollectorTips : Component
{
    private const int FPS = 30;
    private const string NORMAL_TIPS_SPRITE_NAME = "tip_1";
    private const string MAX_TIPS_SPRITE_NAME = "tip_2";

    private bool m_bNeedShow;
    private int m_iTicks;
    private DCallBack? DOnTipsOver;

    public delegate void DCallBack();

    // set by the collector's scene

    public Sprite m_spTips { get; set; } = null!;

    public Sprite m_spTips2 { get; set; } = null!;

    public int m_iShowSpriteSecond { get; set; } = 4;

    public int m_iShowSprite2Second { get; set; } = 4;

    /// <summary>
    /// A restart replaces the callback without calling the earlier one.
    /// </summary>
    public void startCountDown(DCallBack? tipsOver) => (m_iTicks, m_bNeedShow, DOnTipsOver) = (0, true, tipsOver);

    public void stopCountDown()
    {
        // Cleared before the callback, so that a countdown started from within the callback stays
        // on.
        m_bNeedShow = false;
        Show(false, false);
        DOnTipsOver?.Invoke();
    }

    /// <summary>The first tip also tells when there are enough to go and play.</summary>
    public void setTipsSprite(int quantity, int maximum)
    {
        m_spTips.SpriteName = quantity < maximum ? NORMAL_TIPS_SPRITE_NAME : MAX_TIPS_SPRITE_NAME;
        m_spTips.MakePixelPerfect();
    }

    protected override void OnUpdate()
    {
        if (!m_bNeedShow)
            return;
        // With the default 4 and 4 seconds, ticks 0 to 119 show the first tip, 120 to 239 the
        // second, and 240 ends it. These are seconds only at 30 updates a second.
        if (m_iTicks >= (m_iShowSpriteSecond + m_iShowSprite2Second) * FPS)
        {
            stopCountDown();
            return;
        }
        var isFirst = m_iTicks < m_iShowSpriteSecond * FPS;
        Show(isFirst, !isFirst);
        m_iTicks++;
    }

    private void Show(bool first, bool second) => (m_spTips.Node.Active, m_spTips2.Node.Active) = (first, second);
}
