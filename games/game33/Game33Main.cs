/*
 * Plays a round as coroutines: Play starts the reels, waits for the result, stops on the spin's
 * board and shows its wins, then goes through the further missions if there is a bonus.
 * PoseidonMachine moves the reels, WinShow shows the wins, and MermaidCourt leads to the runs and
 * back. Prepare makes these helpers, so it must come before EnterRoom and Play.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game33;

/// <summary>Shows a round: the spin and its wins, and the runs of the mermaid whom it has called.</summary>
public sealed class Game33Main : RoundView<GameData>
{
    private const int SpinFrames = 60;
    private const int TurboFrames = 25;
    private const int BeforeScore = 5;

    private SoundHolder sounds = null!;
    private PoseidonMachine m_PoseidonMachine = null!;
    private WinShow m_ScoreMachine = null!;
    private MermaidCourt court = null!;
    private Routine? repeated;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public HistoryBell Bell { get; set; } = null!;

    public Character God { get; set; } = null!;

    public void EnterRoom(int[] board)
    {
        m_PoseidonMachine.setInitScrollIcon(board);
        sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        m_PoseidonMachine = new(Kit, sounds);
        m_ScoreMachine = new(Kit, sounds, SpeedOf<GameSpeed_G33>(Scene.Game), m_PoseidonMachine);
        court = new(Kit, sounds);
        var loop = Panel.g_loopIconAndLineEffect;
        // The loop hands back places in the spin's wins, as ArmLoop gave them, and they are looked
        // up in Result at that moment.
        loop.g_dPlayLineAni = (isHeard, wins) =>
            repeated = Run(m_ScoreMachine.Repeat([.. wins.Select(win => Result.Missions[0].Wins[win])], isHeard));
        loop.g_dStopAllAni = () =>
        {
            // The routine ends before the clearing, or it could show a win again afterwards.
            repeated?.Stop();
            m_ScoreMachine.Clear();
        };
    }

    protected internal override IEnumerator Play()
    {
        m_ScoreMachine.Clear();
        m_PoseidonMachine.setBarStart(isRun: false);
        yield return UntilResult();
        var spin = Result.Missions[0];
        yield return PlayMission(spin, isRun: false);
        if (Result.HasBonus)
        {
            yield return PlayRuns();
            Kit.TellTotal();
        }
        m_ScoreMachine.Clear();
        // After runs the reels hold the last run's board, which the spin's winning cells do not
        // fit, so the loop gets no wins.
        ArmLoop(Result.HasBonus ? [] : spin.Wins);
    }

    protected internal override IEnumerator StopWithoutResult() => m_PoseidonMachine.Stop(null, isHurried: true);

    private IEnumerator PlayMission(Mission mission, bool isRun)
    {
        yield return KeepSpinning(Panel.IsTurbo ? TurboFrames : SpinFrames);
        yield return m_PoseidonMachine.Stop(mission, IsStopPressed);
        // a mermaid without runs is not announced
        foreach (var win in mission.Wins.Where(win => !win.IsTrigger || Result.HasBonus))
        {
            yield return m_ScoreMachine.Show(win, isRun);
            yield return Wait.Frames(BeforeScore);
            Panel.ScoreValue += win.tScore;
        }
    }

    private IEnumerator PlayRuns()
    {
        // a server may also send further boards of nobody's
        var hasCourt = Result.Runs != eRunType.eCommon;
        if (hasCourt)
        {
            God.Play("strike");
            sounds.PlaySound("trident");
            yield return court.Enter(Result.Runs, m_ScoreMachine.Clear);
        }
        // The score already holds the spin's wins, so the farewell can tell the runs' share: 500
        // before and 1700 after give 1200. Seven missions make six runs, numbered 1 to 6.
        var (before, runs) = (Panel.ScoreValue, Result.Missions.Length - 1);
        for (var run = 1; run <= runs; run++)
        {
            Bell.ShowRun(run, runs);
            m_ScoreMachine.Clear();
            m_PoseidonMachine.setBarStart(isRun: true);
            yield return PlayMission(Result.Missions[run], isRun: true);
        }
        if (!hasCourt)
            yield break;
        yield return court.Leave(
            Result.Runs,
            Panel.ScoreValue - before,
            () =>
            {
                m_ScoreMachine.Clear();
                // In a mermaid's run the reels carry random fillers in place of wilds and
                // mermaids, so the real icons are laid out once her figures are gone.
                m_PoseidonMachine.setInitScrollIcon(Result.Missions[^1].m_nScrollIconResult);
            }
        );
    }

    /// <summary>Chests are shown before the ways.</summary>
    private void ArmLoop(LineDisplay[] wins)
    {
        var loop = Panel.g_loopIconAndLineEffect;
        loop.SetNeedRun(wins.Length > 0);
        // The sort is stable: of three wins with the chest at place 2, the loop gets 2, 0, 1.
        loop.SetLineData([.. Enumerable.Range(0, wins.Length).OrderByDescending(win => wins[win].IsChest)], false);
    }
}
