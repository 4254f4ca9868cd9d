/*
 * Runs a spin from the bet to the settled money as steps timed by m_iTick. onClickSpin clears the
 * last spin and sends the bet; WaitForData then holds the reels until the result is there and they
 * have spun long enough. StopReels chooses the normal or the hurried stop, and Post_Spin passes
 * the resting board on. Further boards of the same result enter through StartNextRound, without a
 * bet or a reset.
 */
using Engine;
using Public;

namespace Games.CoinBonus;

/// <summary>From the press of the button to the reels at rest, and the end of the round.</summary>
public partial class NormalView
{
    private const byte BetPacket = 20;

    /// <summary>The panel has taken the bet from the shown money.</summary>
    public void onClickSpin()
    {
        Enter(EViewState.Reels_Start);
        stopIconAnimation();
        m_scoreText.reset();
        m_coinEffect.reset();
        m_bHasReceivedData = false;
        m_gameControl.SetCanStop(false);
        m_soundMgr.OnSpin(GameControlPanel.IsAutoPlay);
        m_reelMgr.SetGameModel(EGameType.Normal);
        m_dSetBet(m_gameControl.TotalBetValue);
        initGame();
        // The bet is sent in units, so ten times BetUnit goes out as 10. It goes last, when
        // m_bHasReceivedData and the flags are already cleared, or a reset could wipe out the
        // answer.
        m_dSetData(GameControlPanelWidget.BetByteArrayReset(BetPacket, m_gameControl.TotalBetValue / GameData.BetUnit));
    }

    /// <summary>The player will not wait.</summary>
    public void OnClickStop()
    {
        // A press counts only while the reels spin and their target is known; earlier or later
        // ones do nothing.
        if (currentState == EViewState.Wait_For_Data && m_bHasReceivedData)
            StopReels(EViewState.Click_Reels_Stop, EReelStopType.ClickStop);
    }

    /// <summary>All reels are at rest.</summary>
    protected virtual void OnReelsStopped() => Enter(EViewState.Counting);

    /// <summary>
    /// Has to run before the first SetRoundData: a bonus flag left over would make it count new
    /// coins against the last spin, and the sum of free games would not start at 0.
    /// </summary>
    private void initGame()
    {
        (m_iCoinCount, m_iFreeGameCount, m_iFinalShowFreeGameCount) = (0, 0, 0);
        (m_bNeedShowFreeGame, m_bInFreeGame, isRefused) = (false, false, false);
        (m_bNeedShowBonusGame, m_bInBonusGame, m_bNeedChangeFreeGameCount) = (false, false, false);
        m_reelMgr.SetRandownCoinValue(m_dGetRandomCounMoneyData());
    }

    /// <summary>The first round that is left becomes the one that is shown.</summary>
    private void SetRoundData()
    {
        // Needs a waiting board; an empty list throws. Callers look at m_listRoundData.Count
        // first.
        var round = m_listRoundData[0];
        m_listRoundData.RemoveAt(0);
        // Has to come before m_currentRoundData is replaced, because the new coins are found by
        // comparing with the board before.
        if (m_bInBonusGame)
            CountNewCoins(round);
        m_currentRoundData = round;
        m_lAddScore = 0;
        m_reelMgr.SetSlotTarget(round.g_iArrIcons, round.g_dicCoinViewValue);
        m_iconAnimation.setAnimation(round);
        m_scoreText.setScore(round.g_lLineScore);
        m_bNeedShowFreeGame = round.g_bHasFree;
        // Adds up over the boards: 10 games at first and 5 more later make 15 for the closing
        // notice.
        m_iFinalShowFreeGameCount += round.g_iFreeGameCount;
        m_bNeedShowBonusGame = round.g_bHasBonus;
    }

    private void CountNewCoins(RoundData round)
    {
        // Only a higher count is news: from 6 to 7 coins the re-spins start afresh, from 7 to 7
        // one is used up.
        m_bNeedChangeFreeGameCount = m_iCoinCount < round.g_iBonusCount;
        m_iCoinCount = round.g_iBonusCount;
        // A cell is new if the board before had no coin value for it.
        newCoins = [.. round.g_iarrCoinIndex.Where(cell => !m_currentRoundData.g_dicCoinValue.ContainsKey(cell))];
    }

    private void StartNextRound()
    {
        stopIconAnimation();
        // The result is already there and m_bHasReceivedData stays set, so WaitForData only waits
        // for the spin to last its time.
        SetRoundData();
        Enter(EViewState.Reels_Start);
    }

