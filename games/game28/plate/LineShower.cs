using System.Numerics;
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>Tubes of light behind the suits: each line that wins runs from lamp to lamp in the colour of its suit.</summary>
public sealed class LineShower(SlotScene kit)
{
    /// <summary>From a line's last cell to its lamp, in steps between cells.</summary>
    private const float Beyond = 0.7f;

    private readonly MeshWidget mesh = kit
        .Board.AddNode("Lines")
        .Add<MeshWidget>(lines =>
        {
            lines.SetSize(620, 620);
            lines.Material = Material.Additive;
        });

    public void Show(int kind, int line)
    {
        var cells = Array.ConvertAll(Plate.Lines[line], cell => Flat(kit.Shape.CellsByColumns[cell]));
        var beyond = (cells[1] - cells[0]) * Beyond;
        Vector2[] ends = [cells[0] - beyond, cells[^1] + beyond];
        var color = Suits.Colors[kind];
        foreach (var (width, alpha) in ((float, float)[])[(44, 0.16f), (30, 0.22f), (17, 0.5f)])
            mesh.AddLine(ends, width, color.WithAlpha(alpha));
        mesh.AddLine(ends, 7, Color.Lerp(color, Color.White, 0.75f));
    }

    public void Hide() => mesh.Clear();

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
