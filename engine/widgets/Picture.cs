namespace Engine;

/// <summary>Draws a whole texture, or the part of it that <see cref="UvRect"/> names.</summary>
public sealed class Picture : Widget
{
    public Texture? Texture { get; set; }

    /// <summary>From 0 to 1 with v up; a texture that repeats may go beyond.</summary>
    public Rect UvRect { get; set; } = Rect.One;

    protected override void Paint(Painter painter)
    {
        if (Texture != null)
            painter.Quad(Texture, LocalRect, UvRect);
    }
}
