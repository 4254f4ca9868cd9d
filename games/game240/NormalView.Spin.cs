using Engine;
using Public;

namespace Game240;

/// <summary>From the press of the button to the reels at rest, and the end of the round.</summary>
public sealed partial class NormalView
{
    private const byte BetPacket = 20;

    /// <summary>The panel has taken the bet from the shown money.</summary>
    public void onClickSpin()
    {
        InitGame();
        Enter(EViewState.Reels_Start);
        if (!GameControlPanel.IsAutoPlay)
            m_soundMgr.PlayMusic(m_soundSetting.g_iNgBgm, bLoop: false, bNeedFade: true);
        else if (!m_soundMgr.IsPlayingMusic())
            m_soundMgr.PlayMusic(m_soundSetting.g_iNgBgm, bLoop: true, bNeedFade: true);
        m_onRequestData(m_gameControl.TotalBetValue);
        if (!GameControlPanel.OfflineMode)
            m_dSetData(
                GameControlPanelWidget.BetByteArrayReset(BetPacket, m_gameControl.TotalBetValue / GameData.BetUnit)
            );
    }

    /// <summary>The player will not wait: the reels stop at once, in their usual rhythm.</summary>
    public void OnClickStop()
    {
        if (m_bCanStopSloat)
            StopReels();
    }

    private void InitGame()
    {
        Enter(EViewState.No_Action);
        (m_iCurrentReel, m_iFreeGameCount) = (0, 0);
        SetStopBtnOpen(false);
        m_iconAnimation.CloseAndStopAllAni();
        m_reelMgr.EnableAllSloat();
        Lines.stopLine();
        m_scoreText.reset();
        m_gameControl.g_loopIconAndLineEffect.CancelLoop();
        (m_bNeedShowFreeGame, m_bInFreeGame, m_bHasReceivedData, isRefused) = (false, false, false, false);
    }

    private void SetStopBtnOpen(bool open)
    {
        m_bCanStopSloat = open;
        m_gameControl.SetCanStop(open);
    }

    /// <summary>The first round that is left becomes the one that is shown.</summary>
    private void SetRoundData()
    {
        Vine.Wither();
        var round = m_listRoundData[0];
        m_listRoundData.RemoveAt(0);
        m_currentRoundData = round;
        lastBoard = round.g_iArrIcons;
        m_reelMgr.SetSloatTarget(round.g_iArrIcons);
        m_iconAnimation.setAnimationAtlas(round.g_iArrIcons, round.g_barrDonCloseIcon);
        m_scoreText.setScore(round.g_lScore);
        m_bNeedShowFreeGame = round.g_bHasFreeGame;
        m_flowControlTimer.g_bHasFreeGame = round.g_bHasFreeGame && round.g_lScore < 1;
        m_iFreeGameCount += round.g_iAddFreeGameCount;
    }

    private void WaitForData()
    {
        if (!m_bHasReceivedData)
        {
            if (GameNetworkMgr.IsReconnecting)
                m_iTick = 0; // the result comes with the line
            if (m_iTick < MostPatience)
                return;
            Log.Warn("No result has come");
            m_gameControl.OnBetFail();
            return;
        }
        if (!m_bCanStopSloat)
            SetStopBtnOpen(true);
        if (m_iTick >= m_flowControlTimer.g_iReelSpinDuration)
            StopReels();
    }

    private void StopReels()
    {
        SetStopBtnOpen(false);
        (m_iCurrentReel, landedReels, luckyReels) = (0, 0, 0);
        Enter(EViewState.Reels_Stop);
    }

    /// <summary>The panel gives the bet back; the reels come to rest where they were.</summary>
    private void StopOnLastBoard()
    {
        isRefused = true;
        m_reelMgr.SetSloatTarget(lastBoard);
        StopReels();
    }

    /// <summary>Reels land from left to right.</summary>
    private void PlayReelStopSound()
    {
        m_soundMgr.PlaySound(m_soundSetting.g_iReelStopSound);
        var column = landedReels++;
        var isLucky = Enumerable
            .Range(0, shape.Rows)
            .Any(row => freeGameIcons.Contains(lastBoard[row * shape.Columns + column]));
        if (isRefused || !isLucky || luckyReels < column)
            return;
        luckyReels++;
        Vine.Grow();
    }

    /// <summary>All reels are at rest.</summary>
    private void post_spin() => Enter(isRefused ? EViewState.No_Action : EViewState.Counting);

    /// <summary>The panel has handed the whole win over: the round is over.</summary>
    private void RunScoreEnded()
    {
        if (
            !GameControlPanel.OfflineMode
            && m_dGetServerScore?.Invoke() is { } server
            && server != m_gameControl.ScoreValue
        )
            Log.Error($"金額錯誤 Server;{server}_Clien;{m_gameControl.ScoreValue}");
        m_lTotalWins = 0;
        settleMoney();
        m_gameControl.ScoreRunEndCall(checkNeedBankrupt: true);
    }
}
