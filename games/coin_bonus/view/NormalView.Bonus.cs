using System.Collections;
using Engine;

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
        m_messageMgr.ShowBonusGameIn();
        yield return BeginFeature(EGameType.Bonus, () => ShowRespinsLeft(BonusGameCount), TakeBonusReels);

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

        m_messageMgr.ShowCompleteLabel();
        RespinsLeft.Call(0);
        m_soundMgr.OnBonusSpinsOver();
        yield return CollectCoins();
        yield return CloseSign();
        m_soundMgr.OnFeatureEnd(isBonus: true);
        m_messageMgr.ShowBonusGameEnd(Panel.scoreMgr.EndValue);
        yield return EndFeature(TakeNormalReels);
    }

    private IEnumerator OnBonusState(bool hasNewCoins)
    {
        Enter(EViewState.OpenBonus);
        yield return Tick(Timer.g_iBonusStartEffectTick + (hasNewCoins ? 0 : 1));
        if (!hasNewCoins)
            yield break;
        m_messageMgr.ShowBottomMessageEffect();
        m_soundMgr.OnNewCoins();
        CoinsHeld.Call(Round.g_iarrCoinIndex);
        yield return Tick(Timer.g_iBonusChangeFreeGameCountTick);
        ShowRespinsLeft(BonusGameCount);
        yield return Tick(Timer.g_iBonusWaitTick);
    }

    private IEnumerator CollectCoins()
    {
        Enter(EViewState.WaitBonusAni);
        yield return Tick(Timer.g_iBonusStartFrameTick);
        m_iconAnimation.ShowBonusFrame(Round.g_iarrCoinIndex);
        yield return Tick(Timer.g_iWaitBonusFrameTick);
        stopIconAnimation();
        Enter(EViewState.No_Action);
        yield return m_iconAnimation.PlayBonusAnimation(Round.g_iarrCoinIndex, OnCoinAniPlaying);
        stopIconAnimation();
        Enter(EViewState.BonusAniEndDelay);
        yield return Tick(Timer.g_iBonusAniEndDelay);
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
        m_reelMgr.SetRandomIcon();
        CoinsHeld.Call([]);
    }

    private void ShowRespinsLeft(int count)
    {
        ShowSign("重新旋轉", count);
        RespinsLeft.Call(count);
    }
}
