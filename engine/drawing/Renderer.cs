/*
 * Draws a frame from the quads that the Painter gathers. Draw lets the Painter paint, uploads its
 * vertices in one go and then draws the batches in their order, so that later ones blend over
 * earlier ones. Each batch gets a shader program from a cache, its uniforms, its textures and its
 * blending. The uploads and draw calls name no buffer: they count on the vertex array and the two
 * buffers that the constructor binds.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Hands what a <see cref="Painter"/> gathered to the graphics card.</summary>
internal sealed unsafe class Renderer : IDisposable
{
    private readonly GL gl;
    private readonly TextureStore textures;
    /// <summary>
    /// The key holds what shapes the generated source, so one shader drawn with one texture and
    /// with three takes two programs.
    /// </summary>
    private readonly Dictionary<(string Shader, int Textures, bool Plain), ShaderProgram> programs = [];
    /// <summary>
    /// Refilled for each batch. A clip takes two vectors, as uClips in the vertex shader expects.
    /// </summary>
    private readonly Vector4[] clips = new Vector4[Batch.MaxClips * 2];
    private readonly uint vertexArray;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    /// <summary>
    /// How many quads the index buffer covers; it only grows.
    /// </summary>
    private int indexedQuads;
    private Backdrop? backdrop;

    public Renderer(GL gl)
    {
        this.gl = gl;
        textures = new TextureStore(gl);
        vertexArray = gl.GenVertexArray();
        // Bound before the rest, because it records the attribute layouts and the index buffer
        // that are set below.
        gl.BindVertexArray(vertexArray);
        vertexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        // A vertex has its position at byte 0, its texture place at 8, its colour at 16 and its
        // slots at 20. Offsets and locations must agree with Vertex and the vertex shader. Colour
        // bytes are normalized: 255 arrives as 1.0.
        Attribute(0, 2, VertexAttribPointerType.Float, false, 0);
        Attribute(1, 2, VertexAttribPointerType.Float, false, 8);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        gl.EnableVertexAttribArray(3);
        // The integer variant keeps the bits whole, since the shaders shift and mask aSlots as a
        // uint.
        gl.VertexAttribIPointer(3, 1, VertexAttribIType.UnsignedInt, (uint)sizeof(Vertex), (void*)20);
        indexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.Enable(EnableCap.Blend);
        // without a graphics card each lookup that a shader names is made, needed or not, while draw calls cost little
        var isSoftware = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.OrdinalIgnoreCase);
        Painter = new Painter { TexturesABatch = isSoftware ? 1 : Batch.MaxTextures };
    }

    public Painter Painter { get; }

    /// <summary>Draws the stage into the framebuffer that is bound, as large as the screen.</summary>
    public void Draw()
    {
        // Painting comes first, as the vertices, clips and batches read below are its result.
        Painter.PaintStage();
        Painter.AwaitPictures();
        gl.Viewport(0, 0, (uint)Screen.PixelWidth, (uint)Screen.PixelHeight);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        Upload();
        foreach (var batch in Painter.Batches)
            if (batch.QuadCount > 0)
                Draw(batch);
        textures.Sweep();
    }

    /// <summary>The drawn picture from the top left.</summary>
    public byte[] ReadPixels()
    {
        var pixels = new byte[Screen.PixelWidth * Screen.PixelHeight * 4];
        fixed (byte* first = pixels)
            gl.ReadPixels(
                0,
                0,
                (uint)Screen.PixelWidth,
                (uint)Screen.PixelHeight,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                first
            );
        // OpenGL hands over the lowest row first.
        TextureStore.TurnOver(pixels, Screen.PixelHeight);
        return pixels;
    }

    /// <summary>A framebuffer of this size for pictures that no window shows.</summary>
    public void BindTarget(int width, int height)
    {
        var target = gl.GenFramebuffer();
        // This binds it for drawing and for reading, and it stays bound, so that Draw fills it and
        // ReadPixels reads it.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
        var colors = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, colors);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer,
            colors
        );
    }

    public void Dispose()
    {
        // The store works through gl, so it goes first.
        textures.Dispose();
        gl.Dispose();
    }

    private void Attribute(uint index, int size, VertexAttribPointerType type, bool normalized, int offset)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, size, type, normalized, (uint)sizeof(Vertex), (void*)offset);
    }

    private void Upload()
    {
        var vertices = Painter.Vertices;
        fixed (Vertex* first = vertices)
            gl.BufferData(
                BufferTargetARB.ArrayBuffer,
                (nuint)(vertices.Length * sizeof(Vertex)),
                first,
                BufferUsageARB.StreamDraw
            );
        // Indices depend only on a quad's number, not on what it shows, so they are kept between
        // frames until there are more quads than they cover.
        if (Painter.QuadCount <= indexedQuads)
            return;
        // Room to spare avoids a rebuild at each small growth: 1000 quads make room for 4096, 3000
        // for 6000.
        indexedQuads = Math.Max(4096, Painter.QuadCount * 2);
        var indices = new uint[indexedQuads * 6];
        // Two triangles share a quad's four corners: i from 0 to 5 gives 0, 1, 2, 2, 3, 0, and for
        // the next quad 4, 5, 6, 6, 7, 4.
        for (var quad = 0; quad < indexedQuads; quad++)
        for (var i = 0; i < 6; i++)
            indices[quad * 6 + i] = (uint)(quad * 4 + (i < 3 ? i : (i - 1) % 4));
        fixed (uint* first = indices)
            gl.BufferData(
                BufferTargetARB.ElementArrayBuffer,
                (nuint)(indices.Length * sizeof(uint)),
                first,
                BufferUsageARB.StaticDraw
            );
    }

    private void Draw(Batch batch)
    {
        // Called before the material is read, so that what the owner changes in it now counts for
        // this draw.
        if (batch is { Owner: { } owner, Material: { } own })
            owner.OnRender.Call(own);
        var program = Program(batch.Material?.Shader ?? Shaders.Default, batch.TextureCount, batch.IsPlain);
        if (program.ReadsBackdrop)
        {
            // Made only once a shader reads it. The copy must be taken before this batch is drawn,
            // and the vertex array, viewport and program are set after it.
            backdrop ??= new Backdrop(gl);
            backdrop.Take();
            gl.BindVertexArray(vertexArray);
            gl.Viewport(0, 0, (uint)Screen.PixelWidth, (uint)Screen.PixelHeight);
        }
        program.Use();
        // Scales the canvas to the range -1 to 1: at a width of 1280, x = 640 becomes 1. Nothing
        // is shifted, as the canvas has its origin in the centre.
        program.Set("uView", new Vector4(2 / Screen.CanvasWidth, 2 / Screen.CanvasHeight, 0, 0));
        SetClips(program, Painter.Clips[batch.FirstClip..]);
        for (var i = 0; i < batch.TextureCount; i++)
            textures.Bind(batch.Textures[i], i);
        if (program.ReadsBackdrop)
            backdrop!.Bind(Batch.MaxTextures);
        if (batch.Material is { } material)
            SetParameters(program, material, Painter.Vertices.Slice(batch.FirstQuad * 4, batch.QuadCount * 4));
        SetBlend(batch.Material?.Blend ?? batch.Blend);
        // The last argument is an offset in bytes: three quads from quad 10 on are 18 indices from
        // byte 240.
        gl.DrawElements(
            PrimitiveType.Triangles,
            (uint)batch.QuadCount * 6,
            DrawElementsType.UnsignedInt,
            (void*)(batch.FirstQuad * 6 * sizeof(uint))
        );
    }

    /// <summary>
    /// The span starts at the batch's first clip, so the clip numbers in its vertices count from
    /// there. It runs to the end of the list and is cut at what the uniform holds.
    /// </summary>
    private void SetClips(ShaderProgram program, ReadOnlySpan<ClipWindow> from)
    {
        var count = Math.Min(from.Length, Batch.MaxClips);
        for (var i = 0; i < count; i++)
        {
            var clip = from[i];
            clips[i * 2] = clip.Axes;
            clips[i * 2 + 1] = new(clip.Offset, clip.Steepness.X, clip.Steepness.Y);
        }
        program.Set("uClips", clips.AsSpan(0, count * 2));
    }

    private void SetParameters(ShaderProgram program, Material material, ReadOnlySpan<Vertex> vertices)
    {
        // Starts inside out, so that the first vertex replaces all four bounds.
        var uv = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        var area = uv;
        foreach (ref readonly var vertex in vertices)
        {
            uv = Widen(uv, vertex.U, vertex.V);
            area = Widen(area, vertex.X, vertex.Y);
        }
        program.Set("uRegion", uv);
        program.Set("uArea", area);
        // Wrapped while still a double, because a float would lose fine steps as the time grows.
        program.Set("uTime", (float)(Time.Now % 3600));
        foreach (var (name, value) in material.Floats)
            program.Set(name, value);
        foreach (var (name, value) in material.Colors)
            program.Set(name, new Vector4(value.R, value.G, value.B, value.A));
        // Units below MaxTextures are the batch's and MaxTextures itself is the backdrop's, so the
        // material's own start one higher.
        var slot = Batch.MaxTextures + 1;
        foreach (var (name, value) in material.Textures)
        {
            textures.Bind(value, slot);
            program.Set(name, slot++);
        }
    }

    private static Vector4 Widen(Vector4 bounds, float x, float y) =>
        new(Math.Min(bounds.X, x), Math.Min(bounds.Y, y), Math.Max(bounds.Z, x), Math.Max(bounds.W, y));

    /// <summary>
    /// Colours are premultiplied, so the source is mostly taken whole. Screen, for example, turns
    /// 0.5 over 0.5 into 0.5 + 0.5 * (1 - 0.5) = 0.75.
    /// </summary>
    private void SetBlend(Blend blend)
    {
        var (source, target) = blend switch
        {
            Blend.Add => (BlendingFactor.One, BlendingFactor.One),
            Blend.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            Blend.Screen => (BlendingFactor.One, BlendingFactor.OneMinusSrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        gl.BlendFunc(source, target);
    }

    /// <summary>
    /// Builds a program at its first use and keeps it, so a source must be registered before its
    /// shader is first drawn.
    /// </summary>
    private ShaderProgram Program(string shader, int textureCount, bool plain)
    {
        if (!programs.TryGetValue((shader, textureCount, plain), out var program))
            programs[(shader, textureCount, plain)] = program = new ShaderProgram(gl, shader, textureCount, plain);
        return program;
    }
}
