using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Games.CoinBonus;

/// <summary>
/// Shows a spin: reels, wins, free games, the coin bonus, and the end of the round. It steps from state to state by
/// counting frames; in between, what moves tells when it is done. A game derives from it for what it shows in its own way.
/// </summary>
public partial class NormalView : Component
{
    private const int ClickStopSounds = 3;

    /// <summary>Frames after which no result is to be expected any more.</summary>
    private const int MostPatience = 20 * 60;

    private int m_iTick;

    /// <summary>Rounds that have not been shown.</summary>
    private List<RoundData> m_listRoundData = [];
    private IReelMgr m_reelMgr = null!;
    private bool m_bHasReceivedData;
    private bool isRefused;

    private Func<string[]> m_dGetRandomCounMoneyData = () => [];
    private Action<int> m_dSetBet = _ => { };
    private Action<byte[]> m_dSetData = _ => { };
    private Action m_dOnClickNextGame = () => { };
    private Func<long> m_dGetServerGameScore = () => 0;
    private Action settleMoney = () => { };

    // set by the scene

    public BoardShape Shape { get; set; } = null!;

    public GameControlPanelWidget m_gameControl { get; set; } = null!;

    public NormalReelMgr m_gobjReelMgr { get; set; } = null!;

    public IconAnimation m_iconAnimation { get; set; } = null!;

    public DrawLine Lines { get; set; } = null!;

    public CoinEffect m_coinEffect { get; set; } = null!;

    public ScoreText m_scoreText { get; set; } = null!;

    public MessageMgr m_messageMgr { get; set; } = null!;

    public BackGroundMgr m_backGroundMgr { get; set; } = null!;

    public SoundMgr m_soundMgr { get; set; } = null!;

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    /// <summary>Symbols celebrate so great a win; whoever looks on may cheer.</summary>
    public Signal<long> WinShown { get; } = new();

    /// <summary>The number of free games has changed: those that are left, and all of this spin.</summary>
    public Signal<(int Left, int Total)> FreeGamesChanged { get; } = new();

    /// <summary>A coin of the bonus has been opened; tells its cell.</summary>
    public Signal<int> CoinOpened { get; } = new();

    /// <summary>A spin has been asked for, and its result has not come.</summary>
    public bool IsWaiting => currentState is EViewState.Reels_Start or EViewState.Wait_For_Data && !m_bHasReceivedData;

    /// <summary>The round on the reels.</summary>
    protected RoundData m_currentRoundData { get; private set; } = null!;

    protected EViewState currentState { get; private set; }

    public void initViews(InitialGameData machine, Func<string[]> randomCoins)
    {
        m_dGetRandomCounMoneyData = randomCoins;
        m_reelMgr = m_gobjReelMgr;
        InitReel();
        InitAniObject();
        Lines.initLines(Shape.Cells, [.. machine.g_listLines], Shape.CellWidth / 2);
        m_scoreText.init(OnScoreTextAniEnd, OnScoreRunEnd);
        m_coinEffect.init();
        initIconLoopAnimation(m_gameControl.g_loopIconAndLineEffect);
        InitMessageMgrDelegate();
        m_gameControl.onBtnSpinEvent.Add(onClickSpin);
        m_gameControl.onBetFail.Add(StopOnLastBoard);
        m_gameControl.onRunScoreEnd.Add(onRunScoreEnded);
        m_gameControl.onAddScoreEnd.Add(m_iconAnimation.OnAddScoreEnd);
        m_gameControl.m_PlayController.m_onStop.Add(OnClickStop);
    }

    /// <param name="setBet">Told the total bet of each spin.</param>
    /// <param name="send">Sends a request to the game's service.</param>
    /// <param name="nextGame">The player has started a feature.</param>
    /// <param name="serverScore">What the server says that the spin wins.</param>
    /// <param name="settle">Gives the player the money that the server says he has.</param>
    public void setCallBacks(
        Action<int> setBet,
        Action<byte[]> send,
        Action nextGame,
        Func<long> serverScore,
        Action settle
    ) =>
        (m_dSetBet, m_dSetData, m_dOnClickNextGame, m_dGetServerGameScore, settleMoney) = (
            setBet,
            send,
            nextGame,
            serverScore,
            settle
        );

