using System.Numerics;
using Engine;
using static Game22.Rings;

namespace Game22;

/// <summary>The cubes that wait under water: through the gaps of the board one sees what comes up next.</summary>
public sealed class GroundCubeMgr : Widget
{
    private const float Bed = Pool.Water - 40;

    private readonly int[] icons = new int[Count];

    // set by the scene

    public CubeField Field { get; set; } = null!;

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(1280, 720));

    /// <summary>The inner ring shows what it gets after its turn, the other cells random icons.</summary>
    public void SetGroundData_N(List<NormalBoard> boards)
    {
        var turned = boards.SkipWhile(board => board.Bursts).ToList();
        for (var cell = 0; cell < Count; cell++)
            icons[cell] =
                (cell is >= Outer and < Centre ? turned.Find(board => board.Burst[cell]) : null)?.Next[cell]
                ?? Maths.RandomInt(0, Wild + 1);
    }

    /// <param name="next">From the board on that is about to burst.</param>
    public void SetGroundData_B(IEnumerable<BonusBoard> next)
    {
        var boards = next.ToList();
        for (var cell = 0; cell < Count; cell++)
            icons[cell] =
                boards.Find(board => TurnBoth(board.Burst)[cell])?.Next[cell] ?? Maths.RandomInt(0, Earth + 1);
    }

    protected override void Paint(Painter painter)
    {
        for (var cell = 0; cell < Count; cell++)
        {
            var place = Pool.CellOf(cell);
            if (Field.Cubes.Exists(cube => cube.Sunk < 0.3f && Vector2.Distance(cube.Cell, place) < 0.5f))
                continue;
            Shadows.PaintFlat(
                painter,
                Field.Camera,
                Atlas.Find("game22")!.Need($"top_{icons[cell]}")!,
                Pool.PlaceOf(place) with
                {
                    Z = Bed,
                },
                Pool.Half,
                Field.Pool.WithAlpha(0.45f)
            );
        }
    }
}
