/*
 * Runs a round on a canvas panel and passes bets, banners and free spin signs on to the
 * controllers that the scene sets. A press on the spin button reaches OnClickSpinButton through
 * the delegate set in OnStart; that prepares the bet and then calls Spin on the spin controller,
 * which raises m_onPlay. The game sets ScoreValue and shows the win, then calls ScoreRunEndCall,
 * which settles the money and closes the round. AllowNextSpin opens the bet and the button again.
 */
using Engine;
using Utility;

namespace Public;

/// <summary>
/// The panel of a few newer games. It holds the score itself, and each round ends with the money as the server has it.
/// </summary>
public sealed class GameControlPanelCanvas : GameControlPanel
{
    /// <summary>
    /// Change it through ScoreValue, which also rewrites the label; scoreMgr gets its copy only
    /// when a flash begins.
    /// </summary>
    private long score;

    // set by the panel's scene

    public Label scoreText { get; set; } = null!;

    public SpinControllerCanvas spinController { get; set; } = null!;

    public BetController betController { get; set; } = null!;

    public FreeSpinBoard freeSpinBoard { get; set; } = null!;

    public BetCostOffPanel betCostOffPanel { get; set; } = null!;

    public Node? missionBtn { get; set; }

    public Node? gameHelp { get; set; }

    public int MaxBetValueByLevel => betController.GetMaxBetValueByLevel;

    public override int OneBetValue => betController.OneBetValue;

    public override int TotalBetValue
    {
        get => betController.BetValue;
        set => betController.BetValue = value;
    }

    public override long ScoreValue
    {
        get => score;
        set
        {
            score = value;
            scoreText.Text = ZibUtility.GetNumberWithComma(value);
        }
    }

    public override bool IsUseMaxBet => TotalBetValue == MaxBetValueByLevel;

    protected override PlayController SpinButton => spinController;

    protected override BetAdjustment? BetLadder => betController.betAdjustment;

    public override int GetBetCostValue(int bet) => BetController.GetBetCostValue(bet);

    public override void HideMissionButton()
    {
        if (missionBtn != null)
            missionBtn.Active = false;
    }

    public override void SetBtnBetEnabled(bool enabled) => betController.SetCanChangeBet(enabled);

    public override void DoRunScoreAfterFlash()
    {
        scoreMgr.Value = ScoreValue;
        scoreMgr.FlashScore(3, 0.5f, false);
    }

    /// <summary>
    /// No score is counted up on this panel, so both ways of showing a win end in the flash.
    /// </summary>
    public override void DoRunScore() => DoRunScoreAfterFlash();

    /// <summary>
    /// A ratio below 1 is a discount: 0.8 shows the banner and the discount style of the bet
    /// buttons, while 1 hides the one and resets the other.
    /// </summary>
    public override void SetBetCostRatio(float ratio, string totalTime, TimeSpan remaining)
    {
        if (ratio < 1)
            betCostOffPanel.Show(ratio, totalTime);
        else
            betCostOffPanel.Hide();
        betController.SetButtonStyle(
            ratio < 1 ? BetController.BetButtonStyle.BetCostOff : BetController.BetButtonStyle.Normal
        );
        betController.BetCostRatio = ratio;
        UpdatePlayButtonStatus();
    }

    public override void setFreeSpinCount(int count) => freeSpinBoard.ShowFreeSpinCount(count);

    public override void ShowFreeSpinCompletedText() => freeSpinBoard.ShowFreeSpinComplete();

    public override void closeFreeSpinSign() => freeSpinBoard.Hide();

    public override void ShowStopAllButton() => spinController.SetStopAllButton();

    public override void OnBtnInfoClick()
    {
        if (gameHelp == null)
        {
            Log.Info("gameHelp 為 null!!");
            return;
        }
        OptionalSound.Play(m_soundBtnOpenInfo);
        gameHelp.Active = true;
    }

    /// <summary>Lets the win flash; a great one is shown first.</summary>
    public void RunScoreAfterFlash()
    {
        // Without a superWinControl the flash starts at once, however great the win is.
        if (superWinControl != null && IsNeedShowSuperWin())
            ShowSpecailWin(DoRunScoreAfterFlash);
        else
            DoRunScoreAfterFlash();
    }

    /// <summary>The game calls it when all of its round has been shown.</summary>
    public void ScoreRunEndCall(long serverWin, long serverFinalMoney)
    {
        HasSpinnedCount++;
        // The bet stays locked between the spins of a series.
        SetBtnBetEnabled(!IsAutoPlay);
        Lobby.BasicInfo.EndRound(serverFinalMoney);
        if (!IsAutoPlay)
            g_loopIconAndLineEffect.StartLoop();
        // the usual panel's score display does this; here no score run comes to that point
        XMain.instance?.CheckEventStatus4MissionAchieve();
        // Comes last, so that the round count, the bet buttons and the money are settled before
        // the round closes.
        EndRound();
    }

    public void OnClickSpinButton()
    {
        // Spin lowers the count of a series and raises m_onPlay, so the bet must be saved and
        // handed over before it. Listeners of onBtnSpinEvent hear of the round after those of
        // m_onPlay.
        HearNewsBeforeBet();
        BeginRound();
        betController.SaveBetRatio();
        betController.OnStartSpin(IsUseMaxBet);
        betCostOffPanel.HideHalf();
        spinController.Spin();
        onBtnSpinEvent.Call();
    }

    public void OnChangeGameToIdle() => onChangeGameToIdle();

    protected override void MoveMaxBetUpText() => betController.ShowMaxBetUpHint();

    protected override void OnMaxBetChanged() => betController.OnMaxBetChanged();

    protected override void OnStart()
    {
        RegistCallback();
        spinController.Init();
        // StartPlay does nothing but call this delegate, so until it is set neither a press nor a
        // chosen count starts a round.
        spinController.OnSpinTriggerdByButton = OnClickSpinButton;
        // HasExtraSpin goes in as a function, so that it is read when needed and not frozen at its
        // value on start.
        betController.Init(() => HasExtraSpin, m_soundBtnBet, UpdatePlayButtonStatus);
        InitBetCostOff();
        // Hangs on the end of the flash and not of a score run, since this panel only flashes.
        onFlashScoreEnd.Add(g_loopIconAndLineEffect.OnRunScoreEnd);
        scoreMgr.Init(OfflineMode, onRunScoreEnd, onFlashScoreEnd, onAddScoreEnd);
    }

    protected override void OnUpdate() => g_loopIconAndLineEffect.TickLoopAni();

    protected override void OnDestroyed()
    {
        StopSpecailWin();
        UnRegistCallback();
    }

    protected override void AllowNextSpin()
    {
        SetBtnBetEnabled(true);
        // A bet that can't be paid leads to OpenBankrupt and leaves the button unlit here; during
        // a series the button isn't touched either.
        if (!IsCurrentBetValueAvailable)
            OpenBankrupt();
        else if (!IsAutoPlay)
            SetCanPlay(true);
        // Brings back the banner that OnClickSpinButton half hid; without the check it would
        // return after the discount has ended.
        if (betController.BetCostRatio < 1)
            betCostOffPanel.Show();
        HintMaxBetUpIfNeed();
    }
}
