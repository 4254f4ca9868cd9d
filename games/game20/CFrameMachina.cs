/*
 * Runs a round of the board as one chain of coroutines. Play opens the plates, Spin turns them
 * until they have stopped on the result, then each step of the result is shown by ShowLine,
 * ShowStars or ChangePlates, and End reports the round, shows the win and draws the plates in. The
 * wins shown since the last change of plates gather in g_listLineData, which the panel's loop
 * repeats through PlayLineAni and StopAllAni. Prepare has to run first, since it makes the frames,
 * sounds and effects the rest relies on.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Jux;

namespace Game20;

/// <summary>Shows a round: the plates turn to the result, then its steps follow one another.</summary>
public sealed class CFrameMachina : RoundView<Round>
{
    /// <summary>Each frame of its fade takes so much of the sign of the round.</summary>
    private const float SignFade = 0.16f;

    /// <summary>The loop waits so many frames for the plates to grow back.</summary>
    private const int LoopDelay = 6;

    /// <summary>
    /// Holds line and star wins only, and is cleared by a new round and by each change of plates.
    /// The loop names them by index, so the order must not change after SetLineData.
    /// </summary>
    private readonly List<Step> g_listLineData = [];
    private GameSpeed_G20 speed = new();
    private SoundHolder sounds = null!;
    private CFrameSingleUnit[] m_aryFrames = [];
    private DrawLine lines = null!;
    private CoinEffect coins = null!;
    private CContinueKotoba m_ContinueKotoba = null!;
    /// <summary>
    /// The Turn routines of the last spin; while it is empty, UntilAtRest is satisfied at once.
    /// </summary>
    private Routine[] turning = [];
    private Routine? loop;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public CHistoryMachina m_HistoryMachine { get; set; } = null!;

    public Conveyor Conveyor { get; set; } = null!;

    public BigEater Eater { get; set; } = null!;

    public void forceInitial(byte[] cells)
    {
        foreach (var (frame, cell) in m_aryFrames.Zip(cells))
            frame.setToInitialStatus(cell);
        m_HistoryMachine.SetText(1);
        sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        speed = SpeedOf<GameSpeed_G20>(Board.Game);
        sounds = new(Kit);
        var layer = SlotScene.AddLayer(Kit.Board, "Frames", 3);
        var cells = Kit.Shape.CellsByColumns;
        foreach (var cell in cells)
            layer.AddSprite("socket", cell.X, cell.Y, atlas: Kit.Bundle);
        // A frame's index is its cell number: Result.Cells, Change.Cells and Board.Lines count the
        // cells in this same order.
        m_aryFrames =
        [
            .. cells.Select(cell =>
                layer.AddNode("FrameUnit", cell.X, cell.Y).Add<CFrameSingleUnit>(it => it.Kit = Kit)
            ),
        ];
        lines = Kit.AddLines();
        lines.initLines(cells, [.. Board.Lines], reach: 0);
        coins = Kit.AddCoins();
        coins.init();
        m_ContinueKotoba = new(Kit);
        m_HistoryMachine.Panel = Panel;
        var repeated = Panel.g_loopIconAndLineEffect;
        (repeated.g_dPlayLineAni, repeated.g_dStopAllAni) = (PlayLineAni, StopAllAni);
    }

    protected internal override IEnumerator Play()
    {
        speed.SettingSpeedMode(Panel.IsTurbo ? EGameSpeedMode.X2 : Flow.m_juxGameSpeedMode);
        // A repeat still running from the last round could darken plates in the middle of the new
        // one.
        StopAllAni();
        coins.reset();
        g_listLineData.Clear();
        m_HistoryMachine.SetText(0);
        Conveyor.IsRushing = true;
        sounds.PlaySound("start");
        yield return this.RunAll(m_aryFrames.Select(frame => frame.Open()));
        yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName00Delay01);
        yield return Spin();
        Conveyor.IsRushing = false;
        yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName00Delay02);
        darkenAllSlot();
        // Both delays count from the moment the plates stopped, so only the difference is waited
        // for: with 15 and 20 that is 5 frames.
        yield return Wait.Frames(
            speed.g_iCFrameMachina_NoAnimate_AniName00Delay03 - speed.g_iCFrameMachina_NoAnimate_AniName00Delay02
        );
        m_HistoryMachine.clearText();
        foreach (var step in Result.Steps)
        {
            darkenAllSlot();
            yield return step switch
            {
                LineWin win => ShowLine(win),
                StarWin win => ShowStars(win),
                Change change => ChangePlates(change),
                _ => throw new NotSupportedException($"{step}"),
            };
        }
        yield return End();
    }

    /// <summary>The plates that turn already come to rest on whatever they show.</summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        Conveyor.IsRushing = false;
        // One turn queues no random plates, only the current style, so a plate rests at the latest
        // after one further turn.
        foreach (var frame in m_aryFrames)
            frame.Stop(frame.Style, turns: 1);
        yield return UntilAtRest();
        yield return DrawIn();
        m_HistoryMachine.SetText(1);
    }

    /// <summary>The first plate begins, and one more in each frame.</summary>
    private IEnumerator Spin()
    {
        CFrameSingleUnit[] others = [.. m_aryFrames.Skip(1)];
        Maths.Dice.Shuffle(others);
        // Must come before Turn starts: the stop flag of the last spin is still set and would end
        // each routine after a single turn.
        Array.ForEach(m_aryFrames, frame => frame.Release());
        sounds.PlaySound("turn");
        // The place in the shuffled row is the delay in frames: the first plate starts at once,
        // the tenth waits 9.
        turning = [.. others.Prepend(m_aryFrames[0]).Select((frame, number) => Run(Turn(frame, number)))];
        yield return UntilResult();
        var turns = speed.g_iCFrameMachina_IconRotateCount;
        foreach (var (frame, cell) in m_aryFrames.Zip(Result.Cells))
            frame.Stop(cell, turns);
        // Stop has queued turns - 1 random plates and then the result. With 4 turns of 20 frames
        // this asks for 60 frames; if stop was pressed, Hurry then drops the random plates still
        // queued.
        yield return KeepSpinning((turns - 1) * CFrameSingleUnit.TurnFrames);
        if (IsStopPressed)
            Array.ForEach(m_aryFrames, frame => frame.Hurry());
        yield return UntilAtRest();
    }

    private IEnumerator UntilAtRest() => Wait.While(() => !Array.TrueForAll(turning, it => it.Done));

    private static IEnumerator Turn(CFrameSingleUnit frame, int delay)
    {
        yield return Wait.Frames(delay);
        yield return frame.Turn();
    }

    private IEnumerator ShowLine(LineWin win)
    {
        sounds.PlaySound("line_win");
        SetLine(win.Line);
        g_listLineData.Add(win);
        m_HistoryMachine.pushRecord(win.Win, Result.SingleBet);
        // SetLine lights the whole line, but only the winning cells from its start hop: with a
        // quantity of 3, the first three. The hops are not awaited and run beside the pause.
        foreach (var cell in Board.Lines[win.Line].Take(win.Win.Quantity))
            Run(m_aryFrames[cell].Hop());
        yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName01Delay01);
        darkenAllSlot();
        lines.stopLine();
        yield return Wait.Frames(
            speed.g_iCFrameMachina_NoAnimate_AniName01Delay02 - speed.g_iCFrameMachina_NoAnimate_AniName01Delay01
        );
    }

    private IEnumerator ShowStars(StarWin win)
    {
        sounds.PlaySound("stars");
        g_listLineData.Add(win);
        foreach (var cell in win.Cells)
            m_aryFrames[cell].brighten();
        yield return this.RunAll(win.Cells.Select(cell => m_aryFrames[cell].Shine()));
        m_HistoryMachine.pushRecord(win.Win, Result.SingleBet);
        darkenAllSlot();
        yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName02Delay);
    }

    /// <summary>Plates are eaten empty and others come; what has won so far is not repeated after the round.</summary>
    private IEnumerator ChangePlates(Change change)
    {
        sounds.PlaySound("burst");
        sounds.PlaySound("snatch", delay: speed.g_iCFrameMachina_Animate_AniName03Delay / 60f);
        g_listLineData.Clear();
        var taken = m_aryFrames.Zip(change.Cells).Where(pair => pair.Second != Change.Kept).ToArray();
        // Read before the plates go, because Appear overwrites the style from which the colour is
        // taken.
        int[] colours = [.. taken.Select(it => Board.ColourOf(it.First.Style)).Order()];
        // Burst calls the eater once its plate has shrunk to nothing, two steps before its end;
        // new plates come only when all bursts are over.
        yield return this.RunAll(taken.Select(it => it.First.Burst(() => Eater.Take(it.First))));
        // If no plate is taken, the record and the sign of the round still follow.
        if (taken.Length > 0)
        {
            sounds.PlaySound("gone");
            yield return this.RunAll(taken.Select(it => it.First.Appear(it.Second)));
            sounds.PlaySound("served");
        }
        m_HistoryMachine.pushRecord(change.Win, Result.SingleBet, colours);
        if (change.Round > 1)
            sounds.PlaySound("next_round");
        yield return ShowRound(change.Round);
    }

    private IEnumerator ShowRound(int round)
    {
        m_ContinueKotoba.setRound(round);
        // All four marks count from one start, hence the single loop. With marks at 29 and 37 the
        // fade takes 9 frames, and 9 * 0.16 = 1.44 is more than a whole alpha of 1; frame 38 then
        // sets exactly 0 and darkens the plates.
        for (var frame = 0; frame < speed.g_iCFrameMachina_NoAnimate_AniName03Delay04; frame++)
        {
            if (frame == speed.g_iCFrameMachina_NoAnimate_AniName03Delay03)
            {
                m_ContinueKotoba.Alpha = 0;
                darkenAllSlot();
            }
            else if (
                frame >= speed.g_iCFrameMachina_NoAnimate_AniName03Delay01
                && frame <= speed.g_iCFrameMachina_NoAnimate_AniName03Delay02
            )
            {
                m_ContinueKotoba.Alpha -= SignFade;
            }
            yield return null;
        }
    }

    private IEnumerator End()
    {
        Flow.Send(Messages.GameEndPacket);
        sounds.PlaySound("over");
        // The stars must move to the front before the indices are handed over, as PlayLineAni
        // looks the steps up by position.
        SortLineData();
        Panel.g_loopIconAndLineEffect.SetNeedRun(g_listLineData.Count > 0);
        Panel.g_loopIconAndLineEffect.SetLineData(
            [.. Enumerable.Range(0, g_listLineData.Count)],
            checkLoopStart: false
        );
        // The score decides, not the list: ChangePlates empties the list, so it can be bare after
        // a round that paid.
        if (Panel.ScoreValue == 0)
        {
            m_HistoryMachine.SetText(2);
            yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName06Delay03);
            yield return DrawIn();
            yield break;
        }
        Kit.Won.Call(Panel.ScoreValue);
        coins.playParticle(Panel.ScoreValue);
        yield return Wait.Frames(speed.g_iCFrameMachina_NoAnimate_AniName06Delay01);
        yield return DrawIn();
        yield return Wait.Frames(
            speed.g_iCFrameMachina_NoAnimate_AniName06Delay02 - speed.g_iCFrameMachina_NoAnimate_AniName06Delay01
        );
        coins.moveToTarget();
    }

    private IEnumerator DrawIn()
    {
        sounds.PlaySound("draw_in");
        // Plates darkened by the last step would otherwise stay dark while they rest.
        brightAllSlot();
        yield return this.RunAll(m_aryFrames.Select(frame => frame.Close()));
        sounds.PlaySound("drawn_in");
    }

    /// <summary>Stars are repeated first.</summary>
    private void SortLineData()
    {
        // Moves the first star win only: line, line, stars becomes stars, line, line.
        if (g_listLineData.Find(step => step is StarWin) is not { } stars)
            return;
        g_listLineData.Remove(stars);
        g_listLineData.Insert(0, stars);
    }

    private void PlayLineAni(bool isHeard, int[] steps)
    {
        Step[] shown = [.. steps.Select(step => g_listLineData[step])];
        // One sound serves all lines shown together; an unheard repeat is still drawn in full.
        if (isHeard && shown.Any(step => step is LineWin))
            sounds.PlaySound("line_win");
        if (isHeard && shown.Any(step => step is StarWin))
            sounds.PlaySound("stars");
        loop = Run(ShowLoopAni(shown));
    }

    private IEnumerator ShowLoopAni(Step[] shown)
    {
        foreach (var frame in m_aryFrames)
            Run(frame.Open());
        yield return Wait.Frames(LoopDelay);
        // Darkening comes before brightening, so that just the winning cells stand out; the stars
        // stay on until StopAllAni.
        darkenAllSlot();
        lines.runLine([.. shown.OfType<LineWin>().Select(win => win.Line)]);
        foreach (var cell in shown.OfType<LineWin>().SelectMany(win => Board.Lines[win.Line]).Distinct())
            m_aryFrames[cell].brighten();
        foreach (var cell in shown.OfType<StarWin>().SelectMany(win => win.Cells))
        {
            m_aryFrames[cell].brighten();
            m_aryFrames[cell].ShowStar(true);
        }
    }

    /// <summary>Nothing is left dark: the loop may also end for good.</summary>
    private void StopAllAni()
    {
        loop?.Stop();
        lines.stopLine();
        brightAllSlot();
        Array.ForEach(m_aryFrames, frame => frame.ShowStar(false));
    }

    private void SetLine(int line)
    {
        lines.runLine([line]);
        foreach (var cell in Board.Lines[line])
            m_aryFrames[cell].brighten();
    }

    private void darkenAllSlot() => Array.ForEach(m_aryFrames, frame => frame.darken());

    private void brightAllSlot() => Array.ForEach(m_aryFrames, frame => frame.brighten());
}
