using Game.Tool;
using GameBase;
using Public;

namespace FG;

/// <summary>Shows a spin as one chain of timed steps, with the usual slot panel.</summary>
public sealed class NormalView : BoardView
{
    /// <summary>The reels stop in the steps between the wait for the result and these.</summary>
    private const int FirstStopStep = 2;
    private const int FirstShowStep = 7;

    private readonly GameEventChainMgr eventChainMgr = new();
    private int m_iReelIndex;
    private long m_iTotalWins;

    /// <summary>The shortest spin is not over: only then is there something that the player can cut short.</summary>
    private bool isWaiting;

    // set by the scene

    public GameControlPanelWidget m_gameControl { get; set; } = null!;

    public CoinEffect m_coinEffect { get; set; } = null!;

    public GameRunScore m_runScore { get; set; } = null!;

    public FlowControlTimer m_flowControlTimer { get; set; } = new();

    protected override GameControlPanel Panel => m_gameControl;

    public override void InitViews(InitialGameData machine, Action<int> setBetValue)
    {
        base.InitViews(machine, setBetValue);
        m_gameControl.onBtnSpinEvent.Add(OnClickSpin);
        m_gameControl.m_PlayController.m_onStop.Add(OnClickStop);
        m_gameControl.onRunScoreEnd.Add(RunScoreEnded);
        m_runScore.m_funOverMove.Add(_ => OnRunScoreEnded());
        RegisterSpin();
        m_coinEffect.init();
    }

    public override void ReceiveData(IReadOnlyList<RoundData> rounds, long serverWin, long serverMoney)
    {
        base.ReceiveData(rounds, serverWin, serverMoney);
        m_runScore.SetScore(Round.g_iScore, 0);
        m_gameControl.SetCanStop(isWaiting);
    }

    public void OnClickSpin()
    {
        eventChainMgr.StartEvent();
        m_runScore.Reset();
        BeginSpin();
    }

    public void OnClickStop()
    {
        if (!isWaiting || !HasReceivedData)
            return;
        EndWait();
        // a request would be heard at the frame's end, when the chain may have gone on by itself
        eventChainMgr.SetNext();
    }

    protected override void OnUpdate() => eventChainMgr.Update();

    protected override void OnAllReelStop() => eventChainMgr.ChangeNextEvent();

    private void RegisterSpin()
    {
        var timer = m_flowControlTimer;
        eventChainMgr.RegisterEvent(0, StartReels, timer.g_fReelStartTick);
        eventChainMgr.RegisterEvent(1, EndWait, timer.g_fReelSpinDuration, anotherCheck: () => HasReceivedData);
        for (var reel = 0; reel < Width; reel++)
        {
            // all stops are counted from the result on; the last reel's rest moves the chain on
            var isLast = reel == Width - 1;
            eventChainMgr.RegisterEvent(FirstStopStep + reel, StopReel, timer.g_fRellStopTick[reel], isLast, !isLast);
        }
        eventChainMgr.RegisterEvent(FirstShowStep, PlayIconAnimation, timer.g_fIconAnimationStartTick, false);
        eventChainMgr.RegisterEvent(FirstShowStep + 1, PlayLines, timer.g_fLineAniStartTick, false);
        eventChainMgr.RegisterEvent(FirstShowStep + 2, null, timer.g_iIconAnimationEndTick);
        eventChainMgr.RegisterEvent(FirstShowStep + 3, StartRunScore, timer.g_fScoreAnimationStartTick);
        eventChainMgr.RegisterEvent(
            FirstShowStep + 4,
            m_runScore.SetScoreMove,
            timer.g_fScoreDisplayTick,
            autoChangeNext: false
        );
        eventChainMgr.RegisterEvent(FirstShowStep + 5, DoFinalScore, timer.g_fFinalScoreStartTick);
    }

    private void StartReels()
    {
        m_reelMgr.StartAllReel();
        (m_iReelIndex, isWaiting) = (0, true);
    }

    private void StopReel() => m_reelMgr.StopTargetReel(m_iReelIndex++);

    private void EndWait()
    {
        isWaiting = false;
        m_gameControl.SetCanStop(false);
    }

    private void StartRunScore()
    {
        m_runScore.ShowScore();
        m_coinEffect.reset();
        m_coinEffect.playParticle(Round.g_iScore);
    }

    /// <summary>The win has flown off; the panel takes it over.</summary>
    private void OnRunScoreEnded()
    {
        m_runScore.Reset();
        m_coinEffect.moveToTarget();
        m_iTotalWins += Round.g_iScore;
        m_gameControl.ScoreValue = m_iTotalWins;
        eventChainMgr.ChangeNextEvent();
    }

    private void DoFinalScore() => m_gameControl.RunScoreAfterFlash(alwaysFlash: false, delay: 0.16f);

    private void RunScoreEnded()
    {
        m_iTotalWins = 0;
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(ServerMoney);
        m_gameControl.ScoreRunEndCall();
    }

    /// <summary>Seconds.</summary>
    public sealed class FlowControlTimer
    {
        public float g_fReelStartTick { get; set; }

        public float g_fReelSpinDuration { get; set; } = 0.7f;

        /// <summary>For each reel, counted from the result on.</summary>
        public float[] g_fRellStopTick { get; set; } = [0, 0.25f, 0.5f, 0.8f, 1.06f];

        public float g_fIconAnimationStartTick { get; set; } = 0.06f;

        public float m_fLineAniStartTick { get; set; } = 0.33f;

        public float m_fIconAniamtionDuration { get; set; } = 0.33f;

        public float g_fScoreAnimationStartTick { get; set; } = 0.16f;

        public float g_fScoreDisplayTick { get; set; } = 2;

        public float g_fFinalScoreStartTick { get; set; } = 0.16f;

        public float g_fLineAniStartTick => g_fIconAnimationStartTick + m_fLineAniStartTick;

        public float g_iIconAnimationEndTick => g_fLineAniStartTick + m_fIconAniamtionDuration;
    }
}
