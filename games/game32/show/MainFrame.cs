using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game32;

/// <summary>The board: fifteen cells that each spin by themselves, and the icons that act over them.</summary>
public sealed class MainFrame : FrameMachina
{
    public const int CellSize = 122;

    private SoundHolder sounds = null!;
    private GameSpeed_G32 speed = null!;
    private SymbolLayer symbols = null!;
    private Particles flames = null!;
    private bool isAtRest = true;

    public static BoardShape Shape { get; } = new(Judge.Columns, Judge.Rows, CellSize, CellSize) { ByRows = true };

    /// <summary>What stands on the board, or what it will stop on.</summary>
    public int[] Icons { get; private set; } = [];

    public static MainFrame Create(SlotScene kit, SoundHolder sounds, GameSpeed_G32 speed)
    {
        var first = Shape.Cells[0];
        return kit
            .Reels.AddNode("Cells", first.X, first.Y)
            .Add<MainFrame>(board =>
            {
                (board.sounds, board.speed) = (sounds, speed);
                (board.atlas, board.textureHeight, board.deltaX, board.deltaY) = (
                    kit.Art,
                    CellSize - 8,
                    CellSize,
                    CellSize
                );
                board.textureNames = [.. Enumerable.Range(0, Judge.Icons).Select(SymbolNames.Of)];
                // the table's speed is meant for cells of 210
                board.framePrefeb = new(() => BuildCell(speed.g_fFrameMachine_SlotMaxSpeed * CellSize / 210, depth: 2));
                board.symbols = kit.AddSymbols(RankOf);
                board.symbols.Init(Shape.Cells, Judge.Icons);
                board.flames = kit.AddBurst(kit.Front, "flame");
                (board.flames.Gravity, board.flames.Speed, board.flames.Size) = (-300, (30, 160), (0.2f, 0.5f));
                (board.flames.Rotation, board.flames.Spin, board.flames.Material) = (
                    (-20, 20),
                    (-40, 40),
                    Material.Additive
                );
            });
    }

    public static Node BuildCell(float topSpeed, int depth)
    {
        var cell = new Node("Cell");
        cell.Add<Panel>(window => (window.Depth, window.Clipping) = (depth, Clipping.Soft));
        var (up, down) = (cell.AddNode("Up").Add<Sprite>(), cell.AddNode("Down").Add<Sprite>());
        cell.Add<FrameUnit>(unit =>
        {
            (unit.upPic, unit.downPic, unit.topSpeed, unit.ace) = (up, down, topSpeed, 1.5f);
            unit.autoStopTick = int.MaxValue;
        });
        return cell;
    }

    public void Show(int[] icons)
    {
        Icons = icons;
        foreach (var (cell, icon) in Cells.Zip(icons))
            cell.SetIcon(icon - 1);
    }

    /// <summary>Without a result the cells come back to what they show now.</summary>
    public void Play()
    {
        isAtRest = false;
        start(0, Array.ConvertAll(Icons, icon => icon - 1));
    }

    /// <summary>What the cells will stop on.</summary>
    public void SetResult(int[] icons)
    {
        Icons = icons;
        foreach (var (cell, icon) in Cells.Zip(icons))
            cell.start(icon - 1);
    }

    /// <summary>Stops cell after cell, from the top row down, and ends when all are at rest.</summary>
    /// <param name="isHurried">As soon as it says so, all that still spin stop together.</param>
    public IEnumerator Stop(Func<bool> isHurried)
    {
        for (var (tick, next) = (0, 0); next < Judge.Cells && !isHurried(); tick++)
        {
            for (; next < Judge.Cells && next * speed.g_fFrameMachine_SlotStopTimeRatio <= tick; next++)
            {
                sounds.PlaySound("reel_stop", volume: 0.6f);
                Cells[next].stop();
            }
            yield return null;
        }
        if (isHurried())
            sounds.PlaySound("gear");
        while (!isAtRest)
        {
            // after an early refusal some cells have yet to start
            if (isHurried())
                stopAll();
            yield return null;
        }
    }

    /// <summary>Icons act over the darkened board, each in a frame.</summary>
    public void Celebrate(IEnumerable<int> cells)
    {
        foreach (var cell in cells)
        {
            if (!symbols.Symbols[cell].Shown)
                symbols.SetIcon(cell, Icons[cell] - 1);
            Cells[cell].upPic.Alpha = 0;
            symbols.Win(cell);
        }
    }

    /// <summary>Wilds burn up and become another icon, or themselves again.</summary>
    public void Transform(int[] wilds, int icon)
    {
        foreach (var cell in wilds)
        {
            flames.EmitAt(symbols.Symbols[cell].Node.LocalPosition, 14);
            symbols.SetIcon(cell, icon - 1);
            (symbols.Symbols[cell].Shown, Cells[cell].upPic.Alpha) = (true, 0);
        }
    }

    public void Clear()
    {
        symbols.Dim(false);
        foreach (var (cell, symbol) in Cells.Zip(symbols.Symbols))
            (symbol.Shown, cell.upPic.Alpha) = (false, 1);
    }

    protected override void finished() => isAtRest = true;

    private static SymbolRank RankOf(int symbol) =>
        symbol switch
        {
            0 => SymbolRank.Wild,
            <= 2 => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
