/*
 * Keeps the triangles of one cube and hands them to the painter in runs, one for each layer of
 * texture. Paint gathers what the picture depends on in a Look and calls Build only when that
 * differs from the last one. Build lays the rim first and then, face by face, the picture, the
 * cracks, the winner's frame and the gloss, so that later runs cover earlier ones. All these steps
 * append to the same lists of vertices, triangles and runs, so their order is the order of
 * painting.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using static Game22.Solid;

namespace Game22;

/// <summary>
/// The triangles of a cube with rounded edges, each face of which carries a picture that the lamp tints. It is convex, so
/// those that face the viewer need no sorting; and built anew only when it has changed.
/// </summary>
internal sealed class CubeMesh(CubeArt art)
{
    private const int RimPoints = 14;

    private const float RimWidth = 8;

    /// <summary>
    /// The steps -1, -0.87, 0.87 and 1 give sixteen points to a face: a flat middle with a narrow
    /// strip along each side for the rounding. It must stay above Spots, because static fields are
    /// set in the order of the text and SpotsOf reads it.
    /// </summary>
    private static readonly float[] Grid = [-1, -Flat, Flat, 1];
    private static readonly Vector3 Gleam = Vector3.Normalize(Lamp + Camera.Towards);
    private static readonly Spot[][] Spots = [.. Faces.Select(face => SpotsOf(face).ToArray())];

    private readonly List<MeshVertex> vertices = [];
    private readonly List<int> triangles = [];
    /// <summary>
    /// End is the index in triangles where a run stops; it starts where the one before it ended.
    /// </summary>
    private readonly List<(Texture Texture, int End)> runs = [];
    /// <summary>
    /// Those of the face in hand. The next face overwrites them, so AddGloss must be called before
    /// that.
    /// </summary>
    private readonly Vector3[] normals = new Vector3[Grid.Length * Grid.Length];
    private Look? drawn;

    /// <param name="light">From 0 to 1.</param>
    /// <param name="frame">How bright the frame of a winner is.</param>
    /// <param name="pool">What the water throws back.</param>
    public void Paint(Painter painter, Cube cube, Camera camera, float light, float frame, Color pool)
    {
        // Whatever is to cause a new mesh must be in here. A cube without a frame takes 0, so a
        // change in the winners' frame doesn't build it again.
        var look = new Look(
            cube.Place,
            cube.Turn,
            cube.Faces,
            cube.Heat,
            light,
            cube.IsFramed ? frame : 0,
            camera.Moved
        );
        if (drawn != look)
            Build(cube, look, camera, pool);
        drawn = look;
        var start = 0;
        foreach (var (texture, end) in runs)
        {
            painter.Mesh(
                texture,
                CollectionsMarshal.AsSpan(vertices),
                CollectionsMarshal.AsSpan(triangles)[start..end]
            );
            start = end;
        }
    }

    private static IEnumerable<Spot> SpotsOf((Vector3 Out, Vector3 U, Vector3 V) face)
    {
        foreach (var y in Grid)
        foreach (var x in Grid)
        {
            // Each point is rounded by going to the nearest point of an inner cube of 0.87 and
            // from there 0.13 outwards. On the top face x = 1, y = 0.87 has its core at (0.87,
            // 0.87, 0.87) and lands at about (0.96, 0.87, 0.96), just where the right face has a
            // point too. Along Out the point lies at 1, beyond the core, so there is always a
            // length to normalize.
            var onCube = face.Out + face.U * x + face.V * y;
            var core = Vector3.Clamp(onCube, new(-Flat), new(Flat));
            var outwards = Vector3.Normalize(onCube - core);
            // a whole face that mirrors the lamp would be blank
            var gloss = MathF.Max(MathF.Abs(x), MathF.Abs(y)) > Flat ? 0.85f : 0.2f;
            yield return new(core + outwards * Rounding, outwards, new((x + 1) / 2, (y + 1) / 2), gloss);
        }
    }

    private static Vector2 On(SpriteInfo picture, Vector2 part) =>
        new(picture.Uv.X + part.X * picture.Uv.Width, picture.Uv.Y + part.Y * picture.Uv.Height);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // for every cube that moves, from the first frame on
    private void Build(Cube cube, Look look, Camera camera, Color pool)
    {
        vertices.Clear();
        triangles.Clear();
        runs.Clear();
        var turn = Matrix4x4.CreateFromQuaternion(look.Turn);
        AddRim(look, turn, camera);
        for (var face = 0; face < Faces.Length; face++)
        {
            // A face turned slightly away stays, because its rounded strips lean towards its
            // neighbours and may still be seen.
            if (Vector3.Dot(Vector3.TransformNormal(Faces[face].Out, turn), Camera.Towards) < -0.4f)
                continue;
            var isGlazed = face == cube.Glazed;
            var picture = (isGlazed ? art.Tops : art.Sides)[cube.Icons[face]];
            var (spots, first) = (Spots[face], vertices.Count);
            for (var i = 0; i < spots.Length; i++)
            {
                // Place is added only for the projection, so point.Z is the height above the
                // cube's middle, as Lit expects.
                var point = Vector3.TransformNormal(spots[i].At, turn) * Pool.Half;
                normals[i] = Vector3.TransformNormal(spots[i].Out, turn);
                vertices.Add(
                    new(camera.Project(look.Place + point), On(picture, spots[i].Uv), Lit(normals[i], point.Z))
                );
            }
            AddGrid(picture.Texture, first);
            if (look.Heat > 0)
                AddOver(art.Cracks, spots, first, MathF.Min(1, look.Heat * 1.6f));
            if (look.Frame > 0 && isGlazed)
                AddOver(art.Winner, spots, first, look.Frame);
            AddGloss(spots, first, look.Light);
        }

        Color Lit(Vector3 normal, float height)
        {
            var shine = 0.42f + 0.62f * MathF.Max(-0.1f, Vector3.Dot(normal, Lamp));
            // Sides and undersides darken towards their foot: 44.5 above the middle the factor is
            // 1.06, 44.5 below it 0.82.
            if (normal.Z < 0.5f)
                shine *= 0.94f + 0.0028f * height;
            shine = float.Lerp(shine, 1, look.Heat * 0.8f) * look.Light;
            // the pool throws its colour back from below, and hides what sinks
            var back = 0.2f * MathF.Max(0, 0.4f - normal.Z) * look.Light;
            // The alpha sinks to 0 with the depth, and AddOver and AddGloss take it over from
            // these vertices.
            var below = Below(look.Place.Z + height);
            return Color.Lerp(
                new(shine + back * pool.R, shine + back * pool.G, shine + back * pool.B),
                new(0.5f * pool.R, 0.5f * pool.G, 0.5f * pool.B, 0),
                below
            );
        }
    }

    private void AddGrid(Texture texture, int first)
    {
        MeshGrid.AddSeen(triangles, vertices, first, Grid.Length);
        runs.Add((texture, triangles.Count));
    }

    /// <summary>Lays another picture over the face that was added last.</summary>
    private void AddOver(SpriteInfo picture, Spot[] spots, int face, float alpha)
    {
        // The parameter face is the index of that face's first vertex, not its number. The points
        // are added again because a vertex holds only one place on a picture and one colour.
        var first = vertices.Count;
        for (var i = 0; i < spots.Length; i++)
        {
            var under = vertices[face + i];
            vertices.Add(new(under.Position, On(picture, spots[i].Uv), Color.White.WithAlpha(alpha * under.Color.A)));
        }
        AddGrid(picture.Texture, first);
    }

    /// <summary>A vertex can't brighten its picture, so white lies over the edges that mirror the lamp.</summary>
    private void AddGloss(Spot[] spots, int face, float light)
    {
        var (first, brightest) = (vertices.Count, 0f);
        for (var i = 0; i < spots.Length; i++)
        {
            var mirrored = Vector3.Dot(normals[i], Gleam);
            // The cut loses next to nothing, as 0.92 to the power of 60 is about 0.007, and it
            // gives an exact 0 for the test below.
            var shine = mirrored < 0.92f ? 0 : spots[i].Gloss * MathF.Pow(mirrored, 60) * light;
            brightest = MathF.Max(brightest, shine);
            vertices.Add(new(vertices[face + i].Position, Color.White.WithAlpha(shine * vertices[face + i].Color.A)));
        }
        if (brightest == 0)
            return;
        // The bright triangles move down over the dull ones, which works because kept never passes
        // i. If the run starts at 60 and only its second triangle is bright, that one goes from 63
        // to 60 and the run ends at 63. AddGrid has noted the longer end, so the last run is set
        // anew.
        var kept = triangles.Count;
        AddGrid(Texture.White, first);
        for (var i = kept; i < triangles.Count; i += 3)
            if (IsBright(triangles[i]) || IsBright(triangles[i + 1]) || IsBright(triangles[i + 2]))
                for (var j = 0; j < 3; j++)
                    triangles[kept++] = triangles[i + j];
        triangles.RemoveRange(kept, triangles.Count - kept);
        runs[^1] = (Texture.White, kept);

        bool IsBright(int vertex) => vertices[vertex].Color.A > 0.02f;
    }

    /// <summary>A band round the cube, a little larger than it, that fades: triangles have hard edges.</summary>
    private void AddRim(Look look, Matrix4x4 turn, Camera camera)
    {
        Span<Vector2> corners = stackalloc Vector2[8];
        for (var i = 0; i < 8; i++)
        {
            // The bits of i choose the corner: 5 gives (1, -1, 1).
            var corner = new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 - Vector3.One;
            corners[i] = camera.Project(Vector3.TransformNormal(corner * Flat, turn) * Pool.Half + look.Place);
        }
        var alpha = 1 - Below(look.Place.Z - Pool.Half);
        for (var i = 0; i < RimPoints; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / RimPoints);
            var way = new Vector2(cos, sin);
            // The corner that lies farthest in a direction is on the outline, whatever the turn;
            // the radius of the edges and half a unit are then added to it.
            var farthest = corners[0];
            foreach (var corner in corners)
                if (Vector2.Dot(corner, way) > Vector2.Dot(farthest, way))
                    farthest = corner;
            var rim = farthest + way * (Pool.Half * Rounding + 0.5f);
            var edge = Edge(sin - cos);
            vertices.Add(new(rim - way * RimWidth, edge));
            vertices.Add(new(rim, edge));
            vertices.Add(new(rim + way, edge.WithAlpha(0)));
            // Each direction has three vertices, and the last joins the first: for i = 13, a is 39
            // and b is 0. They count from 0, so the rim must be the first thing built after the
            // lists are cleared.
            var (a, b) = (3 * i, 3 * ((i + 1) % RimPoints));
            triangles.AddRange([a, a + 1, b + 1, a, b + 1, b, a + 1, a + 2, b + 2, a + 1, b + 2, b + 1]);
        }
        runs.Add((Texture.White, triangles.Count));

        Color Edge(float towardsLamp)
        {
            var shade = (0.34f + 0.16f * towardsLamp) * look.Light;
            return new(shade, 0.95f * shade, 0.8f * shade, alpha);
        }
    }

    /// <param name="Out">Away from the cube's surface.</param>
    /// <param name="Uv">The place on the face's picture.</param>
    private readonly record struct Spot(Vector3 At, Vector3 Out, Vector2 Uv, float Gloss);

    /// <summary>All that tells one picture of a cube from another.</summary>
    private readonly record struct Look(
        Vector3 Place,
        Quaternion Turn,
        int Faces,
        float Heat,
        float Light,
        float Frame,
        Vector3 Camera
    );
}
