using Communication;
using Engine;
using Game251;

namespace Public;

/// <summary>The panel of nearly all slot games.</summary>
public partial class GameControlPanelWidget : GameControlPanel
{
    private float m_fBetCostRatio = 1;

    // set by the panel's scene

    public Button? m_btnInfo { get; set; }

    public Button? m_btnMission { get; set; }

    /// <summary>Its parent is a plate, which is shown for a number above 0; a tournament's machine has none.</summary>
    public Label? m_txtMachineNo { get; set; }

    public Label? m_lbMachineTitle { get; set; }

    public PlayControllerWidget m_PlayController { get; set; } = null!;

    public FreeSpinSign m_freeSpinSign { get; set; } = null!;

    public BetCostRatioPanel m_BetCostRatioPanel { get; set; } = null!;

    public CBasicBet m_BetMgr { get; set; } = null!;

    /// <summary>Help pages that stand in the scene; without them a help object is loaded on demand.</summary>
    public GameHelpWidget? newGameHelp { get; set; }

    /// <summary>Great wins run their score a little later.</summary>
    public bool m_bBigWinDelay { get; set; }

    /// <summary>How long offline wins of a size take; in the order of the bet's multiple.</summary>
    public List<SBigWinDelayInfo> m_listBigWinInfo { get; } = [];

    /// <summary>The total bet has been set.</summary>
    public Signal onBtnBetEvent { get; } = new();

    /// <summary>No free spin is still to come, so the player may have run out of money.</summary>
    public bool CheckNeedBankrupt { get; private set; } = true;

    /// <summary>Tells a player who presses the bet buttons why the bet stays as it is after the round; none while it needn't.</summary>
    public string? BetLock { get; set; }

    public override bool IsNeedLockBet => BetLock != null;

    public int MachineNo
    {
        get => int.TryParse(m_txtMachineNo?.Text, out var number) ? number : 0;
        set
        {
            if (m_txtMachineNo == null)
                return;
            m_txtMachineNo.Text = value.ToString();
            m_txtMachineNo.Node.Parent!.Active = value > 0 && !Game251Main.IsInTournamentGame;
        }
    }

    public override int OneBetValue => m_BetAdjustment?.OneBetValue ?? 0;

    public override int TotalBetValue
    {
        get => m_BetMgr.BetValue;
        set
        {
            m_BetMgr.BetValue = value;
            onBtnBetEvent.Call();
        }
    }

    public override long ScoreValue
    {
        get => scoreMgr.Value;
        set => scoreMgr.Value = value;
    }

    public override bool IsUseMaxBet =>
        m_BetAdjustment?.GetMaxFitBetValue(TotalBetValue, false, HasExtraSpin) == TotalBetValue;

    protected override PlayController SpinButton => m_PlayController;

    protected override BetAdjustment? BetLadder => m_BetAdjustment;

    public override int GetBetCostValue(int bet) =>
        Game251Main.IsInTournamentGame ? bet : BetAdjustmentSetting.Cost(m_fBetCostRatio, bet);

    public override void HideMissionButton()
    {
        if (m_btnMission is not { Node: var mission })
            return;
        mission.Active = false;
        // the other button beside it moves up, so that no gap is left
        if (m_btnInfo is { Node: var info })
            info.LocalPosition = (info.LocalPosition + mission.LocalPosition) / 2;
    }

    public override void SetBtnBetEnabled(bool enabled) => m_BetMgr.SetButtonEnable(enabled);

    public override void DoRunScore() => scoreMgr.RunScore(m_bRunScore_NoRun);

    public override void DoRunScoreAfterFlash()
    {
        scoreMgr.DelayTime = m_fDelayTime;
        scoreMgr.RunScoreAfterFlash(m_bAlwaysFlash);
    }

    public override void SetBetCostRatio(float ratio, string totalTime, TimeSpan remaining)
    {
        if (ratio < 1)
            m_BetCostRatioPanel.Show(ratio, totalTime);
        else
            m_BetCostRatioPanel.Hide();
        m_BetMgr.SetButtonStyle(ratio < 1 ? CBasicBet.EButtonStyle.BetCostOff : CBasicBet.EButtonStyle.Normal);
        m_fBetCostRatio = ratio;
        if (m_BetAdjustment != null)
            m_BetAdjustment.BetCostRatio = ratio;
        UpdatePlayButtonStatus();
    }

    public override void setFreeSpinCount(int count) => m_freeSpinSign.showFreeSpinNumber(count);

    public override void ShowFreeSpinCompletedText() => m_freeSpinSign.showFreeSpinCompleted();

    public override void closeFreeSpinSign() => m_freeSpinSign.moveDownFreeSpinSign();

    public void SetFreeSpinBackGround(string spriteName) => m_freeSpinSign.SetBackGroundImage(spriteName);

