using Engine;

namespace Public;

/// <summary>
/// The metal ring of a round button. It is drawn so much smaller than its picture that the picture's neighbours on the
/// texture would shine in at its clear edges, which it therefore leaves out.
/// </summary>
internal sealed class Bezel : Sprite
{
    private const float ClearShare = 0.015f;

    protected override void PaintFill(Painter painter, SpriteInfo sprite) =>
        painter.Quad(sprite.Texture, Inner(LocalRect), Inner(sprite.Uv));

    private static Rect Inner(Rect all)
    {
        var (x, y) = (all.Width * ClearShare, all.Height * ClearShare);
        return all.Inset(x, y, x, y);
    }
}
