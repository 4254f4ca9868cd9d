/*
 * Plays a round mission by mission and adds each win to the panel once it has been shown. Prepare
 * builds the pieces and must come first. Play then starts the cells, waits for the result and
 * sends each mission through PlayMission, which runs the cells and shows the lines, the sevens, a
 * full board and a bounty as they apply. Two fields carry state across missions: run, the special
 * run that is on, and m_bReshowPrize, which asks for all prizes to be lit once more at the end. A
 * single plain board goes on in the panel's loop.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Jux;
using static Game03.IconEffectMgr;

namespace Game03;

/// <summary>Shows a round: its boards one after the other, each with its lines, its sevens, and the bounty that it wins.</summary>
public sealed class GameView : RoundView<Round>
{
    /// <summary>The player can't stop the cells at once.</summary>
    private const int BeforeStop = 20;

    private SoundHolder sounds = null!;
    private GameSpeed_G03 speed = null!;
    private FruitMachine m_FruitMachine = null!;
    private DrawLine m_LineMaker = null!;
    private IconEffectMgr m_IconEffectMgr = null!;
    private CountedWin m_GameRunScore = null!;
    private BonusPanel m_BonusPanel = null!;
    private Shutter shutter = null!;
    /// <summary>
    /// Compared with each mission's run, so that the shutter and the music change at the first
    /// board of a run and not at each one.
    /// </summary>
    private RunType run;

    /// <summary>A later show has taken the earlier ones' light away.</summary>
    private bool m_bReshowPrize;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public BountySigns Signs { get; set; } = null!;

    public void EnterRoom(Machine machine)
    {
        sounds.StartMusic("ngBgm", fade: true);
        // no blank welcomes the player
        m_FruitMachine.ForceArrange(Array.ConvertAll(machine.Icons, icon => Math.Max(icon, Icon.Cherry)));
        Signs.Show(machine.Bounties, Panel.TotalBetValue);
    }

    protected override void Prepare()
    {
        // The sounds and the speed table come first, because pieces below are built with them.
        sounds = new(Kit);
        speed = SpeedOf<GameSpeed_G03>(Scene.Game);
        m_FruitMachine = new(Kit, sounds, speed);
        m_IconEffectMgr = new(Kit);
        m_LineMaker = Kit.AddLines();
        m_LineMaker.initLines(Kit.Shape.Cells, [.. MissionObj.m_nLineMapData], reach: 0);
        m_GameRunScore = CountedWin.Create(Kit, sounds);
        m_GameRunScore.Shower.Adjust = CoinsOf;
        m_BonusPanel = new(Kit);
        shutter = new(Kit, sounds);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = ShowIconAni;
        loop.g_dPlayLineAni = (_, lines) => m_LineMaker.runLine([.. lines]);
        loop.g_dStopAllAni = Clear;
    }

    protected internal override IEnumerator Play()
    {
        Clear();
        m_FruitMachine.SetBarCommonStart();
        yield return UntilResult();
        m_bReshowPrize = false;
        foreach (var mission in Result.Missions)
            yield return PlayMission(mission);
        // With no mission there is no board to land on, but the cells started above must still be
        // brought to rest.
        if (Result.Missions is not [.., var last])
        {
            yield return StopWithoutResult();
            yield break;
        }
        // One or the other is enough, as LeaveRun itself ends by lighting the first board's
        // prizes.
        if (run != RunType.Common)
            yield return LeaveRun();
        else if (m_bReshowPrize)
            yield return ShowAgain(last);
        // ShowIconAni can repeat only a round of one mission, so longer rounds are not armed, nor
        // are full boards or those with a bounty.
        if (Result.Missions is [{ Won: null, Board.IsFull: false } only])
            ArmLoop(only);
    }

    protected internal override IEnumerator StopWithoutResult() => m_FruitMachine.StopWithoutResult();

    /// <summary>Small wins throw their coins singly, and only the greatest ring for longer.</summary>
    private static CoinBurst CoinsOf(CoinBurst usual) =>
        usual.From switch
        {
            < 500 => usual with { Life = 2, Rate = 10 },
            20_000 => usual with { Life = 2, SecondSoundFrame = 25 },
            _ => usual with { Life = 2 },
        };

    private void Clear()
    {
        m_IconEffectMgr.HideAll();
        m_LineMaker.stopLine();
        m_FruitMachine.ShowIcons();
    }

    private IEnumerator PlayMission(Mission mission)
    {
        yield return RunCells(mission);
        if (mission.LineScore > 0)
            yield return ShowLines(mission);
        if (mission.Board.m_bHasScatter7)
            yield return ShowSevens(mission);
        if (mission.Board.IsFull)
            yield return ShowFullBoard(mission.Board);
        // Does not match when Won is null, which is how a mission without a bounty ends here.
        if (mission.Won is var (bounty, amount))
            yield return PayBounty(mission, bounty, amount);
    }

    private IEnumerator RunCells(Mission mission)
    {
        var icons = mission.Board.m_nResult;
        int frames;
        // A run's cells are started with their icons known, while common cells are normally
        // spinning already and only receive their result.
        if (mission.Run is RunType.Sevens or RunType.Bars)
        {
            Clear();
            if (run != mission.Run)
                yield return EnterRun(mission.Run);
            frames = m_FruitMachine.StartRun(mission.Run, icons, Panel.IsTurbo);
        }
        else
        {
            // nothing has started the cells for a board after the logo's
            if (m_FruitMachine.IsAtRest)
                m_FruitMachine.SetBarCommonStart();
            frames = m_FruitMachine.SetBarCommonResult(icons, Panel.IsTurbo);
        }
        // Both waits together make up the run: of 90 frames, 20 pass here and 70 in KeepSpinning.
        // Max keeps the second part at 0 if the run is shorter than 20.
        yield return Wait.Frames(BeforeStop);
        yield return KeepSpinning(Math.Max(0, frames - BeforeStop));
        if (IsStopPressed)
            m_FruitMachine.StopAll();
        // Needed whether or not the player has stopped the cells, since the shows that follow
        // light them where they stand.
        yield return m_FruitMachine.UntilAtRest();
    }

    /// <summary>
    /// Not an iterator itself: the field and the music change as soon as it is called, and the
    /// caller then waits for the shutter alone.
    /// </summary>
    private IEnumerator EnterRun(RunType next)
    {
        run = next;
        sounds.StartMusic("fgBgm", fade: true);
        return shutter.Enter(next);
    }

    /// <summary>The board that has brought the run stands there again.</summary>
    private IEnumerator LeaveRun()
    {
        var first = Result.Missions[0];
        // The sum compares with the run field, so it is taken before that goes back to Common; the
        // old value is kept for the shutter.
        var win = Result.Missions.Where(mission => mission.Run == run).Sum(mission => mission.Win);
        var ended = run;
        run = RunType.Common;
        sounds.StartMusic("ngBgm", fade: true);
        Clear();
        // The board is changed in a callback at a moment that the shutter picks. The prizes are
        // lit only after Leave has ended, when the first board stands there again.
        yield return shutter.Leave(ended, win, () => m_FruitMachine.ForceArrange(first.Board.m_nResult));
        ShowPrizes(first);
    }

    private IEnumerator ShowLines(Mission mission)
    {
        // The ticks are moments on one clock, not pauses. Taking the second number of each entry
        // in the speed table, the icons light at 1, the lines come at 15, the count starts at 30
        // and the win may go from 90 on.
        var (clock, board) = (new TickClock(), mission.Board);
        if (speed.g_iGame03Center_ShowIconAniTick > 0)
        {
            yield return clock.Until(speed.g_iGame03Center_ShowIconAniTick);
            Light(board, board.m_bLinePrizePos, ShowType.eLine);
        }
        yield return clock.Until(speed.g_iGame03Center_ShowLineStep0Tick1);
        if (speed.g_iGame03Center_ShowIconAniTick == 0)
            Light(board, board.m_bLinePrizePos, ShowType.eLine);
        m_LineMaker.runLine([.. mission.ServerLines]);
        sounds.PlaySound("ngLine");
        yield return clock.Until(speed.g_iGame03Center_ShowLineStep0Tick2);
        m_GameRunScore.Count(mission.LineScore);
        yield return clock.Until(speed.g_iGame03Center_ShowLineStep0Tick3 + 1);
        yield return TakeWin(mission.LineScore);
    }

    private IEnumerator ShowSevens(Mission mission)
    {
        var clock = new TickClock();
        // Light passes over cells that show something already, so without this a seven on a
        // winning line would keep the line's effect. With no line win nothing is lit and nothing
        // needs repeating.
        if (mission.LineScore > 0)
            ClearForNext();
        Light(mission.Board, mission.Board.m_bScatter7Pos, ShowType.eScatter);
        sounds.PlaySound("ngScatter");
        yield return clock.Until(11);
        m_GameRunScore.Count(mission.Board.m_nScatter7Score);
        yield return clock.Until(71);
        yield return TakeWin(mission.Board.m_nScatter7Score, pause: 0);
    }

    private IEnumerator ShowFullBoard(MissionObj board)
    {
        var clock = new TickClock();
        if (board.m_LineDatas.Length > 0)
            ClearForNext();
        yield return clock.Until(10);
        sounds.PlaySound("ngJP");
        // Calls Show directly, without the filter in Light, because every cell takes part here,
        // lit before or not.
        m_IconEffectMgr.Show(Enumerable.Range(0, MissionObj.Cells), board.m_nResult, ShowType.eAll);
        yield return clock.Until(30);
        // nine blanks are a full board too
        if (board.m_nAllSameScore == 0)
            yield break;
        m_GameRunScore.Count(board.m_nAllSameScore);
        yield return clock.Until(91);
        yield return TakeWin(board.m_nAllSameScore);
    }

    /// <summary>
    /// The caller must have started the count of the same win. The panel gets it only after the
    /// count has run out and the figure has flown off, so the two sums are not shown at once.
    /// </summary>
    private IEnumerator TakeWin(long win, int pause = 15)
    {
        yield return Wait.While(() => !m_GameRunScore.IsRunOver_Add());
        yield return Wait.Frames(pause);
        yield return m_GameRunScore.FlyOff(coinsAfter: 0);
        Panel.ScoreValue += win;
    }

    private IEnumerator PayBounty(Mission mission, Bounty bounty, long amount)
    {
        // A full board has just been lit by ShowFullBoard, so even for the logo it gets its prizes
        // and not the flags.
        if (bounty == Bounty.Logo && !mission.Board.IsFull)
            yield return RaiseFlags(mission.Board);
        else
            ShowPrizes(mission);
        var sign = Signs[bounty];
        sign.Value = amount;
        sounds.PlaySound("ngJP");
        m_GameRunScore.Shower.PlayParticle(amount);
        Kit.Won.Call(amount);
        // Run and not yielded, so the sign blinks while the bonus panel is up; the handle lets it
        // be stopped once the coins are gone.
        var blinking = Run(sign.Blink(4, 10));
        yield return m_BonusPanel.Show(bounty, amount);
        yield return Wait.Seconds(1.6f);
        yield return m_BonusPanel.Hide();
        m_GameRunScore.Shower.MoveToTarget();
        yield return Wait.Frames(20);
        m_GameRunScore.Shower.Reset();
        blinking.Stop();
        Panel.ScoreValue += amount;
        // Comes last because the sign shows the amount until then.
        sign.Empty();
    }

    /// <summary>The great cross: five flags wave where the icons were.</summary>
    private IEnumerator RaiseFlags(MissionObj board)
    {
        if (board.m_LineDatas.Length > 0 || board.m_bHasScatter7)
            ClearForNext();
        yield return Wait.Frames(20);
        // Holds a flag for every cell of the board, as the icons are looked up by cell number,
        // though only the cells of BigX are shown.
        int[] flags = [.. Enumerable.Repeat(Icon.Flag, MissionObj.Cells)];
        m_IconEffectMgr.Show(MissionObj.BigX, flags, ShowType.eLogo);
        m_FruitMachine.HideBigXLogoIcon();
        sounds.PlaySound("ngLogoPic");
        yield return Wait.Frames(100);
    }

    private void ClearForNext()
    {
        // Makes Play light all prizes again at the end of the round, unless it has a run to leave.
        m_bReshowPrize = true;
        Clear();
    }

    private IEnumerator ShowAgain(Mission mission)
    {
        yield return Wait.Frames(21);
        ShowPrizes(mission);
        yield return Wait.Frames(20);
    }

    /// <summary>All that the board has won, at once.</summary>
    private void ShowPrizes(Mission mission)
    {
        // The order ranks the effects, since Light leaves lit cells alone: the full board goes
        // before the sevens, and the sevens before the lines.
        var board = mission.Board;
        if (board.IsFull)
            m_IconEffectMgr.Show(Enumerable.Range(0, MissionObj.Cells), board.m_nResult, ShowType.eAll);
        if (board.m_bHasScatter7)
            Light(board, board.m_bScatter7Pos, ShowType.eScatter);
        if (mission.LineScore == 0)
            return;
        m_LineMaker.runLine([.. mission.ServerLines]);
        Light(board, board.m_bLinePrizePos, ShowType.eLine);
    }

    private void ArmLoop(Mission mission)
    {
        var board = mission.Board;
        // A seven on a line is taken out of the line mask and stays in that of the sevens: line
        // cells 1, 1, 0 and sevens 0, 1, 1 give 1, 0, 0 and 0, 1, 1. A board with neither a line
        // win nor sevens arms nothing.
        if (mission.LineScore > 0 || board.m_bHasScatter7)
            Panel.g_loopIconAndLineEffect.Arm(
                mission.LineScore > 0 ? board.m_LineDatas : [],
                [.. board.m_bLinePrizePos.Zip(board.m_bScatter7Pos, (onLine, isSeven) => onLine && !isSeven)],
                board.m_bHasScatter7 ? board.m_bScatter7Pos : null
            );
    }

    private void ShowIconAni(bool[] cells, bool isHeard)
    {
        // The cells do not tell which board they belong to, so this works only with a single one.
        if (Result.Missions is not [var only])
            return;
        var board = only.Board;
        bool[] sevens = And(cells, board.m_bScatter7Pos);
        bool[] onLines = And(cells, board.m_bLinePrizePos);
        // A cell in both masks takes the line's effect, because the second call then finds it lit.
        Light(board, onLines, ShowType.eLine);
        Light(board, sevens, ShowType.eScatter);
        // Only the sounds depend on isHeard; the cells light up either way, and a mask without
        // cells stays silent.
        if (isHeard && onLines.Contains(true))
            sounds.PlaySound("ngLine");
        if (isHeard && sevens.Contains(true))
            sounds.PlaySound("ngScatter");
    }

    private static bool[] And(bool[] cells, bool[] others) => [.. cells.Zip(others, (one, other) => one && other)];

    /// <summary>Cells that show something already keep it.</summary>
    private void Light(MissionObj board, bool[] cells, ShowType type) =>
        m_IconEffectMgr.Show(
            cells
                .Index()
                .Where(cell => cell.Item && m_IconEffectMgr.GetNowShowType(cell.Index) == ShowType.eNone)
                .Select(cell => cell.Index)
                .ToArray(),
            board.m_nResult,
            type
        );
}
