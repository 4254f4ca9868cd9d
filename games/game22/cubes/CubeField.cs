using System.Numerics;
using Engine;

namespace Game22;

/// <summary>Paints the cubes of a board and the pieces of those that have burst, from far to near.</summary>
public sealed class CubeField : Widget
{
    private readonly Dictionary<Cube, CubeMesh> meshes = [];
    private readonly List<(float Order, Cube? Cube, Shard Shard)> bodies = [];
    private CubeArt? art;

    // set by the scene

    public Camera Camera { get; set; } = null!;

    public MatChange Lights { get; set; } = null!;

    public CubeEffectMgr Effects { get; set; } = null!;

    /// <summary>What the water throws back at the cubes.</summary>
    public Color Pool { get; set; }

    public List<Cube> Cubes { get; } = [];

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(1280, 720));

    protected override void Paint(Painter painter)
    {
        art ??= new(Atlas.Find("game22")!);
        bodies.Clear();
        foreach (var cube in Cubes)
            if (cube.Sunk < 1 && Camera.Sees(cube.Place))
                bodies.Add((Order(cube.Place), cube, default));
        foreach (var shard in Effects.Shards)
            bodies.Add((Order(shard.Place), null, shard));
        bodies.Sort(static (a, b) => b.Order.CompareTo(a.Order));
        foreach (var (_, cube, shard) in bodies)
        {
            if (cube == null)
            {
                shard.Paint(painter, art, Camera);
                continue;
            }
            if (!meshes.TryGetValue(cube, out var mesh))
                meshes[cube] = mesh = new(art);
            mesh.Paint(painter, cube, Camera, Lights[cube.Material], Lights.Frame, Pool);
        }
    }

    /// <summary>Of two in a row, the outer one shows its side to the middle and is painted first.</summary>
    private float Order(Vector3 place) => Camera.Depth(place) + MathF.Abs(place.X) * 0.02f;
}
