/*
 * Runs the show of one round as nested coroutines, each of which waits for the one it yields.
 * Prepare builds the helpers once, and Play then leads from the spin through the walk and the free
 * games to the main board's features and lines. The walk and the free games share one count of
 * games played, so that none is shown twice. Changes of world go through TurnTo, which is handed
 * the swap of board and walk as a callback.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>
/// Shows a round: the spin; for three bonus icons the walk, which free games interrupt; and last what the board's own
/// features and lines win.
/// </summary>
public sealed partial class Game39Main : RoundView<Round>
{
    private const string Music = "music";

    private SoundHolder sounds = null!;
    private SlotMachine slotMachine = null!;
    private SpecialIconManager specialIconManager = null!;
    private Wins wins = null!;
    private Cast cast = null!;
    private MaryGame maryGame = null!;
    private TimedNotice freeNotice = null!;
    private FeatureWin freeWin = null!;
    private Title respinTitle = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public SlotMachine SlotMachine => slotMachine;

    /// <summary>Wilds keep the look of the feature that has made them.</summary>
    public void EnterRoom(int[] icons)
    {
        // The first case that fits decides for all wilds on the board: a genius on a special cell
        // comes before a tree house, which needs both cells 9 and 10.
        var wild =
            Island.SpecialCells.Any(cell => icons[cell] == Island.Genius) ? Genius.WildLook
            : icons[9] == Island.TreeHouse && icons[10] == Island.TreeHouse ? TreeHousePage.WildLook
            : Island.Wild;
        slotMachine.Show([.. icons.Select(icon => icon == Island.Wild ? wild : icon)]);
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        wins = new(Kit, sounds);
        cast = new(Kit);
        slotMachine = new(Kit, sounds, SpeedOf<GameSpeed_G39>(Scene.Game));
        // Takes the slot machine, the cast and the wins, so these have to be built before it.
        specialIconManager = new(Kit, sounds, slotMachine, cast, wins);
        maryGame = new(Kit, sounds, wins);
        var night = Kit.AddWorld(FreeWorld);
        night.AddMotes("#ffffff", rise: 6);
        cast.AddFooting(night, "cloud", "#c8b8ff");
        freeNotice = new(Kit, new("免費遊戲") { Unit = "次", Light = "#8a9cff" });
        freeWin = new(Kit, "免費遊戲", "#8a9cff");
        respinTitle = new(Kit, RespinName);
        Kit.Worlds.Curtain = StoryPage.Create(Kit);
        var loop = Panel.g_loopIconAndLineEffect;
        slotMachine.Board.Repeat(loop);
        // Lines numbered from Scene.BaseLines upwards add the multiplier sound to that of the
        // line; a repeat that isn't to be heard plays neither.
        loop.g_dPlayLineAni += (isHeard, lines) =>
        {
            if (!isHeard)
                return;
            if (lines.Any(line => line >= Scene.BaseLines))
                sounds.PlaySound("multiplier");
            sounds.PlaySound("line");
        };
        // the board reaches up to the bar, so the sign hangs under the logo
        var sign = Panel.m_freeSpinSign.m_uisImage.Node.Parent!;
        (sign.LocalPosition, sign.LocalScale) = (new(-452, 140, 0), new(0.6f, 0.6f, 1));
    }

    protected internal override IEnumerator Play()
    {
        // Free games shown so far. Interrupt moves it on during the walk, and the rest follow
        // afterwards: of 8 games, if the walk takes 5, the slice below starts at 5 and plays 3.
        var given = 0;
        yield return slotMachine.Start(isFree: false);
        yield return KeepSpinning(slotMachine.SpinFrames);
        yield return slotMachine.Stop(Result.Main.mainResult, atOnce: IsStopPressed, mayTease: true);
        if (Result.Walk.Length > 0)
            yield return Adventure();
        if (given < Result.FreeGames.Length)
            yield return PlayFreeGames(Result.FreeGames[given..], returnTo: "");
        // Comes after the free games, which put the main board's icons back when they end.
        yield return specialIconManager.Play(Result.Main, "", Music);
        yield return ShowLines(Result.Main);
        if (Result.Walk.Length > 0 || Result.FreeGames.Length > 0)
            Kit.TellTotal();
        // The lines are armed for repeating only if there was no walk; free games alone don't
        // prevent it.
        if (Result.Walk.Length == 0 && Result.Main.Lines is { Length: > 0 } lines)
            Panel.g_loopIconAndLineEffect.Arm(lines, LineData.CellsOf(lines, Island.Cells));

        // the three clocks ring, and a page of the story book turns to the island
        IEnumerator Adventure()
        {
            yield return slotMachine.Announce(Island.Bonus, "bonus_intro");
            sounds.StartMusic(MaryGame.World, fade: true);
            yield return TurnTo(
                MaryGame.World,
                () =>
                {
                    // Play starts the walk only if it has steps, so there is a first one to take
                    // the ring from.
                    maryGame.Reset(Result.Walk[0].Ring);
                    ShowWalk(true);
                }
            );
            yield return maryGame.Play(Result.Walk, Interrupt);
            sounds.StartMusic(Music, fade: true);
            yield return TurnTo("", () => ShowWalk(false));
        }

        IEnumerator Interrupt(int count)
        {
            // Take stops at the end of the games, so given grows by what was really taken. This is
            // no iterator: the count moves as soon as the walk calls, before the first of the
            // games is shown.
            var spins = Result.FreeGames.Skip(given).Take(count).ToArray();
            given += spins.Length;
            return PlayFreeGames(spins, returnTo: MaryGame.World);
        }
    }

    /// <summary>
    /// There is no result to land on, so the reels stop on the icons that the board already holds.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() =>
        slotMachine.Stop(slotMachine.Board.Icons, atOnce: true);

    /// <summary>
    /// The board and the cast are shown exactly when the walk is not. Clearing comes first, so that
    /// no highlight of the last win stays on the board.
    /// </summary>
    private void ShowWalk(bool isShown)
    {
        slotMachine.Board.Clear();
        Kit.ShowBoard(!isShown);
        maryGame.Show(isShown);
        cast.Show(!isShown);
    }

    private IEnumerator TurnTo(string world, Action onCovered)
    {
        // Not an iterator either, so the page is heard at the call and not when the turn is first
        // stepped.
        sounds.PlaySound("page");
        return Kit.Worlds.GoTo(world, onCovered);
    }

    private IEnumerator ShowLines(ResultsData spin)
    {
        if (spin.Lines.Length == 0)
            yield break;
        var cells = LineData.CellsOf(spin.Lines, Island.Cells);
        slotMachine.Board.Celebrate(cells);
        // If a winning line crosses a special cell, the multiplier is heard for a second before
        // the win is counted.
        if (Island.SpecialCells.Any(cell => cells[cell]))
        {
            sounds.PlaySound("multiplier");
            yield return Wait.Seconds(1);
        }
        yield return wins.Show(JudgeLines.WinOf(spin.Lines, Panel.TotalBetValue));
        slotMachine.Board.Clear();
    }
}
