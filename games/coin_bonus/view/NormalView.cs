using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;
using static Games.CoinBonus.FlowControlTimer;

namespace Games.CoinBonus;

/// <summary>
/// Shows a spin: its first board, and then the free games or the coin bonus that came with it. This file has the whole
/// course; reels, wins and features are told in files of their own. A game derives from it for what it shows in its own way.
/// </summary>
public partial class NormalView : RoundView<SpinResult>
{
    /// <summary>What coins are counted by where nobody pays.</summary>
    private const int OfflineBet = 30000;

    /// <summary>The rounds that have not been on the reels yet.</summary>
    private Queue<RoundData> m_listRoundData = [];

    // set by the scene

    public GameData m_gameData { get; set; } = null!;

    public SlotScene Kit { get; set; } = null!;

    public NormalReelMgr m_gobjReelMgr { get; set; } = null!;

    public BonusReelMgr BonusReels { get; set; } = null!;

    public IconAnimation m_iconAnimation { get; set; } = null!;

    public DrawLine Lines { get; set; } = null!;

    public MessageMgr m_messageMgr { get; set; } = null!;

    public SoundMgr m_soundMgr { get; set; } = null!;

    public BoardShape Shape => Kit.Shape;

    public EViewState currentState { get; private set; }

    /// <summary>The round on the reels.</summary>
    protected RoundData Round { get; private set; } = null!;

    private bool HasRoundsLeft => m_listRoundData.Count > 0;

    /// <summary>Any symbols will do, unless a feature is left that the player has not seen.</summary>
    public void SetStartBoard(bool isPending)
    {
        m_soundMgr.OnEnter(isPending);
        if (!isPending)
            ShowAnyBoard();
    }

    protected internal override IEnumerator Play()
    {
        ClearWin();
        m_soundMgr.OnSpin(GameControlPanel.IsAutoPlay);
        m_gameData.setBetValue(GameControlPanel.OfflineMode ? OfflineBet : Panel.TotalBetValue);
        initGame();

        yield return Spin();
        m_listRoundData = new(Result.Rounds);
        initLoopIconAndLineEffect();
        SetRoundData();
        yield return StopReels(IsStopPressed);
        yield return ShowWins();
        yield return PauseBefore(isFeature: Round.g_bHasFree || Round.g_bHasBonus);
        yield return PlayFeatures();
    }

    /// <summary>The first board stands there with its win, and the feature opens as it does after a live spin.</summary>
    protected internal override IEnumerator Resume()
    {
        initGame();
        m_listRoundData = new(Result.Rounds);
        SetRoundData();
        m_reelMgr.SetIcon(Round.g_iArrIcons, Round.g_dicCoinViewValue);
        Panel.ScoreValue = Result.FirstScore;
        yield return PauseBefore(isFeature: false);
        yield return PlayFeatures();
    }

    protected internal override IEnumerator StopWithoutResult() => StopReels(isHurried: false);

    protected internal override void OnRoundEnd() => m_soundMgr.OnRoundEnd(GameControlPanel.IsAutoPlay);

    protected override void Prepare()
    {
        InitReel();
        InitWins();
        Panel.onAddScoreEnd.Add(SoundMgr.StopLoopSound);
        Panel.onAddScoreEnd.Add(m_iconAnimation.OnAddScoreEnd);
    }

    /// <summary>Begins a stretch of the round.</summary>
    protected virtual void Enter(EViewState state) => currentState = state;

    /// <summary>All boards behind one with six coins are re-spins, whatever else that one has won.</summary>
    private IEnumerator PlayFeatures()
    {
        while (HasRoundsLeft)
        {
            if (Round.g_bHasBonus)
                yield return PlayCoinBonus();
            else if (Round.g_bHasFree)
                yield return PlayFreeGames();
            else
                yield return PlayFurtherBoard();
        }
    }

    /// <summary>A board that no feature has brought is shown like the first.</summary>
    private IEnumerator PlayFurtherBoard()
    {
        yield return StartNextRound();
        yield return ShowWins();
        yield return PauseBefore(isFeature: Round.g_bHasFree || Round.g_bHasBonus);
    }

    /// <param name="isFeature">One is about to begin or to end, which takes a longer breath.</param>
    private IEnumerator PauseBefore(bool isFeature)
    {
        if (isFeature)
        {
            Enter(EViewState.Delay_To_Check_Game_End);
            yield return Wait.Frames(g_iDelatCheckEndGameTick);
        }
        Enter(EViewState.Check_Game_End);
        yield return Wait.Frames(g_iCheckIsEndGameStartTick);
        Enter(EViewState.No_Action);
    }

    private void initGame()
    {
        SetMode(EGameType.Normal);
        m_reelMgr.SetRandownCoinValue(m_gameData.GetCoinIconRandomMoney());
    }

    /// <summary>The first round that is left becomes the one that the reels stop on.</summary>
    private void SetRoundData()
    {
        Round = m_listRoundData.Dequeue();
        m_reelMgr.SetSlotTarget(Round.g_iArrIcons, Round.g_dicCoinViewValue);
        m_iconAnimation.setAnimation(Round);
    }
}
