using System.Numerics;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>The ring of 24 cells round the plate, on the border of a square. It lights up where the outer pointer passes.</summary>
public sealed class OutFrame
{
    private const int Side = 6;

    /// <summary>What the cells are, from the middle of the upper edge to the left and round; see <see cref="BonusData"/>.</summary>
    private static readonly int[] Kinds = [8, 2, 0, 9, 4, 1, 7, 2, 0, 9, 5, 1, 8, 2, 0, 9, 3, 1, 7, 0, 2, 9, 6, 1];

    private static readonly Vector2[] Places = [.. Enumerable.Range(0, Kinds.Length).Select(StepsTo)];

    private readonly SingleFrame[] frames;
    private int lastTouch;

    /// <param name="step">From one cell to the next.</param>
    public OutFrame(SlotScene kit, Node plate, int step)
    {
        frames = [.. Kinds.Select(AddCell)];

        SingleFrame AddCell(int kind, int place)
        {
            var cell = plate.AddNode($"Ring{place}", Places[place].X * step, Places[place].Y * step);
            var isPrize = kind < BonusData.LevelUp;
            cell.AddSprite(isPrize ? "ring" : $"ring_{kind}", 0, 0, step - 2, step - 2, kit.Bundle);
            var size = isPrize ? step * 2 / 3 : step * 4 / 5;
            cell.AddSprite($"prize_{kind}", 0, isPrize ? step * 0.1f : 0, size, size, kit.Bundle);
            var light = SingleFrame.Create(cell, step);
            if (isPrize)
                kit.AddNumber(cell, 0, -step * 0.28f, step * 2 / 5).SetNumber($"x{BonusData.m_BonusBase[kind]}");
            return light;
        }
    }

    /// <summary>One of the cells of a kind, each with the same chance.</summary>
    public static int Choose(int kind) =>
        Maths.RandomOf(Enumerable.Range(0, Kinds.Length).Where(cell => Kinds[cell] == kind).ToArray());

    /// <summary>From the top to the right, in degrees.</summary>
    public static float AngleOf(int cell) => Clockwise(Places[cell]);

    /// <summary>From the middle of the plate.</summary>
    public Vector3 PlaceOf(int cell) => frames[cell].Node.LocalPosition;

    public void AllTouch()
    {
        foreach (var frame in frames)
            frame.Touch();
    }

    /// <summary>Lights the cell under the pointer, and those that it has skipped.</summary>
    /// <param name="angle">From the top to the right, in degrees.</param>
    public void BigPinNowAt(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var way = new Vector2(sin, cos);
        var now = Enumerable.Range(0, Kinds.Length).MaxBy(cell => Vector2.Dot(way, Vector2.Normalize(Places[cell])));
        while (lastTouch != now)
        {
            // the cells count to the left, the pointer turns to the right
            lastTouch = (lastTouch + Kinds.Length - 1) % Kinds.Length;
            frames[lastTouch].Touch();
        }
    }

    /// <summary>The pointer has reached its goal.</summary>
    public void Spark(int cell) => frames[lastTouch = cell].Spark();

    private static float Clockwise(Vector2 place) =>
        (float.RadiansToDegrees(MathF.Atan2(place.X, place.Y)) + 360) % 360;

    /// <summary>In steps from the middle of the plate.</summary>
    private static Vector2 StepsTo(int cell)
    {
        var (edge, along) = Math.DivRem(cell + Side / 2, Side);
        var half = Side / 2f;
        return edge switch
        {
            1 => new(-half, half - along),
            2 => new(along - half, -half),
            3 => new(half, along - half),
            _ => new(half - along, half),
        };
    }
}
