/*
 * Shows a FrameMachina with cells made by BuildCell, and a FrameDemo that works the same machine
 * by hand. The machine gets its pictures and measures before its board joins the scene, and starts
 * once by itself after 0.2 seconds.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>A board of cells that spin by themselves, with a button for each thing that it can do.</summary>
internal static class FramesPage
{
    private const string Art = "game240";
    private const int Cell = 118;

    public static void Build(Node scene)
    {
        Assets.Load("ui", Art);
        Sky.Build(scene);
        var board = new Node("Board") { LocalPosition = new(-2 * Cell, 170, 0) };
        var machine = board.Add<FrameMachina>(m =>
        {
            (m.atlas, m.textureHeight, m.deltaX, m.deltaY) = (Atlas.Find(Art), Cell - 6, Cell, Cell);
            m.textureNames = [.. Enumerable.Range(0, 10).Select(i => $"symbol_{i:00}")];
            m.framePrefeb = new(BuildCell);
        });
        board.Parent = scene;
        board.Add<FrameDemo>(demo => demo.frameMachina = machine);
        // Fifteen values, 0 to 4 three times over, all within the ten names above.
        machine.Later(0.2f, () => machine.start(0, [.. Enumerable.Range(0, 15).Select(i => i % 5)]));
    }

    /// <summary>
    /// Each cell has a clipping panel of its own round its two pictures, which FrameUnit gets as
    /// the upper and the lower one.
    /// </summary>
    private static Node BuildCell()
    {
        var cell = new Node("Cell");
        cell.Add<Panel>(window => (window.Depth, window.Clipping) = (1, Clipping.Soft));
        var (up, down) = (cell.AddNode("Up").Add<Sprite>(), cell.AddNode("Down").Add<Sprite>());
        cell.Add<FrameUnit>(unit => (unit.upPic, unit.downPic, unit.topSpeed) = (up, down, 50));
        return cell;
    }
}
