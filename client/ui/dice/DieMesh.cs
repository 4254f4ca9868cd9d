/*
 * Turns a die's orientation, size and lift into flat, coloured triangles in canvas units. Build
 * empties the shared vertex and index lists, sets view, scale and middle, which the projecting and
 * adding methods read, and then fills the lists from back to front: shadow, dark outline, faces,
 * pips. That order alone decides what covers what. Paint hands over whatever the last Build left,
 * so it can be repeated while nothing has changed.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

/// <summary>The triangles of a <see cref="Die"/>. It is convex, so those that face the viewer need no sorting.</summary>
internal sealed class DieMesh
{
    /// <summary>The radius of the edges; the cube reaches from -1 to 1.</summary>
    private const float Rounding = 0.26f;
    private const float Flat = 1 - Rounding;
    /// <summary>
    /// With the small pip radius of 0.185 the outermost rim lies at 0.46 + 0.185 = 0.645, still
    /// inside the flat part, which ends at 0.74.
    /// </summary>
    private const float PipGap = 0.46f;
    private const int RingPoints = 28;

    /// <summary>Rims fade over so many units of the canvas: triangles have hard edges.</summary>
    private const float Feather = 0.9f;

    /// <summary>Of the faces 1 to 6; opposite ones add up to 7.</summary>
    private static readonly Vector3[] Normals =
    [
        Vector3.UnitZ,
        Vector3.UnitX,
        Vector3.UnitY,
        -Vector3.UnitY,
        -Vector3.UnitX,
        -Vector3.UnitZ,
    ];

    /// <summary>The pips of each face on a grid of three by three, row by row.</summary>
    private static readonly int[][] PipCells =
    [
        [4],
        [0, 8],
        [0, 4, 8],
        [0, 2, 6, 8],
        [0, 2, 4, 6, 8],
        [0, 2, 3, 5, 6, 8],
    ];

    /// <summary>
    /// Grid lines crowd where the surface bends, between 0.74 and 1; the flat middle needs just one
    /// cell.
    /// </summary>
    private static readonly float[] Grid = [-1, -0.9f, -0.81f, -Flat, Flat, 0.81f, 0.9f, 1];
    /// <summary>
    /// Tips the top towards the viewer, who looks along z: up becomes about (0, 0.58, 0.81), and
    /// the side at -y shows below it.
    /// </summary>
    private static readonly Quaternion Camera = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.62f);
    private static readonly Vector3 Light = Vector3.Normalize(new(-0.42f, 0.62f, 0.66f));
    /// <summary>
    /// Halfway between the light and the viewer: a surface that faces this way mirrors the light
    /// into the eye.
    /// </summary>
    private static readonly Vector3 Gleam = Vector3.Normalize(Light + Vector3.UnitZ);

    private readonly List<MeshVertex> vertices = [];
    private readonly List<int> triangles = [];
    private Quaternion view;
    private Vector2 middle;
    private float scale;

    /// <summary>An orientation that has this face up.</summary>
    public static Quaternion WithTop(int face) =>
        face switch
        {
            1 => Quaternion.Identity,
            6 => Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI),
            _ => Quaternion.CreateFromAxisAngle(Vector3.Cross(Normals[face - 1], Vector3.UnitZ), MathF.PI / 2),
        };

    public void Build(Quaternion orientation, float halfEdge, float lift, Color body, IReadOnlyList<Color> pips)
    {
        vertices.Clear();
        triangles.Clear();
        // on an edge or a corner it stands higher than on a face
        var tiptoe = Reach(Vector3.UnitZ, orientation).Z - 1;
        (view, scale, middle) = (Camera * orientation, halfEdge, new(0, lift + tiptoe * halfEdge * 0.6f));
        AddShadow(lift);
        // Lies under the faces and reaches 0.4 units beyond them, so only a thin dark rim of it
        // shows.
        AddDisc(middle, OutlineAt, Shade(body, 0.45f), Shade(body, 0.45f), Feather);
        for (var face = 0; face < Normals.Length; face++)
            AddFace(Normals[face], body);
        for (var face = 0; face < Normals.Length; face++)
            AddPips(face, pips[face]);

        Vector2 OutlineAt(Vector2 way) => Plane(Reach(new(way, 0), view)) * scale + way * 0.4f;
    }

    /// <summary>
    /// The spans look straight into the lists, so nothing may be added to them during this call.
    /// </summary>
    public void Paint(Painter painter) =>
        painter.Mesh(Texture.White, CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(triangles));

    /// <summary>The point of the turned die that lies farthest in a direction.</summary>
    private static Vector3 Reach(Vector3 way, Quaternion turn)
    {
        // The direction is brought into the die's own axes, where its signs pick a corner of the
        // inner cube; the rounding is then added along the way, which must have length 1.
        var own = Vector3.Transform(way, Quaternion.Conjugate(turn));
        return Vector3.Transform(Vector3.CopySign(new(Flat), own), turn) + way * Rounding;
    }

    private static Vector2 Plane(Vector3 point) => new(point.X, point.Y);

    private static (Vector3 U, Vector3 V) Across(Vector3 normal)
    {
        // Shifting the coordinates gives a perpendicular only for normals along an axis: (0, 0, 1)
        // becomes (0, 1, 0).
        var u = new Vector3(normal.Y, normal.Z, normal.X);
        return (u, Vector3.Cross(normal, u));
    }

    /// <summary>Shadows are warm: blue is lost first.</summary>
    private static Color Shade(Color color, float light) =>
        new(color.R * light, color.G * MathF.Pow(light, 1.15f), color.B * MathF.Pow(light, 1.35f));

    /// <summary>
    /// The normal is in view space, like the light. Shade gets 0.4 to 1, never a negative base for
    /// its powers; without the Max, the even exponent would make the far side gleam too.
    /// </summary>
    private static Color Lit(Color color, Vector3 normal) =>
        Color.Lerp(
            Shade(color, 0.7f + 0.3f * Vector3.Dot(normal, Light)),
            Color.White,
            0.8f * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Gleam)), 160)
        );

    private Vector2 Project(Vector3 point) => middle + Plane(Vector3.Transform(point, view)) * scale;

    private void AddShadow(float lift)
    {
        // Half opaque on the table, and 0.25 at a lift of three half edges. The centre leaves out
        // middle, so the shadow stays down while the die rises.
        var dark = Color.Black.WithAlpha(0.5f / (1 + lift / scale / 3));
        var radii = new Vector2(1.05f, 0.85f) * scale;
        AddDisc(new Vector2(0.22f, -0.62f) * scale, way => way * radii, dark, dark, scale * 0.5f);
    }

    private void AddFace(Vector3 normal, Color body)
    {
        var (u, v) = Across(normal);
        var first = vertices.Count;
        foreach (var y in Grid)
        foreach (var x in Grid)
        {
            var onCube = normal + u * x + v * y;
            // The nearest point of the inner cube. For x = 0.9 and y within the flat part, the
            // rest is 0.16 along u and 0.26 along the normal; that 0.26 is there at every point,
            // so the length is never zero.
            var core = Vector3.Clamp(onCube, new(-Flat), new(Flat));
            var outwards = Vector3.Normalize(onCube - core);
            vertices.Add(new(Project(core + outwards * Rounding), Lit(body, Vector3.Transform(outwards, view))));
        }
        MeshGrid.AddSeen(triangles, vertices, first, Grid.Length);
    }

    private void AddPips(int face, Color color)
    {
        var normal = Normals[face];
        var facing = Vector3.Transform(normal, view);
        // Seen almost edge-on, a pip would shrink to a line.
        if (facing.Z < 0.06f)
            return;
        var (u, v) = Across(normal);
        var radius = face == 0 ? 0.36f : 0.185f;
        var lit = Shade(color, 0.8f + 0.2f * Vector3.Dot(facing, Light));
        foreach (var cell in PipCells[face])
        {
            // Cell 5 is column 2, row 1, and so lies one gap along u and none along v.
            var at = Project(normal + (u * (cell % 3 - 1) + v * (cell / 3 - 1)) * PipGap);
            AddDisc(at, Rim, Color.Lerp(lit, Color.White, 0.14f), Shade(lit, 0.75f), Feather);
        }

        // Project adds middle, but a rim is measured from the pip's own centre. The tilt of the
        // face makes the circle an ellipse.
        Vector2 Rim(Vector2 way) => Project((u * way.X + v * way.Y) * radius) - middle;
    }

    /// <param name="rimAt">For each direction, the way from the centre to the rim.</param>
    private void AddDisc(Vector2 centre, Func<Vector2, Vector2> rimAt, Color inner, Color outer, float feather)
    {
        var hub = vertices.Count;
        vertices.Add(new(centre, inner));
        for (var i = 0; i < RingPoints; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / RingPoints);
            var rim = rimAt(new(cos, sin));
            vertices.Add(new(centre + rim, outer));
            vertices.Add(new(centre + rim + Vector2.Normalize(rim) * feather, outer.WithAlpha(0)));
            // Each direction adds two vertices, the rim and its transparent edge, hence the step
            // of 2. The last b wraps round to the first rim vertex and closes the ring.
            var (a, b) = (hub + 1 + 2 * i, hub + 1 + 2 * ((i + 1) % RingPoints));
            triangles.AddRange([hub, a, b, a, a + 1, b + 1, a, b + 1, b]);
        }
    }
}
