using Engine;

namespace Game27;

/// <summary>Where the areas lie: on the felt, and row by row on the pages of the own-bet panel.</summary>
internal static class Felt
{
    public const int Width = 960;
    public const int Height = 478;

    /// <summary>Of a page.</summary>
    public const int PageWidth = 1160;
    public const int PageHeight = 372;

    /// <summary>Of the line above a group of areas that pay alike. On the felt it stands in place of their single pays.</summary>
    public const int HeadHeight = 26;

    /// <summary>Of small, big and any triple, which lie above the doubles and triples of their row.</summary>
    private const int TopHeight = 84;

    private static readonly int[] RowHeights = [210, 70, 106, 92];

    /// <summary>The areas of a page, from 1, lie in one row.</summary>
    public static Rect RowOf(int page) =>
        new(-Width / 2, Height / 2 - RowHeights.Take(page).Sum(), Width, RowHeights[page - 1]);

    public static Rect CellOnFelt(int index)
    {
        var area = Area.All[index];
        var row = RowOf(area.Page);
        var top = row with { Y = row.MaxY - TopHeight, Width = Width / 3, Height = TopHeight };
        var (isHigh, third) = (area.Number > 3, (area.Number - 1) % 3);
        var pair = new Rect(row.X, row.Y, Width / 12, row.Height - TopHeight - HeadHeight);
        return area.Kind switch
        {
            AreaKind.Small => top,
            AreaKind.AnyTriple => top with { X = top.MaxX },
            AreaKind.Big => top with { X = top.MaxX + top.Width },
            AreaKind.Double => pair with { X = pair.X + pair.Width * ((isHigh ? 9 : 0) + third) },
            AreaKind.Triple => pair with { X = pair.X + pair.Width * ((isHigh ? 6 : 3) + third) },
            AreaKind.Total => CellOf(index, row),
            _ => CellOf(index, row with { Height = row.Height - HeadHeight }),
        };
    }

    /// <summary>The areas that share a head. Triples and doubles lie in two groups, low numbers and high ones.</summary>
    public static IEnumerable<IGrouping<(AreaKind Kind, bool IsHigh), int>> Groups() =>
        Enumerable
            .Range(0, Area.Count)
            .Where(HasHead)
            .GroupBy(index => (Area.All[index].Kind, IsHigh: Area.All[index] is { Page: 1, Number: > 3 }));

    /// <summary>The place of an area within its row, however large that is drawn.</summary>
    public static Rect CellOf(int index, Rect row)
    {
        var area = Area.All[index];
        if (area.Page > 1)
        {
            var fellows = Area.All.Where(other => other.Page == area.Page).ToList();
            var width = row.Width / fellows.Count;
            return new(row.X + fellows.IndexOf(area) * width, row.Y, width, row.Height);
        }
        // the low numbers on the left, the high ones on the right; in units of the page
        var (isHigh, third) = (area.Number > 3, (area.Number - 1) % 3);
        var (x, wide) = area.Kind switch
        {
            AreaKind.Small => (0, 150),
            AreaKind.Double => ((isHigh ? 788 : 150) + 74 * third, 74),
            AreaKind.Triple => (isHigh ? 640 : 372, 148),
            AreaKind.AnyTriple => (520, 120),
            _ => (1010, 150),
        };
        var cell = row with { X = row.X + row.Width * x / PageWidth, Width = row.Width * wide / PageWidth };
        return area.Kind == AreaKind.Triple
            ? cell with
            {
                Y = row.Y + row.Height * (2 - third) / 3,
                Height = row.Height / 3,
            }
            : cell;
    }

    public static Sprite AddCell(Node parent, int index, Rect cell)
    {
        var area = Area.All[index];
        var look = area.Kind switch
        {
            AreaKind.Small => "cell_blue",
            AreaKind.Big => "cell_red",
            AreaKind.Triple or AreaKind.AnyTriple => "cell_wine",
            // in the colour of the bet on small or big that the same throw wins
            AreaKind.Total => area.Number <= 10 ? "cell_low" : "cell_high",
            AreaKind.Single => "cell_dark",
            _ => "cell",
        };
        // the cells are the felt itself, so they overlap a little and leave no seam
        var (width, height) = ((int)cell.Width + 2, (int)cell.Height + 1);
        var plate = parent.AddSprite(look, cell.CenterX, cell.CenterY, width, height, Scene.Art);
        plate.Node.Name = $"area{index}";
        return plate;
    }

    private static bool HasHead(int index) =>
        Area.All[index].Kind is not (AreaKind.Total or AreaKind.AnyTriple or AreaKind.Small or AreaKind.Big);
}
