using Engine;
using Game251;

namespace Public;

/// <summary>
/// The panel of a slot game: win, bet, spin button, free spins, help, and the way from one round to the next. A game
/// talks to it through this class only, so that it runs with either form of the panel.
/// </summary>
/// <remarks>What happens from a round's last frame to the next spin: "How a round ends" in games/README.md.</remarks>
public abstract partial class GameControlPanel : Component
{
    /// <summary>Above so many times the bet the server hears of a big win.</summary>
    public const int BigWinBet = 15;

    private const int BetRefusedText = 390;

    protected bool m_bRunScore_NoRun;
    protected bool m_bAlwaysFlash;
    protected float m_fDelayTime;

    /// <summary>From a spin's start until the lobby has shown all that follows its round.</summary>
    private bool isPlaying;

    /// <summary>What the running round has taken from the shown money.</summary>
    private long charged;

    /// <summary>A win has been counted over to the player.</summary>
    public Signal onRunScoreEnd { get; } = new();

    public Signal onAddScoreEnd { get; } = new();

    public Signal onFlashScoreEnd { get; } = new();

    /// <summary>A spin begins; the game asks its server for the result here.</summary>
    public Signal onBtnSpinEvent { get; } = new();

    /// <summary>The server refused the bet: the game stops its reels where they are.</summary>
    public Signal onBetFail { get; } = new();

    public Signal StopPressed => SpinButton.m_onStop;

    // set by the game's scene

    public ASuperWinControl? superWinControl { get; set; }

    public ScoreMgr scoreMgr { get; set; } = null!;

    public GameStreet? gameStreet { get; set; }

    public Sound? m_soundBtnBet { get; set; }

    public Sound? m_soundBtnOpenInfo { get; set; }

    public Sound? m_soundBtnCloseInfo { get; set; }

    public Sound? m_soundStop { get; set; }

    public GameStreet? GameStreet => gameStreet;

    public int GameID { get; private set; }

    public LoopIconAndLineEffect g_loopIconAndLineEffect { get; } = new();

    /// <summary>The bet of one line: the ladder's unit.</summary>
    public abstract int OneBetValue { get; }

    /// <summary>This round was started by auto play.</summary>
    public bool IsTurbo => SpinButton.IsThisTurnPlayedByAutoPlay;

    /// <summary>The player wants all reels to stop at once.</summary>
    public bool IsNeedStopAll
    {
        get => SpinButton.IsNeedStopAll;
        set => SpinButton.IsNeedStopAll = value;
    }

    /// <summary>Called when a round is over and the panel idle.</summary>
    public Action? OnGameIdle { get; set; }

    public abstract int TotalBetValue { get; set; }

    /// <summary>The player has won a free spin at the same bet, which is still to come.</summary>
    public bool IsGotReplay { get; set; }

    /// <summary>What a spin costs: less than the bet while a discount runs.</summary>
    public int BetCostValue => GetBetCostValue(TotalBetValue);

    public abstract long ScoreValue { get; set; }

    public abstract bool IsUseMaxBet { get; }

    /// <summary>The scene runs by itself, without shell and servers.</summary>
    public static bool OfflineMode => XMain.instance == null;

    public static bool IsAutoPlay => PlayController.IsAutoPlay;

    public bool IsMoneyMoreThanBetValue => HasCoinsFor(TotalBetValue);

    public bool IsCurrentBetValueAvailable => CanPay(TotalBetValue);

    /// <summary>In the form of the panel.</summary>
    protected abstract PlayController SpinButton { get; }

    /// <summary>None for a game without one.</summary>
    protected abstract BetAdjustment? BetLadder { get; }

    /// <summary>The bet stays as it is after the round.</summary>
    public virtual bool IsNeedLockBet => false;

    private bool IsFree => HasExtraSpin || IsGotReplay;

    /// <summary>The player has enough for a spin at this bet, or needs nothing.</summary>
    public bool CanPay(int bet) => IsFree || OfflineMode || HasCoinsFor(bet);

    public abstract void HideMissionButton();

    public abstract int GetBetCostValue(int bet);

    public abstract void SetBtnBetEnabled(bool enabled);

    public abstract void DoRunScoreAfterFlash();

    public abstract void DoRunScore();

    /// <param name="ratio">The part of a bet that is paid; 1 ends the discount.</param>
    public abstract void SetBetCostRatio(float ratio, string totalTime, TimeSpan remaining);

    public abstract void setFreeSpinCount(int count);

    public abstract void ShowFreeSpinCompletedText();

    /// <summary>Tells how many free games are left, or that the last one has begun.</summary>
    public void ShowFreeSpinsLeft(int left)
    {
        if (left < 1)
            ShowFreeSpinCompletedText();
        else
            setFreeSpinCount(left);
    }

    public abstract void closeFreeSpinSign();

    public abstract void ShowStopAllButton();

    public abstract void OnBtnInfoClick();

    public bool IsGameIdle() => !isPlaying;

    /// <summary>Play without a press of the button: free games, features.</summary>
    public void SetStatePlaying()
    {
        SetCanPlay(false);
        ShowStopAllButton();
        LockForRound();
        Lobby.BasicInfo.BeginRound(bet: 0);
    }

    public void SetCanPlay(bool canPlay) => SpinButton.SetCanPlay(canPlay);

    public void SetCanStop(bool canStop) => SpinButton.SetCanStop(canStop);

