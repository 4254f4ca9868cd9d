using Engine;

/// <summary>A sprite that reads its picture half a texel inside its edges, so that its neighbours never shine through.</summary>
public class UISpriteNoSlit : Sprite
{
    private SpriteInfo? known;
    private SpriteInfo? inset;

    protected override void PaintFill(Painter painter, SpriteInfo sprite)
    {
        if (known != sprite)
            (known, inset) = (
                sprite,
                sprite with
                {
                    Uv = Inset(sprite.Uv, sprite.Texture.Width, sprite.Texture.Height),
                }
            );
        base.PaintFill(painter, inset!);
    }

    public static Rect Inset(Rect uv, int width, int height)
    {
        var (x, y) = (0.5f / width, 0.5f / height);
        return uv.Inset(x, y, x, y);
    }
}
