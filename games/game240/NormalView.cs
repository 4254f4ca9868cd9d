using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game240;

/// <summary>
/// Shows a spin: reels, winning icons, the win, free games, and the end of the round. It steps from state to state by
/// counting frames; in between, what moves tells when it is done.
/// </summary>
public sealed partial class NormalView : Component
{
    /// <summary>Frames after which no result is to be expected any more.</summary>
    private const int MostPatience = 20 * 60;

    private EViewState m_eState;
    private int m_iTick;
    private int m_iCurrentReel;

    /// <summary>Free games that are left.</summary>
    private int m_iFreeGameCount;

    /// <summary>Rounds that have not been shown.</summary>
    private List<RoundData> m_listRoundData = [];
    private RoundData m_currentRoundData = null!;

    /// <summary>The board on which the reels stand, or stood before they started.</summary>
    private int[] lastBoard = [];
    private long m_lTotalWins;
    private bool m_bHasReceivedData;
    private bool m_bCanStopSloat;

    /// <summary>The free games that the round has won are still to be announced.</summary>
    private bool m_bNeedShowFreeGame;
    private bool m_bInFreeGame;
    private bool isRefused;

    /// <summary>Reels that have landed in this round, and how many of them hold free-game icons without a gap.</summary>
    private int landedReels;
    private int luckyReels;
    private int[] freeGameIcons = [];
    private BoardShape shape = null!;

    private Action<int> m_onRequestData = _ => { };
    private Action<byte[]> m_dSetData = _ => { };
    private Action m_dOnClickNextGame = () => { };
    private Func<long>? m_dGetServerScore;
    private Action settleMoney = () => { };

    public enum EViewState
    {
        No_Action,
        Reels_Start,
        Wait_For_Data,
        Reels_Stop,
        Counting,
        Run_Score,
        FreeGameIconToWild,
        WaitGetFreeGame,
        Final_Score,
    }

    // set by the scene

    public float m_fDistanceBetweenReels { get; set; } = 154;

    public float m_fDistanceBetweenSlots { get; set; } = 124;

    public GameControlPanelWidget m_gameControl { get; set; } = null!;

    public ReelMgr m_reelMgr { get; set; } = null!;

    public IconAnimation m_iconAnimation { get; set; } = null!;

    public DrawLine Lines { get; set; } = null!;

    public Vine Vine { get; set; } = null!;

    public CoinEffect m_coinEffect { get; set; } = null!;

    public ScoreText m_scoreText { get; set; } = null!;

    public MessageMgr m_messageMgr { get; set; } = null!;

    /// <summary>The moonlit garden of the free games.</summary>
    public TweenAlpha m_twenaFgBackGround { get; set; } = null!;

    /// <summary>The silk behind the symbols, on which the moon shines too.</summary>
    public IReadOnlyList<Sprite> Silk { get; set; } = [];

    public SoundMgr m_soundMgr { get; set; } = null!;

    public SoundSetting m_soundSetting { get; set; }

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    /// <summary>A spin has been asked for, and its result has not come.</summary>
    public bool IsWaiting => m_eState is EViewState.Reels_Start or EViewState.Wait_For_Data && !m_bHasReceivedData;

    public void InitViews(InitialGameData machine)
    {
        shape = new(machine.g_iWidth, machine.g_iHeight, m_fDistanceBetweenReels, m_fDistanceBetweenSlots);
        freeGameIcons = [machine.g_iFreeGameIconNormal, machine.g_iFreeGameIconSp];
        m_reelMgr.Init(shape.Cells, shape.Rows, m_fDistanceBetweenSlots, post_spin, PlayReelStopSound);
        m_iconAnimation.init(shape.Cells, machine);
        m_gameControl.onRunScoreEnd.Add(RunScoreEnded);
        m_gameControl.onBtnSpinEvent.Add(onClickSpin);
        m_gameControl.onBetFail.Add(StopOnLastBoard);
        m_gameControl.m_PlayController.m_onStop.Add(OnClickStop);
        InitLineLoop(m_gameControl.g_loopIconAndLineEffect);
        InitMessageMgr();
        m_scoreText.init(OnRunScoreEnded, null);
        m_coinEffect.init();
    }

