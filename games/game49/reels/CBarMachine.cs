using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game49;

/// <summary>
/// The reels: two on either side, sixteen in the nest that stop one after the other, and a great one over its heart, for the
/// last goal of the free games.
/// </summary>
public sealed class CBarMachine
{
    private const int iBarStopTick = 5;

    /// <summary>The first reel on the right; it stops after the nest.</summary>
    private const int Right = 2;

    private static readonly int[][] SideCells = [.. Nest.Reels.Where(cells => cells.Length < Nest.Size)];
    private static readonly int[] Symbols = [.. Enumerable.Range(0, CMissionList.IWILD_ICON)];
    private static readonly int[] FreeIcons = [.. Symbols, CMissionList.IWILD_ICON];
    private static readonly int[] NestIcons = [.. FreeIcons, CMissionList.IBONUS_ICON];

    /// <summary>What runs by on the goal of a free game: all or nothing.</summary>
    private static readonly int[] Fate = [CMissionList.IWILD_ICON, CMissionList.IDEAD_ICON];

    /// <summary>The order in which the nest stops in free games.</summary>
    private static readonly int[] FreeOrder = [.. Nest.Goals, 6, 9, 10];

    private readonly SlotScene kit;
    private readonly Node windows;
    private readonly GameSpeed_G49 speed;
    private readonly CBarUnit[] sides;
    private readonly CBarUnit[] nest;
    private readonly CBarUnit heart;
    private readonly Node heartWindow;
    private readonly CBarManager m_LongBar;
    private readonly CBarManager m_ShortBar;
    private readonly CBarManager m_FBigshortBar;

    /// <summary>The stop button was pressed.</summary>
    private bool stopsTogether;

    private bool isFree;

