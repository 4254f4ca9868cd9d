using System.Collections;
using static Games.CoinBonus.FlowControlTimer;

namespace Games.CoinBonus;

/// <summary>From the start of the reels until they are at rest, be it those of the game or of the coin bonus.</summary>
public partial class NormalView
{
    private CoinReelMgr m_reelMgr = null!;
    private EGameType mode;

    private void InitReel()
    {
        foreach (var reels in (CoinReelMgr[])[m_gobjReelMgr, BonusReels])
        {
            reels.Sound = m_soundMgr.PlayStopReelSound;
            reels.Init();
        }
        BonusReels.Node.Active = false;
        m_reelMgr = m_gobjReelMgr;
    }

    /// <summary>A board of a feature: it came with the result, and is only spun in.</summary>
    private IEnumerator StartNextRound()
    {
        SetRoundData();
        yield return Spin();
        yield return StopReels(IsStopPressed);
    }

    private IEnumerator Spin()
    {
        Enter(EViewState.Reels_Start);
        yield return null;
        m_reelMgr.StartAllReel();
        m_soundMgr.OnReelsStart(mode);
        Enter(EViewState.Wait_For_Data);
        // the last frame of the spin is the one before the first stop
        yield return KeepSpinning(Tempo.Spin - 1);
    }

    /// <param name="isHurried">The first two reels keep their rhythm, the others stop together.</param>
    private IEnumerator StopReels(bool isHurried)
    {
        Enter(isHurried ? EViewState.Click_Reels_Stop : EViewState.Reels_Stop);
        yield return null;
        var stops = Tempo.Stops(Shape.Columns);
        yield return m_reelMgr.StopInTurn(
            isHurried ? Array.ConvertAll(stops, stop => Math.Min(stop, stops[2])) : stops,
            isHurried
        );
        Enter(EViewState.No_Action);
    }

    private void SetMode(EGameType type)
    {
        mode = type;
        m_reelMgr.SetGameModel(type);
    }

    /// <summary>From the reels of the game to those of the bonus, or back.</summary>
    private void ChangeReels(EGameType type)
    {
        m_reelMgr.Node.Active = false;
        m_reelMgr = type == EGameType.Bonus ? BonusReels : m_gobjReelMgr;
        m_reelMgr.Node.Active = true;
        m_reelMgr.SetRandownCoinValue(m_gameData.GetCoinIconRandomMoney());
        SetMode(type);
    }

    /// <summary>Draws until no line is to be seen that nobody pays.</summary>
    private void ShowAnyBoard()
    {
        do m_reelMgr.SetRandomIcon();
        while (!m_gameData.IsBlank(m_reelMgr.Icons));
    }
}
