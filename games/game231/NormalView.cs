using System.Collections;
using Engine;
using Games.Kit;
using static Game231.FlowControlTimer;

namespace Game231;

/// <summary>Shows a spin. Every board passes the same stages: reels, boosters, pumpkins, anger, winning icons, score.</summary>
public sealed partial class NormalView : RoundView<SpinResult>
{
    private readonly List<Routine> landings = [];
    private MonsterBoard board = null!;
    private PubmkinObjectMgr m_pumpmkinObjectMgr = null!;
    private MessageMgr m_messageMgr = null!;
    private SoundMgr m_soundMgr = null!;
    private WinRun winRun = null!;

    /// <summary>The round on which the reels stand or will stop; none while a result is awaited.</summary>
    private RoundData? round;
    private long m_lTotalWins;
    private int angryMonsters;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public BackGroundMgr m_backGroundMgr { get; set; } = null!;

    /// <summary>Shows a board at once, with its monsters in the temper that they have now.</summary>
    public void SetSlotIcons(int[] icons) =>
        board.Show(Array.ConvertAll(icons, icon => Icon.GetNeedIcon(icon, angryMonsters)));

    protected override void Prepare()
    {
        m_soundMgr = new(Kit);
        board = new(Kit, () => angryMonsters);
        board.Reels.ColumnStopped.Add(_ => m_soundMgr.PlaySound(SoundMgr.g_iReelStopSound));
        board.Reels.ColumnStopped.Add(OnStopNeedEffectReel);
        m_pumpmkinObjectMgr = new(Kit);
        winRun = new(Kit);
        m_messageMgr = new(Kit, m_soundMgr);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = PlayIconAnimation;
        loop.g_dStopAllAni = board.Rest;
    }

    protected override void OnStart() => m_soundMgr.ChangeMusic(SoundMgr.g_iNgBGM, fade: false);

    protected internal override IEnumerator Play()
    {
        (round, m_lTotalWins, angryMonsters) = (null, 0, 0);
        m_soundMgr.StopAllSound();
        m_backGroundMgr.StartTombStoneShake();
        Panel.g_loopIconAndLineEffect.CancelLoop();
        yield return SpinReels();
        InitLoopIconAndLineEffect(Result.Rounds[0]);
        yield return PlayRound(Result.Rounds[0]);
        yield return PlayFurtherRounds();
    }

    /// <summary>The first board stands on the reels, and its win flies off at once.</summary>
    protected internal override IEnumerator Resume()
    {
        var first = Result.Rounds[0];
        (m_lTotalWins, angryMonsters) = (0, 0);
        yield return null;
        yield return winRun.Show(first.g_lScore, frames: 1);
        Panel.ScoreValue = m_lTotalWins += first.g_lScore;
        yield return PlayFurtherRounds();
    }

    protected internal override IEnumerator StopWithoutResult() => board.Stop(ReelStopTicks(0));

    private IEnumerator SpinReels()
    {
        board.Rest();
        m_pumpmkinObjectMgr.CancelAni();
        m_soundMgr.PlaySound(SoundMgr.g_iRollStartSound);
        board.Start();
        return KeepSpinning(Tempo.Spin);
    }

    /// <summary>From the stop of the reels until the board's win is in the panel.</summary>
    private IEnumerator PlayRound(RoundData shown)
    {
        yield return StopReels(shown);
        yield return DoubleAni(shown);
        yield return FgGetAni(shown);
        yield return ChangeIconAni(shown);
        if (shown.g_lScore > 0)
        {
            yield return Wait.Frames(Tempo.BeforeIcons);
            PlayIconAnimation(shown.g_bArrAnimatingStatus, withSound: true);
            yield return Wait.Frames(Tempo.Icons + Tempo.BeforeCount);
            yield return winRun.Show(shown.g_lScore, Tempo.Count);
        }
        Panel.ScoreValue = m_lTotalWins += shown.g_lScore;
    }

    private IEnumerator StopReels(RoundData shown)
    {
        round = shown;
        board.Set(shown.g_iArrIcons);
        if (IsStopPressed)
            m_soundMgr.StopAllSound();
        yield return board.Stop(IsStopPressed ? new int[Kit.Shape.Columns] : ReelStopTicks(shown.Forecast));
        yield return Wait.While(() => landings.Exists(landing => !landing.Done));
        landings.Clear();
        m_soundMgr.StopAllSound();
        board.Rest();
    }

    /// <summary>
    /// A scatter that continues the chain greets, and the frame of hope moves on to the next reel. The kit's halos are not
    /// used, since they wait for the last scatter only: here the first one already raises hope, and a gap ends it.
    /// </summary>
    private void OnStopNeedEffectReel(int reel)
    {
        const int lastEffectReel = 3;
        board.ShowReadyFrame(reel, false);
        if (IsStopPressed || round == null || reel == 0 || reel > round.Forecast)
            return;
        landings.Add(Run(board.PlayReelStopAni(round.ScatterOn(reel)!.Value)));
        m_soundMgr.PlaySound(SoundMgr.g_iReadyFrameSound);
        if (reel < lastEffectReel)
            board.ShowReadyFrame(reel + 1, true);
    }

    /// <summary>Boosters are shown only when there is a win to multiply.</summary>
    private IEnumerator DoubleAni(RoundData shown)
    {
        var boosters = shown.g_bArrBoosterLocation;
        yield return null;
        if (shown.g_lScore > 0)
            yield return Wait.Frames(g_iDoubleIconStartTime);
        if (shown.g_lScore < 1 || !boosters.Contains(true))
        {
            yield return null;
            yield break;
        }
        board.PlayAlone(boosters);
        m_soundMgr.PlaySound(SoundMgr.g_iDoubleSound);
        m_pumpmkinObjectMgr.PlayPumpkinAni(
            board.GetAniTransform(boosters),
            () => m_soundMgr.PlaySound(SoundMgr.g_iDoubleEndSound)
        );
        yield return Wait.Frames(m_iDoubleIconEndTime);
        board.Rest();
    }

    private void PlayIconAnimation(bool[] cells, bool withSound)
    {
        var winsFreeGames = !m_bInFreeGame && round?.g_iFreeGameCount > 0;
        if (withSound)
            m_soundMgr.PlaySound(winsFreeGames ? SoundMgr.g_iScarePumpkinSound : SoundMgr.g_iScoreGetSound);
        board.Celebrate(cells);
    }

    /// <summary>The lines of a spin without free games are shown one by one until the next spin.</summary>
    private void InitLoopIconAndLineEffect(RoundData first)
    {
        if (Result.Rounds.Length == 1)
            Panel.g_loopIconAndLineEffect.Arm(first.g_listLineData, first.g_bArrAnimatingStatus);
    }
}
