/*
 * Plays a round of game 21 as a chain of coroutines. Prepare builds the helpers from what the
 * scene has handed over, and Play then runs the spin, the stop, the totem, the lines, the pot or
 * the hunt, and the count of the win, in that order. Game21Center feeds the view from outside:
 * EnterRoom and UpdatePot refresh the plates, and Growth carries the answer that WakeTotem waits
 * for. Icons and lines lit on the way add up until Clear puts them out.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Jux;

namespace Game21;

/// <summary>Shows a round: the frames, the totem in their middle, the lines, and the hunt or the pot that they have won.</summary>
public sealed class GameView : RoundView<Round>
{
    /// <summary>The player can't stop the frames at once.</summary>
    private const int BeforeStop = 15;

    /// <summary>A bonus line is seen before the hunt begins.</summary>
    private const float BonusLineSeconds = 1.6f;

    private SoundHolder sounds = null!;
    private ASTheFrameMgr frames = null!;
    private DrawLine bingoLines = null!;
    private TotemShow totem = null!;
    private WinNumber winNumber = null!;
    private HuntGame hunt = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public TotemPlates Totems { get; set; } = null!;

    public KillPlates KillPots { get; set; } = null!;

    public Thicket Thicket { get; set; } = null!;

    /// <summary>What leaves the scene for the hunt, with the board.</summary>
    public Node Sides { get; set; } = null!;

    /// <summary>The server's answer: what the totem's pot has grown to. None while it is awaited.</summary>
    public long? Growth { get; set; }

    public void EnterRoom(Machine machine)
    {
        sounds.StartMusic("music", fade: true);
        frames.Show(machine.Icons);
        Totems.Show(machine.Totems);
        KillPots.Show(machine.KillPots);
    }

    /// <summary>
    /// Numbers from GameData.Totems upwards are passed over here; the kill plates are refreshed by
    /// EnterRoom and by Play instead.
    /// </summary>
    public void UpdatePot(int number, TotemPots.Pot content)
    {
        if (number < GameData.Totems)
            Totems.Show(number, content);
    }

    /// <summary>
    /// The order matters: the frames need the sounds, and the totem needs the frames and the coins.
    /// One coin effect is shared by the totem and the win number. The loop's callbacks are only set
    /// here; ArmLoop gives them something to show.
    /// </summary>
    protected override void Prepare()
    {
        sounds = new(Kit);
        frames = new(Kit, sounds, SpeedOf<GameSpeed_G21>(Scene.Game));
        bingoLines = Kit.AddLines();
        bingoLines.initLines(Kit.Shape.Cells, [.. GameData.g_iarrLineIndex], reach: 0);
        var coins = Kit.AddCoins();
        coins.init();
        totem = new(Kit, sounds, frames, Totems, coins);
        winNumber = new(Kit, coins);
        hunt = HuntGame.Create(Kit, sounds, KillPots);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = PlayIconAni;
        loop.g_dPlayLineAni = (_, lines) => bingoLines.runLine([.. lines]);
        loop.g_dStopAllAni = Clear;
    }

    protected internal override IEnumerator Play()
    {
        Clear();
        Thicket.Startle();
        frames.Play(Panel.IsTurbo);
        yield return UntilResult();
        // The icons must be handed over before the wait below, since a frame counts towards its
        // own stop only once SetFinalFrames has marked the result as there.
        frames.SetFinalFrames(Result.Board.FrameBytes);
        KillPots.Show(Result.KillPots);
        yield return Wait.Frames(BeforeStop);
        // The frames already waited are taken off the time to the last stop. A stop at tick 100
        // leaves 85 in which the player may cut in, while one at tick 10 leaves 0 and not -5.
        yield return KeepSpinning(Math.Max(0, frames.TicksToStop(Panel.IsTurbo) - BeforeStop));
        if (IsStopPressed)
            frames.StopAll();
        yield return frames.UntilAtRest();
        // The totem goes before the lines because it replaces the centre icon, and the lines light
        // whatever icon each frame has as its destination.
        if (Result.Board.Totem is { } fed)
            yield return WakeTotem(fed);
        yield return ShowLines();
        Panel.ScoreValue = Result.FrameScore;
        // A paid totem pot comes first: when there is one, the hunt branch is not entered.
        if (Result.TotemPot is var (pot, win))
            yield return PayTotemPot(pot, win);
        else if (Result.Hunt != null)
            yield return Hunt(Result.Hunt);
        Flow.Send(Messages.GameEndPacket);
        if (Panel.ScoreValue > 0)
            yield return winNumber.Play(Panel.ScoreValue);
        ArmLoop();
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        frames.StopAll();
        return frames.UntilAtRest();
    }

    private void Clear()
    {
        frames.StopIconAni();
        bingoLines.stopLine();
    }

    /// <summary>
    /// Growth may still be null after the wait, and totem.Play then leaves the plate's value as it
    /// is.
    /// </summary>
    private IEnumerator WakeTotem(int fed)
    {
        yield return ((Game21Center)Flow).AskForGrowth();
        yield return totem.Play(fed, Growth, Result.Board.Icons[GameData.Centre]);
    }

    /// <summary>
    /// Lines are lit even when the frames have scored nothing, but the sound and the two seconds
    /// are skipped. Just one sound is heard: a board of equal icons goes before dragons, and
    /// dragons before plain lines.
    /// </summary>
    private IEnumerator ShowLines()
    {
        var board = Result.Board;
        Light(board.g_ilistLienIndex);
        if (Result.FrameScore == 0)
            yield break;
        sounds.PlaySound(
            board.g_bAllTheSame ? "all_same"
            : board.g_bNeedShowDragon ? "dragons"
            : "line_win"
        );
        yield return Wait.Seconds(2);
    }

    /// <summary>
    /// PlayIcons adds to what already celebrates, so the dragons can be lit on top of the icons on
    /// the lines without putting those out.
    /// </summary>
    private void Light(int[] lines)
    {
        frames.PlayIcons(Result.Board.g_bAllTheSame ? GameData.All : GameData.Mark(lines));
        bingoLines.runLine([.. lines]);
        if (Result.Board.g_bNeedShowDragon)
            frames.PlayIcons(Result.Board.g_barrDragonIcon);
    }

    /// <summary>
    /// The board is cleared while the totem performs and lit again afterwards. The win is added to
    /// the frames' score, so 200 from the frames and a pot of 5000 leave 5200 on the panel.
    /// </summary>
    private IEnumerator PayTotemPot(int pot, long win)
    {
        Clear();
        yield return totem.Pay(pot, win);
        Panel.ScoreValue += win;
        Light(Result.Board.g_ilistLienIndex);
    }

    /// <summary>
    /// The bonus line is shown alone first, and only when the board has one; a hunt without it
    /// begins at once. ShowBase is handed to the hunt, which can thereby hide and bring back the
    /// board with all that hangs under Sides.
    /// </summary>
    private IEnumerator Hunt(HuntResult result)
    {
        Clear();
        if (Result.Board.g_bHasBonus)
        {
            sounds.PlaySound("bonus_line");
            frames.PlayIcons(GameData.Mark([Result.Board.BonusLine]));
            bingoLines.runLine([Result.Board.BonusLine]);
            yield return Wait.Seconds(BonusLineSeconds);
            Clear();
        }
        yield return hunt.Play(result, ShowBase);
        sounds.StartMusic("music", fade: true);
        // the line that has brought the hunt stays with those that win
        Light([.. Result.Board.g_ilistLienIndex, .. Result.Board.g_bHasBonus ? [Result.Board.BonusLine] : (int[])[]]);
    }

    private void ShowBase(bool isShown)
    {
        Kit.ShowBoard(isShown);
        Sides.Active = isShown;
    }

    /// <summary>
    /// Boards of equal icons and boards with a bonus line are left out of the loop. On others each
    /// winning line carries its own cells, and the dragons go along as a separate mask, or null
    /// when there are none to show.
    /// </summary>
    private void ArmLoop()
    {
        var board = Result.Board;
        if (board.g_bAllTheSame || board.g_bHasBonus)
            return;
        LineData[] lines =
        [
            .. board.g_ilistLienIndex.Select(line => new LineData(line, 0, 0, GameData.g_iarrLineIndex[line])),
        ];
        Panel.g_loopIconAndLineEffect.Arm(
            lines,
            board.g_barrLineIcon,
            board.g_bNeedShowDragon ? board.g_barrDragonIcon : null
        );
    }

    private void PlayIconAni(bool[] shown, bool isHeard)
    {
        frames.PlayIcons(shown);
        if (isHeard && IsAmong(Result.Board.g_barrLineIcon))
            sounds.PlaySound("line_win");
        if (isHeard && Result.Board.g_bNeedShowDragon && IsAmong(Result.Board.g_barrDragonIcon))
            sounds.PlaySound("dragons");

        // Both arrays go by cell, so a sound needs one cell that is shown and also wins: shown in
        // cell 0 with a win in cell 1 only stays silent.
        bool IsAmong(bool[] cells) => shown.Zip(cells, (isShown, wins) => isShown && wins).Any(both => both);
    }
}
