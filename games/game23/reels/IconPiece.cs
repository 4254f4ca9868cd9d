/*
 * Draws one cell of a reel from the Piece it was last given. Show picks the sprite and how much of
 * the cell it fills; PaintFill then cuts a giant's share out of its picture, so that neighbouring
 * cells together show it whole. SlotBar reads Piece back to pass it on to the cell below.
 */
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>A cell's picture: a symbol in its middle, or all of the cell filled with a part of a giant.</summary>
public sealed class IconPiece : Sprite
{
    /// <summary>
    /// Indexed by icon, so 3 gives giant_03. An icon above Icons.Bonus has no entry.
    /// </summary>
    private static readonly string[] GiantNames =
    [
        .. Enumerable.Range(0, Icons.Bonus + 1).Select(icon => $"giant_{icon:00}"),
    ];

    /// <summary>
    /// In fractions of the cell: a symbol half as wide as its cell starts at 0.25 and is 0.5 wide.
    /// </summary>
    private Rect middle;

    public Piece Piece { get; private set; }

    public static IconPiece Create(Node parent, SlotScene kit) =>
        parent
            .AddNode("Icon")
            .Add<IconPiece>(piece =>
            {
                var (width, height) = (kit.Shape.CellWidth, kit.Shape.CellHeight);
                piece.Atlas = kit.Art;
                piece.SetSize((int)width, (int)height);
                var (wide, high) = (kit.SymbolSize / width, kit.SymbolSize / height);
                piece.middle = new((1 - wide) / 2, (1 - high) / 2, wide, high);
            });

    /// <summary>
    /// Blurring affects single symbols only; a giant keeps its sharp picture at full speed.
    /// </summary>
    public void Show(Piece piece, bool isBlurred = false)
    {
        Piece = piece;
        DrawnPart = piece.IsGiant ? Rect.One : middle;
        SpriteName =
            piece.IsGiant ? GiantNames[piece.Icon]
            : isBlurred ? SymbolNames.Blurred(piece.Icon)
            : SymbolNames.Of(piece.Icon);
    }

    protected override void PaintFill(Painter painter, SpriteInfo sprite)
    {
        if (!Piece.IsGiant)
        {
            base.PaintFill(painter, sprite);
            return;
        }
        // In a giant of 4, the part in column 1 of the top row has 3 rows below it, so it starts a
        // quarter from the left and three quarters up, and is a quarter wide and high. Rows are
        // counted from below because the picture's Y is.
        var (width, height) = (sprite.Uv.Width / Piece.Size, sprite.Uv.Height / Piece.Size);
        painter.Quad(
            sprite.Texture,
            LocalRect,
            new(sprite.Uv.X + width * Piece.Column, sprite.Uv.Y + height * Piece.RowsBelow, width, height)
        );
    }
}
