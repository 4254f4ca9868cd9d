using Engine;

namespace Game27;

/// <summary>Where the areas lie and what is printed on them: on the felt, and enlarged on the pages of the own-bet panel.</summary>
internal static class Felt
{
    public const int Width = 1160;
    public const int Height = 352;

    private static readonly int[] RowHeights = [120, 78, 84, 70];
    private static readonly Color Print = Color.FromHex("#ffe9b0");

    /// <summary>The row of a page, from 1.</summary>
    public static Rect RowOf(int page) =>
        new(-Width / 2, Height / 2 - RowHeights.Take(page).Sum(), Width, RowHeights[page - 1]);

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
        // the low numbers on the left, the high ones on the right; in units of the felt
        var (isHigh, third) = (area.Number > 3, (area.Number - 1) % 3);
        var (x, wide) = area.Kind switch
        {
            AreaKind.Small => (0, 150),
            AreaKind.Double => ((isHigh ? 788 : 150) + 74 * third, 74),
            AreaKind.Triple => (isHigh ? 640 : 372, 148),
            AreaKind.AnyTriple => (520, 120),
            _ => (1010, 150),
        };
        var cell = row with { X = row.X + row.Width * x / Width, Width = row.Width * wide / Width };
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
            AreaKind.Total or AreaKind.Single => "cell_dark",
            _ => "cell",
        };
        // the cells are the felt itself, so they overlap a little and leave no seam
        var (width, height) = ((int)cell.Width + 2, (int)cell.Height + 1);
        var plate = parent.AddSprite(look, cell.CenterX, cell.CenterY, width, height, Scene.Art);
        plate.Node.Name = $"area{index}";
        return plate;
    }

    /// <summary>What the area is a bet on and what it pays, around the node's middle.</summary>
    /// <param name="besideChips">The print keeps to the left, where no pile of chips can cover it.</param>
    public static void AddPrint(Node node, Area area, bool besideChips = false)
    {
        var (pays, x) = ($"×{area.Pays}", besideChips ? -16 : 0);
        switch (area.Kind)
        {
            case AreaKind.Small or AreaKind.Big:
                var isBig = area.Kind == AreaKind.Big;
                node.AddSprite(isBig ? "Msg_big" : "Msg_small", x, 14, 92, 84, Scene.Art);
                AddText($"{(isBig ? "11-17" : "4-10")}  {pays}", 0, -42, 17);
                break;
            case AreaKind.Triple:
                for (var i = 0; i < 3; i++)
                    AddDie(area.Number, (besideChips ? 24 : 28) * i - 56, 0, besideChips ? 25 : 29);
                AddText(pays, besideChips ? 23 : 45, besideChips ? 5 : 0, besideChips ? 13 : 15);
                break;
            case AreaKind.AnyTriple:
                node.AddSprite("leopard_gold", x, 20, 80, 80, Scene.Art);
                AddText($"全圍 {pays}", 0, -42, 17);
                break;
            case AreaKind.Double:
                AddDie(area.Number, x, 32, 35);
                AddDie(area.Number, x, -3, 35);
                AddText(pays, 0, -42);
                break;
            case AreaKind.Total:
                node.AddNumber($"{area.Number}", x, 12, besideChips ? 36 : 44, Align.Center, Scene.Art);
                AddText(pays, x, -19);
                break;
            case AreaKind.Combination when besideChips:
                AddDie(area.Number, x, 21, 29);
                AddDie(area.Second, x, -6, 29);
                AddText(pays, x, -27);
                break;
            case AreaKind.Combination:
                AddDie(area.Number, -16, 16, 34);
                AddDie(area.Second, 16, 16, 34);
                AddText(pays, 0, -25);
                break;
            case AreaKind.Single:
                node.AddSprite($"numeral{area.Number}", -42, 9, 44, 44, Scene.Art);
                AddDie(area.Number, 8, 9, 42);
                AddText(string.Join(' ', Area.SinglePays.Select(times => $"×{times}")), -16, -22, 14);
                break;
        }

        void AddDie(int face, float atX, float y, int size) =>
            node.AddSprite($"si{face}", atX, y, size, size, Scene.Art);

        void AddText(string text, float atX, float y, int size = 15) =>
            node.AddLabel(text, atX, y, size, TextStyle.Outlined).Color = Print;
    }
}
