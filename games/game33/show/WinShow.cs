/*
 * Runs the effects of wins as coroutines: celebrating reels, bubbles over the cells, flying
 * figures and sounds. Show starts from a cleared board and picks one of three courses, for a call,
 * for chests or for ways, while Repeat replays many wins together. Effects may still be running
 * when Show ends, as the bubbles of a call are, so it takes another Show, Burst or Clear to remove
 * them.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game33;

/// <summary>Shows the wins of a board one after the other, and again between the rounds.</summary>
public sealed class WinShow
{
    private const int BeforeWin = 5;
    private const int BeforeTurn = 2;
    private const int WithoutWilds = 50;
    private const int ChestFrames = 70;
    private const int ChestEnd = 82;
    private const int CallFrames = 10;

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G33 speed;
    private readonly PoseidonMachine reels;
    private readonly ScoreDisplay m_ScoreDisplay;
    private readonly BubbleAnimation[] bubbles;

    public WinShow(SlotScene kit, SoundHolder sounds, GameSpeed_G33 speed, PoseidonMachine reels)
    {
        (this.sounds, this.speed, this.reels) = (sounds, speed, reels);
        // Rise looks bubbles up by cell number, so CellsByColumns has to list the places in the
        // order of those numbers.
        bubbles = Array.ConvertAll(kit.Shape.CellsByColumns, place => new BubbleAnimation(kit, place));
        m_ScoreDisplay = new(kit);
    }

    /// <summary>Ends when the win may be added to the score.</summary>
    /// <param name="isRun">In a mermaid's runs no trident turns, and chests win like all others.</param>
    public IEnumerator Show(LineDisplay win, bool isRun)
    {
        Clear();
        yield return Wait.Frames(BeforeWin);
        // The trigger is asked for first, so a win that opens runs never shows an amount.
        if (win.IsTrigger)
            yield return Call(win);
        else if (win.IsChest && !isRun)
            yield return ShowChests(win);
        else
            yield return ShowWays(win, isRun ? [] : win.Wilds);
    }

    /// <summary>Shows wins without their amounts.</summary>
    public IEnumerator Repeat(LineDisplay[] wins, bool isHeard)
    {
        var clock = new TickClock();
        var hasChests = Array.Exists(wins, win => win.IsChest);
        yield return clock.Until(speed.g_ScoreMachine_BubbleStartTime);
        if (isHeard)
            sounds.PlaySound(hasChests ? "chests_open" : "bubbles_rise");
        // Wins may share cells, for instance a wild that stays on the board and wins again, and
        // such a cell is to be passed once.
        reels.Celebrate(wins.SelectMany(win => win.AllCells).Distinct());
        foreach (var win in wins.Where(win => !win.IsChest))
            Rise(win);
        yield return clock.Until(speed.g_ScoreMachine_BubbleEndTime);
        // No bubble rises for chests, and with chests among the wins the burst stays silent even
        // if other wins had bubbles.
        if (isHeard && !hasChests)
            sounds.PlaySound("bubbles_burst");
        Burst();
    }

    public void Burst() => Array.ForEach(bubbles, bubble => bubble.hide());

    public void Clear()
    {
        Array.ForEach(bubbles, bubble => bubble.reset());
        m_ScoreDisplay.hide();
        reels.Clear();
    }

    private void Rise(LineDisplay win)
    {
        foreach (var cell in win.AllCells)
            bubbles[cell].show();
    }

    private IEnumerator Call(LineDisplay win)
    {
        var clock = new TickClock();
        yield return clock.Until(2);
        SoundHolder.StopMusic();
        sounds.PlaySound("mermaid_calls");
        reels.Celebrate(win.AllCells);
        Rise(win);
        yield return clock.Until(CallFrames);
    }

    private IEnumerator ShowChests(LineDisplay win)
    {
        var clock = new TickClock();
        yield return clock.Until(2);
        m_ScoreDisplay.setNumber(win.tScore);
        sounds.PlaySound("chests_open");
        reels.Celebrate(win.Cells);
        yield return clock.Until(ChestFrames);
        // From 70 to 82 the figures have 12 frames to fall while the chests still celebrate.
        LetFiguresLeave();
        yield return clock.Until(ChestEnd);
        reels.Clear();
    }

    /// <param name="wilds">Those that turn into the icon, and back.</param>
    private IEnumerator ShowWays(LineDisplay win, int[] wilds)
    {
        if (wilds.Length > 0)
        {
            yield return Wait.Frames(BeforeTurn);
            // The turn is over before the clock below is made, so its length does not eat into the
            // times of the bubbles.
            yield return reels.Turn(wilds, win.tWinIcon);
        }
        var clock = new TickClock();
        yield return clock.Until(speed.g_ScoreMachine_BubbleStartTime);
        sounds.PlaySound("bubbles_rise");
        reels.Celebrate(win.AllCells);
        Rise(win);
        yield return clock.Until(speed.g_ScoreMachine_AddScore_StartTime);
        m_ScoreDisplay.setNumber(win.tScore);
        // Wilds must still be turned back, so their win lasts until the table's time for that; a
        // win without them ends at 50.
        var end = wilds.Length > 0 ? speed.g_ScoreMachine_WildRotate_StartTime : WithoutWilds;
        // in the slow mode a win without wilds makes room for the next one before its bubbles burst
        if (speed.g_ScoreMachine_BubbleEndTime < end)
        {
            yield return clock.Until(speed.g_ScoreMachine_BubbleEndTime);
            sounds.PlaySound("bubbles_burst");
            Burst();
            yield return clock.Until(speed.g_ScoreMachine_TextEF_StartTime);
            LetFiguresLeave();
        }
        yield return clock.Until(end);
        // The board shows its wilds again before the next win, which may use them for another
        // icon.
        if (wilds.Length > 0)
            yield return reels.Turn(wilds, Court.Wild);
    }

    private void LetFiguresLeave()
    {
        m_ScoreDisplay.stopNumber();
        sounds.PlaySound("digits_leave");
    }
}
