/*
 * Builds the help window with one tab for the instructions and one for each entry of the bet
 * table. Build makes the window and its tabs, and AddBet fills a page with the areas of the given
 * kinds, drawn by the same Felt and AreaPrint code that takes an area's cell and print, then
 * scaled to fit. Rule and limits are written above and below the sample.
 */
using Engine;

namespace Game27;

/// <summary>The help: how to play, and a page for each kind of bet with its areas as they lie on the felt.</summary>
internal static class Game27HelpBetArea
{
    private const string HowToPlay = """
        1. 點選桌面的任一區，選好籌碼，再點要押的格子。
        2. 按「完成」回到桌面，在倒數結束前按「確認」。每局可確認一次。
        3. 「續押」放上您上一次確認的押注，「取消」收回尚未確認的籌碼。
        4. 荷官擲出三顆骰子，中獎的格子會亮起。所有倍數都包含本金。
        5. 停止下注後，圍骰、全圍與組合可能出現紅色星章：該局倍數再加上星章的數字。
        6. 斷線或離開時，已確認的押注照常結算。
        """;

    /// <summary>
    /// The order is that of the tabs. Page 0 holds the instructions, so entry i fills page i + 1.
    /// </summary>
    private static readonly (string Tab, AreaKind[] Kinds, string Rule)[] Bets =
    [
        ("大小", [AreaKind.Small, AreaKind.Big], "總點數 4 至 10 為小，11 至 17 為大。開出豹子時大小通殺。"),
        ("圍骰", [AreaKind.Triple], "三顆骰子都是所押的點數。"),
        ("全圍", [AreaKind.AnyTriple], "三顆骰子點數相同，也就是豹子，不論幾點。"),
        ("對子", [AreaKind.Double], "至少兩顆骰子是所押的點數。"),
        ("點數", [AreaKind.Total], "三顆骰子的總點數與所押相同，豹子也算。"),
        ("組合", [AreaKind.Combination], "所押的兩個點數都出現。"),
        ("單骰", [AreaKind.Single], "所押的點數出現一顆、兩顆或三顆，倍數依序提高。"),
    ];

    public static Popup Build(Node parent)
    {
        var window = Scene.AddWindow(parent, "遊戲說明", 1120, 590);
        window.Body.AddSprite("reels_page", 0, -44, 1040, 424, Scene.Art);
        var tabs = new Tabs(window.Body, 0, 198, 126, ["玩法", .. Bets.Select(bet => bet.Tab)]);
        // The lines stand 62 apart, the first at 110 and the sixth at -200.
        foreach (var (i, line) in HowToPlay.Split('\n').Index())
            tabs.Page(0).AddLabel(line, -480, 110 - 62 * i, 25, TextStyle.Outlined, 960, Align.Left);
        foreach (var (i, bet) in Bets.Index())
            AddBet(tabs.Page(i + 1), bet.Kinds, bet.Rule);
        return window;
    }

    /// <summary>Of an area, by its page.</summary>
    private static readonly int[] SampleHeights = [134, 66, 86, 86];

    private static void AddBet(Node page, AreaKind[] kinds, string rule)
    {
        var areas = Enumerable.Range(0, Area.Count).Where(area => kinds.Contains(Area.All[area].Kind)).ToArray();
        // Page, cell size and limits are read from the first area alone, so the areas under one
        // tab must share them, and there must be at least one.
        var first = Area.All[areas[0]];
        var size = Felt.CellOf(areas[0], new(0, 0, Felt.PageWidth, SampleHeights[first.Page - 1])).Size;
        var rows = areas.Length > 2 ? 2 : 1;
        // Rounds up: seven areas in two rows need four columns.
        var columns = (areas.Length + rows - 1) / rows;
        // The largest zoom that keeps the sample within 980 by 236, but no more than 2.
        var zoom = Math.Min(2, Math.Min(980 / (columns * size.X), 236 / (rows * size.Y)));
        var sample = page.AddNode("Areas", 0, -44);
        sample.LocalScale = new(zoom, zoom, 1);
        foreach (var (i, area) in areas.Index())
        {
            // Centres the grid on the node. With four columns, area 5 falls in column 1 of the
            // second row, half a cell to the left and half a cell down.
            var at =
                size * new System.Numerics.Vector2(i % columns - (columns - 1) / 2f, (rows - 1) / 2f - i / columns);
            AreaPrint.AddToPage(Felt.AddCell(sample, area, Rect.Around(at, size)).Node, Area.All[area]);
        }
        page.AddLabel(rule, 0, 124, 27, TextStyle.Gold, 980);
        // The limit at level 1 is presented as the amount per level.
        var limits = $"每格上限：等級 × {first.Limit(1):N0}，最高 {first.Limit(Area.TopLimitLevel):N0}";
        page.AddLabel(limits, 0, -214, 22, TextStyle.Outlined);
    }
}
