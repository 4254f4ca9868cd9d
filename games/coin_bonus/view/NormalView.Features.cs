/*
 * Leads a spin through the boards that wait behind the first, as a chain of callbacks instead of
 * one loop. CheckIsEndGame either ends the spin or passes to StartNextGame, which spins the next
 * board or opens a notice. The delegates bound in InitMessageMgrDelegate bring control back when a
 * notice or the sign has done its part. Those callbacks serve both features and tell them apart by
 * m_bInBonusGame, so that flag has to be set before a notice opens.
 */
using Public;

namespace Games.CoinBonus;

/// <summary>Free games and the coin bonus. All their boards came with the result; here they are walked through.</summary>
public partial class NormalView
{
    /// <summary>Re-spins without a new coin that end the bonus.</summary>
    private const int BonusGameCount = 3;

    /// <summary>The round gives free games, or starts the bonus.</summary>
    private bool m_bNeedShowFreeGame;
    /// <summary>
    /// SetRoundData takes it from each new board, so it tells of the board on the reels and not of
    /// the feature that runs.
    /// </summary>
    private bool m_bNeedShowBonusGame;

    /// <summary>These run in this spin. They stay set until the next one.</summary>
    private bool m_bInFreeGame;
    /// <summary>
    /// May be set together with m_bInFreeGame when a free game wins the bonus, which is why the
    /// code asks for the bonus first.
    /// </summary>
    private bool m_bInBonusGame;

    /// <summary>The re-spin has brought new coins.</summary>
    private bool m_bNeedChangeFreeGameCount;
    private int m_iCoinCount;
    /// <summary>
    /// Filled by CountNewCoins, and only while the bonus runs.
    /// </summary>
    private int[] newCoins = [];

    /// <summary>Free games or re-spins that are left, as the sign shows them.</summary>
    private int m_iFreeGameCount;

    /// <summary>All free games of this spin.</summary>
    private int m_iFinalShowFreeGameCount;

    /// <summary>All boards after the one that starts the bonus are re-spins, whatever else it has won.</summary>
    private bool IsBonusAhead => m_bNeedShowBonusGame && !m_bInBonusGame;

    private void InitMessageMgrDelegate()
    {
        m_messageMgr.g_dOnInCloseStart = OnMessageInBtnClick;
        m_messageMgr.g_dOnCloseEnd = OnMessageClose;
        m_messageMgr.g_dOnBackCloseStart = OnClickMessageBackBtn;
        m_messageMgr.g_dOnFreeGameMoreEnd = OnFreeGameInEnd;
        m_messageMgr.g_dOnTweenPlayReverseEnd = OnTweenPlayReverseEnd;
        // A lambda, so that the setting is read when the notice asks and not once at binding.
        m_messageMgr.g_dIsAutoPlay = () => GameControlPanel.IsAutoPlay;
        m_messageMgr.g_dCloseBottomMessage = m_gameControl.closeFreeSpinSign;
        m_messageMgr.g_dShowBottomNumber = m_gameControl.setFreeSpinCount;
        m_messageMgr.g_dShowCompelete = m_gameControl.ShowFreeSpinCompletedText;
        m_gameControl.m_freeSpinSign.m_positionAnimation.Finished.Add(m_messageMgr.OnTweenPlayEnd);
    }

    private void CheckIsEndGame()
    {
        // Comes first, because the steps below may enter a state of their own that this would
        // overwrite.
        Enter(EViewState.No_Action);
        if (m_listRoundData.Count == 0)
        {
            StartEndGame();
            return;
        }
        // A re-spin without a new coin costs one: 3, 2, 1. One with new coins costs nothing, as
        // OnBonusState has already put the count back to 3.
        if (m_bInBonusGame && !m_bNeedChangeFreeGameCount)
            ReduceFreeGameCount();
        StartNextGame();
    }

