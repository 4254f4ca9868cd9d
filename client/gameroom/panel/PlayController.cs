using System.Collections;
using Engine;

namespace Public;

/// <summary>
/// The spin button: what a press does, when it is lit, which face it shows and how many automatic spins are left. The
/// panel tells it when spinning and stopping are allowed; it tells the panel when the player asks for one of them.
/// </summary>
public abstract class PlayController : Component
{
    private static int autoPlayCount;
    private Routine? m_corHoldSpinButton;

    /// <summary>What a press on the button would do.</summary>
    public enum EState
    {
        CanPlay,
        CanNotPlay,
        CanStop,
        CanNotStop,
        CanStopAuto,
    }

    /// <summary>Automatic spins are still to come.</summary>
    public static bool IsAutoPlay => autoPlayCount > 0;

    /// <summary>The counts of a series lie open around the button: whatever stands there gives way.</summary>
    public static bool IsChoosingCount { get; private set; }

    // set by the panel's scene

    public Button m_btnPlay { get; set; } = null!;

    /// <summary>Shines while a spin can be started.</summary>
    public Node? m_goBtnPlayShinning { get; set; }

    /// <summary>The counts to choose from; they show when the button is held.</summary>
    public Node m_goSpinCountButtonGroup { get; set; } = null!;

    public AExtraSpin? m_extraSpin { get; set; }

    public Label m_lblAutoSpinCount { get; set; } = null!;

    public Sound? m_acBtnPlay { get; set; }

    public float m_fHoldButtonSecond { get; set; } = 0.5f;

    /// <summary>A swipe over the reels spins too.</summary>
    public SpinTrigger? m_playTrigger { get; set; }

    public UIButtonSpriteName m_PlaySpriteName { get; set; }

    public UIButtonSpriteName m_StopSpriteName { get; set; }

    public UIButtonSpriteName m_StopAutoSpriteName { get; set; }

    /// <summary>A spin begins.</summary>
    public Signal m_onPlay { get; } = new();

    /// <summary>The player wants the reels to stop. While nobody listens the button has no face for it.</summary>
    public Signal m_onStop { get; } = new();

    /// <summary>The player has pressed the button while it is grey.</summary>
    public Signal PressedInVain { get; } = new();

    public EState State { get; private set; }

    public bool IsThisTurnPlayedByAutoPlay { get; protected set; }

    /// <summary>The player wants all reels to stop at once.</summary>
    public bool IsNeedStopAll { get; set; }

    protected static int AutoPlayCount => autoPlayCount;

    private static bool IsTutorial => XMain.instance?.lobby?.Tutorials.DoingNewPlayerTutorial == true;

    /// <summary>Starts the next spin, by hand or of a series.</summary>
    public abstract void StartPlay();

    public void SetCanPlay(bool canPlay)
    {
        if (!canPlay)
        {
            autoPlayCount = 0;
            SetState(EState.CanNotPlay);
            ShowCountButtons(false);
        }
        // nothing spins while the counts lie open: once they close, the button is lit again
        else if (!IsChoosingCount)
            AllowPlay();
    }

    public void SetCanStop(bool canStop)
    {
        if (canStop && !IsThisTurnPlayedByAutoPlay && State == EState.CanNotStop)
        {
            IsNeedStopAll = false;
            SetState(EState.CanStop);
        }
        else if (!canStop && State == EState.CanStop)
            SetState(EState.CanNotStop);
    }

    public virtual void StopAutoPlay() => SetAutoPlayCount(0);

    public void OnPressDownPlayButton()
    {
        if (IsChoosingCount)
        {
            OnClickOutsideCountButton();
            return;
        }
        if (State == EState.CanPlay && IsTutorial)
        {
            PlayOnRelease();
            return;
        }
        switch (State)
        {
            case EState.CanStopAuto:
                StopAutoPlayByHand();
                break;
            case EState.CanStop:
                StopPlay();
                break;
            case EState.CanNotPlay:
                PressedInVain.Call();
                break;
            case EState.CanPlay:
                OnHoldBegin();
                // mouse and space bar may both press it
                m_corHoldSpinButton?.Stop();
                m_corHoldSpinButton = Run(HoldSpinButton());
                break;
        }
    }

