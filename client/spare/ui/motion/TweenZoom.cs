using Engine;

/// <summary>A pulse: zooms forward, then back, then calls.</summary>
public class TweenZoom : Component
{
    public enum EPlayStatus
    {
        IDLE,
        FORWARD,
        REVERSE,
    }

    public delegate void DFinishCallBack();

    /// <summary>Its sizes, duration and curve are those of the zoom.</summary>
    public TweenScale m_TweenScale = null!;

    private DFinishCallBack? m_onFinish;

    public EPlayStatus m_ePlayStatus { get; private set; }

    /// <summary>Without this call the zoom only goes forward.</summary>
    public void SetOnFinished(DFinishCallBack? callback)
    {
        m_onFinish = callback;
        m_TweenScale.Finished.Set(onFinish);
    }

    public void play()
    {
        m_ePlayStatus = EPlayStatus.FORWARD;
        m_TweenScale.PlayForward();
    }

    public void playReverse()
    {
        m_ePlayStatus = EPlayStatus.REVERSE;
        m_TweenScale.PlayReverse();
    }

    /// <summary>The tweener's finish action.</summary>
    public void onFinish()
    {
        if (m_ePlayStatus == EPlayStatus.REVERSE)
            onFinishCallBack();
        else if (m_ePlayStatus == EPlayStatus.FORWARD)
            playReverse();
    }

    public void onFinishCallBack()
    {
        // idle first, so that the callback may play the next pulse
        m_ePlayStatus = EPlayStatus.IDLE;
        m_onFinish?.Invoke();
    }

    protected override void OnCreated()
    {
        m_TweenScale.ResetToBeginning();
        m_TweenScale.Enabled = false;
    }
}
