using Engine;

/// <summary>A playing card of any size. To turn it, narrow it to nothing, change its <see cref="Face"/> and widen it.</summary>
public sealed class PlayingCard : Widget
{
    private (SpriteInfo Sprite, CardMark Mark)[] marks = [];

    /// <summary>None shows the back.</summary>
    public CardFace? Face
    {
        get;
        set
        {
            field = value;
            marks = value is { } face ? Find(face.Picture().Concat(face.Indices())) : [];
        }
    }

    /// <summary>The usual back, unless a game gives its own.</summary>
    public SpriteInfo? Back { get; set; } = Atlas.Find(CardPrint.Art)?.Need("back");

    /// <summary>A card that lies face down.</summary>
    public static PlayingCard Create(Node parent, float x, float y, int width)
    {
        var card = parent.AddNode("Card", x, y).Add<PlayingCard>();
        card.SetSize(width, width * CardPrint.Height / CardPrint.Width);
        return card;
    }

    /// <summary>The sprites of the marks, for whoever draws a card in another way.</summary>
    public static (SpriteInfo Sprite, CardMark Mark)[] Find(IEnumerable<CardMark> marks) =>
        [
            .. from mark in marks
            let sprite = Atlas.Find(CardPrint.Art)?.Need(mark.Sprite)
            where sprite != null
            select (sprite, Trim(mark, sprite)),
        ];

    protected override void Paint(Painter painter)
    {
        if (Face == null && Back is { Texture.Disposed: false })
            painter.Quad(Back.Texture, LocalRect, Back.Uv);
        foreach (var (sprite, mark) in marks)
        {
            var middle = LocalRect.At(mark.Area.CenterX, mark.Area.CenterY);
            var size = mark.Area.Size * LocalRect.Size;
            if (!sprite.Texture.Disposed)
                painter.Quad(sprite.Texture, middle, size, mark.UpsideDown ? 180 : 0, sprite.Uv, mark.Ink);
        }
    }

    /// <summary>Leaves out the clear edges that the atlas has cut off.</summary>
    private static CardMark Trim(CardMark mark, SpriteInfo sprite)
    {
        var (across, up) = (mark.Area.Width / sprite.Width, mark.Area.Height / sprite.Height);
        var (left, bottom, right, top) = sprite.Trimmed;
        if (mark.UpsideDown)
            (left, bottom, right, top) = (right, top, left, bottom);
        return mark with { Area = mark.Area.Inset(left * across, bottom * up, right * across, top * up) };
    }
}
