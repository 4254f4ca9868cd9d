/*
 * Shows ten thousand gifts with nine row objects. Build makes the rows and gives them one shared
 * set of collected gift numbers; WrapContent then hands a row back through InitItem whenever it is
 * to stand for another index, and Row.Show rewrites its contents. Row.Take adds to the shared set,
 * so a gift stays collected when its row moves on to another one.
 */
using Engine;

namespace Desktop;

/// <summary>Ten thousand gifts from a dozen rows: what was collected belongs to the gift, not to the row that shows it.</summary>
internal static class ListPage
{
    private const int Gifts = 10_000;
    private const int RowHeight = 72;
    private const int Width = 880;
    private const int Height = 500;

    private static readonly (string Icon, string Name)[] Kinds =
    [
        ("icon_gift", "登入禮物"),
        ("icon_pig", "小豬存錢筒"),
        ("icon_clover", "幸運草的祝福"),
        ("icon_chest", "尋寶獎勵"),
        ("icon_heart", "好友送來的心意"),
        ("icon_ticket", "嘉年華門票"),
        ("icon_star", "每日任務"),
    ];

    public static void Build(Node page)
    {
        var collected = new HashSet<int>();
        var rows = page.AddScrollArea(-14, -6, Width, Height).Node.AddNode("Rows");
        // 500 / 72 is 6 in whole numbers, so nine rows are built. At most eight can be partly in
        // view at once, which leaves one in reserve.
        for (var i = 0; i < Height / RowHeight + 3; i++)
            BuildRow(rows, collected);
        rows.Add<WrapContent>(wrap =>
        {
            (wrap.ItemSize, wrap.MinIndex, wrap.MaxIndex) = (RowHeight, 1 - Gifts, 0);
            // Indices run downwards from 0 to -9999, so the sign is turned to get gift numbers
            // from 0 to 9999.
            wrap.InitItem = (row, _, index) => row.Need<Row>().Show(-index);
        });
    }

    private static void BuildRow(Node parent, HashSet<int> collected)
    {
        var back = parent.AddSprite("row", 0, 0, Width - 16, RowHeight - 8).Node;
        back.Add<DragScroll>();
        var row = back.Add<Row>(row =>
        {
            row.Collected = collected;
            row.Icon = back.AddSprite("icon_gift", -385, 0, 50, 50);
            row.Name = back.AddLabel("", -340, 0, 24, TextStyle.Outlined, 330, Align.Left);
            back.AddSprite("icon_coin", 90, 0, 36, 36);
            row.Coins = back.AddLabel("", 118, 0, 26, TextStyle.Gold, 130, Align.Left);
            row.Collect = back.AddButton("btn_green", "領取", 345, 0, 140, 56);
            row.Check = back.AddSprite("check_on", 345, 0);
        });
        row.Collect.Node.Add<DragScroll>();
        row.Collect.Click.Add(row.Take);
    }

    private sealed class Row : Component
    {
        public HashSet<int> Collected = null!;
        public Sprite Icon = null!;
        public Label Name = null!;
        public Label Coins = null!;
        public Button Collect = null!;
        public Sprite Check = null!;
        /// <summary>
        /// The gift this row stands for at the moment. Show replaces it, and Take reads it at the
        /// click.
        /// </summary>
        private int gift;

        public void Show(int index)
        {
            gift = index;
            var (icon, name) = Kinds[index % Kinds.Length];
            Icon.SpriteName = icon;
            Name.Text = $"{index + 1}. {name}";
            // Gives amounts from 1,000 to 9,900 that depend on the index alone, so a gift has the
            // same price whenever it returns. Index 3: 111 % 90 + 10 = 31, shown as 3,100.
            Coins.Text = $"{(index * 37 % 90 + 10) * 100:N0}";
            ShowCollected();
        }

        public void Take()
        {
            Collected.Add(gift);
            ShowCollected();
        }

        /// <summary>
        /// Tick and button exclude each other. It has to run after gift has changed, or a reused
        /// row would keep the state of the gift it showed before.
        /// </summary>
        private void ShowCollected()
        {
            Check.Enabled = Collected.Contains(gift);
            Collect.Node.Active = !Check.Enabled;
        }
    }
}