    /// <summary>Spins, unless the press did something else: held too long, or closed the counts.</summary>
    public void OnPressUpPlayButton()
    {
        if (State == EState.CanPlay && m_corHoldSpinButton is { Done: false })
            PlayOnRelease();
    }

    /// <summary>Begins a series of so many spins.</summary>
    public void OnClickCountButton(int count)
    {
        SetAutoPlayCount(count);
        PlayClickSound();
        PlayByCount();
        ShowCountButtons(false);
    }

    public void OnClickOutsideCountButton()
    {
        if (!m_goSpinCountButtonGroup.Active)
            return;
        ShowCountButtons(false);
        SetState(EState.CanPlay);
    }

    protected abstract void PlayByHand();

    protected abstract void PlayByCount();

    protected abstract void StopAutoPlayByHand();

    protected virtual void OnHoldBegin() { }

    protected virtual void AllowPlay()
    {
        if (State is EState.CanNotPlay or EState.CanNotStop)
            SetState(EState.CanPlay);
    }

    protected override void OnCreated()
    {
        var touch = Touch.On(m_btnPlay.Node);
        touch.Press.Add(press =>
        {
            if (press.Down)
                OnPressDownPlayButton();
            else if (touch.WasLost)
                m_corHoldSpinButton?.Stop();
            else
                OnPressUpPlayButton();
        });
        ShowCountButtons(false);
        SetState(State);
    }

    protected override void OnDestroyed()
    {
        (autoPlayCount, IsChoosingCount) = (0, false);
        XMain.instance?.lobby?.g_ExtraSpinPacketParse.UnRegisterExtraSpin();
    }

    protected virtual void SetState(EState state)
    {
        State = state;
        var face =
            state is EState.CanPlay or EState.CanNotPlay ? m_PlaySpriteName
            : state == EState.CanStopAuto ? m_StopAutoSpriteName
            : m_StopSpriteName;
        face.SetOn(m_btnPlay);
        m_btnPlay.Interactable = state is EState.CanPlay or EState.CanStop or EState.CanStopAuto;
        if (m_goBtnPlayShinning != null)
            m_goBtnPlayShinning.Active = state == EState.CanPlay;
        m_playTrigger?.setPlayTriggerActive(state == EState.CanPlay);
        m_lblAutoSpinCount.Node.Active = state == EState.CanStopAuto;
    }

    protected void SetAutoPlayCount(int count)
    {
        autoPlayCount = count;
        m_lblAutoSpinCount.Text = count.ToString();
        if (count > 0)
            SetState(EState.CanStopAuto);
        else if (State == EState.CanStopAuto)
            SetState(EState.CanNotStop);
    }

    protected void PlayClickSound()
    {
        if (m_acBtnPlay != null)
            AudioPlayer._instance?.PlaySound(m_acBtnPlay);
        else
            Log.Info("沒有設定m_acBtnPlay的音效");
    }

    protected void RegisterExtraSpin()
    {
        if (m_extraSpin != null)
            XMain.instance?.lobby?.g_ExtraSpinPacketParse.registerExtraSpin(m_extraSpin);
    }

    private void PlayOnRelease()
    {
        m_corHoldSpinButton?.Stop();
        PlayByHand();
        SetState(EState.CanNotStop);
    }

    private void StopPlay()
    {
        IsNeedStopAll = true;
        m_onStop.Call();
        SetState(EState.CanNotStop);
    }

    private IEnumerator HoldSpinButton()
    {
        yield return Wait.Seconds(m_fHoldButtonSecond);
        // the money may have gone elsewhere meanwhile
        if (State != EState.CanPlay)
            yield break;
        ShowCountButtons(true);
        SetState(EState.CanNotPlay);
    }

    private void ShowCountButtons(bool shown)
    {
        m_goSpinCountButtonGroup.Active = IsChoosingCount = shown;
        m_extraSpin?.setPosition(shown ? AExtraSpin.EPosition.Up : AExtraSpin.EPosition.Down);
    }
}
