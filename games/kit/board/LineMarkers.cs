using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// The lines' numbers on the cabinet: the first half on the left, the others on the right, unless the game says otherwise.
/// Those on the left light up when their line starts, the others when all lines have arrived.
/// </summary>
public sealed class LineMarkers
{
    /// <summary>From the board's edge to the middle of the cabinet's side.</summary>
    private const float Gap = 21;

    /// <summary>From there to the first of those that stand abreast: the cabinet's side is too narrow for them.</summary>
    private const float Aside = 33;

    /// <summary>Between the middles of two that stand abreast.</summary>
    private const float Pitch = 30;

    private static readonly Color Unlit = Color.FromHex("#8a8a94");
    private static readonly Color UnlitNumber = Color.FromHex("#f6e6b8");

    private readonly Sprite[] m_LinePoint;
    private readonly List<Sprite> rails = [];
    private readonly Label[] numbers;
    private readonly Vector3[] cells;
    private readonly IReadOnlyList<int[]> lines;
    private readonly float edge;
    private readonly int[] onLeft;

    /// <param name="onLeft">The lines that have their numbers on the left.</param>
    /// <param name="abreast">How many stand side by side, where a single file of them would be too small to read.</param>
    /// <remarks>They are the theme's sprite "marker". Those that stand abreast lie on its "marker_rail".</remarks>
    public LineMarkers(SlotScene kit, IReadOnlyList<int[]> lines, int[]? onLeft = null, int abreast = 1)
    {
        (this.lines, cells, edge) = (lines, kit.Shape.Cells, kit.Shape.Size.X / 2 + Gap);
        this.onLeft = onLeft ?? [.. Enumerable.Range(0, (lines.Count + 1) / 2)];
        (m_LinePoint, numbers) = (new Sprite[lines.Count], new Label[lines.Count]);
        foreach (var side in Enumerable.Range(0, lines.Count).GroupBy(IsLeft))
        {
            // in the order in which the lines lie, so that they don't cross on their way to the numbers
            var fromTop = side.OrderBy(line => side.Key ? lines[line][0] : lines[line][^1]).ToArray();
            var rows = (fromTop.Length + abreast - 1) / abreast;
            var step = (kit.Shape.Size.Y - 30) / rows;
            var first = abreast == 1 ? edge : edge + Aside;
            if (abreast > 1)
            {
                var middle = first + (abreast - 1) * Pitch / 2;
                rails.Add(kit.Front.AddSprite("marker_rail", side.Key ? -middle : middle, 0, atlas: kit.Bundle));
            }
            foreach (var (place, line) in fromTop.Index())
            {
                var x = first + place % abreast * Pitch;
                var y = ((rows - 1) / 2f - place / abreast) * step;
                (m_LinePoint[line], numbers[line]) = Add(kit, line, side.Key ? -x : x, y, abreast == 1 ? 16 : 18);
            }
        }
        Reset();
    }

    /// <summary>They stay in view when the board is put away, unless they are hidden too.</summary>
    public bool Shown
    {
        set
        {
            foreach (var sprite in m_LinePoint.Concat(rails))
                sprite.Node.Active = value;
        }
    }

    /// <summary>A line's way from one side of the cabinet to the other, through its cells and its number.</summary>
    public Vector3[] PathOf(int line)
    {
        var (marker, own) = (m_LinePoint[line].Node.LocalPosition, Array.ConvertAll(lines[line], cell => cells[cell]));
        return IsLeft(line) ? [marker, .. own, own[^1] with { X = edge }] : [own[0] with { X = -edge }, .. own, marker];
    }

    /// <summary>Lights those of the lines that have their numbers on one side; false if there are none.</summary>
    public bool Light(IEnumerable<int> winners, bool left)
    {
        var lit = winners.Where(line => IsLeft(line) == left).ToList();
        foreach (var line in lit)
        {
            m_LinePoint[line].Color = numbers[line].Color = Color.White;
            m_LinePoint[line].Node.LocalScale = new(1.3f, 1.3f, 1);
        }
        return lit.Count > 0;
    }

    public void Reset()
    {
        foreach (var marker in m_LinePoint)
            (marker.Color, marker.Node.LocalScale) = (Unlit, Vector3.One);
        foreach (var number in numbers)
            number.Color = UnlitNumber;
    }

    public void Dress(string sprite)
    {
        foreach (var marker in m_LinePoint)
            marker.SpriteName = sprite;
    }

    private static (Sprite Marker, Label Number) Add(SlotScene kit, int line, float x, float y, int height)
    {
        var marker = kit.Front.AddSprite("marker", x, y, atlas: kit.Bundle);
        var number = marker.Node.AddLabel($"{line + 1}", 0, 0, height, TextStyle.Outlined);
        // over the lines, and all numbers in one draw
        (marker.Depth, number.Depth) = (2, 3);
        return (marker, number);
    }

    private bool IsLeft(int line) => onLeft.Contains(line);
}
