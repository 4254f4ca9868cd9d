using System.Collections;
using Engine;

namespace Games.CoinBonus;

/// <summary>From the start of the reels until they are at rest, be it those of the game or of the coin bonus.</summary>
public partial class NormalView
{
    /// <summary>After a press on stop, so many columns sound by themselves.</summary>
    private const int m_iClickStopMaxPlaySoundCount = 3;

    private IReelMgr m_reelMgr = null!;
    private EGameType mode;
    private bool areReelsAtRest;

    private void InitReel()
    {
        var machine = new ReelInitData(
            () => areReelsAtRest = true,
            Shape,
            m_iClickStopMaxPlaySoundCount,
            m_soundMgr.PlayStopNormalReelSound,
            m_soundMgr.PlayStopCoinReelSound,
            m_gameData.IsBlank
        );
        m_gobjReelMgr.Init(machine);
        m_gobjReelMgr.Other.Init(machine);
        m_gobjReelMgr.Other.SetMgrActive(false);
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
        yield return Tick(1 + Timer.g_iReel1StartTick);
        for (var column = 0; column < Shape.Columns; column++)
            m_reelMgr.PlayReel(column);
        m_soundMgr.OnReelsStart(mode);
        Enter(EViewState.Wait_For_Data);
        // the last frame of the spin is the one before the first stop
        yield return KeepSpinning(Timer.g_iReelSpinDuration - 1);
    }

    /// <param name="isHurried">The first two reels keep their rhythm, the others stop together.</param>
    private IEnumerator StopReels(bool isHurried)
    {
        areReelsAtRest = false;
        m_reelMgr.SetStopType(isHurried ? EReelStopType.ClickStop : EReelStopType.Normal);
        Enter(isHurried ? EViewState.Click_Reels_Stop : EViewState.Reels_Stop);
        for (var column = 0; column < Shape.Columns; column++)
        {
            yield return Tick(1 + Timer.ReelStopTicks[isHurried ? Math.Min(column, 2) : column]);
            m_reelMgr.StopReel(column);
        }
        Enter(EViewState.No_Action);
        yield return Wait.While(() => !areReelsAtRest);
    }

    private void SetMode(EGameType type)
    {
        mode = type;
        m_reelMgr.SetGameModel(type);
    }

    /// <summary>From the reels of the game to those of the bonus, or back.</summary>
    private void ChangeReels(EGameType type)
    {
        m_reelMgr.SetMgrActive(false);
        m_reelMgr = m_reelMgr.ChangeModel();
        m_reelMgr.SetMgrActive(true);
        m_reelMgr.SetRandownCoinValue(m_gameData.GetCoinIconRandomMoney());
        SetMode(type);
    }
}
