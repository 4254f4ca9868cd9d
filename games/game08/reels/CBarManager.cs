/*
 * Runs the three reels of a spin and what is laid over them. PlayRun without arguments sets them
 * turning, the overload with a round gives targets and stop frames, and StopAsBefore brings back
 * the icons noted at the start. PlayWinLine then covers three cells with animated marks for a
 * while, and the fires are addressed by cell. Cells count down each reel and then to the right, as
 * in Rules. SetGameSpeed must come before a round is given, since the stop frames are read from
 * its table.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game08;

/// <summary>The three reels, the highlight of a winning line, and a fire for each cell.</summary>
public sealed class CBarManager : Public.CBarManager
{
    /// <summary>
    /// Frames between the stops of neighbouring reels without turbo.
    /// </summary>
    private const int m_iIntervalAutoStopTick = 10;
    private const int HighlightFrames = 60;

    private static readonly string[] FrameNames = ["line_1", "line_2", "line_3"];

    private SoundHolder sounds = null!;
    private GameSpeed_G08 speed = null!;
    private Vector3[] places = [];
    /// <summary>
    /// One pair per column, lent to whichever line is highlighted; a line has one cell in each
    /// column, so three are enough.
    /// </summary>
    private (SymbolAnimation Symbol, Sprite Frame)[] marks = [];
    private CFire[] m_listFire = [];
    private Routine? highlight;

    /// <summary>What stands on the reels, or stood there before they started.</summary>
    private int[] shown = [];

    /// <summary>The reels turn, or a line is highlighted.</summary>
    public bool IsRun => highlight is { Done: false } || m_listBarUnit.Exists(reel => reel.isRun());

    /// <summary>The last reel has stopped, though it may still swing.</summary>
    public bool HasLanded { get; private set; }

    /// <summary>The frame at which the last reel is told to stop.</summary>
    public int LastStopTick => m_listBarUnit[^1].m_iAutoStopTick;

    public static CBarManager Create(SlotScene kit, SoundHolder sounds) =>
        kit.Reels.Add<CBarManager>(reels =>
        {
            // The first cells of the shape, one per column, give the top of each reel. The places
            // are taken by columns instead, so that their index is the cell number of Rules.
            var tops = kit.Shape.Cells[..kit.Shape.Columns];
            (reels.sounds, reels.places, reels.m_atlas) = (sounds, kit.Shape.CellsByColumns, kit.Art);
            reels.m_listBarUnit = [.. tops.Select(top => AddReel(kit, top, sounds))];
            // Hung on the last reel alone, because the stop frames rise from left to right. The
            // fights wait for this flag.
            reels.m_listBarUnit[^1].m_funOnStop.Add(() => reels.HasLanded = true);
            reels.marks = [.. tops.Select(_ => AddMark(kit))];
            reels.m_listFire = [.. reels.places.Select(place => CFire.Create(kit, place, sounds))];
            reels.m_funFinish.Add(() => sounds.StopSound("reel"));
        });

    public void SetGameSpeed(GameSpeed_G08 table)
    {
        speed = table;
        foreach (var reel in m_listBarUnit)
        {
            reel.setGameSpeed(table.g_fCBarUnit_RunSpeed, table.g_fCBarUnit_SpeedUp);
            // The flag is negated: at the normal pace the reel uses its own long bounce, otherwise
            // the rebound curve of the base class.
            reel.setUseJuxReboundEffect(!table.g_bCBarUnit_NoramlGameSpeed);
            // In the reel's own bounce this is the speed lost per tick, and the bounce ends once
            // the speed falls below 1.
            reel.m_fSlowDown = table.g_fCBarUnit_SpeedUp;
        }
    }

    /// <summary>Starts the reels; they run until they get their targets.</summary>
    public void PlayRun()
    {
        EndHighlight();
        HasLanded = false;
        // Noted before the reels start, while the old icons still stand there; StopAsBefore needs
        // them as targets.
        shown = [.. Enumerable.Range(0, Rules.Cells).Select(cell => UnitAt(cell).getIconIndex())];
        // Clears the stop frames of the last round, so no reel stops by them before new ones are
        // set.
        m_listBarUnit.ForEach(reel => reel.m_iAutoStopTick = -1);
        play(type: 1, null);
        sounds.PlaySound("reel", loop: true);
    }

    /// <summary>Gives the reels their targets and the frames at which they stop, and starts them if they rest.</summary>
    public void PlayRun(int[] round, bool isBonus, bool isTurbo)
    {
        if (!IsRun)
            PlayRun();
        play(type: 1, round);
        // The bonus outranks turbo for the first stop, but turbo still decides the interval. With
        // a first stop at 40 and the interval of 10, the reels stop at 40, 50 and 60.
        var first =
            isBonus ? speed.g_iCBarManager_BonusAutoStopTick
            : isTurbo ? speed.g_iCBarManager_NormalAutoStopTickWithTurbo
            : speed.g_iCBarManager_NormalAutoStopTick;
        var interval = isTurbo ? speed.g_iCBarManager_IntervalAutoStopTickWithTurbo : m_iIntervalAutoStopTick;
        foreach (var (number, reel) in m_listBarUnit.Index())
            reel.m_iAutoStopTick = first + number * interval;
    }

    /// <summary>
    /// Contains no yield, so the targets and the stop take effect at the call itself; just the
    /// waiting is left to the returned enumerator.
    /// </summary>
    public IEnumerator StopAsBefore()
    {
        play(type: 1, shown);
        allStop();
        return Wait.While(() => IsRun);
    }

    /// <param name="line">From 1; 0 does nothing.</param>
    public void PlayWinLine(int line, bool playSound)
    {
        if (line == 0)
            return;
        // Clears an earlier highlight first, since both would use the same marks.
        EndHighlight();
        if (playSound)
            sounds.PlaySound("win_small");
        highlight = Run(Highlight(Rules.Lines[line - 1]));
    }

    public void playAllFire() => Array.ForEach(m_listFire, fire => fire.Play());

    public void playRandomFire() => Maths.RandomOf(m_listFire).Play();

    /// <summary>
    /// A cell outside 0 to 8 is ignored, so a caller may pass -1 for no fire.
    /// </summary>
    public void PlayFire(int cell) => m_listFire.ElementAtOrDefault(cell)?.LoopPlay();

    public void closeFire() => Array.ForEach(m_listFire, fire => fire.Close());

    private static CBarUnit AddReel(SlotScene kit, Vector3 top, SoundHolder sounds) =>
        kit
            .Reels.AddNode("Reel", top.X, top.Y)
            .Add<CBarUnit>(reel =>
            {
                reel.Build(kit, Rules.Rows, kit.Shape.CellHeight);
                (reel.m_fPowerDown, reel.m_rollStopSetting) = (0.35f, RollStopSetting.Heavy);
                reel.m_funOnStop.Add(() => sounds.PlaySound("reel_stop"));
            });

    private static (SymbolAnimation, Sprite) AddMark(SlotScene kit)
    {
        var frame = kit.Front.AddSprite(FrameNames[0], atlas: kit.Bundle);
        frame.Enabled = false;
        return (SymbolAnimation.Create(kit.Symbols, kit.Art, kit.SymbolSize), frame);
    }

    /// <summary>
    /// Cell 7 is reel 2 (7 / 3), row 1 (7 % 3).
    /// </summary>
    private SlotUnit UnitAt(int cell) => ((CBarUnit)m_listBarUnit[cell / Rules.Rows]).UnitAt(cell % Rules.Rows);

    private IEnumerator Highlight(int[] cells)
    {
        foreach (var (cell, (symbol, frame)) in cells.Zip(marks))
        {
            // Read the icon from the reel, then hide it there: the animated symbol takes its
            // place, and both would otherwise be seen at once.
            var icon = UnitAt(cell).getIconIndex();
            UnitAt(cell).setEnable(false);
            symbol.Node.LocalPosition = frame.Node.LocalPosition = places[cell];
            symbol.Shown = frame.Enabled = true;
            symbol.SetIcon(icon, Rules.IsJackpot(icon) || icon == Rules.Cloud ? SymbolRank.Scatter : SymbolRank.High);
            symbol.Win();
        }
        for (var tick = 0; tick < HighlightFrames; tick++)
        {
            // Swings between 1 and 0.8 every 16 frames: tick 0 gives 0.8 + 0.025 * 8 = 1, tick 8
            // gives 0.8. The frame's picture changes every third tick.
            var size = 0.8f + 0.025f * Math.Abs(tick % 16 - 8);
            foreach (var (symbol, frame) in marks)
                (symbol.Node.LocalScale, frame.SpriteName) = (new(size, size, 1), FrameNames[tick % 9 / 3]);
            yield return null;
        }
        HideMarks();
    }

    private void EndHighlight()
    {
        // A stopped routine does not reach its own HideMarks, so the marks are cleared here as
        // well.
        highlight?.Stop();
        HideMarks();
    }

    private void HideMarks()
    {
        foreach (var (symbol, frame) in marks)
            symbol.Shown = frame.Enabled = false;
        // Switches on all nine cells, so nobody has to remember which line was highlighted.
        for (var cell = 0; cell < Rules.Cells; cell++)
            UnitAt(cell).setEnable(true);
    }
}
