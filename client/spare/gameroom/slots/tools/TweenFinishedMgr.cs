/*
 * Remembers the direction in which a tween was last started here, and when the tween finishes
 * calls the handler registered for that direction. A tween must be registered before either play
 * method is called, since both use it unchecked.
 */
using Engine;

namespace Game.Tool;

/// <summary>Tells the two ends of a tween that plays to and fro apart.</summary>
public sealed class TweenFinishedMgr
{
    private WidgetTween m_uiTweener = null!;
    /// <summary>
    /// Null until the first play; an end that arrives before then calls neither handler.
    /// </summary>
    private EPlayStatus? m_ePlayStatus;
    private DFinished? m_onForwardFinished;
    private DFinished? m_onReverseFinished;

    public delegate void DFinished(Node? node);

    private enum EPlayStatus
    {
        FORWARD,
        REVERSER,
    }

    /// <summary>Nobody else hears the tween's end from here on.</summary>
    public void registerTween(WidgetTween tween)
    {
        m_uiTweener = tween;
        tween.Finished.Set(onTweenFinished);
    }

    public void registerForward(DFinished? finished) => m_onForwardFinished = finished;

    public void registerReverse(DFinished? finished) => m_onReverseFinished = finished;

    public void playForward()
    {
        // Set before the tween starts, so that even an end reported at once finds the right
        // direction.
        m_ePlayStatus = EPlayStatus.FORWARD;
        m_uiTweener.PlayForward();
    }

    public void playReverse()
    {
        m_ePlayStatus = EPlayStatus.REVERSER;
        m_uiTweener.PlayReverse();
    }

    private void onTweenFinished()
    {
        // Handlers get null for the node, so they must not rely on it.
        if (m_ePlayStatus == EPlayStatus.FORWARD)
            m_onForwardFinished?.Invoke(null);
        else if (m_ePlayStatus == EPlayStatus.REVERSER)
            m_onReverseFinished?.Invoke(null);
    }
}
