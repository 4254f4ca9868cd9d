/*
 * Shows the tables and turns a press on one into a login request. A press runs through Choose,
 * which remembers the table and hands over to a RemindCoin check; the callbacks registered in the
 * constructor then lead to Enter, which sends the request and marks the panel as waiting. Head
 * counts travel the other way: a packet or a single change reaches Table.setNumber, which updates
 * the figure and the seated people together.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;
using Public;
using Utility;

namespace Game27;

/// <summary>The list of tables, with the people who sit at each.</summary>
public sealed class TablePanel
{
    /// <summary>
    /// The layout in Table is made for two: the indexes 0 and 1 stand at x -320 and 320 and show
    /// the dice 1 to 3 and 4 to 6. A third would stand at 960 and ask for the faces 7 to 9.
    /// </summary>
    private const int m_nMaxTable = 2;
    private const int TitleText = 25305;

    private readonly Game27 m_root;
    private readonly Table[] m_Tables;
    /// <summary>
    /// Carries the choice from the press to Enter, because the RemindCoin callbacks are not told
    /// which table was meant.
    /// </summary>
    private int m_iChooseTable;

    public TablePanel(Game27 root, World river)
    {
        (m_root, Node) = (root, SlotScene.AddLayer(root.Node, "TablePanel", 1));
        river.AddDrift("petal");
        Node.AddRays(0, 200, 420);
        Node.AddSprite("title", 0, 215, atlas: Scene.Art).Node.AddGlintsRound();
        Character.Create(Node.AddEdge("Deck", bottom: SlotPanelScene.Height), Scene.Art, "hero", 170, 0, -12);
        var bar = Scene.AddBar(Node);
        bar.AddSprite("ribbon", 0, 0, atlas: Scene.Art);
        bar.AddLabel(ZibUtility.GetSystemMsg(TitleText), 0, 2, 34, TextStyle.Gold);
        // Needs Node to be set already, as each table hangs itself below it.
        m_Tables = [.. Enumerable.Range(0, m_nMaxTable).Select(index => new Table(this, index))];
        RemindCoin.instance.signOriginallyCoinCall(_ => Enter(XMain.Coins));
        RemindCoin.instance.signOriginallyBillsCall(_ => Enter(XMain.Bills));
    }

    public Node Node { get; }

    /// <summary>A seat has been asked for: a second request would be refused, and throw the seated player out.</summary>
    public bool IsWaiting { get; set; }

    public IEnumerable<int> Counts => m_Tables.Select(table => table.m_nNowNumber);

    /// <summary>
    /// The first byte is skipped and each further one is a table's count: after it, 5 and 12 mean
    /// five people at table 0 and twelve at table 1. A table the packet is too short for gets 0.
    /// </summary>
    public void recvTablePlayerNumber(byte[] packet)
    {
        foreach (var (i, table) in m_Tables.Index())
            table.setNumber(packet.ElementAtOrDefault(1 + i));
    }

    /// <summary>
    /// An index outside the list is ignored, and a change that would go below zero ends at zero.
    /// </summary>
    public void ChangeCount(int index, int change)
    {
        if (m_Tables.ElementAtOrDefault(index) is { } table)
            table.setNumber(table.m_nNowNumber + change);
    }

    public void enterOneTableBySliver(int index) => Choose(index, RemindCoin.instance.checkCoin);

    public void enterOneTableByGold(int index) => Choose(index, RemindCoin.instance.checkGoldCoin);

    private void Choose(int index, Action<Node> checkMoney)
    {
        if (!m_root.HasService || IsWaiting)
            return;
        // Stored before the check, so that Enter finds the right table whenever its callback
        // comes.
        m_iChooseTable = index;
        checkMoney(Node);
    }

    private void Enter(int coinType)
    {
        // Coins are told by an extra byte 1, bills by its absence: table 1 is sent as 1, 1 for
        // coins and as 1 alone for bills.
        byte[] currency = coinType == XMain.Coins ? [1] : [];
        m_root.Send(Messages.Of(EDiceCommand.LoginTable, [(byte)m_iChooseTable, .. currency]));
        // The number is set when the request goes out, without waiting for an answer.
        m_root.m_Main.setTableNo(m_iChooseTable);
        (XMain.coinType, IsWaiting) = (coinType, true);
    }

    private sealed class Table
    {
        private const int Places = 24;

        private readonly SeatIcons people;
        private readonly Label m_txtNumber;

        public Table(TablePanel list, int index)
        {
            var node = list.Node.AddNode($"table{index}", index * 640 - 320, -70);
            people = new(node, Scene.Art, Enumerable.Range(0, Places).Select(PlaceOf));
            var top = node.AddButton("tray", "", 0, -10, 520, 270, Scene.Art);
            top.Click.Add(() => list.enterOneTableBySliver(index));
            // The dice stand at x -62, 0 and 62, the middle one 10 higher.
            foreach (var (i, face) in ((int[])[1 + 3 * index, 2 + 3 * index, 3 + 3 * index]).Index())
                Die.Create(top.Node, 62 * i - 62, 56 + i % 2 * 10, 38, face).Pips = DiceSprites.Colors;
            // Each side gets six chips in pairs of one kind. At table 0 the left pile is c6, c6,
            // c1, c1, c2, c2 from the bottom; the 6 that is added keeps the remainder from turning
            // negative when side is -1.
            foreach (var side in (int[])[-1, 1])
                for (var chip = 0; chip < 6; chip++)
                    top.Node.AddSprite(
                        $"c{(chip / 2 + index + side + 6) % 6 + 1}",
                        side * 158,
                        6 + 5 * chip,
                        52,
                        41,
                        Scene.Art
                    );
            top.Node.AddLabel($"第 {index + 1} 桌", 0, -4, 38, TextStyle.Title);
            m_txtNumber = top.Node.AddLabel("", 0, -46, 22, TextStyle.Outlined);
            AddEnter("btnEnter", "green", "金幣入座", -104, list.enterOneTableBySliver);
            AddEnter("btnEnterBills", "blue", "鈔票入座", 104, list.enterOneTableByGold);
            // Comes last, since it writes to both the label and the people.
            setNumber(0);

            void AddEnter(string name, string color, string caption, float x, Action<int> enter) =>
                node.AddTextButton(color, caption, x, -128, () => enter(index), 200, 72).Node.Name = name;
        }

        public int m_nNowNumber { get; private set; }

        public void setNumber(int count)
        {
            m_nNowNumber = Math.Max(0, count);
            m_txtNumber.Text = $"{m_nNowNumber} 位玩家";
            people.Show(m_nNowNumber);
        }

        /// <summary>Two rows along the table's far side, each filled from its middle.</summary>
        private static Vector2 PlaceOf(int seat)
        {
            const int inRow = Places / 2;
            // Even seats go left and odd ones right, stepping outwards: seats 0, 1 and 2 lie at x
            // -20, 20 and -60. The second row is closer set, 36 apart, and moved 20 to the right,
            // so seats 12 and 13 lie at 2 and 38.
            var (row, i) = Math.DivRem(seat, inRow);
            var x = (i / 2 + 0.5f) * (i % 2 * 2 - 1) * (40 - 4 * row) + row * 20;
            // The row bends along an ellipse, from y about 42 near the middle to -8 at x 220. The
            // root needs x within about 268 of the middle; 32 places at this spacing would reach
            // 300 and give NaN.
            return new(x, 118 * MathF.Sqrt(1 - x * x / 72_000) - 76 + row * 34);
        }
    }
}