    public override void ShowStopAllButton() => m_PlayController.ShowStopAllButton();

    /// <summary>The request for a spin. Its head is the game's own, except in a tournament.</summary>
    public static byte[] BetByteArrayReset(byte head, int betValueForServer) =>
        GameInstance.BetPacket(head, betValueForServer);

    /// <summary>For the game that bets two values; each travels in 16 bits.</summary>
    public static byte[] BetByteArrayReset(byte head, int value1, int value2) =>
        [head, .. 封包解析.數值轉byte_4(value1 & 0xFFFF), .. 封包解析.數值轉byte_4(value2 & 0xFFFF)];

    public void SetBtnHistoryEnabled(bool enabled)
    {
        if (m_btnMission != null)
            m_btnMission.Interactable = enabled;
    }

    public void SetMachineTitle(string title)
    {
        if (m_lbMachineTitle != null)
            m_lbMachineTitle.Text = title;
    }

    public void CheckBigWinDelay()
    {
        if (m_bBigWinDelay && TotalBetValue != 0)
            scoreMgr.DelayTime = 0.5f;
    }

    /// <summary>Plays like a hand would: for the levers of some cabinets, for bots and tests.</summary>
    public void TestClickPlayOrStopButton()
    {
        m_PlayController.OnPressDownPlayButton();
        m_PlayController.OnPressUpPlayButton();
    }

    public static void AddAlpha(Node node, float from, float to, TweenStyle style) =>
        node.Add<TweenAlpha>(tween => (tween.From, tween.To, tween.Style) = (from, to, style));

    /// <summary>The game calls it when all of its round has been shown.</summary>
    /// <param name="checkNeedBankrupt">False while a spin that costs nothing is still to come.</param>
    public void ScoreRunEndCall(bool checkNeedBankrupt = true)
    {
        HasSpinnedCount++;
        CheckNeedBankrupt = checkNeedBankrupt;
        if (!IsAutoPlay)
            g_loopIconAndLineEffect.StartLoop();
        EndRound();
    }

    protected override void MoveMaxBetUpText() => m_BetMgr.MoveMaxBetUpText();

    protected override void OnMaxBetChanged() => m_BetMgr.OnMaxBetChanged();

    protected override void OnCreated()
    {
        onRunScoreEnd.Add(g_loopIconAndLineEffect.OnRunScoreEnd);
        m_BetMgr.Init(this);
        onRunScoreEnd.Add(onChangeGameToIdle);
        scoreMgr.Init(OfflineMode, onRunScoreEnd, onFlashScoreEnd, onAddScoreEnd);
        m_listBigWinInfo.Sort((a, b) => a.iBet.CompareTo(b.iBet));
    }

    protected override void OnStart()
    {
        if (gameStreet?.GetBetSetting(GameID) is { } ladder)
            m_BetAdjustment = new(ladder);
        RegistCallback();
        m_PlayController.Initial(OnPlayStart);
        InitBetCostOff();
        if (m_BetAdjustment != null)
            TotalBetValue = m_BetAdjustment.GetCurrentFitBetValue();
        UpdatePlayButtonStatus();
    }

    protected override void OnUpdate()
    {
        g_loopIconAndLineEffect.TickLoopAni();
        betButton.Tick();
    }

    protected override void OnDisabled() => JuxFB.Instance?.setBtnFBShareActive(false);

    protected override void OnDestroyed()
    {
        m_helpObj = null;
        StopSpecailWin();
        UnRegistCallback();
    }

    protected override void AllowNextSpin()
    {
        SetBtnBetEnabled(CheckNeedBankrupt && !IsNeedLockBet);
        if (!IsCurrentBetValueAvailable && CheckNeedBankrupt)
            OpenBankrupt();
        else if (!IsAutoPlay)
            SetCanPlay(true);
        if (m_fBetCostRatio < 1)
            m_BetCostRatioPanel.Show();
        HintMaxBetUpIfNeed();
    }

    private void OnPlayStart()
    {
        if (!IsCurrentBetValueAvailable)
            Log.Error("不可在餘額不足情況下Play");
        // if they say that his money is gone, the house refuses the bet and the relief follows
        HearNewsBeforeBet();
        m_BetMgr.OnPlayStart(IsUseMaxBet);
        BeginRound();
        // a bet that the game has set is not the player's
        if (!IsNeedLockBet)
            m_BetAdjustment?.SaveBetRatio(TotalBetValue, HasExtraSpin);
        LobbyObject?.g_TopBar?.ShowPiggyBankEffectOnGameHallSpin();
        m_BetMgr.ShowSubPanel(false);
        m_BetCostRatioPanel.HideHalf();
        betButton.Release();
        onBtnSpinEvent.Call();
    }

    /// <param name="iBet">From so many times the bet on.</param>
    public readonly record struct SBigWinDelayInfo(int iBet, int iDelayTick);
}
