using Engine;
using Game251;

namespace Public;

/// <summary>What the panel and the lobby tell each other.</summary>
public abstract partial class GameControlPanel
{
    private const string TutorialSpinEventName = "Guide_01_03";
    private const string TutorialFirstSpinEventName = "QV_TutorialSpin";
    private const byte WinTypeReport = 20;

    /// <summary>The player's level when the latest round ended.</summary>
    private int m_iLevelBeforePlay;

    /// <summary>Rounds since the program started.</summary>
    public static int HasSpinnedCount { get; set; }

    /// <summary>Told of every press on a bet button, and of its end.</summary>
    public static Signal onAdjustBet { get; } = new();

    /// <summary>The next spin costs nothing. While a discount runs the server keeps the extra spins and takes coins.</summary>
    public static bool HasExtraSpin =>
        LobbyObject is { Discount.BetCostRatio: >= 1 } lobby && lobby.g_ExtraSpinPacketParse.checkCanUseExtraSpin();

    /// <summary>Whether the player may leave the game now.</summary>
    public static bool BackEnabled
    {
        set
        {
            if (!OfflineMode)
                Lobby.BasicInfo.BackEnabled = value;
        }
    }

    /// <summary>For a feature that takes several rounds: see <see cref="Lobby.Lobby.IsFeatureOpen"/>.</summary>
    public static bool IsFeatureOpen
    {
        set => LobbyObject?.IsFeatureOpen = value;
    }

    protected static Lobby.Lobby? LobbyObject => XMain.isDestroy ? null : XMain.instance?.lobby;

    /// <summary>The highest bet has risen: shows it.</summary>
    protected abstract void MoveMaxBetUpText();

    protected abstract void OnMaxBetChanged();

    /// <summary>Tells the server what kind of win the round brought.</summary>
    /// <param name="HasBG">The round had a bonus game.</param>
    /// <param name="HasFG">The round had free games.</param>
    public void SendWinTypeToServer(bool HasBG, bool HasFG, long ServerScore)
    {
        var isBigWin = TotalBetValue != 0 && ServerScore / TotalBetValue > BigWinBet;
        XMain.instance?.send([
            0,
            (byte)EMainCommand.Rank,
            WinTypeReport,
            Flag(HasBG),
            Flag(HasFG),
            Flag(isBigWin),
            Flag(IsUseMaxBet),
        ]);

        static byte Flag(bool set) => set ? (byte)1 : (byte)0;
    }

    public void OnSuperWinShow() => LobbyObject?.g_rateUsControl.RegisteredNeedOpen(IsAutoPlay);

    /// <summary>Points at the highest bet once after it has risen.</summary>
    public void HintMaxBetUpIfNeed()
    {
        var level = Lobby.BasicInfo.Level;
        if (IsAutoPlay || IsUseMaxBet || level < 2 || level != m_iLevelBeforePlay)
            return;
        if (XMain.instance?.localSetting.NeedHintMaxBetUp == true)
            LobbyObject?.OpenHintPanel(Lobby.HintPanel.EHint.MaxBet);
    }

    /// <summary>Helps a player at once who can't pay the bet that he finds.</summary>
    public void CheckBetValueAvailable()
    {
        if (!IsCurrentBetValueAvailable)
            OpenBankrupt();
    }

    public void OnBtnMissionClick()
    {
        OptionalSound.Play(m_soundBtnOpenInfo);
        LobbyObject?.g_Mission.OpenMissionPanel();
        disableSomeFeature();
    }

    public void disableSomeFeature() => LobbyObject?.g_TopBar?.CloseMoreDownList();

    public void InitializeNewPlayerTutorialEvent() => onBtnSpinEvent.Add(HideTutorial);

    protected void RegistCallback()
    {
        if (LobbyObject is not { } lobby)
            return;
        if (lobby.basicInfo != null)
            lobby.basicInfo.g_OnCoinChanged += UpdatePlayButtonStatus;
        lobby.g_ExtraSpinPacketParse.Changed += UpdatePlayButtonStatus;
        if (lobby.g_BottomBar != null)
            lobby.g_BottomBar.OnOpenActivity = StopLoopIconSound;
        SpinButton.PressedInVain.Add(ExplainGreyButton);
        lobby.g_BankruptPacketParse.GetBetValue = () => TotalBetValue;
        lobby.LowerBetHelps = () =>
            !IsCurrentBetValueAvailable && !IsNeedLockBet && CanPay(BetLadder?.MinBetValue ?? 0);
        lobby.g_LevelUpPacketParse.setMaxBetAnimationCallBack(MoveMaxBetUpText);
        lobby.g_LevelUpPacketParse.setMaxBetChangedCallBack(OnMaxBetChanged);
        (lobby.GreatWin, lobby.SpinButton) = (superWinControl, SpinButton);
    }

    protected void UnRegistCallback()
    {
        if (LobbyObject is not { } lobby)
            return;
        if (lobby.basicInfo != null)
            lobby.basicInfo.g_OnCoinChanged -= UpdatePlayButtonStatus;
        lobby.g_ExtraSpinPacketParse.Changed -= UpdatePlayButtonStatus;
        if (lobby.g_BottomBar != null)
            lobby.g_BottomBar.OnOpenActivity = null;
        (lobby.g_BankruptPacketParse.GetBetValue, lobby.LowerBetHelps) = (null, null);
        lobby.Discount.g_OnBetCostRatioChanged -= SetBetCostRatio;
        lobby.g_LevelUpPacketParse.UnregisterMaxBetCallback();
        (lobby.GreatWin, lobby.SpinButton, lobby.IsFeatureOpen) = (null, null, false);
        lobby.g_beforeAutoBetEventMgr.CancelFinalEvent();
    }

    /// <summary>Takes the lobby's discount over, also when there is none: the last game may have had one.</summary>
    protected void InitBetCostOff()
    {
        if (Game251Main.IsInTournamentGame || LobbyObject is not { } lobby)
        {
            SetBetCostRatio(1, "", TimeSpan.Zero);
            return;
        }
        lobby.Discount.Follow(SetBetCostRatio);
    }

    /// <summary>Hands the round to the lobby, which may show something first; the panel goes on after that.</summary>
    protected void EndRound()
    {
        charged = 0;
        Lobby.BasicInfo.EndRound();
        if (LobbyObject is { } lobby)
            lobby.ScoreRunEndCall(OnGameEnd);
        else
            OnGameEnd();
    }

    /// <summary>The player can't pay: the lobby helps, and spinning waits for the money.</summary>
    protected void OpenBankrupt()
    {
        LobbyObject?.OpenPanelBankrupt();
        SetCanPlay(false);
    }

    private void ExplainGreyButton()
    {
        // it is grey for other reasons, too, such as a machine's opening
        if (!IsGameIdle() || IsCurrentBetValueAvailable)
            return;
        HearNewsBeforeBet();
        if (!IsCurrentBetValueAvailable)
            LobbyObject?.ExplainShortOfMoney();
    }

    private void HideTutorial()
    {
        LobbyObject?.Tutorials.HideTutorial();
        LogEventMgr.instance?.TrackerLogEvent(TutorialSpinEventName);
        LogEventMgr.instance?.AttributionSendEvent(TutorialFirstSpinEventName);
        onBtnSpinEvent.Remove(HideTutorial);
    }
}
