/*
 * Shows the tables one can sit down at and logs the player in to the one he picks. A click on a
 * Table's button stores the table number and starts a check in RemindCoin; the callbacks
 * registered in the constructor then lead to Enter, which sends the login and hides the list. The
 * number therefore has to survive in a field between click and callback. Table draws one entry and
 * keeps its picture, head count and buttons in step with its two properties.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;
using Utility;

namespace Game43;

/// <summary>The list of tables.</summary>
public sealed class TablePanel
{
    public const int maxTable = 2;

    private const int ChooseText = 25305;

    private readonly Dictionary<int, Table> tables = [];
    private readonly GameCenter center;
    /// <summary>
    /// Counted from 1, unlike the index of the tables.
    /// </summary>
    private int tableNumber;

    public TablePanel(Node parent, GameCenter center)
    {
        this.center = center;
        Node = SlotScene.AddLayer(parent, "Tables", 1);
        Node.AddArt("title", 0, 228).Node.AddGlintsRound();
        Node.AddLabel(ZibUtility.GetSystemMsg(ChooseText), 0, 150, 28, TextStyle.Gold);
        Node.AddArt("carpet", 0, -300);
        Character.Create(Node, Art.Bundle, "peacock_player", 210, 0, -312).CastShadow();
        // Which of these two callbacks runs decides the kind of money; the click itself only
        // chooses which check is made.
        RemindCoin.instance.signOriginallyCoinCall(_ => Enter(XMain.Coins));
        RemindCoin.instance.signOriginallyBillsCall(_ => Enter(XMain.Bills));
    }

    public Node Node { get; }

    public Table? this[int index] => tables.GetValueOrDefault(index);

    public void addTable(int index, bool fixedType, int number)
    {
        // A table that is known already is updated in place, so its nodes are built only once.
        var table = this[index] ?? (tables[index] = new(this, index));
        (table.fixedType, table.number) = (fixedType, number);
    }

    /// <summary>
    /// A table that has not been added yet counts as fixed.
    /// </summary>
    public bool isTableFixedType(int index) => this[index]?.fixedType ?? true;

    public void onClickGoldTable(int number)
    {
        tableNumber = number;
        RemindCoin.instance.checkGoldCoin(Node);
    }

    public void onClickSliverTable(int number)
    {
        tableNumber = number;
        RemindCoin.instance.checkCoin(Node);
    }

    private void Enter(byte coinType)
    {
        // Without a service nothing is sent and the list stays open, so the player can click
        // again.
        if (!center.HasService)
            return;
        center.Send(EBaccaratCommand.LoginTable, (byte)tableNumber, (byte)(coinType == XMain.Coins ? 1 : 0));
        (XMain.coinType, Node.Active) = (coinType, false);
    }
}

/// <summary>One table of the list, with the people who sit at it.</summary>
public sealed class Table
{
    private const int Places = 16;

    private readonly Sprite picture;
    private readonly Sprite kind;
    private readonly Label labelNumber;
    private readonly SeatIcons people;
    private readonly Button[] m_btnEnter;

    public Table(TablePanel list, int index)
    {
        // Centres the two entries around the middle: index 0 at x -300, index 1 at 300.
        var entry = list.Node.AddNode($"{index}", (index - 0.5f) * 600, -84);
        people = new(entry, Art.Bundle, Enumerable.Range(0, Places).Select(seat => SeatOf(seat, index == 0 ? -1 : 1)));
        picture = entry.AddArt("hall_table1");
        foreach (var (i, code) in ((int[])[33, 51, 44, 1]).Index())
        {
            // Two pairs of cards: the first at x -170 and -136, the second at 134 and 168, each
            // pair tilted in opposite directions. The index shifts the codes, so the two tables
            // show different cards.
            var card = PlayingCard.Create(entry, (i < 2 ? -170 : 66) + 34 * i, 24, 50);
            (card.Face, card.Node.LocalAngle) = (
                Hand.FaceOf(code + index * (i % 2 == 0 ? -4 : 1)),
                i % 2 == 0 ? 9 : -9
            );
        }
        entry.AddNumber($"{index + 1}", 0, 50, 64, atlas: Art.Bundle);
        kind = entry.AddArt("title1", 0, 0);
        var count = entry.AddArt("field", 0, -62, 170, 48).Node;
        count.AddLabel("人數", -36, 0, 20, TextStyle.Outlined);
        labelNumber = count.AddLabel("0", 32, 0, 26, TextStyle.Gold);
        m_btnEnter =
        [
            entry.AddTextButton("green", "金幣入座", -112, -164, () => list.onClickSliverTable(index + 1)),
            entry.AddTextButton("orange", "鈔票入座", 112, -164, () => list.onClickGoldTable(index + 1)),
        ];
    }

    /// <summary>The table takes a commission on the banker's wins.</summary>
    public bool fixedType
    {
        // The sprite's name is the only store of this value, so renaming the picture means
        // changing getter and setter together.
        get => picture.SpriteName == "hall_table1";
        set => (picture.SpriteName, kind.SpriteName) = value ? ("hall_table1", "title1") : ("hall_table2", "title2");
    }

    /// <summary>Of its players. A count that can't be is ignored.</summary>
    public int number
    {
        get;
        set
        {
            // Leaves the earlier count, its label, the guests and the buttons as they were.
            if (value is < 0 or > HouseTable.Seats)
                return;
            field = value;
            labelNumber.Text = $"{value}";
            people.Show(value);
            foreach (var button in m_btnEnter)
                button.Interactable = value < HouseTable.Seats;
        }
    }

    /// <summary>Behind the table from the middle outwards, one at its end, then a second row.</summary>
    /// <param name="end">The one that is turned away from the other table: there the same guests may stand.</param>
    private static Vector2 SeatOf(int seat, int end)
    {
        // Even seats go left and odd ones right, two to a pair. Seat 0 is at (-27, 36) and seat 7,
        // in pair 3, at (189, -9). The second row starts with pair 5: seat 10 is at (-54, 70) and
        // seat 15 at (162, 54).
        var (pair, side) = (seat / 2, seat % 2 == 0 ? -1 : 1);
        return seat switch
        {
            < 8 => new(side * (27 + 54 * pair), 36 - 5 * pair * pair),
            8 => new(end * 244, -104),
            9 => new(0, 74),
            _ => new(side * (54 * (pair - 5) + 54), 70 - 8 * (pair - 5)),
        };
    }
}
