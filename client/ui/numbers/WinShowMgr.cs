using Engine;

/// <summary>The box that shows a win: it pops in with the amount and pops out before the next spin.</summary>
public abstract class WinShowMgr : Component
{
    /// <summary>Its alpha and size are what the box fades by.</summary>
    public Widget m_container = null!;

    /// <summary>Frames.</summary>
    public int defaultFadeOutTick = 5;

    public abstract void SetNumber(long number);

    public abstract void SetNumber(string text);

    public void SetVisible(bool visible)
    {
        m_container.Alpha = visible ? 1 : 0;
        // a pop that was cut short, or a box that has popped out, would leave the amount at no size
        if (visible)
            m_container.Node.LocalScale = System.Numerics.Vector3.One;
    }

    public void FadeIn(int frames, long number, CWidgetTween.OnTweenEnd? end = null)
    {
        PlayTween(0, 1, frames, end);
        SetNumber(number);
    }

    /// <summary>Shows a text that is grouped already.</summary>
    public void FadeInWithComma(int frames, string text, CWidgetTween.OnTweenEnd? end = null)
    {
        PlayTween(0, 1, frames, end);
        SetNumber(text);
    }

    /// <summary>Only a box that is fully shown pops out; otherwise nothing happens and nobody is called.</summary>
    public void FadeOut(int frames, CWidgetTween.OnTweenEnd? end = null)
    {
        if (m_container.Alpha == 1)
            PlayTween(1, 0, frames, end);
    }

    public void FadeOut(CWidgetTween.OnTweenEnd? end = null) => FadeOut(defaultFadeOutTick, end);

    public void PlayTween(float from, float to, int frames, CWidgetTween.OnTweenEnd? end)
    {
        CWidgetTween.PlayScale(m_container, from, to, frames);
        CWidgetTween.PlayAlpha(m_container, from, to, frames, end);
    }

    protected override void OnCreated() => m_container.Alpha = 0;
}
