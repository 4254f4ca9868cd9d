/*
 * Ties the scene code to the game's own picture bundle and lays out rows of labels, so that
 * callers such as the help pages need not name the bundle.
 */
using Engine;
using Games.Kit;

namespace Game43;

/// <summary>The pictures of the game's bundle.</summary>
public static class Art
{
    public const string Bundle = "game43";

    /// <summary>
    /// Indexed by the constants of Area, so both must keep the same order.
    /// </summary>
    public static readonly string[] AreaNames = ["莊", "閒", "和", "莊對", "閒對"];

    public static SpriteInfo? CardBack => Atlas.Find(Bundle)?.Need("logo");

    /// <summary>Counted in bet units.</summary>
    public static Chips Chips { get; } = new(Bundle, "chip_s", [1, 2, 10, 20]);

    public static Sprite AddArt(
        this Node parent,
        string sprite,
        float x = 0,
        float y = 0,
        int width = 0,
        int height = 0
    ) => parent.AddSprite(sprite, x, y, width, height, Bundle);

    /// <summary>A line of labels, each in the middle of its column.</summary>
    public static Label[] AddCells(
        this Node row,
        float y,
        int width,
        IReadOnlyList<string> texts,
        TextStyle? style = null,
        int size = 19
    )
    {
        // Needs at least one text, or the division fails. Four texts in a width of 880 get cells
        // of 220, centred at -330, -110, 110 and 330.
        var cell = width / texts.Count;
        return
        [
            .. texts.Select((text, i) => row.AddLabel(text, (i + 0.5f) * cell - width / 2f, y, size, style, cell - 8)),
        ];
    }
}