    private void StartNextGame()
    {
        // A board that wins both features goes to the bonus, since the boards behind it are
        // re-spins. The coins on it are the base for the first re-spin: from 6, a board with 7 has
        // a new one.
        if (IsBonusAhead)
        {
            (m_bInBonusGame, m_iCoinCount) = (true, m_currentRoundData.g_iBonusCount);
            m_soundMgr.OnBonusStart();
            m_messageMgr.ShowBonusGameIn();
        }
        else if (m_bNeedShowFreeGame && m_bInFreeGame)
        {
            // The notice names only the games just won; OnFreeGameInEnd adds them to the count
            // once it has gone.
            m_soundMgr.OnMoreFreeGames();
            m_messageMgr.ShowGetFreeGame(m_currentRoundData.g_iFreeGameCount);
        }
        else if (m_bNeedShowFreeGame)
        {
            InFreeGame();
        }
        else
        {
            StartNextRound();
        }
    }

    private void InFreeGame()
    {
        (m_bInFreeGame, m_iFreeGameCount) = (true, m_currentRoundData.g_iFreeGameCount);
        m_soundMgr.OnFreeGamesStart();
        m_messageMgr.ShowFreeGameIn(m_iFreeGameCount);
        m_reelMgr.SetGameModel(EGameType.FreeGame);
    }

    /// <summary>The player starts the feature.</summary>
    private void OnMessageInBtnClick()
    {
        // Has to run before ShowFreeGameCount, which would otherwise show the free games that were
        // left and not the 3 re-spins.
        if (m_bInBonusGame)
            EnterBonus();
        var mode = m_bInBonusGame ? EGameType.Bonus : EGameType.FreeGame;
        m_soundMgr.OnFeatureButton(mode);
        m_backGroundMgr.Change(mode);
        m_gameControl.m_freeSpinSign.Caption = m_bInBonusGame ? "重新旋轉" : "免費遊戲";
        ShowFreeGameCount();
        m_dOnClickNextGame();
    }

    /// <summary>The board moves over to the reels of the bonus.</summary>
    private void EnterBonus()
    {
        // The model and the icons are set after ChangeReels, because only then does m_reelMgr
        // stand for the reels of the bonus.
        m_iFreeGameCount = BonusGameCount;
        stopIconAnimation();
        ChangeReels();
        m_reelMgr.SetGameModel(EGameType.Bonus);
        m_reelMgr.SetIcon(m_currentRoundData.g_iArrIcons, m_currentRoundData.g_dicCoinViewValue);
    }

    /// <summary>
    /// The old reels are hidden before the swap, as m_reelMgr no longer reaches them afterwards.
    /// The same call leads in and out, so each way into the bonus needs one way back.
    /// </summary>
    private void ChangeReels()
    {
        m_reelMgr.SetMgrActive(false);
        m_reelMgr = m_reelMgr.ChangeModel();
        m_reelMgr.SetMgrActive(true);
    }

    private void OnMessageClose()
    {
        // Boards that are left mean that an opening notice has closed; with none left it was the
        // one that tells the win.
        if (m_listRoundData.Count > 0)
        {
            StartNextRound();
            return;
        }
        m_soundMgr.OnFeatureOver();
        SetEndGame();
    }

    /// <summary>The notice of more free games has gone.</summary>
    private void OnFreeGameInEnd()
    {
        // The board that won the games is still the current one here. With 4 left and 5 won, the
        // sign goes to 9.
        m_iFreeGameCount += m_currentRoundData.g_iFreeGameCount;
        ShowFreeGameCount();
        m_soundMgr.OnMoreFreeGamesClosed();
    }

    private void ReduceFreeGameCount()
    {
        m_iFreeGameCount--;
        // The last free game shows the completed text in place of a number. The bonus gets its own
        // from StartEndGame.
        if (m_bInFreeGame && !m_bInBonusGame && m_listRoundData.Count == 0)
            m_messageMgr.ShowCompleteLabel();
        else if (m_bInFreeGame || m_bInBonusGame)
            ShowFreeGameCount();
    }

    private void ShowFreeGameCount()
    {
        m_messageMgr.ShowFgBottomMessage(m_iFreeGameCount);
        // During the bonus the count holds re-spins, which listeners for free games must not take
        // for theirs.
        if (!m_bInBonusGame)
            FreeGamesChanged.Call((m_iFreeGameCount, m_iFinalShowFreeGameCount));
    }

