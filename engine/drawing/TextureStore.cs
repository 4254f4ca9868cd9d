using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The textures on the graphics card.</summary>
internal sealed unsafe class TextureStore(GL gl) : IDisposable
{
    /// <summary>Smaller copies than this would mix a sprite with its neighbours.</summary>
    private const int SmallestCopy = 2;

    /// <summary>After so many frames without it, a picture that is seldom seen gives its memory back.</summary>
    private const int UnseenFrames = 300;

    private static readonly TextureParameterName[] Channels =
    [
        TextureParameterName.TextureSwizzleR,
        TextureParameterName.TextureSwizzleG,
        TextureParameterName.TextureSwizzleB,
        TextureParameterName.TextureSwizzleA,
    ];

    private readonly List<Texture> kept = [];

    /// <summary>Stands in for what has been disposed but is still shown.</summary>
    private readonly Texture nothing = new(1, 1, new byte[4]);

    public void Bind(Texture texture, int slot)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        if (texture.Disposed)
            texture = nothing;
        texture.LastSeen = Time.Frame;
        if (texture.Handle == 0)
            Create(texture);
        gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        if (texture.HasPending)
            Upload(texture);
    }

    /// <summary>Frees what has been disposed since, or not been seen for long. Called once a picture.</summary>
    public void Sweep()
    {
        for (var i = kept.Count - 1; i >= 0; i--)
        {
            if (!kept[i].Disposed && !(kept[i].IsSeldomSeen && Time.Frame - kept[i].LastSeen > UnseenFrames))
                continue;
            Free(kept[i]);
            kept.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var texture in kept)
            Free(texture);
        kept.Clear();
    }

    /// <summary>Exchanges top and bottom: pictures begin at the top, the card's at the bottom.</summary>
    public static void TurnOver(Span<byte> pixels, int rows)
    {
        var length = pixels.Length / rows;
        var spare = new byte[length];
        for (var row = 0; row < rows / 2; row++)
        {
            var upper = pixels.Slice(row * length, length);
            var lower = pixels.Slice((rows - 1 - row) * length, length);
            upper.CopyTo(spare);
            lower.CopyTo(upper);
            spare.CopyTo(lower);
        }
    }

    private void Free(Texture texture)
    {
        gl.DeleteTexture(texture.Handle);
        texture.Leave();
    }

    private void Create(Texture texture)
    {
        texture.Await();
        texture.Handle = gl.GenTexture();
        kept.Add(texture);
        gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        var wrap = (int)(texture.Repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(
            TextureParameterName.TextureMinFilter,
            (int)(texture.IsMask ? TextureMinFilter.Linear : TextureMinFilter.LinearMipmapNearest)
        );
        Set(TextureParameterName.TextureMaxLevel, texture.IsMask ? 0 : SmallestCopy);
        if (texture.IsMask)
            foreach (var channel in Channels)
                Set(channel, (int)GLEnum.Red);
        // letters and stamps fill a mask little by little, and the filter reads beyond their edges
        var clear = texture.IsMask ? new byte[texture.Width * texture.Height] : null;
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* first = clear)
            gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                texture.IsMask ? InternalFormat.R8 : InternalFormat.Rgba8,
                (uint)texture.Width,
                (uint)texture.Height,
                0,
                Format(texture),
                PixelType.UnsignedByte,
                first
            );
    }

    private void Upload(Texture texture)
    {
        while (texture.TryTake(out var part))
        {
            using var pixels = part.Pixels;
            TurnOver(new Span<byte>((void*)pixels.Data, (int)pixels.Size), part.Height);
            gl.TexSubImage2D(
                TextureTarget.Texture2D,
                0,
                part.X,
                part.Y,
                (uint)part.Width,
                (uint)part.Height,
                Format(texture),
                PixelType.UnsignedByte,
                (void*)pixels.Data
            );
        }
        if (!texture.IsMask)
            gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    private static PixelFormat Format(Texture texture) => texture.IsMask ? PixelFormat.Red : PixelFormat.Rgba;

    private void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);
}
