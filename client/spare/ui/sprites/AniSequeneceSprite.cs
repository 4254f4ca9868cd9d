/*
 * Swaps a sprite's name through a range of numbers while its object is enabled. Enabling shows the
 * first sprite and starts the clock; each update adds its time and, once enough has gathered,
 * shows the next number. After the last number it starts over, hides the node or stops on that
 * sprite.
 */
using Engine;

namespace Public;

/// <summary>Runs through numbered sprites, from the first one each time it is shown.</summary>
public class AniSequeneceSprite : Component
{
    public Sprite m_spAniPicture = null!;

    /// <summary>The sprites' names without their numbers.</summary>
    public string m_stSpriteName = "";

    public int m_iStartNumber;
    public int m_iEndNumber;

    /// <summary>Seconds that each sprite is shown.</summary>
    public float m_fAniCanChangeSecond = 0.033f;

    public bool m_bIsLoop = true;
    public bool m_bWhenNotLoopAutoClose;

    private bool m_bIsStartAni;
    private int m_iSpriteNumberCount = 1;
    private float m_fTimeCount;

    /// <summary>Shows the first sprite and holds it.</summary>
    public void init()
    {
        changeSprite(m_iStartNumber);
        stopAnimation();
    }

    public void doAnimation()
    {
        m_iSpriteNumberCount = m_iStartNumber;
        m_fTimeCount = 0;
        m_bIsStartAni = true;
    }

    public void stopAnimation() => m_bIsStartAni = false;

    public void changeSprite(int number) => m_spAniPicture.SpriteName = m_stSpriteName + number;

    protected override void OnEnabled()
    {
        init();
        doAnimation();
    }

    protected override void OnDisabled() => stopAnimation();

    protected override void OnUpdate()
    {
        if (!m_bIsStartAni)
            return;
        m_fTimeCount += Time.Delta;
        if (m_fTimeCount < m_fAniCanChangeSecond)
            return;
        // The excess is dropped, not carried over, so an update shows at most one new sprite and
        // slow frames stretch the run.
        m_fTimeCount = 0;
        // The first step shows the start number again, because init has already shown it: that
        // sprite stands for two periods.
        changeSprite(m_iSpriteNumberCount++);
        if (m_iSpriteNumberCount <= m_iEndNumber)
            return;
        m_iSpriteNumberCount = m_iStartNumber;
        if (m_bIsLoop)
            return;
        if (m_bWhenNotLoopAutoClose)
            Node.Active = false;
        else
            stopAnimation();
    }
}
