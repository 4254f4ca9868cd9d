using Engine;

namespace Desktop;

/// <summary>Ten thousand rows from a dozen objects.</summary>
internal static class ListPage
{
    private const int Rows = 10_000;
    private const int RowHeight = 64;
    private const int ListWidth = 880;
    private const int ListHeight = 500;

    private static readonly string[] Names =
    [
        "龍門小虎",
        "月下狐仙",
        "幸運熊貓",
        "黃金海豚",
        "雷霆戰士",
        "糖果女王",
        "竹林隱士",
        "深海船長",
    ];

    public static void Build(Node page)
    {
        var rows = page.AddScrollArea(-14, -6, ListWidth, ListHeight).Node.AddNode("Rows");
        for (var i = 0; i < ListHeight / RowHeight + 3; i++)
            BuildRow(rows);
        rows.Add<WrapContent>(wrap =>
        {
            (wrap.ItemSize, wrap.MinIndex, wrap.MaxIndex) = (RowHeight, 1 - Rows, 0);
            wrap.InitItem = (row, _, index) => row.Need<Row>().Show(-index);
        });
    }

    private static void BuildRow(Node parent)
    {
        var back = parent.AddSprite("row", 0, 0, ListWidth - 16, RowHeight - 6);
        back.Node.Add<DragScroll>();
        back.Node.Add<Row>(row =>
        {
            row.Back = back;
            row.Medal = back.Node.AddSprite("icon_trophy1", -390, 0, 44, 44);
            row.Place = back.Node.AddLabel("", -390, 0, 24, TextStyle.Outlined, 80);
            row.Name = back.Node.AddLabel("", -320, 0, 24, TextStyle.Outlined, 300, Align.Left);
            back.Node.AddSprite("icon_coin", 190, 0, 36, 36);
            row.Money = back.Node.AddLabel("", 410, 0, 26, TextStyle.Gold, 190, Align.Right);
        });
    }

    private sealed class Row : Component
    {
        public Sprite Back = null!;
        public Sprite Medal = null!;
        public Label Place = null!;
        public Label Name = null!;
        public Label Money = null!;

        public void Show(int index)
        {
            var podium = index < 3;
            Back.SpriteName = index == 6 ? "row_own" : "row";
            Medal.Enabled = podium;
            if (podium)
                Medal.SpriteName = $"icon_trophy{index + 1}";
            Place.Text = podium ? "" : $"{index + 1}";
            Name.Text = $"{Names[index * 5 % Names.Length]} {index * 7919 % 997:000}";
            Money.Text = (987_654_321L / (index + 1) * 10).ToString("N0");
        }
    }
}
