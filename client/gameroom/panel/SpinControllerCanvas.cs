namespace Public;

/// <summary>The spin button of a canvas panel. Here the panel's own start calls back <see cref="Spin"/>.</summary>
public sealed class SpinControllerCanvas : PlayController
{
    /// <summary>The panel's start of a round.</summary>
    public Action? OnSpinTriggerdByButton { get; set; }

    public void Init() => RegisterExtraSpin();

    /// <summary>Counts the round; here every spin of a series is automatic, the last one too.</summary>
    public void Spin()
    {
        IsThisTurnPlayedByAutoPlay = IsAutoPlay;
        if (IsAutoPlay)
            SetAutoPlayCount(AutoPlayCount - 1);
        IsNeedStopAll = false;
        m_onPlay.Call();
    }

    public override void StartPlay() => OnSpinTriggerdByButton?.Invoke();

    public void SetStopAllButton() => SetState(EState.CanNotStop);

    public override void StopAutoPlay()
    {
        IsThisTurnPlayedByAutoPlay = false;
        PlayClickSound();
        base.StopAutoPlay();
    }

    protected override void AllowPlay() =>
        SetState(IsThisTurnPlayedByAutoPlay && IsAutoPlay ? EState.CanStopAuto : EState.CanPlay);

    protected override void PlayByHand()
    {
        PlayClickSound();
        StartPlay();
    }

    protected override void PlayByCount() => StartPlay();

    protected override void StopAutoPlayByHand() => StopAutoPlay();
}
