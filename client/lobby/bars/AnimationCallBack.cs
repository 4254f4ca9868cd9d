using Engine;

namespace Lobby;

/// <summary>Plays one flight of coins at a time, and tells when they arrive and when it is over.</summary>
public sealed class AnimationCallBack : Component
{
    private DOnAnimationFinish? onAnimationFinish;
    private DOnAnimationFinish? onCoinTouchPlayerMoney;
    private bool m_bIsPlay;

    public delegate void DOnAnimationFinish();

    public ClipPlayer m_Animation { get; set; } = null!;

    public bool getIsPlay() => m_bIsPlay;

    /// <summary>A flight that still runs is over with this: whoever waits for it would otherwise wait for ever.</summary>
    public void start(Clip clip, DOnAnimationFinish? onFinished, DOnAnimationFinish? onTouch)
    {
        if (m_bIsPlay)
        {
            OnCoinTouchPlayerMoney();
            stop();
        }
        (onAnimationFinish, onCoinTouchPlayerMoney, m_bIsPlay) = (onFinished, onTouch, true);
        m_Animation.Play(clip);
    }

    public void stop()
    {
        m_bIsPlay = false;
        m_Animation.Stop();
        onCoinTouchPlayerMoney = null;
        Call(ref onAnimationFinish);
    }

    /// <summary>Called by the clip at the moment when the coins reach the money.</summary>
    public void OnCoinTouchPlayerMoney() => Call(ref onCoinTouchPlayerMoney);

    protected override void OnUpdate()
    {
        if (m_bIsPlay && !m_Animation.IsPlaying)
            stop();
    }

    /// <summary>Once, and the next flight may begin in it.</summary>
    private static void Call(ref DOnAnimationFinish? callback)
    {
        var call = callback;
        callback = null;
        call?.Invoke();
    }
}
