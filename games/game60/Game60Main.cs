/*
 * Plays one round on the two boards from start to end. Prepare builds the helpers from Kit, so Kit
 * has to be set before it, and EnterRoom needs the machines that Prepare makes. Play spins, stops
 * on the result, runs the free games and then the contest if the round has them, and counts the
 * win of the lines last. A round without a feature ends in a loop that shows the winning lines in
 * turn, driven by the panel's line effect and counted by loopStep.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>Shows a round: both boards spin; then the escape or the eating contest; and last what the boards' lines win.</summary>
public sealed class Game60Main : RoundView<Round>
{
    private const string Music = "music";

    private SoundHolder sounds = null!;
    private SlotMachines machines = null!;
    private Wins wins = null!;
    private FGGameFlow freeGame = null!;
    private BonusGame bonusGame = null!;

    /// <summary>The steps of the win that stays on the boards between two spins.</summary>
    private int loopStep;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] board, int[] food)
    {
        machines.Main.Show(board);
        machines.Food.Show(food);
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        machines = new(Kit, sounds, SpeedOf<GameSpeed_G60>(Scene.Game));
        wins = new(Kit, sounds);
        freeGame = new(Kit, sounds, machines, wins);
        bonusGame = new(Kit, sounds, machines, wins);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.waitStartSecond = 0.5f;
        // The loop only sets the pace: the line that it names is ignored, because loopStep picks
        // one for each board.
        loop.g_dPlayLineAni = (_, _) => ShowNextLine();
        loop.g_dStopAllAni = ClearBoards;
    }

    protected internal override IEnumerator Play()
    {
        ClearBoards();
        sounds.PlaySound("spin");
        machines.Start(isFree: false);
        // The result is not read before this wait is over.
        yield return KeepSpinning(machines.SpinFrames);
        // Both boards get their icons before the machines are told to stop.
        machines.Main.Set(Result.Board);
        machines.Food.Set(Result.Food);
        yield return machines.Stop(atOnce: IsStopPressed);
        if (Result.HasFreeGames)
        {
            yield return Announce(Farm.Free, "scatter_3");
            yield return freeGame.Play(Result);
            // Features bring their own music, as the contest does, so the boards' music is started
            // again after each.
            sounds.StartMusic(Music, fade: true);
        }
        if (Result.Bonus is { } contest)
        {
            yield return Announce(Farm.Bonus, "scatter_3");
            yield return bonusGame.Play(contest, Panel.TotalBetValue);
            sounds.StartMusic(Music, fade: true);
        }
        if (Result.Main.Win > 0)
            yield return ShowLines(Result.Main);
        // After a feature the total is told; otherwise the lines stay on show, and ClearBoards at
        // the start of the next Play wipes them.
        if (Result.HasFreeGames || Result.HasBonus)
            Kit.TellTotal();
        else
            KeepShowing();
    }

    protected internal override IEnumerator StopWithoutResult() => machines.Stop(atOnce: true);

    protected internal override void HandOver()
    {
        base.HandOver();
        // The win's own sound is left out when there is none, or when the panel still has a super
        // win to show.
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            sounds.PlaySound("collect");
    }

    /// <summary>The icons of a feature celebrate before it begins.</summary>
    private IEnumerator Announce(int icon, string sound)
    {
        sounds.PlaySound(sound);
        // The cells are looked up in the result, so the boards must already have stopped on it.
        machines.Main.Celebrate(Farm.CellsWith(Result.Board, icon));
        yield return Wait.Frames(75);
        machines.Main.Clear();
    }

    private IEnumerator ShowLines(SingleMission main)
    {
        Show(machines.Main, main.Lines);
        Show(machines.Food, main.FoodLines);
        sounds.PlaySound("line");
        // Only the barn's lines set the wait: 30 frames for fewer than ten, otherwise 45.
        yield return Wait.Frames(Wins.FramesOf(main.Lines));
        // The third value is the whole win after multiplying, not an extra. With 100, factor 4 and
        // 400, the counter runs to 100, the factor falls on it, 300 is added, and the panel gets
        // 400.
        yield return wins.Show(
            main.m_lWinScore,
            main.m_iRate,
            main.m_lWinAdditionScore,
            machines.Food.Symbols.Node.Position
        );
        ClearBoards();
    }

    private static void Show(Board board, LineData[] lines)
    {
        // A board without lines is left as it is, neither celebrated nor cleared.
        if (lines.Length == 0)
            return;
        board.Celebrate(LineData.CellsOf(lines, board.Icons.Length));
        board.DrawLines(lines);
    }

    /// <summary>Each board goes through its own lines, until the next spin.</summary>
    private void KeepShowing()
    {
        loopStep = 0;
        var loop = Panel.g_loopIconAndLineEffect;
        loop.SetNeedRun(true);
        loop.SetLineData(
            [.. Result.Main.Lines.Concat(Result.Main.FoodLines).Select(line => line.g_iLineIndex)],
            checkLoopStart: false
        );
    }

    /// <summary>
    /// Each board repeats at its own length. With three barn lines and one food line, steps 0 to 2
    /// show the barn's lines singly and step 3 all of them, while the food board shows its only
    /// line at every step. With no lines the remainder is taken by 1, and Show gets an empty array.
    /// </summary>
    private void ShowNextLine()
    {
        Show(machines.Main, Next(Result.Main.Lines));
        Show(machines.Food, Next(Result.Main.FoodLines));
        loopStep++;

        // one after the other, and then all
        LineData[] Next(LineData[] lines) =>
            loopStep % (lines.Length + 1) is var line && line < lines.Length ? [lines[line]] : lines;
    }

    private void ClearBoards()
    {
        machines.Main.Clear();
        machines.Food.Clear();
    }
}
