/*
 * Shrinks the current frame through a chain of textures and offers the last, smallest one for
 * sampling. Take blits the bound framebuffer into the first target, then each target into the
 * next, with linear filtering. It calls Resize beforehand when the screen's pixel size has
 * changed, so textures and blit rectangles agree. Bind shows the result of the latest Take, so
 * Take has to come first. All of it needs the GL context to be current.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A soft copy of what has been drawn so far, for popups that blur what lies behind them: halved again and again, which
/// costs little and leaves nothing sharp.
/// </summary>
internal sealed unsafe class Backdrop(GL gl)
{
    private const int Halvings = 4;

    private readonly uint[] targets = new uint[Halvings];
    private readonly uint[] pictures = new uint[Halvings];
    /// <summary>
    /// Starts as 0 by 0, so the first Take with a real screen size creates the targets.
    /// </summary>
    private (int Width, int Height) size;

    /// <summary>Copies what the bound framebuffer shows.</summary>
    public void Take()
    {
        if (size != (Screen.PixelWidth, Screen.PixelHeight))
            Resize();
        // Remembered because the loop rebinds both framebuffer targets; later drawing must land
        // where it did before.
        gl.GetInteger(GetPName.DrawFramebufferBinding, out var screen);
        var from = (uint)screen;
        var (width, height) = size;
        for (var i = 0; i < Halvings; i++)
        {
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
            gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, targets[i]);
            var (halfWidth, halfHeight) = Half(width, height);
            // A linear blit to half the size blends neighbouring pixels. 1920 x 1080 becomes 960 x
            // 540, 480 x 270, 240 x 135 and at last 120 x 67.
            gl.BlitFramebuffer(
                0,
                0,
                width,
                height,
                0,
                0,
                halfWidth,
                halfHeight,
                ClearBufferMask.ColorBufferBit,
                BlitFramebufferFilter.Linear
            );
            (from, width, height) = (targets[i], halfWidth, halfHeight);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)screen);
    }

    /// <summary>
    /// Leaves the given texture unit active.
    /// </summary>
    public void Bind(int slot)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        gl.BindTexture(TextureTarget.Texture2D, pictures[^1]);
    }

    /// <summary>
    /// Rounds down but stops at 1, since a side of 0 would leave a framebuffer incomplete: 5 gives
    /// 2, 1, 1.
    /// </summary>
    private static (int Width, int Height) Half(int width, int height) =>
        (Math.Max(1, width / 2), Math.Max(1, height / 2));

    private void Resize()
    {
        size = (Screen.PixelWidth, Screen.PixelHeight);
        gl.GetInteger(GetPName.DrawFramebufferBinding, out var screen);
        var (width, height) = size;
        for (var i = 0; i < Halvings; i++)
        {
            // Names are generated once; later resizes only give the same textures new storage.
            if (targets[i] == 0)
                (targets[i], pictures[i]) = (gl.GenFramebuffer(), gl.GenTexture());
            (width, height) = Half(width, height);
            gl.BindTexture(TextureTarget.Texture2D, pictures[i]);
            gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                InternalFormat.Rgba8,
                (uint)width,
                (uint)height,
                0,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                null
            );
            // No mipmaps exist, and GL's default minifying filter would need them.
            foreach (
                var (name, value) in new[]
                {
                    (TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear),
                    (TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear),
                    (TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge),
                    (TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge),
                }
            )
                gl.TexParameter(TextureTarget.Texture2D, name, value);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, targets[i]);
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.ColorAttachment0,
                TextureTarget.Texture2D,
                pictures[i],
                0
            );
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)screen);
    }
}
