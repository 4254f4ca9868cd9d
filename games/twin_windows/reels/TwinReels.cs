/*
 * Builds the reels of both windows on the board and presents them as one sequence, left window
 * first. The constructor builds a clipped, scaled layer of reels per window, and each reel passes
 * its stop and rest on to the shared signals. Boards come in as one flat array of icons, which is
 * cut into a run per reel, while single cells are looked up through the windows' numbering.
 */
using Engine;
using Games.Kit;
using Public;
using static TwinWindows.TwinBoard;

namespace TwinWindows;

/// <summary>The reels of both windows.</summary>
public sealed class TwinReels
{
    private readonly TwinRules rules;
    private readonly Windows windows;

    /// <summary>
    /// The rules must be stored before the windows are built, since each reel is handed them as it
    /// is made.
    /// </summary>
    public TwinReels(SlotScene kit, TwinRules rules, Windows windows)
    {
        (this.rules, this.windows) = (rules, windows);
        (Left, Right) = (AddWindow(kit, windows.Left), AddWindow(kit, windows.Right));
    }

    public CBarManager Left { get; }

    public CBarManager Right { get; }

    /// <summary>A reel has its last target and is about to rest.</summary>
    public Signal<CBarUnit> Stopping { get; } = new();

    public Signal<CBarUnit> Rested { get; } = new();

    /// <summary>
    /// The order matches the cell numbering, left reels and then right ones, and SetTarget relies
    /// on it.
    /// </summary>
    public IEnumerable<CBarUnit> All => Left.m_listBarUnit.Concat(Right.m_listBarUnit).Cast<CBarUnit>();

    /// <summary>The reels spin without free and bonus icons.</summary>
    public bool m_bFreeMode
    {
        // The first reel answers for all, as the setter gives every reel the same value.
        get => All.First().m_bFreeMode;
        set
        {
            foreach (var reel in All)
                reel.m_bFreeMode = value;
        }
    }

    public CBarUnit Reel(bool isRight, int reel) => (CBarUnit)(isRight ? Right : Left).m_listBarUnit[reel];

    public CSlotUnit GetSlotUnit(int cell)
    {
        // Cell 33 is index 13 of the right window, so with twelve rows it is reel 1, row 1.
        var (window, reel, row) = windows.Find(cell);
        return Reel(window.IsRight, reel).UnitAt(row);
    }

    public void SetTarget(int[] icons)
    {
        var from = 0;
        // The range's start is read before the addition moves it: left reels take 0..4, 4..8 and
        // so on, and the first right reel takes 20..32.
        foreach (var reel in All)
            reel.SetTarget(icons[from..(from += reel.m_iUnitConut)]);
    }

    /// <summary>Shows a board without spinning.</summary>
    public void AssignTarget(int[] icons)
    {
        SetTarget(icons);
        foreach (var reel in All)
            reel.AssignTarget();
    }

    private CBarManager AddWindow(SlotScene kit, Window window)
    {
        var layer = new Node("Window") { LocalPosition = new(window.Middle, 0) };
        layer.Add<Panel>(clip =>
            (clip.Depth, clip.Clipping, clip.BaseClip) = (2, Clipping.Soft, Rect.Around(default, window.Size))
        );
        // Only this inner node is scaled, so the clip above stays in canvas units, as Window.Size
        // is.
        var scaled = layer.AddNode("Reels");
        scaled.LocalScale = new(window.Scale, window.Scale, 1);
        var reels = scaled.Add<CBarManager>(it =>
            (it.m_atlas, it.m_listBarUnit) = (
                kit.Art,
                [.. Enumerable.Range(0, Reels).Select(reel => AddReel(scaled, window, reel))]
            )
        );
        layer.Parent = kit.Board;
        return reels;
    }

    private CBarUnit AddReel(Node parent, Window window, int number)
    {
        // The reel's node sits at the middle of its top cell.
        var top = window.UnitsOf(number, 0);
        var node = parent.AddNode("Reel", top.X, top.Y);
        // a column of wilds may fade the whole reel by it
        node.Add<Sprite>();
        // Reels 1 and 3 are marked as having no free icons, in step with TwinRules.FreeCells,
        // which counts reels 0, 2 and 4.
        return node.Add<CBarUnit>(reel =>
        {
            (reel.Rules, reel.Number, reel.m_bRight, reel.m_bNoFree) = (rules, number, window.IsRight, number % 2 == 1);
            (reel.m_iUnitConut, reel.m_iHeight) = (window.Units.Rows, (int)window.Units.CellHeight);
            reel.m_rollStopSetting = RollStopSetting.Heavy;
            reel.m_prefabsSlotUnit = new(() => new Node("Slot").Add<CSlotUnit>(cell => cell.Window = window).Node);
            reel.m_funOnStop.Add(() => Stopping.Call(reel));
            reel.Rested.Add(() => Rested.Call(reel));
        });
    }
}