    public void InitLines(IReadOnlyList<int[]> lines) =>
        Lines.initLines(shape.Cells, [.. lines], m_fDistanceBetweenReels / 2);

    /// <param name="requestBet">Told the total bet of each spin.</param>
    /// <param name="send">Sends a request to the game's service.</param>
    /// <param name="nextGame">The player has started the free games.</param>
    /// <param name="serverScore">What the server says that the spin wins.</param>
    /// <param name="settle">Gives the player the money that the server says he has.</param>
    public void setCallBacks(
        Action<int> requestBet,
        Action<byte[]> send,
        Action nextGame,
        Func<long> serverScore,
        Action settle
    ) =>
        (m_onRequestData, m_dSetData, m_dOnClickNextGame, m_dGetServerScore, settleMoney) = (
            requestBet,
            send,
            nextGame,
            serverScore,
            settle
        );

    /// <summary>Shows the board of the machine, or goes on with free games that the player has not seen.</summary>
    public void InitStartBoardData(InitialBoradData machine)
    {
        if (machine.g_listRoundData.Count < 2)
        {
            lastBoard = machine.g_listRoundData[0].g_iArrIcons;
            m_reelMgr.SetIcon(lastBoard);
            return;
        }
        InitGame();
        m_listRoundData = [.. machine.g_listRoundData];
        SetRoundData();
        m_gameControl.SetStatePlaying();
        m_gameControl.TotalBetValue = machine.g_iBet;
        m_bHasReceivedData = true;
        m_reelMgr.SetIcon(m_currentRoundData.g_iArrIcons);
        CheckRoundEnd();
    }

    public void ReceiveData(List<RoundData> rounds)
    {
        m_bHasReceivedData = true;
        m_listRoundData = rounds;
        if (rounds is [var only])
            ArmLineLoop(m_gameControl.g_loopIconAndLineEffect, only);
        SetRoundData();
        m_gameControl.SendWinTypeToServer(
            HasBG: false,
            HasFG: m_currentRoundData.g_bHasFreeGame,
            m_dGetServerScore?.Invoke() ?? 0
        );
    }

    /// <summary>The server refused the bet, or nothing can be done with its answer.</summary>
    public void OnBetFail()
    {
        if (IsWaiting)
            m_gameControl.OnBetFail();
    }

    protected override void OnUpdate()
    {
        if (m_eState == EViewState.No_Action)
            return;
        if (m_eState == EViewState.Wait_For_Data)
        {
            m_iTick++;
            WaitForData();
            return;
        }
        Step();
        m_iTick++;
    }

    private void Enter(EViewState state, int tick = 0) => (m_eState, m_iTick) = (state, tick);

    private void Step()
    {
        var timer = m_flowControlTimer;
        switch (m_eState)
        {
            case EViewState.Reels_Start when m_iTick == timer.g_iReelStartTick:
                m_reelMgr.StartAllReel();
                Enter(EViewState.Wait_For_Data);
                break;
            case EViewState.Reels_Stop when m_iTick == timer.g_iarrReelStopTick[m_iCurrentReel]:
                m_reelMgr.StopTargetReel(m_iCurrentReel++);
                if (m_iCurrentReel == timer.g_iarrReelStopTick.Length)
                    Enter(EViewState.No_Action);
                break;
            case EViewState.Counting:
                Count();
                break;
            case EViewState.Run_Score:
                RunScore();
                break;
            case EViewState.FreeGameIconToWild:
                ChangeToWild();
                break;
            case EViewState.WaitGetFreeGame when m_iTick == timer.g_iDelayGetFreeGameTick:
                m_messageMgr.CloseGetFreeGame();
                Enter(EViewState.No_Action);
                break;
            case EViewState.Final_Score when m_iTick == timer.g_iFinalScoreStartTick:
                m_gameControl.RunScoreAfterFlash(alwaysFlash: false, delay: 0.16f);
                if (!GameControlPanel.IsAutoPlay)
                    m_soundMgr.StopMusic(bNeedFade: true);
                Enter(EViewState.No_Action);
                break;
        }
    }
}
