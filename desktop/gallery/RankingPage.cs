/*
 * Presents a ranking of a hundred thousand players through reused rows. Build sets up a
 * SliderPanel with a row template and a Ranking as its data source; the list calls repaintAsk with
 * an index and a row node, and Row.Show copies that player's ready-made texts into it. What lasts,
 * such as a like, is kept in the Player, because a row stands for different players in turn.
 */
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

    private static readonly string[] Faces = [.. Enumerable.Range(0, 40).Select(i => $"avatar_{i:00}")];
    private static readonly string[] Medals = ["icon_trophy1", "icon_trophy2", "icon_trophy3"];
    private static readonly Color Liked = Color.FromHex("#ff4a6a");

    public static void Build(Node page)
    {
        // Comes before the list is set up, since the faces in BuildRow are taken from this atlas.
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
        // Needs the template and the data source from the block above, so it follows it.
        list.SetItemCount(Players, true);
        page.AddButton("btn_blue", "榜首", 100, -218, 150, 56).Click.Add(list.MoveToUpPos);
        page.AddButton("btn_blue", "榜尾", 270, -218, 150, 56).Click.Add(list.MoveToBottomPos);
    }

    private static Node BuildRow()
    {
        var root = new Node("Row");
        // The root has the full row height of 66 while the picture is 6 lower, which leaves the
        // gap between rows.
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

    /// <summary>A player as the server would have sent him: all texts are there before the list asks.</summary>
    private sealed class Player(int place)
    {
        public string Place { get; } = $"{place + 1}";
        /// <summary>
        /// Since 5 shares no factor with the nine names, nine players in a row have nine different
        /// names: place 1 takes name 5, place 2 takes 10 % 9 = 1. The step of 7 does the same for
        /// the forty faces.
        /// </summary>
        public string Name { get; } = Names[place * 5 % Names.Length];
        public string Face { get; } = Faces[place * 7 % Faces.Length];
        /// <summary>
        /// Never rises with the place, so the list is in order of money. Place 0 gets 9,876,543,210
        /// / 9 = 1,097,393,690. Adding 9 also keeps the divisor above zero.
        /// </summary>
        public string Money { get; } = $"{9_876_543_210L / (place + 9):N0}";
        public bool Liked { get; set; }
    }

    private sealed class Ranking : ScrolledPanelDataCenter
    {
        /// <summary>
        /// The players are created together with the data source, texts included, so a repaint is a
        /// plain array lookup and builds no strings.
        /// </summary>
        private readonly Player[] players = [.. Enumerable.Range(0, Players).Select(place => new Player(place))];

        public void repaintAsk(int dataIndex, Node displayer) =>
            displayer.Need<Row>().Show(players[dataIndex], dataIndex);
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
        /// <summary>
        /// Replaced by Show. The click handler reads it at the moment of the click, so a like goes
        /// to the player now in the row.
        /// </summary>
        private Player player = null!;

        public void Show(Player shown, int place)
        {
            player = shown;
            // Places count from 0, so this marks the seventh player.
            Back.SpriteName = place == 6 ? "row_own" : "row";
            Medal.Enabled = place < Medals.Length;
            Place.Enabled = !Medal.Enabled;
            // Places 0 to 2 have a medal, the rest show their number in the same spot. Without
            // this check place 3 would read past the end of Medals.
            if (Medal.Enabled)
                Medal.SpriteName = Medals[place];
            (Place.Text, Name.Text, Money.Text) = (player.Place, player.Name, player.Money);
            Face.SpriteName = player.Face;
            ShowLike();
        }

        /// <summary>
        /// Attaches the handler once per row, not in Show, where it would pile up with each reuse.
        /// Like must already be set, so the setup block in BuildRow has to run before this.
        /// </summary>
        protected override void OnCreated() =>
            Like.Click.Add(() =>
            {
                player.Liked = !player.Liked;
                ShowLike();
                // The heart jumps to 1.8 times its size and shrinks back to 1 in 0.3 seconds.
                TweenScale.Begin(Heart.Node, 0.3f, 1).From = new(1.8f, 1.8f, 1);
            });

        private void ShowLike() => Heart.Color = player.Liked ? Liked : Color.White;
    }
}
