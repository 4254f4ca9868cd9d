/*
 * Drives six reels frame by frame through a ReelMgr and compares the sprites on the board with the
 * symbols asked for. xUnit makes a new instance for each test, so the constructor builds stage,
 * manager and listeners afresh and both counters start at zero. A spin goes from StartAllReel
 * through Steps to one StopTargetReel per column, with the target set before the stops. SymbolAt
 * then reads the outcome from the scene, not from the manager.
 */
using Engine;
using Games.Kit;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>Reels by themselves, stepped by hand.</summary>
public sealed class ReelTests
{
    private const int Rows = 4;
    private static readonly BoardShape Shape = new(6, Rows, 136, 116) { ByRows = true };
    /// <summary>
    /// Ids run from 0 to 13 and start over: cell 13 holds 13, cell 14 holds 0 and cell 23 holds 9.
    /// </summary>
    private static readonly int[] Board = [.. Enumerable.Range(0, 24).Select(cell => cell % 14)];

    private readonly ReelMgr reels;
    private int stops;
    private int landings;

    public ReelTests()
    {
        Stage.Begin(new ManualClock());
        reels = Scenes.Current.Add<ReelMgr>(mgr =>
            mgr.m_goReel = new(() =>
            {
                var node = new Node("Reel");
                node.Add<Plain>(reel => reel.SlotTemplate = new(Cell));
                return node;
            })
        );
        reels.AllStopped.Add(() => stops++);
        reels.ColumnLanded.Add(_ => landings++);
        reels.Init(Shape);
    }

    [Theory]
    [InlineData(0)] // stopped before they have turned
    [InlineData(5)] // while they lift
    [InlineData(60)]
    [InlineData(61)]
    public void Reels_stop_on_their_targets_and_tell_it_once(int spinFrames)
    {
        for (var round = 1; round <= 2; round++)
        {
            reels.SetSloatTarget(Board);
            reels.StartAllReel();
            Steps(spinFrames);
            for (var column = 0; column < 6; column++)
            {
                reels.StopTargetReel(column);
                Steps(7);
            }
            // Seven frames after the last stop call AllStopped has yet to fire, so the count is
            // still that of the rounds before: 0 in the first, 1 in the second.
            Assert.Equal(round - 1, stops);
            Steps(60);
            Assert.Equal((round, 6 * round), (stops, landings));
            Assert.Equal(Board.Select(SymbolNames.Of), Shape.Cells.Select(cell => SymbolAt(cell.X, cell.Y)));
        }
    }

    [Fact]
    public void Columns_take_other_heights_while_they_run()
    {
        // Both forms have 22 cells, and the second is put on columns that still have the heights
        // of the first.
        foreach (var form in (BoardForm[])[new(7, 1, 4, 2, 5, 3), new(2, 3, 3, 7, 1, 6)])
        {
            var shape = Shape with { Form = form, FillsColumns = true, ByRows = false };
            int[] board = [.. Enumerable.Range(0, form.Count).Select(cell => cell % 14)];
            reels.StartAllReel();
            Steps(30);
            reels.Reshape(shape);
            reels.SetSloatTarget(board);
            for (var column = 0; column < form.Columns; column++)
                reels.StopTargetReel(column);
            Steps(120);
            Assert.Equal(board.Select(SymbolNames.Of), shape.CellsByColumns.Select(cell => SymbolAt(cell.X, cell.Y)));
        }
    }

    [Fact]
    public void A_locked_reel_stands_still_and_counts_as_stopped()
    {
        reels[2].IsLocked = true;
        reels.SetIcon(Board);
        reels.SetSloatTarget(new int[Board.Length]);
        reels.StartAllReel();
        Steps(30);
        for (var column = 0; column < 6; column++)
            reels.StopTargetReel(column);
        Steps(60);
        // The locked reel raises no landing, yet AllStopped does not wait for it.
        Assert.Equal((1, 5), (stops, landings));
        var cells = Shape.Cells.Index().ToArray();
        // The cells go row by row, so index % 6 is the column: cell 8 keeps its old 8, cell 9
        // changes to 0.
        Assert.All(
            cells,
            cell =>
                Assert.Equal(
                    SymbolNames.Of(cell.Index % 6 == 2 ? Board[cell.Index] : 0),
                    SymbolAt(cell.Item.X, cell.Item.Y)
                )
        );
    }

    private static Node Cell()
    {
        var cell = new Node();
        cell.Add<Sprite>();
        return cell;
    }

    /// <summary>
    /// Single also fails when two sprites, or none, lie within one unit of the point.
    /// </summary>
    private string SymbolAt(float x, float y) =>
        reels
            .Node.GetBelow<Sprite>()
            .Single(sprite => Math.Abs(sprite.Node.Position.X - x) < 1 && Math.Abs(sprite.Node.Position.Y - y) < 1)
            .SpriteName;

    private sealed class Plain : Reel
    {
        protected override int DrawFiller() => 13;
    }
}