    public CBarMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G49 speed)
    {
        (this.kit, this.speed) = (kit, speed);
        windows = kit.Board.AddNode("Reels of the nest");
        Node[] parts = [.. Layout.Ground.Select(AddWindow)];
        Node[] rows = [.. Layout.NestRows.Select(AddWindow)];
        sides =
        [
            .. SideCells.Select(
                (cells, side) =>
                    AddBar(
                        parts[side < Right ? 0 : 2],
                        Layout.Cells[cells[0]],
                        cells.Length,
                        (Layout.SideWidth, Layout.SideStep, Layout.SideIcon)
                    )
            ),
        ];
        nest =
        [
            .. Enumerable
                .Range(0, Nest.Size)
                .Select(place =>
                    AddBar(
                        rows[place / 4],
                        Layout.Cells[Nest.First + place],
                        1,
                        (Layout.NestStep, Layout.NestStep, Layout.NestIcon)
                    )
                ),
        ];
        heartWindow = AddWindow(Layout.Heart);
        heartWindow.Need<Panel>().Depth = 3;
        heartWindow.AddSprite("heart", atlas: kit.Bundle);
        heart = AddBar(heartWindow, default, 1, (Layout.BigIcon, Layout.BigIcon, Layout.BigIcon));
        heart.Fillers = Fate;
        (m_LongBar, m_ShortBar, m_FBigshortBar) = (AddManager(sides), AddManager(nest), AddManager([heart]));
        // of the many in the nest only every second one is heard, and none when all stop together; in free games they take
        // their time, and each is
        foreach (var (number, bar) in nest.Index())
            bar.m_funOnStop.Add(() =>
            {
                if (isFree || (!stopsTogether && number % 2 == 0))
                    sounds.PlaySound("reel_stop");
            });
        foreach (var bar in (CBarUnit[])[.. sides, heart])
            bar.m_funOnStop.Add(() => sounds.PlaySound("reel_stop"));
        Reset();
    }

    private IEnumerable<CBarUnit> All => [.. sides, .. nest, heart];

    /// <summary>Shows a board at once.</summary>
    public void Show(int[] board)
    {
        SetTarget(board);
        foreach (var bar in All)
            bar.AssignTarget(bar.Target);
    }

    /// <summary>Where the reels will stop. Otherwise they come back to what they showed.</summary>
    public void SetTarget(int[] board)
    {
        foreach (var (bar, cells) in sides.Zip(SideCells))
            bar.Target = Array.ConvertAll(cells, cell => board[cell]);
        foreach (var (place, bar) in nest.Index())
            bar.Target = [board[Nest.First + place]];
        heart.Target = [board[Nest.First + Nest.Heart]];
    }

    /// <param name="atOnce">Auto play does not wait for one reel after the other to start.</param>
    public void Play(bool atOnce)
    {
        (stopsTogether, isFree) = (false, false);
        // not as each reel starts: after an early refusal some are told when to stop before they do
        foreach (var bar in All)
            bar.m_iAutoStopTick = -1;
        m_LongBar.play(atOnce ? 1 : 0, null);
        m_ShortBar.play(atOnce ? 1 : 0, null);
    }

    /// <summary>Ends when all reels rest.</summary>
    public IEnumerator Stop(bool together)
    {
        stopsTogether = together;
        foreach (var (side, bar) in sides.Index())
            StopAt(bar, together ? 5 : 5 + side * iBarStopTick + (side < Right ? 0 : 18));
        foreach (var (place, bar) in nest.Index())
            StopAt(bar, together ? 10 : 15 + place);
        return UntilRest();
    }

    /// <summary>Stops for a near win: the places of the nest behind this one run on.</summary>
    public IEnumerator StopExpecting(int index, bool isHurried)
    {
        var late = isHurried ? 50 : 70;
        foreach (var (side, bar) in sides.Index())
            StopAt(bar, side < Right ? 10 + side * iBarStopTick : late + Nest.Size - index + (side - 1) * iBarStopTick);
        foreach (var (place, bar) in nest.Index())
            StopAt(bar, (place <= index ? 25 : late) + place);
        return UntilRest();
    }

    /// <summary>
    /// A free game, to its end. The goals that are won stand still; the next one shows only wilds and skulls, and stops first
    /// in the nest.
    /// </summary>
    /// <param name="step">The number of its goal.</param>
    public IEnumerator PlayFree(int step, int[] board)
    {
        var isHeart = Nest.Goals[step] == Nest.Heart;
        isFree = true;
        foreach (var (order, place) in FreeOrder.Index())
        {
            nest[place].IsLocked = isHeart || order < step;
            nest[place].Fillers = order == step ? Fate : FreeIcons;
        }
        SetTarget(board);
        m_LongBar.play(1, null);
        m_ShortBar.play(1, null);
        if (isHeart)
            m_FBigshortBar.play(1, null);

        var tick = 70;
        StopAt(sides[0], tick);
        StopAt(sides[1], tick + iBarStopTick);
        tick += 16;
        if (isHeart)
            StopAt(heart, tick);
        else
            foreach (var place in FreeOrder[step..])
            {
                StopAt(nest[place], tick);
                tick += iBarStopTick;
            }
        StopAt(sides[2], tick);
        StopAt(sides[3], tick + iBarStopTick);
        return UntilRest();
    }

    /// <summary>The heart of the nest becomes one cell, or four again.</summary>
    public void SetBigGrid(bool isShown) => heartWindow.Active = isShown;

    /// <summary>The free games begin with an empty board.</summary>
    public void setInFreeIcon()
    {
        for (var cell = 0; cell < Nest.Cells; cell++)
            SetEnable(cell, false);
    }

    /// <summary>Free games begin their spiral anew, with wilds all over the nest.</summary>
    public void CloseCenter()
    {
        foreach (var bar in nest)
            bar.AssignTarget([CMissionList.IWILD_ICON]);
    }

    /// <summary>As in the base game.</summary>
    public void Reset()
    {
        SetBigGrid(false);
        foreach (var bar in nest)
            (bar.IsLocked, bar.Fillers) = (false, NestIcons);
    }

    /// <summary>Shows or hides the icon in a cell: it may stand over the reels for a while.</summary>
    public void SetEnable(int cell, bool isShown)
    {
        if (Nest.IsInside(cell))
            nest[cell - Nest.First].UnitAt(0).setEnable(isShown);
        else
        {
            var side = Array.FindIndex(SideCells, cells => cells.Contains(cell));
            sides[side].UnitAt(cell - SideCells[side][0]).setEnable(isShown);
        }
    }

    private Node AddWindow(Rect area)
    {
        var window = SlotScene.AddLayer(windows, "Window", 2);
        var panel = window.Need<Panel>();
        (panel.Clipping, panel.BaseClip, panel.Softness) = (Clipping.Soft, area, new(0, 4));
        return window;
    }

    private CBarUnit AddBar(
        Node window,
        System.Numerics.Vector3 top,
        int rows,
        (int Width, int Height, int Icon) cell
    ) =>
        window
            .AddNode("Bar", top.X, top.Y)
            .Add<CBarUnit>(bar =>
            {
                (bar.m_iUnitConut, bar.m_iWidth, bar.m_iHeight) = (rows, cell.Width, cell.Height);
                bar.setGameSpeed(cell.Height * speed.BarSpeed, 3 * speed.g_fBaseCBarUnitFloatRatio);
                (bar.m_fSlowDown, bar.m_fPowerDown, bar.Fillers) = (0.7f, 0.8f, Symbols);
                bar.m_prefabsSlotUnit = new(() =>
                {
                    var unit = new Node("Slot");
                    unit.Add<Sprite>(icon => icon.Atlas = kit.Art).SetSize(cell.Icon, cell.Icon);
                    return unit.Add<SlotUnit>().Node;
                });
            });

    private CBarManager AddManager(CBarUnit[] bars) =>
        windows
            .AddNode("Bars")
            .Add<CBarManager>(manager => (manager.m_listBarUnit, manager.m_atlas) = ([.. bars], kit.Art));

    private void StopAt(CBarUnit bar, int frame) => bar.m_iAutoStopTick = speed.Frames(frame);

    private IEnumerator UntilRest() => Wait.While(() => All.Any(bar => bar.isRun()));
}
