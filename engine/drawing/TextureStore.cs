using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The textures on the graphics card.</summary>
internal sealed unsafe class TextureStore(GL gl) : IDisposable
{
    /// <summary>Smaller copies than this would mix a sprite with its neighbours.</summary>
    private const int SmallestCopy = 2;

    private readonly List<Texture> kept = [];

    public void Bind(Texture texture, int slot)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        if (texture.Disposed)
        {
            gl.BindTexture(TextureTarget.Texture2D, 0);
            return;
        }
        if (texture.Handle == 0)
            Create(texture);
        gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        if (texture.TakePending() is { } pixels)
            Upload(texture, pixels);
    }

    /// <summary>Frees what has been disposed since.</summary>
    public void Sweep()
    {
        for (var i = kept.Count - 1; i >= 0; i--)
        {
            if (!kept[i].Disposed)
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
        texture.Handle = 0;
    }

    private void Create(Texture texture)
    {
        texture.Handle = gl.GenTexture();
        kept.Add(texture);
        gl.BindTexture(TextureTarget.Texture2D, texture.Handle);
        var wrap = (int)(texture.Repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureMinFilter,
            (int)TextureMinFilter.LinearMipmapNearest
        );
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, SmallestCopy);
    }

    private void Upload(Texture texture, byte[] pixels)
    {
        TurnOver(pixels, texture.Height);
        fixed (byte* first = pixels)
            gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                InternalFormat.Rgba8,
                (uint)texture.Width,
                (uint)texture.Height,
                0,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                first
            );
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }
}