    /// <summary>
    /// The machine's login tells with which bet the player has gathered what lies there. He finds that bet again if he can pay
    /// it, unless the game remembers a later one.
    /// </summary>
    public void ReturnToBet(int betValue)
    {
        if (betValue <= 0 || OfflineMode || BetLadder is not { IsRemembered: false } ladder)
            return;
        var step = ladder.GetStepFor(betValue);
        if (Lobby.BasicInfo.Money < GetBetCostValue(step))
            return;
        TotalBetValue = step;
        UpdatePlayButtonStatus();
    }

    public void StopAutoPlay()
    {
        if (IsGameIdle())
            SetCanPlay(false);
        else
            SpinButton.StopAutoPlay();
    }

    public void UpdatePlayButtonStatus()
    {
        if (!IsAutoPlay && IsGameIdle())
            SetCanPlay(IsCurrentBetValueAvailable);
    }

    /// <summary>The host tells the number of its game.</summary>
    public void Init(int gameNumber)
    {
        GameID = gameNumber;
        superWinControl?.m_dOnShowSuperWin = OnSuperWinShow;
        superWinControl?.SetSuperWinOfGame(gameNumber);
    }

    /// <summary>Shows a great win if it is one, lets the win flash and hands it to the player.</summary>
    public void RunScoreAfterFlash(bool alwaysFlash = false, float delay = 0.5f)
    {
        (m_bAlwaysFlash, m_fDelayTime) = (alwaysFlash, delay);
        ShowSpecailWin(DoRunScoreAfterFlash);
    }

    /// <summary>Counts the win over to the player, or hands it over at once.</summary>
    public void RunScore(bool noRun = false, float delay = 0.5f)
    {
        (m_bRunScore_NoRun, m_fDelayTime) = (noRun, delay);
        scoreMgr.DelayTime = delay;
        ShowSpecailWin(DoRunScore);
    }

    /// <summary>Opens the show of a great win. Only in automatic play does the score wait for its end.</summary>
    public void ShowSpecailWin(Action then)
    {
        if (superWinControl != null)
            superWinControl.Show(ScoreValue, TotalBetValue, IsAutoPlay, then);
        else
            then();
    }

    public void StopSpecailWin() => superWinControl?.Stop();

    public bool IsNeedShowSuperWin()
    {
        if (superWinControl != null)
            return superWinControl.IsNeedShowSuperWin(ScoreValue, TotalBetValue);
        Log.Error("找不到SuperWin!!");
        return false;
    }

    public void FlashScore(int times, float duration, bool always) => scoreMgr.FlashScore(times, duration, always);

    public void ShowScore(bool shown) => scoreMgr.Show(shown);

    public void AddScore(long amount) => scoreMgr.AddScore(amount);

    public void StopLoopIconSound()
    {
        g_loopIconAndLineEffect.NeedPlaySound = false;
        AudioPlayer._instance?.StopAllSound();
    }

    /// <summary>
    /// The server refused the bet. The player gets the money back that the spin had taken, and the game goes on after the OK.
    /// </summary>
    /// <param name="text">What the server says of it; by default the usual words.</param>
    public void OnBetFail(string text = "")
    {
        Lobby.BasicInfo.ReturnBet(charged);
        charged = 0;
        SetCanPlay(false);
        SetBtnBetEnabled(false);
        BackEnabled = true;
        onBetFail.Call();
        // an offline source of results may refuse within the very press that asked it
        if (OfflineMode)
            Later(0, OnGameEnd);
        else
            UIMsgBox.Show(
                EMessageType.NORMAL,
                text != "" ? text : Utility.ZibUtility.GetSystemMsg(BetRefusedText),
                _ => OnGameEnd()
            );
    }

    /// <summary>What came since the last round may change the price of the next, and would pass for news about it later.</summary>
    protected static void HearNewsBeforeBet() => XMain.instance?.CheckEventStatus4MissionAchieve();

    /// <summary>The reels turn from here on. The bet leaves the shown money at once; the result brings the server's amount.</summary>
    protected void BeginRound()
    {
        g_loopIconAndLineEffect.CancelLoop();
        ScoreValue = 0;
        LockForRound();
        charged = !IsFree && IsMoneyMoreThanBetValue ? BetCostValue : 0;
        Lobby.BasicInfo.BeginRound(charged);
        StopSpecailWin();
    }

    /// <summary>No automatic spin follows: lets the player choose.</summary>
    protected abstract void AllowNextSpin();

    protected void onChangeGameToIdle() => OnGameIdle?.Invoke();

    private bool HasCoinsFor(int bet) => bet > 0 && Lobby.BasicInfo.Money >= GetBetCostValue(bet);

    private void LockForRound()
    {
        BackEnabled = false;
        SetBtnBetEnabled(false);
        isPlaying = true;
    }

    /// <summary>The round and all that the lobby shows after it are over, or its bet was refused.</summary>
    private void OnGameEnd()
    {
        // news that came meanwhile; it may tell why the bet was refused: the money is gone
        XMain.instance?.CheckEventStatus4MissionAchieve();
        if (!IsCurrentBetValueAvailable || !IsAutoPlay)
        {
            BackEnabled = true;
            if (!Game251Main.IsTournamentTimeOut)
                AllowNextSpin();
        }
        m_iLevelBeforePlay = Lobby.BasicInfo.Level;
        isPlaying = IsAutoPlay;
        if (isPlaying)
            SpinButton.StartPlay();
    }
}
