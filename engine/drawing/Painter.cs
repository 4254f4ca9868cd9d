using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Gathers everything that a frame shows into as few draw calls as possible. Widgets draw through it in the space of
/// their node. It needs no display: what it gathered can be read.
/// </summary>
public sealed class Painter
{
    private readonly List<Batch> batches = [];
    private readonly List<ClipWindow> clips = [];
    private Vertex[] vertices = GC.AllocateArray<Vertex>(4 * 4096, pinned: true);

    /// <summary>The corners of the mesh that is being drawn.</summary>
    private Vertex[] shared = new Vertex[64];

    private int quads;
    private int batchCount;
    private Batch batch = new();

    /// <summary>The texture that <see cref="slots"/> was worked out for; none when something else has changed.</summary>
    private Texture? taken;
    private uint slots;

    private Matrix3x2 place;
    private Color color;
    private float alpha;
    private uint tint;
    private VertexEffect effects;
    private int clip;
    private Blend blend;
    private Material? material;
    private Widget? widget;

    /// <summary>How many textures a draw call may use; fewer suit what draws without a graphics card.</summary>
    public int TexturesABatch { get; init; } = Batch.MaxTextures;

    /// <summary>Quads gathered since the frame began; a triangle counts as one.</summary>
    public int QuadCount => quads;

