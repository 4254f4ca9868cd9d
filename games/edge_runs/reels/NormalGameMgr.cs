/*
 * Builds one clipped window with a SlotGridMgr for each cell, and starts and stops them in three
 * groups. Start and Stop return routines for the caller to run; both hand their ticks and an
 * action to InGroups, which does the timing. Stop sets the final icons before any cell is told to
 * stop, and ends only when all cells are at rest.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static EdgeRuns.EdgeBoard;

namespace EdgeRuns;

/// <summary>The cells of the board. They start and stop from the edges inwards.</summary>
public sealed class NormalGameMgr
{
    /// <summary>Between the windows of two cells.</summary>
    private const int Gap = 6;

    /// <summary>
    /// Holds cell numbers, which index m_AllSlotMgr. Reels 0 and 4 act first, then 1 and 3, and the
    /// middle reel last.
    /// </summary>
    private static readonly int[][] Groups =
    [
        [.. Form.Reels[0], .. Form.Reels[4]],
        [.. Form.Reels[1], .. Form.Reels[3]],
        Form.Reels[2],
    ];

    private readonly SoundHolder sounds;
    private readonly EdgeRunsSpeed speed;
    private readonly SlotGridMgr[] m_AllSlotMgr;

    public NormalGameMgr(SlotScene kit, SoundHolder sounds, EdgeRunsSpeed speed)
    {
        (this.sounds, this.speed) = (sounds, speed);
        // sockets lie under all windows, so that they are drawn together
        foreach (var place in kit.Shape.CellsByColumns)
            kit.ReelGround.Node.AddSprite("socket", place.X, place.Y, atlas: kit.Bundle);
        // Follows the order of CellsByColumns, so the position in this array is the cell number
        // used by the indexer, by Groups and by the icon arrays.
        m_AllSlotMgr =
        [
            .. kit.Shape.CellsByColumns.Select(
                (place, cell) =>
                {
                    var window = SlotScene.AddLayer(kit.Reels, $"Cell{cell}", 2);
                    window.LocalPosition = place;
                    var panel = window.Need<Panel>();
                    (panel.Clipping, panel.Softness) = (Clipping.Soft, new(0, 3));
                    // Centred on the cell and smaller than it by the gap, so that icons rolling
                    // through are cut off before they reach the neighbouring window.
                    panel.BaseClip = Rect.Around(default, new(kit.Shape.CellWidth - Gap, kit.Shape.CellHeight - Gap));
                    return window.Add<SlotGridMgr>(grid =>
                    {
                        (grid.Lower, grid.Upper) = (AddIcon(), AddIcon());
                        // a box on the outer reels would mean nothing
                        grid.Fillers = InnerCells.Contains(cell) ? BoxIcon + 1 : BoxIcon;
                        (grid.MaxSpeed, grid.Accelerator) = (
                            speed.g_fSlotGridMgr_RollMaxSpeed,
                            speed.g_fSlotGridMgr_RollAccelerator
                        );
                    });

                    Sprite AddIcon() => window.AddSprite("", 0, 0, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
                }
            ),
        ];
    }

    public SlotGridMgr this[int cell] => m_AllSlotMgr[cell];

    /// <summary>
    /// Icons go by cell number. A shorter array leaves the remaining cells as they are, a longer
    /// one runs out of range.
    /// </summary>
    public void Show(int[] icons)
    {
        foreach (var (cell, icon) in icons.Index())
            m_AllSlotMgr[cell].Show(icon);
    }

    public IEnumerator Start()
    {
        // This method is no iterator, so the sound begins with the call itself, while the cells
        // begin to spin only when the returned routine runs.
        sounds.PlaySound("reel", loop: true);
        return InGroups(
            speed.g_iNormalGameMgr_StartSecondSlotBarTick,
            speed.g_iNormalGameMgr_StartThirdSlotBarTick,
            speed.g_iNormalGameMgr_State1ChangeToState2Tick,
            cell => cell.Spin()
        );
    }

    /// <summary>Without icons the cells come back to those before.</summary>
    public IEnumerator Stop(int[]? icons = null)
    {
        // With null the loop is empty and each FinalIcon stays untouched.
        foreach (var (cell, icon) in (icons ?? []).Index())
            m_AllSlotMgr[cell].FinalIcon = icon;
        yield return InGroups(
            speed.g_iNormalGameMgr_EndSecondSlotBarTick,
            speed.g_iNormalGameMgr_EndThirdSlotBarTick,
            speed.g_iNormalGameMgr_State4ChangeToState5Tick,
            cell => cell.Stop(),
            "reel_stop"
        );
        // The end tick only marks time and cells may still be moving then, so the loop sound stops
        // here and the routine goes on waiting for them.
        sounds.StopSound("reel");
        yield return UntilRest();
    }

    public IEnumerator UntilRest() => Wait.While(() => m_AllSlotMgr.Any(cell => !cell.IsAtRest));

    /// <summary>
    /// The ticks are counted from the start of the routine, not from the group before, and should
    /// therefore rise from second to end.
    /// </summary>
    private IEnumerator InGroups(int second, int third, int end, Action<SlotGridMgr> act, string? sound = null)
    {
        var clock = new TickClock();
        foreach (var (group, tick) in Groups.Zip([1, second, third]))
        {
            // Ticks count from 1, so the first group waits until 0 and acts at once; a group with
            // tick 10 waits until 9.
            yield return clock.Until(tick - 1);
            foreach (var cell in group)
                act(m_AllSlotMgr[cell]);
            if (sound != null)
                sounds.PlaySound(sound);
        }
        yield return clock.Until(end);
    }
}
