/*
 * Draws the fixed print of a betting area, in one form for the felt and another for the pages and
 * the help. AreaUnit's constructor calls AddToFelt or AddToPage with the cell's own print node, so
 * positions there count from the middle of the cell. AddHead is called once for each group and
 * works in the felt's coordinates instead. On the felt, kinds whose group shares a line of pays
 * there show only dice or numerals in the cell, while small, big, any triple and totals carry
 * their pay themselves.
 */
using Engine;

namespace Game27;

/// <summary>What is printed on an area: what it is a bet on, and what that pays.</summary>
internal static class AreaPrint
{
    private static readonly Color Ink = Color.FromHex("#ffe9b0");

    /// <summary>The areas of the felt and the heads of their groups. One corner of each cell is left to the chips.</summary>
    public static void AddToFelt(Node node, Area area)
    {
        switch (area.Kind)
        {
            // A broad cell: picture on the left, range and pay in the middle, and the right side
            // left free for the pile BetUnit puts there.
            case AreaKind.Small or AreaKind.Big:
                AddSize(node, area, -98, 0, 84);
                AddText(node, RangeOf(area), 10, 16, 28);
                AddText(node, $"×{area.Pays}", 10, -17, 26);
                break;
            case AreaKind.Triple:
                // Three corners of a square; the lower left one stays empty because BetUnit lays
                // the chips there.
                foreach (var (x, y) in ((int, int)[])[(-18, 21), (18, 21), (18, -17)])
                    AddDie(node, area.Number, x, y, 34);
                break;
            case AreaKind.AnyTriple:
                AddLeopard(node, -84, 17, 120);
                AddText(node, "全圍", 22, 16, 28);
                AddText(node, $"×{area.Pays}", 22, -17, 26);
                break;
            case AreaKind.Double:
                // The two dice run from upper left to lower right, which again frees the lower
                // left corner.
                AddDie(node, area.Number, -17, 23, 39);
                AddDie(node, area.Number, 17, -21, 39);
                break;
            case AreaKind.Total:
                // Moved 10 to the left, as the chips of a total lie at the right edge.
                node.AddNumber($"{area.Number}", -10, 12, 29, Align.Center, Scene.Art);
                AddText(node, $"×{area.Pays}", 0, -22, 18);
                break;
            case AreaKind.Combination:
                AddDie(node, area.Number, -15, 21, 29);
                AddDie(node, area.Second, 15, -20, 29);
                break;
            case AreaKind.Single:
                node.AddSprite($"numeral{area.Number}", -52, 0, 48, 48, Scene.Art);
                AddDie(node, area.Number, 0, 0, 44);
                break;
        }
    }

    /// <summary>One line for all areas of a group.</summary>
    public static void AddHead(Node felt, IReadOnlyList<int> areas)
    {
        // The first area speaks for the whole group, so a group must not be empty and its areas
        // must share kind and pay.
        var area = Area.All[areas[0]];
        // Read for every group, whatever its kind, so SinglePays needs at least three entries.
        var (one, two, three) = (Area.SinglePays[0], Area.SinglePays[1], Area.SinglePays[2]);
        var text = area.Kind switch
        {
            AreaKind.Triple => $"圍骰　×{area.Pays}",
            AreaKind.Double => $"對子　×{area.Pays}",
            AreaKind.Combination => $"兩個點數都出現　×{area.Pays}",
            _ => $"出現一顆　×{one}　　兩顆　×{two}　　三顆　×{three}",
        };
        // The smallest rectangle around all cells of the group; the head takes its width and sits
        // on its upper edge.
        var group = areas.Select(Felt.CellOnFelt).Aggregate((a, b) => a.Union(b));
        var (x, y) = (group.CenterX, group.MaxY + Felt.HeadHeight / 2);
        // Two larger than the room it fills, so it overlaps its surroundings by one on each side.
        felt.AddSprite("head", x, y, (int)group.Width + 2, Felt.HeadHeight + 2, Scene.Art);
        felt.AddLabel(text, x, y, 19, TextStyle.Ink);
    }

    /// <summary>On a page of the own-bet panel and in the help, where each area tells its pay.</summary>
    public static void AddToPage(Node node, Area area)
    {
        var pays = $"×{area.Pays}";
        switch (area.Kind)
        {
            case AreaKind.Small or AreaKind.Big:
                AddSize(node, area, 0, 14, 92);
                AddText(node, $"{RangeOf(area)}  {pays}", 0, -42, 17);
                break;
            case AreaKind.Triple:
                // The dice stand at x -56, -28 and 0, which leaves the right side to the pay at
                // 45.
                for (var i = 0; i < 3; i++)
                    AddDie(node, area.Number, 28 * i - 56, 0, 29);
                AddText(node, pays, 45, 0);
                break;
            case AreaKind.AnyTriple:
                AddLeopard(node, 0, 20, 104);
                AddText(node, $"全圍 {pays}", 0, -42, 17);
                break;
            case AreaKind.Double:
                AddDie(node, area.Number, 0, 32, 35);
                AddDie(node, area.Number, 0, -3, 35);
                AddText(node, pays, 0, -42);
                break;
            case AreaKind.Total:
                node.AddNumber($"{area.Number}", 0, 10, 40, Align.Center, Scene.Art);
                AddText(node, pays, 0, -19);
                break;
            case AreaKind.Combination:
                AddDie(node, area.Number, -16, 16, 34);
                AddDie(node, area.Second, 16, 16, 34);
                AddText(node, pays, 0, -25);
                break;
            case AreaKind.Single:
                node.AddSprite($"numeral{area.Number}", -42, 9, 44, 44, Scene.Art);
                AddDie(node, area.Number, 8, 9, 42);
                // A single number pays by how many dice show it, so all its pays are listed in
                // place of the one figure.
                AddText(node, string.Join(' ', Area.SinglePays.Select(times => $"×{times}")), -16, -24, 16);
                break;
        }
    }

    /// <summary>
    /// Anything but Big gets the lower range, so call it for Small and Big alone.
    /// </summary>
    private static string RangeOf(Area area) => area.Kind == AreaKind.Big ? "11-17" : "4-10";

    /// <summary>
    /// The height is eleven twelfths of the width in whole numbers: 84 gives 77, and 92 gives 84.
    /// </summary>
    private static void AddSize(Node node, Area area, float x, float y, int width) =>
        node.AddSprite(area.Kind == AreaKind.Big ? "Msg_big" : "Msg_small", x, y, width, width * 11 / 12, Scene.Art);

    private static void AddLeopard(Node node, float x, float y, int size) =>
        node.AddSprite("leopard_gold", x, y, size, size, Scene.Art);

    private static void AddDie(Node node, int face, float x, float y, int size) =>
        node.AddSprite($"si{face}", x, y, size, size, Scene.Art);

    /// <summary>
    /// The default size is the one for pays on a page; the colour is set afterwards and replaces
    /// that of the style.
    /// </summary>
    private static void AddText(Node node, string text, float x, float y, int size = 15) =>
        node.AddLabel(text, x, y, size, TextStyle.Outlined).Color = Ink;
}
