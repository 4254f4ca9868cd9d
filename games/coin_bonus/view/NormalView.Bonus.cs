using System.Collections;
using Engine;
using static Games.CoinBonus.FlowControlTimer;

namespace Games.CoinBonus;

public partial class NormalView
{
    /// <summary>Re-spins without a new coin that end the bonus.</summary>
    private const int BonusGameCount = 3;

    /// <summary>The number of re-spins that are left has changed.</summary>
    public Signal<int> RespinsLeft { get; } = new();

    /// <summary>These cells hold the coins of the bonus now.</summary>
    public Signal<int[]> CoinsHeld { get; } = new();

    /// <summary>The coin in this cell has been collected.</summary>
    public Signal<int> CoinOpened { get; } = new();

    /// <summary>The reels go on showing a coin that has been opened. Set by the scene.</summary>
    public bool KeepsOpenedCoins { get; set; }

    /// <summary>The coins stay while the other cells spin again, for as long as there are boards; then each coin pays.</summary>
    private IEnumerator PlayCoinBonus()
    {
        var left = BonusGameCount;
        m_soundMgr.OnBonusStart();
        yield return m_messageMgr.BonusIn.Ask();
        yield return BeginFeature(
            EGameType.Bonus,
            m_messageMgr.BonusIn,
            () => ShowRespinsLeft(BonusGameCount),
            TakeBonusReels
        );

        while (HasRoundsLeft)
        {
            var coins = Round.g_iBonusCount;
            yield return StartNextRound();
            var hasNewCoins = Round.g_iBonusCount > coins;
            yield return OnBonusState(hasNewCoins);
            yield return PauseBefore(isFeature: false);
            if (hasNewCoins)
                left = BonusGameCount;
            else if (HasRoundsLeft)
                ShowRespinsLeft(--left);
        }

        Panel.ShowFreeSpinCompletedText();
        RespinsLeft.Call(0);
        m_soundMgr.OnBonusSpinsOver();
        yield return CollectCoins();
        yield return CloseSign();
        m_soundMgr.OnFeatureEnd(isBonus: true);
        yield return m_messageMgr.BonusBack.Ask(Panel.scoreMgr.EndValue);
        yield return EndFeature(m_messageMgr.BonusBack, TakeNormalReels);
    }

    private IEnumerator OnBonusState(bool hasNewCoins)
    {
        Enter(EViewState.OpenBonus);
        if (!hasNewCoins)
        {
            yield return null;
            yield break;
        }
        m_messageMgr.ShowBottomMessageEffect();
        m_soundMgr.OnNewCoins();
        CoinsHeld.Call(Round.g_iarrCoinIndex);
        yield return Wait.Frames(g_iBonusChangeFreeGameCountTick);
        ShowRespinsLeft(BonusGameCount);
        yield return Wait.Frames(g_iBonusWaitTick - g_iBonusChangeFreeGameCountTick);
    }

    private IEnumerator CollectCoins()
    {
        Enter(EViewState.WaitBonusAni);
        m_iconAnimation.ShowBonusFrame(Round.g_iarrCoinIndex);
        yield return Wait.Frames(g_iWaitBonusFrameTick);
        stopIconAnimation();
        Enter(EViewState.No_Action);
        yield return m_iconAnimation.PlayBonusAnimation(Round.g_iarrCoinIndex, OnCoinAniPlaying);
        stopIconAnimation();
        Enter(EViewState.BonusAniEndDelay);
        yield return Wait.Frames(g_iBonusAniEndDelay);
        Enter(EViewState.No_Action);
    }

    /// <summary>A coin gives the player what it is worth.</summary>
    private void OnCoinAniPlaying(int cell)
    {
        CoinOpened.Call(cell);
        m_soundMgr.OnCoinOpened();
        Round.g_bArrLineAniData[cell] = true;
        if (!KeepsOpenedCoins)
            m_reelMgr.DisEnableSloat(Round.g_bArrLineAniData);
        Panel.AddScore(Round.g_dicCoinValue[cell]);
    }

    private void TakeBonusReels()
    {
        ChangeReels(EGameType.Bonus);
        m_reelMgr.SetIcon(Round.g_iArrIcons, Round.g_dicCoinViewValue);
        CoinsHeld.Call(Round.g_iarrCoinIndex);
    }

    private void TakeNormalReels()
    {
        ChangeReels(EGameType.Normal);
        ShowAnyBoard();
        CoinsHeld.Call([]);
    }

    private void ShowRespinsLeft(int count)
    {
        ShowSign("重新旋轉", count);
        RespinsLeft.Call(count);
    }
}