    private void startReels()
    {
        for (var column = 0; column < Shape.Columns; column++)
            m_reelMgr.PlayReel(column);
        // The bonus is asked first, since m_bInFreeGame stays set when a free game has won it.
        m_soundMgr.OnReelsStart(
            m_bInBonusGame ? EGameType.Bonus
            : m_bInFreeGame ? EGameType.FreeGame
            : EGameType.Normal
        );
        Enter(EViewState.Wait_For_Data);
    }

    private void WaitForData()
    {
        if (m_bHasReceivedData)
        {
            m_gameControl.SetCanStop(true);
            // Not an equality, so a result that comes late stops the reels on the next check.
            if (m_iTick >= m_flowControlTimer.g_iReelSpinDuration)
                StopReels(EViewState.Reels_Stop, EReelStopType.Normal);
        }
        else if (GameNetworkMgr.IsReconnecting)
        {
            m_iTick = 0; // the result comes with the line
        }
        else if (m_iTick >= MostPatience)
        {
            Log.Warn("No result has come");
            m_gameControl.OnBetFail();
        }
    }

    /// <summary>
    /// Only gives the order; stopReels and OnClickReelStop let the columns go one by one.
    /// </summary>
    private void StopReels(EViewState state, EReelStopType type)
    {
        Enter(state);
        m_gameControl.SetCanStop(false);
        m_reelMgr.SetStopType(type);
    }

    private void stopReels()
    {
        var ticks = m_flowControlTimer.ReelStopTicks;
        // The place of a tick in the list is its column, and no match gives -1. With ticks 10, 20,
        // 30, tick 20 stops column 1, and the state ends at 31.
        if (Array.IndexOf(ticks, m_iTick) is >= 0 and var column)
            m_reelMgr.StopReel(column);
        if (m_iTick > ticks[^1])
            Enter(EViewState.No_Action);
    }

    /// <summary>The first two reels keep their rhythm, the others stop together.</summary>
    private void OnClickReelStop()
    {
        // Needs at least three ticks. The third stops all columns that are left, and their own
        // ticks are not waited for.
        var ticks = m_flowControlTimer.ReelStopTicks;
        if (m_iTick == ticks[0])
            m_reelMgr.StopReel(0);
        else if (m_iTick == ticks[1])
            m_reelMgr.StopReel(1);
        else if (m_iTick == ticks[2])
        {
            Enter(EViewState.No_Action);
            for (var column = 2; column < Shape.Columns; column++)
                m_reelMgr.StopReel(column);
        }
    }

    /// <summary>The panel gives the bet back; the reels stop on any symbols.</summary>
    private void StopOnLastBoard()
    {
        // Lets Post_Spin end in No_Action, so nothing is counted; initGame clears it with the next
        // spin.
        isRefused = true;
        StopReels(EViewState.Reels_Stop, EReelStopType.Normal);
    }

    private void Post_Spin()
    {
        // A refused bet has no result to count. Re-spins skip the count of wins too, as their
        // coins pay together at the end.
        if (isRefused)
            Enter(EViewState.No_Action);
        else if (m_bInBonusGame)
            Enter(EViewState.OpenBonus);
        else
            OnReelsStopped();
    }

    /// <summary>
    /// Called at once after a spin without a feature, otherwise by OnMessageClose when the closing
    /// notice has gone.
    /// </summary>
    private void SetEndGame() => m_gameControl.RunScoreAfterFlash(alwaysFlash: false, delay: 0.16f);

    /// <summary>The panel has handed the whole win over: the round is over.</summary>
    private void onRunScoreEnded()
    {
        if (!GameControlPanel.OfflineMode)
        {
            // The server's amount holds: with 500 shown and 480 there, the difference is logged
            // and 480 stays. This comes before settleMoney, which thus runs on the corrected
            // score. Offline the shown score stands.
            var server = m_dGetServerGameScore();
            if (m_gameControl.ScoreValue != server)
                Log.Error($"與伺服器計算金額錯誤\r\nClinet_{m_gameControl.ScoreValue}_ServerScore_{server}");
            m_gameControl.ScoreValue = server;
        }
        settleMoney();
        m_gameControl.ScoreRunEndCall(checkNeedBankrupt: true);
        m_soundMgr.OnRoundEnd(GameControlPanel.IsAutoPlay);
    }
}