    /// <summary>Draw calls of the frame.</summary>
    public int BatchCount => batchCount;

    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);

    internal ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches)[..batchCount];

    internal ReadOnlySpan<ClipWindow> Clips => CollectionsMarshal.AsSpan(clips);

    /// <summary>Gathers the picture of the whole stage.</summary>
    public void PaintStage()
    {
        Begin();
        Panel? panel = null;
        var widgets = DrawOrder.Current();
        for (var i = 0; i < widgets.Count; i++)
        {
            var next = widgets[i];
            if (next.Panel != panel)
            {
                panel = next.Panel;
                SetClip(panel?.Clip ?? ClipWindow.None);
            }
            Paint(next);
        }
        FinishBatch();
    }

    /// <summary>Waits until the pictures in the frame are decoded, side by side, where nobody has expected them.</summary>
    public void AwaitPictures()
    {
        foreach (var drawn in Batches)
        foreach (var texture in drawn.Textures.AsSpan(0, drawn.TextureCount))
            texture.Expect();
        foreach (var drawn in Batches)
        foreach (var texture in drawn.Textures.AsSpan(0, drawn.TextureCount))
            texture.Await();
    }

    /// <summary>
    /// The area of all gathered quads inside a window, each counted in full however much covers it: what drawing costs
    /// without a graphics card. Of a turned quad at the edge, the share of its bounds that is inside counts.
    /// </summary>
    public double AreaDrawnIn(Rect window)
    {
        var sum = 0d;
        for (var i = 0; i < quads * 4; i += 4)
        {
            var (a, b, c, d) = (At(i), At(i + 1), At(i + 2), At(i + 3));
            var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            var bounds = Rect.Between(low.X, low.Y, high.X, high.Y);
            if (bounds.Intersect(window) is { IsEmpty: false } inside)
                sum +=
                    Math.Abs(Vector2.Cross(c - a, d - b))
                    / 2
                    * inside.Width
                    / bounds.Width
                    * inside.Height
                    / bounds.Height;
        }
        return sum;

        Vector2 At(int vertex) => new(vertices[vertex].X, vertices[vertex].Y);
    }

    /// <summary>Draws one texture over an upright area.</summary>
    public void Quad(Texture texture, Rect area, Rect uv) => Quad(texture, area, uv, tint, tint);

    public void Quad(Texture texture, Rect area, Rect uv, Color bottom, Color top)
    {
        var packed = Tint(bottom);
        Quad(texture, area, uv, packed, top == bottom ? packed : Tint(top));
    }

    /// <summary>Draws a texture turned around its middle, as particles want it.</summary>
    /// <param name="degrees">Counter-clockwise.</param>
    public void Quad(Texture texture, Vector2 center, Vector2 size, float degrees, Rect uv, Color color)
    {
        var (sin, cos) = Turn.Of(degrees);
        var right = new Vector2(cos, sin) * (size.X / 2);
        var up = new Vector2(-sin, cos) * (size.Y / 2);
        Quad(texture, center - right - up, center - right + up, center + right + up, center + right - up, uv, color);
    }

    /// <summary>Draws a texture between four free corners.</summary>
    public void Quad(
        Texture texture,
        Vector2 bottomLeft,
        Vector2 topLeft,
        Vector2 topRight,
        Vector2 bottomRight,
        Rect uv,
        Color color
    )
    {
        var packed = Tint(color);
        ref var corner = ref Take(texture);
        Set(ref corner, bottomLeft, uv.X, uv.Y, packed);
        Set(ref Unsafe.Add(ref corner, 1), topLeft, uv.X, uv.MaxY, packed);
        Set(ref Unsafe.Add(ref corner, 2), topRight, uv.MaxX, uv.MaxY, packed);
        Set(ref Unsafe.Add(ref corner, 3), bottomRight, uv.MaxX, uv.Y, packed);
    }

    /// <summary>
    /// Draws triangles: three indices each. Every draw call is made of quads, and two triangles in a row that begin at the same
    /// corner and share a side (0 1 2, 0 2 3) cost only one; any other takes one whose last two corners are the same.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // thousands of corners a frame, from the first frame on
    public void Mesh(Texture texture, ReadOnlySpan<MeshVertex> corners, ReadOnlySpan<int> triangles)
    {
        if (triangles.IsEmpty)
            return;
        if (!ReferenceEquals(texture, taken))
            Enter(texture);
        // triangles share their corners, each of which is worked out once
        var (first, last) = (triangles[0], triangles[0]);
        foreach (var corner in triangles)
            (first, last) = (Math.Min(first, corner), Math.Max(last, corner));
        if (shared.Length <= last - first)
            shared = new Vertex[last - first + 1];
        for (var i = first; i <= last; i++)
            Set(ref shared[i - first], corners[i].Position, corners[i].Uv.X, corners[i].Uv.Y, Tint(corners[i].Color));
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var d = c;
            if (i + 5 < triangles.Length && triangles[i + 3] == a && triangles[i + 4] == c)
            {
                d = triangles[i + 5];
                i += 3;
            }
            ref var corner = ref Take(texture);
            corner = shared[a - first];
            Unsafe.Add(ref corner, 1) = shared[b - first];
            Unsafe.Add(ref corner, 2) = shared[c - first];
            Unsafe.Add(ref corner, 3) = shared[d - first];
        }
    }

    /// <summary>Mirrors what the widget draws from now on around a point.</summary>
    public void Mirror(bool horizontally, bool vertically, Vector2 around) =>
        place = Matrix3x2.CreateScale(horizontally ? -1 : 1, vertically ? -1 : 1, around) * place;

    /// <summary>
    /// Moves a text that stands upright at its own size onto whole pixels, where it is sharpest.
    /// </summary>
    /// <returns>How many pixels a unit of the text takes, in steps: a text that swells isn't drawn anew each frame.</returns>
    internal float SettleText()
    {
        if (place is { M11: 1, M12: 0, M21: 0, M22: 1 })
        {
            var pixel = Screen.ToPixel(place.Translation);
            place.Translation = Screen.ToCanvas(new(MathF.Round(pixel.X), MathF.Round(pixel.Y)));
            return Screen.Density;
        }
        var grown = MathF.Sqrt(Math.Abs(place.GetDeterminant()));
        return Screen.Density
            * grown switch
            {
                < 0.6f => 0.5f,
                < 1.25f => 1,
                < 2.5f => 2,
                _ => 4,
            };
    }

    private void Begin()
    {
        (quads, batchCount) = (0, 0);
        clips.Clear();
        clips.Add(ClipWindow.None);
        clip = 0;
        material = null;
        widget = null;
        blend = Blend.Normal;
        StartBatch();
    }

    private void Paint(Widget next)
    {
        var fade = next.FinalAlpha;
        if (fade <= 0.001f)
            return;
        ref readonly var world = ref next.Node.World;
        place = new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        if (clip != 0 && !IsInClip(next.PaintedArea))
            return;
        color = next.Color;
        alpha = fade;
        tint = next.Tint(fade);
        Choose(next);
        try
        {
            next.PaintInto(this);
        }
        catch (Exception error)
        {
            Log.Error(error, $"Drawing {next.GetType().Name} on '{next.Node.Path}'");
        }
    }

    private void SetClip(in ClipWindow next)
    {
        if (next == clips[clip])
            return;
        clips.Add(next);
        clip = clips.Count - 1;
        taken = null;
    }

    private bool IsInClip(Rect area)
    {
        var middle = Vector2.Transform(area.Center, place);
        var half = area.Size / 2;
        var reach = new Vector2(
            Math.Abs(place.M11) * half.X + Math.Abs(place.M21) * half.Y,
            Math.Abs(place.M12) * half.X + Math.Abs(place.M22) * half.Y
        );
        return clips[clip].Bounds.Overlaps(Rect.Around(middle, reach * 2));
    }

    /// <summary>Decides what of the widget's material needs a draw call of its own.</summary>
    private void Choose(Widget next)
    {
        var wanted = next.Material;
        if (wanted != null || effects != VertexEffect.None)
            SetEffects(wanted);
        if (wanted == null && !next.HasRenderCallbacks)
        {
            if (material != null || blend != Blend.Normal)
                Switch(Blend.Normal, null, null);
            return;
        }
        wanted ??= next.OwnMaterial();
        if (next.HasRenderCallbacks || wanted.Shader is not (Shaders.Default or Shaders.Greyscale))
        {
            Switch(wanted.Blend, wanted, next);
            return;
        }
        var sharedBlend = wanted.Blend == Blend.Add ? Blend.Normal : wanted.Blend;
        if (material != null || blend != sharedBlend)
            Switch(sharedBlend, null, null);
    }

    /// <summary>Light and greyness travel with the vertices, so that they don't break up a batch.</summary>
    private void SetEffects(Material? wanted)
    {
        var next = wanted switch
        {
            null => VertexEffect.None,
            { Shader: Shaders.Greyscale, Blend: Blend.Add } => VertexEffect.Grey | VertexEffect.Add,
            { Shader: Shaders.Greyscale } => VertexEffect.Grey,
            { Shader: Shaders.Default, Blend: Blend.Add } => VertexEffect.Add,
            _ => VertexEffect.None,
        };
        if (next == effects)
            return;
        (effects, taken) = (next, null);
    }

    private void Switch(Blend nextBlend, Material? nextMaterial, Widget? nextWidget)
    {
        (blend, material, widget) = (nextBlend, nextMaterial, nextWidget);
        StartBatch();
    }

    private void StartBatch()
    {
        // one that took nothing is used again
        if (batchCount == 0 || quads > batch.FirstQuad)
        {
            FinishBatch();
            if (batchCount == batches.Count)
                batches.Add(new Batch());
            batch = batches[batchCount++];
        }
        batch.Begin(quads, clip, blend, material, widget);
        taken = null;
    }

    private void FinishBatch() => batch.QuadCount = quads - batch.FirstQuad;

    private void Quad(Texture texture, Rect area, Rect uv, uint bottom, uint top)
    {
        ref var corner = ref Take(texture);
        var (left, right) = (area.X, area.X + area.Width);
        var (low, high) = (area.Y, area.Y + area.Height);
        var (x0, y0) = (left * place.M11 + place.M31, left * place.M12 + place.M32);
        var (x1, y1) = (right * place.M11 + place.M31, right * place.M12 + place.M32);
        var (lowX, lowY) = (low * place.M21, low * place.M22);
        var (highX, highY) = (high * place.M21, high * place.M22);
        var (u1, v1) = (uv.X + uv.Width, uv.Y + uv.Height);
        var slots = this.slots;
        Put(ref corner, x0 + lowX, y0 + lowY, uv.X, uv.Y, bottom, slots);
        Put(ref Unsafe.Add(ref corner, 1), x0 + highX, y0 + highY, uv.X, v1, top, slots);
        Put(ref Unsafe.Add(ref corner, 2), x1 + highX, y1 + highY, u1, v1, top, slots);
        Put(ref Unsafe.Add(ref corner, 3), x1 + lowX, y1 + lowY, u1, uv.Y, bottom, slots);
    }

    private uint Tint(Color own) => own == Color.White ? tint : ((own * color) with { A = own.A }).Packed(alpha);

    /// <summary>Room for one more quad, in a batch that holds the texture and the clip.</summary>
    private ref Vertex Take(Texture texture)
    {
        if (!ReferenceEquals(texture, taken))
            Enter(texture);
        if ((quads + 1) * 4 > vertices.Length)
            Grow();
        return ref vertices[quads++ * 4];
    }

    /// <summary>Settles how the next vertices name this texture, the clip and the effects.</summary>
    private void Enter(Texture texture)
    {
        var slot = clip - batch.FirstClip < Batch.MaxClips ? batch.Slot(texture, TexturesABatch) : -1;
        if (slot < 0)
        {
            StartBatch();
            slot = batch.Slot(texture, TexturesABatch);
        }
        taken = texture;
        batch.IsPlain &= effects == VertexEffect.None && clips[clip] == ClipWindow.None;
        slots = (uint)slot | (uint)(clip - batch.FirstClip) << 8 | (uint)effects;
    }

    private void Grow()
    {
        var larger = GC.AllocateArray<Vertex>(vertices.Length * 2, pinned: true);
        vertices.CopyTo(larger, 0);
        vertices = larger;
    }

    private void Set(ref Vertex vertex, Vector2 point, float u, float v, uint packed)
    {
        var canvas = Vector2.Transform(point, place);
        Put(ref vertex, canvas.X, canvas.Y, u, v, packed, slots);
    }

    private static void Put(ref Vertex vertex, float x, float y, float u, float v, uint packed, uint slots)
    {
        vertex.X = x;
        vertex.Y = y;
        vertex.U = u;
        vertex.V = v;
        vertex.Color = packed;
        vertex.Slots = slots;
    }
}