    public int GetTotalBet() => m_gameControl.TotalBetValue;

    /// <summary>Any symbols will do, unless a feature is left that the player has not seen.</summary>
    public void SetStartBoard(InitBoardData machine)
    {
        m_soundMgr.OnEnter(machine.IsPending);
        if (machine.IsPending)
            StartAwakeGame(machine);
        else
            m_reelMgr.SetRandomIcon();
    }

    /// <summary>The lobby hears what kind of a win it is before the player sees it.</summary>
    public void SetGameResult(bool hasBonus, bool hasFreeGames, long win) =>
        m_gameControl.SendWinTypeToServer(hasBonus, hasFreeGames, win);

    public void receiveData(List<RoundData> rounds)
    {
        m_bHasReceivedData = true;
        m_listRoundData = rounds;
        initLoopIconAndLineEffect(m_gameControl.g_loopIconAndLineEffect, rounds);
        SetRoundData();
    }

    /// <summary>The server refused the bet, or nothing can be done with its answer.</summary>
    public void OnBetFail()
    {
        if (IsWaiting)
            m_gameControl.OnBetFail();
    }

    protected void Enter(EViewState state) => (currentState, m_iTick) = (state, 0);

    protected override void OnUpdate()
    {
        // these two look at the frame that begins, the others at those that have passed
        if (currentState is EViewState.Wait_For_Data or EViewState.Check_Game_End)
        {
            m_iTick++;
            Step();
        }
        else if (currentState != EViewState.No_Action)
        {
            var state = currentState;
            Step();
            // one that has just begun has no frame behind it
            if (currentState == state)
                m_iTick++;
        }
    }

    private void Step()
    {
        var timer = m_flowControlTimer;
        switch (currentState)
        {
            case EViewState.Reels_Start when m_iTick == timer.g_iReel1StartTick:
                startReels();
                break;
            case EViewState.Wait_For_Data:
                WaitForData();
                break;
            case EViewState.Reels_Stop:
                stopReels();
                break;
            case EViewState.Click_Reels_Stop:
                OnClickReelStop();
                break;
            case EViewState.Counting:
                Counting();
                break;
            case EViewState.CountingJp:
                Counting_JP();
                break;
            case EViewState.OpenBonus:
                OnBonusState();
                break;
            case EViewState.WaitBonusAni:
                WaitBonusAni();
                break;
            case EViewState.BonusAniEndDelay when m_iTick == timer.g_iBonusAniEndDelay:
                Enter(EViewState.No_Action);
                m_messageMgr.CloseBottomMessage();
                break;
            case EViewState.Delay_To_Check_Game_End
                when m_iTick == (IsBonusAhead ? timer.BonusCoinsTick : timer.g_iDelatCheckEndGameTick):
                Enter(EViewState.Check_Game_End);
                break;
            case EViewState.Check_Game_End when m_iTick == timer.g_iCheckIsEndGameStartTick:
                CheckIsEndGame();
                break;
        }
    }

    private void InitReel()
    {
        var machine = new ReelInitData(
            Post_Spin,
            Shape,
            ClickStopSounds,
            m_soundMgr.PlayStopNormalReelSound,
            m_soundMgr.PlayStopCoinReelSound
        );
        m_gobjReelMgr.Init(machine);
        m_gobjReelMgr.Other.Init(machine);
        m_gobjReelMgr.Other.SetMgrActive(false);
    }

    /// <summary>The feature opens as it does after a live spin.</summary>
    private void StartAwakeGame(InitBoardData machine)
    {
        initGame();
        m_listRoundData = [.. machine.g_arrRoundData];
        m_gameControl.SetStatePlaying();
        m_gameControl.TotalBetValue = machine.g_iBet;
        SetRoundData();
        m_reelMgr.SetIcon(m_currentRoundData.g_iArrIcons, m_currentRoundData.g_dicCoinViewValue);
        m_gameControl.ScoreValue = machine.g_lFirstScore;
        m_bHasReceivedData = true;
        Enter(EViewState.Check_Game_End);
    }
}
