using Engine;

namespace Lobby;

/// <summary>A collector's bar. It runs to a progress at an even speed, and keeps what lies above a full bar for later.</summary>
public sealed class ProgressAniMgr : Component
{
    private const float m_fProgressSpeed = 2;

    private Action<bool>? m_onAnimationFinish;
    private float m_fProgressTarget;
    private float m_fOverflowProgress;
    private bool m_bIsPlay;

    public ProgressBar View { get; private set; } = null!;

    /// <summary>From 0 to 1.</summary>
    public float Shown { get; private set; }

    /// <summary>Full, and no later progress has set it running again.</summary>
    public bool IsWaitingFull => Shown >= 1 && !m_bIsPlay;

    public static ProgressAniMgr Build(Node parent, float x, float y, int width)
    {
        var view = new ProgressBar(parent, x, y, width, 26, "gold");
        return view.Node.Add<ProgressAniMgr>(bar =>
        {
            bar.View = view;
            view.Label.FontSize = CollectorPlace.FontSize;
            bar.setProgress(0);
        });
    }

    /// <param name="onFinish">Hears whether the bar ended full.</param>
    public void startProgressAniamtion(float progress, Action<bool>? onFinish = null) =>
        (m_onAnimationFinish, m_fOverflowProgress, m_fProgressTarget, m_bIsPlay) = (
            onFinish,
            progress - 1,
            Maths.Clamp01(progress),
            true
        );

    /// <summary>From a full bar down to what was left over.</summary>
    public void startNextProgress() => startProgressAniamtion(m_fOverflowProgress);

    public void setProgressWithoutAni(float progress)
    {
        setProgress(progress);
        if (!m_bIsPlay)
            return;
        m_bIsPlay = false;
        m_onAnimationFinish?.Invoke(Shown >= 1);
    }

    /// <summary>Ends a run at its target.</summary>
    public void stop()
    {
        if (m_bIsPlay)
            setProgressWithoutAni(m_fProgressTarget);
    }

    protected override void OnUpdate()
    {
        if (!m_bIsPlay)
            return;
        setProgress(Maths.MoveTowards(Shown, m_fProgressTarget, m_fProgressSpeed * Time.Delta));
        if (Shown == m_fProgressTarget)
            stop();
    }

    private void setProgress(float progress)
    {
        View.Value = Shown = Maths.Clamp01(progress);
        View.Label.Text = $"{Maths.RoundHalfEven(Shown * 100)}%";
    }
}
