using Engine;

namespace Desktop;

/// <summary>A hundred thousand players in a list that has objects for one page.</summary>
internal static class RankingPage
{
    private const int Players = 100_000;
    private const int RowHeight = 66;
    private const int Width = 860;
    private const int Height = 410;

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
        "魔法學徒",
    ];

    public static void Build(Node page)
    {
        Assets.Load("playerimage");
        var view = page.AddScrollArea(-26, 38, Width, Height);
        var list = page.AddNode("Ranking")
            .Add<SliderPanel>(ranking =>
            {
                (ranking.m_Panel, ranking.m_ScrollView, ranking.m_SliderBar) = (view.Panel, view, view.VerticalBar);
                ranking.m_Container = view.Node.AddNode("Rows").Add<Sprite>();
                (ranking.m_ItemTemplate, ranking.m_DataCenter) = (new(BuildRow), new Ranking());
                ranking.m_UpBtn = page.AddButton("btn_purple", "上一頁", -320, -218, 150, 56);
                ranking.m_DownBtn = page.AddButton("btn_purple", "下一頁", -150, -218, 150, 56);
            });
        list.SetItemCount(Players, true);
        page.AddButton("btn_blue", "榜首", 100, -218, 150, 56).Click.Add(list.MoveToUpPos);
        page.AddButton("btn_blue", "榜尾", 270, -218, 150, 56).Click.Add(list.MoveToBottomPos);
    }

    private static Node BuildRow()
    {
        var root = new Node("Row");
        root.Add<Sprite>(size => size.SetSize(Width, RowHeight));
        root.Add<DragScroll>();
        var back = root.AddSprite("row", 0, 0, Width - 12, RowHeight - 6);
        root.Add<Row>(row =>
        {
            row.Back = back;
            row.Medal = root.AddSprite("icon_trophy1", -378, 0, 48, 48);
            row.Place = root.AddLabel("", -378, 0, 22, TextStyle.Outlined, 86);
            row.Face = root.AddSprite("avatar_00", -300, 0, 50, 50, "playerimage");
            row.Name = root.AddLabel("", -262, 0, 24, TextStyle.Outlined, 280, Align.Left);
            root.AddSprite("icon_coin", 120, 0, 34, 34);
            row.Money = root.AddLabel("", 330, 0, 26, TextStyle.Gold, 190, Align.Right);
            row.Like = root.AddButton("square_blue", "", 388, 0, 46, 46);
            row.Heart = row.Like.Node.AddSprite("sign_heart", 0, 1, 30, 30);
        });
        return root;
    }

    private sealed class Ranking : ScrolledPanelDataCenter
    {
        private readonly HashSet<int> liked = [];

        public void repaintAsk(int dataIndex, Node displayer)
        {
            var row = displayer.Need<Row>();
            var podium = dataIndex < 3;
            row.Back.SpriteName = dataIndex == 6 ? "row_own" : "row";
            row.Medal.Enabled = podium;
            if (podium)
                row.Medal.SpriteName = $"icon_trophy{dataIndex + 1}";
            row.Place.Text = podium ? "" : $"{dataIndex + 1}";
            row.Face.SpriteName = $"avatar_{dataIndex * 7 % 40:00}";
            row.Name.Text = Names[dataIndex * 5 % Names.Length];
            row.Money.Text = $"{9_876_543_210L / (dataIndex + 9):N0}";
            ShowLike();
            row.Like.Click.Set(() =>
            {
                if (!liked.Remove(dataIndex))
                    liked.Add(dataIndex);
                ShowLike();
                TweenScale.Begin(row.Heart.Node, 0.3f, 1).From = new(1.8f, 1.8f, 1);
            });

            void ShowLike() => row.Heart.Color = Color.FromHex(liked.Contains(dataIndex) ? "#ff4a6a" : "#ffffff");
        }
    }

    private sealed class Row : Component
    {
        public Sprite Back = null!;
        public Sprite Medal = null!;
        public Sprite Face = null!;
        public Sprite Heart = null!;
        public Label Place = null!;
        public Label Name = null!;
        public Label Money = null!;
        public Button Like = null!;
    }
}
