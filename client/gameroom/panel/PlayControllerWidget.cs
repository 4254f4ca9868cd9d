/*
 * Starts each spin directly, whether by hand, swipe or count: StartPlay updates the series, then
 * tells the panel and last the game through m_onPlay.
 */
using Engine;

namespace Public;

/// <summary>The spin button of the usual panel.</summary>
public sealed class PlayControllerWidget : PlayController
{
    private DNotifySpinStarted? m_onNotifyControllerSpinStarted;

    public delegate void DNotifySpinStarted();

    /// <param name="onSpinStarted">The panel's own share of each start.</param>
    public void Initial(DNotifySpinStarted onSpinStarted)
    {
        m_onNotifyControllerSpinStarted = onSpinStarted;
        m_playTrigger?.init(OnValidSwipe);
        m_playTrigger?.setPlayTriggerActive(State == EState.CanPlay);
    }

    /// <summary>The last spin of a series counts as one by hand, so that it can be stopped.</summary>
    public override void StartPlay()
    {
        // Lowered before the flag is read: a series of 3 leaves 2, 1 and 0, so the third spin
        // isn't marked automatic and SetCanStop can light the stop button.
        if (IsAutoPlay)
            SetAutoPlayCount(AutoPlayCount - 1);
        IsThisTurnPlayedByAutoPlay = IsAutoPlay;
        IsNeedStopAll = false;
        m_onNotifyControllerSpinStarted?.Invoke();
        m_onPlay.Call();
    }

    public void ShowStopAllButton()
    {
        if (m_onStop.HasAny)
            SetState(EState.CanNotStop);
        else
            Log.Error("沒有設定全停事件，不可顯示全停按鈕");
    }

    public void StopAutoPlayWithSound()
    {
        PlayClickSound();
        StopAutoPlay();
    }

    protected override void OnStart() => RegisterExtraSpin();

    /// <summary>
    /// With no listener on m_onStop the button goes grey with its play face, and SetCanStop(true),
    /// which needs CanNotStop, then has no effect.
    /// </summary>
    protected override void SetState(EState state) =>
        base.SetState(state == EState.CanNotStop && !m_onStop.HasAny ? EState.CanNotPlay : state);

    protected override void OnHoldBegin() => PlayClickSound();

    protected override void PlayByHand() => StartPlay();

    protected override void PlayByCount() => StartPlay();

    protected override void StopAutoPlayByHand() => StopAutoPlayWithSound();

    private void OnValidSwipe()
    {
        StartPlay();
        // Follows StartPlay as in a press by hand, so the swipe area is off until CanPlay returns.
        SetState(EState.CanNotStop);
    }
}
