using System.Numerics;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>Win lines that appear whole and stay, however many they are. One alpha fades them all.</summary>
public sealed class LineSheet(Node parent)
{
    private static readonly Color Shadow = Color.FromHex("#1a0610b0");

    private readonly MeshWidget mesh = parent.AddNode("Lines").Add<MeshWidget>(it => it.SetSize(1280, 720));

    public float Alpha
    {
        get => mesh.Alpha;
        set => mesh.Alpha = value;
    }

    /// <param name="number">Picks its colour.</param>
    /// <param name="cells">The middles of its cells, from the left; it reaches a little beyond both ends.</param>
    public void Show(int number, Vector2[] cells, float width)
    {
        var beyond = new Vector2((cells[1].X - cells[0].X) * 0.45f, 0);
        Vector2[] points = [cells[0] - beyond, .. cells, cells[^1] + beyond];
        var color = WinLineScene.Colors[number % WinLineScene.Colors.Length];
        mesh.AddLine(points, width + 3, Shadow);
        mesh.AddLine(points, width, color);
        mesh.AddLine(points, width / 3, Color.Lerp(color, Color.White, 0.7f));
    }

    public void Clear() => mesh.Clear();
}
