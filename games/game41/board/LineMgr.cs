using Engine;
using Games.Kit;

namespace Game41;

/// <summary>The edges inside a group: seams of light between its papers, with a knot at either end.</summary>
public sealed class LineMgr
{
    private const int Length = 104;

    private readonly Node[] lines;

    public LineMgr(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Board, "Lines", 4);
        lines = [.. Triangles.Lines.Select((line, number) => AddLine(layer, number, line.First, line.Second))];
    }

    public void SetLineShow(IEnumerable<int> numbers)
    {
        foreach (var number in numbers)
            lines[number].Active = true;
    }

    public void SetLineOver()
    {
        foreach (var line in lines)
            line.Active = false;
    }

    private static Node AddLine(Node layer, int number, int first, int second)
    {
        var middle = (TriangleMgr.PlaceOf(first) + TriangleMgr.PlaceOf(second)) / 2;
        var line = layer.AddNode($"Line{number}", middle.X, middle.Y);
        // across a row, or down the right side of the first paper
        line.LocalAngle =
            second - first > 1 ? 0
            : Triangles.StandsOnPoint(first) ? 60
            : -60;
        line.AddLight("glow", 0, 0, 0, "#ff9a2090").SetSize(Length + 30, 30);
        line.AddSprite("white", 0, 0, Length, 4).Color = Color.FromHex("#fff4c0");
        foreach (var (name, x) in ((string, int)[])[("Point1", -Length / 2), ("Point2", Length / 2)])
            line.AddNode(name, x).AddLight("sparkle", 0, 0, 40, "#fff0b0");
        line.Active = false;
        return line;
    }
}