    private void StartEndGame()
    {
        // The bonus still has to pay its coins, so it goes on to WaitBonusAni. Free games only
        // close their sign and go on in OnTweenPlayReverseEnd; a plain spin runs its score at
        // once.
        if (m_bInBonusGame)
        {
            m_messageMgr.ShowCompleteLabel();
            m_soundMgr.OnBonusSpinsOver();
            Enter(EViewState.WaitBonusAni);
        }
        else if (m_bInFreeGame)
        {
            m_messageMgr.CloseBottomMessage();
        }
        else
        {
            SetEndGame();
        }
    }

    private void OnBonusState()
    {
        var timer = m_flowControlTimer;
        // The steps are met by equality, so m_iTick has to pass through each of these values.
        if (m_iTick == timer.g_iBonusStartEffectTick)
        {
            if (m_bNeedChangeFreeGameCount)
            {
                m_messageMgr.ShowBottomMessageEffect();
                ShowNewCoins(newCoins);
                // the coins that lie there shine on
                m_iconAnimation.Layer.Dim(false);
            }
            else
            {
                // Without new coins the wait is cut short and the reset of the count is skipped:
                // were the wait 60, the tick becomes 59 and the state ends at 60.
                m_iTick = timer.g_iBonusWaitTick - 1;
            }
        }
        else if (m_iTick == timer.g_iBonusChangeFreeGameCountTick)
        {
            m_iFreeGameCount = BonusGameCount;
            ShowFreeGameCount();
        }
        else if (m_iTick == timer.g_iBonusWaitTick)
        {
            Enter(EViewState.Check_Game_End);
        }
    }

    private void ShowNewCoins(int[] coins)
    {
        m_soundMgr.OnNewCoins();
        // The coins come as cell numbers, while the animation wants one mark per cell. A number
        // outside the board throws.
        var cells = new bool[Shape.Cells.Length];
        foreach (var coin in coins)
            cells[coin] = true;
        playIconAnimation(cells);
    }

    private void WaitBonusAni()
    {
        var coins = m_currentRoundData.g_iarrCoinIndex;
        if (m_iTick == m_flowControlTimer.g_iBonusStartFrameTick)
            m_iconAnimation.ShowBonusFrame(coins);
        if (m_iTick != m_flowControlTimer.g_iWaitBonusFrameTick)
            return;
        // The state is left before the coins play, so that it cannot overwrite the one
        // OnCoinAllStop enters at their end.
        Enter(EViewState.No_Action);
        stopIconAnimation();
        m_iconAnimation.PlayBonusAnimation(coins);
    }

    /// <summary>A coin gives the player what it is worth.</summary>
    private void OnCoinAniPlaying(int cell)
    {
        m_soundMgr.OnCoinOpened();
        CoinOpened.Call(cell);
        // The marks stay, so the reels are told of all coins opened so far and not just of this
        // one.
        m_currentRoundData.g_bArrLineAniData[cell] = true;
        m_reelMgr.DisEnableSloat(m_currentRoundData.g_bArrLineAniData);
        m_gameControl.AddScore(m_currentRoundData.g_dicCoinValue[cell]);
    }

    private void OnCoinAllStop()
    {
        stopIconAnimation();
        Enter(EViewState.BonusAniEndDelay);
    }

    /// <summary>The sign has gone: now the player reads what the feature has brought.</summary>
    private void OnTweenPlayReverseEnd()
    {
        m_soundMgr.OnFeatureEnd(m_bInBonusGame);
        // Asked before the free games, so a bonus won within them tells the whole win in a single
        // notice.
        if (m_bInBonusGame)
            m_messageMgr.ShowBonusGameEnd(m_gameControl.scoreMgr.EndValue);
        else if (m_bInFreeGame)
            m_messageMgr.ShowFreeGameEnd(m_iFinalShowFreeGameCount, m_gameControl.scoreMgr.EndValue);
    }

    private void OnClickMessageBackBtn()
    {
        // Only the bonus has swapped the reels; after free games the background alone goes back.
        if (m_bInBonusGame)
        {
            ChangeReels();
            m_reelMgr.SetGameModel(EGameType.Normal);
            m_reelMgr.SetRandomIcon();
        }
        m_backGroundMgr.Change(EGameType.Normal);
    }
}
