using Engine;
using Public;

namespace Game240;

/// <summary>From round to round, and through the free games. All their boards came with the result.</summary>
public sealed partial class NormalView
{
    private static readonly Color Moonlight = Color.FromHex("#a4b4f0");

    private void InitMessageMgr()
    {
        m_messageMgr.g_dOnCloseEnd = OnMessageClose;
        m_messageMgr.g_dOnBackCloseStart = OnClickBackBtn;
        m_messageMgr.g_dOnInCloseStart = OnClickInBtn;
        m_messageMgr.g_dIsAutoPlay = () => GameControlPanel.IsAutoPlay;
        m_messageMgr.g_dShowBottomNumber = m_gameControl.setFreeSpinCount;
        m_messageMgr.g_dCloseBottomMessage = m_gameControl.closeFreeSpinSign;
        m_messageMgr.g_dShowCompelete = m_gameControl.ShowFreeSpinCompletedText;
    }

    private void CheckRoundEnd()
    {
        if (m_listRoundData.Count > 0)
        {
            ChangeNextRound();
        }
        else if (m_bInFreeGame)
        {
            LightGarden(Color.White);
            m_twenaFgBackGround.PlayReverse();
            m_soundMgr.StopMusic(bNeedFade: true);
            m_soundMgr.PlaySound(m_soundSetting.g_iFgOutSound);
            m_messageMgr.ShowFreeGameEnd(m_gameControl.ScoreValue);
        }
        else
        {
            Enter(EViewState.Final_Score);
        }
    }

    private void ChangeNextRound()
    {
        m_iconAnimation.stopAnimation();
        m_reelMgr.EnableAllSloat();
        Lines.stopLine();
        if (m_bNeedShowFreeGame && m_bInFreeGame)
        {
            m_soundMgr.PlaySound(m_soundSetting.g_iGetFgSound);
            m_messageMgr.ShowGetFreeGame(m_currentRoundData.g_iAddFreeGameCount);
            Enter(EViewState.WaitGetFreeGame);
        }
        else if (m_bNeedShowFreeGame)
        {
            m_bInFreeGame = true;
            LightGarden(Moonlight);
            m_twenaFgBackGround.PlayForward();
            m_soundMgr.StopMusic(bNeedFade: true);
            m_soundMgr.PlaySound(m_soundSetting.g_iFgInSound);
            m_messageMgr.ShowFreeGameIn(m_iFreeGameCount);
        }
        else
        {
            m_iFreeGameCount--;
            if (m_iFreeGameCount < 1)
                m_messageMgr.ShowCompleteLabel();
            else
                m_messageMgr.ShowFgBottomMessage(m_iFreeGameCount);
            SetRoundData();
            Enter(EViewState.Reels_Start, tick: -1);
        }
    }

    private void LightGarden(Color light)
    {
        foreach (var strip in Silk)
            TweenColor.Begin(strip.Node, m_twenaFgBackGround.Duration, light);
    }

    private void OnMessageClose()
    {
        if (m_listRoundData.Count == 0)
        {
            m_messageMgr.CloseBottomMessage();
            Enter(EViewState.Final_Score);
            return;
        }
        m_messageMgr.ShowFgBottomMessage(m_iFreeGameCount);
        if (!m_bNeedShowFreeGame)
        {
            ChangeNextRound();
            return;
        }
        m_bNeedShowFreeGame = false;
        Enter(EViewState.FreeGameIconToWild);
    }

    private void ChangeToWild()
    {
        var timer = m_flowControlTimer;
        var cells = m_currentRoundData.g_barrSpecialFreeGameIcon;
        if (m_iTick == timer.g_iFreeGameIconToWildStartTick)
        {
            m_iconAnimation.PlayFreeGameIconToWild(cells);
            m_reelMgr.SetSloatDisable(cells);
            // nobody waits where nothing changes
            if (!cells.Contains(true))
                m_iTick = timer.g_iFreeGameIconToWildEndTick - 1;
        }
        else if (m_iTick == timer.g_iFreeGameIconToWildEndTick)
        {
            Enter(EViewState.No_Action);
            m_iconAnimation.StopFreeGameToWild();
            m_reelMgr.EnableAllSloat();
            CheckRoundEnd();
        }
    }

    /// <summary>The player starts the free games.</summary>
    private void OnClickInBtn()
    {
        m_soundMgr.PlayMusic(m_soundSetting.g_iFgBgm, bLoop: true, bNeedFade: true);
        m_dOnClickNextGame();
    }

    /// <summary>The player has read what they brought.</summary>
    private void OnClickBackBtn()
    {
        m_soundMgr.StopMusic(bNeedFade: true);
        m_iconAnimation.CloseAndStopAllAni();
        m_reelMgr.EnableAllSloat();
    }
}
