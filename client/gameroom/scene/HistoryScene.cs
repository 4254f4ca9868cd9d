/*
 * Lays out a table of statistics, four rows by six periods, in a window that starts inactive, and
 * returns the component that manages it. Build draws the frame and the headings, then calls
 * BuildRow for each entry of Rows and, if asked, BuildCounters for the strip below. The number
 * labels are not handed to CHistoricalInfo; they can be told apart by their node names. Headings
 * and numbers share X for their columns, so they stay in line.
 */
using Engine;

namespace Public;

/// <summary>Builds a machine's statistics: a window with a column for each period, for games that keep them.</summary>
public static class HistoryScene
{
    private const int Columns = 6;
    private const int ColumnWidth = 116;
    private const int RowHeight = 60;

    /// <summary>Of the table, beside the rabbit who shows it.</summary>
    private const int Middle = 98;
    private const int Width = 876;
    private const int NoBonusCounters = 7;

    /// <summary>
    /// The order is that from top to bottom. Label is the prefix of the names that the row's
    /// numbers get, so it is more than a text for display.
    /// </summary>
    private static readonly (string Row, string Label, string Icon, string Caption)[] Rows =
    [
        ("Bonus", "txtBonus", "icon_star", "獎金遊戲"),
        ("Rounds", "txtRounds", "prize_slots", "局數"),
        ("TotalBet", "txtTotalBet", "icon_coins", "總押注"),
        ("Score", "txtScore", "icon_trophy1", "總贏分"),
    ];

    /// <summary>Hidden until it is opened; the board's node opens and closes the window.</summary>
    /// <param name="hasNoBonusRounds">The machine counts the rounds between bonus games.</param>
    public static CHistoricalInfo Build(Node parent, bool hasNoBonusRounds)
    {
        var board = new Node("History") { Active = false };
        board.Add<Panel>(layer => layer.Depth = SlotPanelScene.Depth + 10);
        UITextureWithBlackBG.Create(board).SetMaskAlphaValue(170);
        board.AddFrame(1160, 540).InLivery("window").Node.Add<HitArea>();
        var title = board.AddTitle("機台紀錄", 0, 246).Node.Parent!;
        title.Find("panel_title")!.Need<Sprite>().InLivery("ribbon");
        var close = board.AddButton("round_red", "", 556, 238);
        close.Node.AddSprite("sign_close", 0, 2);
        var overlay = board.Add<Overlay>(overlay => overlay.Back = () => board.Active = false);
        // The button runs the same action as the overlay's Back, so it has to be bound after the
        // overlay has received that action.
        close.Click.Add(overlay.Back);
        board.AddLight("rays", -446, 0, 420);
        Rabbit.Create(board, -446, -206, 330, pointing: true);
        for (var i = 0; i < Columns; i++)
            board.AddLabel(i == 0 ? "目前" : $"前 {i} 期", X(i), 172, 22, i == 0 ? TextStyle.Gold : TextStyle.Outlined);
        for (var row = 0; row < Rows.Length; row++)
            BuildRow(board, row);
        if (hasNoBonusRounds)
            BuildCounters(board);
        // The flag must agree with the step before: it tells the component whether the counter
        // labels exist.
        var info = board.Add<CHistoricalInfo>(history => history.UseNoBonusRounds = hasNoBonusRounds);
        // Started by hand while the board is still detached and inactive, and only after all
        // labels have been built and named.
        info.Start();
        board.Parent = parent;
        return info;
    }

    public static void Open(CHistoricalInfo history) => history.Node.Active = true;

    /// <summary>
    /// The middle of a column: column 0 lies at -104 and column 5 at 476, inside the table, which
    /// spans -340 to 536.
    /// </summary>
    private static float X(int column) => -104 + column * ColumnWidth;

    private static void BuildRow(Node board, int index)
    {
        var (name, label, icon, caption) = Rows[index];
        // Rows go downwards from 124 in steps of 60, so the fourth lies at -56. The field is 6
        // lower than the step, which leaves a gap between rows.
        var row = board.AddNode(name, 0, 124 - index * RowHeight);
        row.AddSprite("panel_inset", Middle, 0, Width, RowHeight - 6).InLivery("field");
        row.AddRow(ColumnWidth - 4, RowHeight - 16, own: true, X(0));
        row.AddSprite(icon, -308, 0, 42, 42);
        row.AddLabel(caption, -280, 0, 22, TextStyle.Outlined, align: Align.Left);
        // The index is the period, with 0 for the current one: the first row's labels are named
        // txtBonus0 to txtBonus5.
        for (var i = 0; i < Columns; i++)
            row.AddLabel("0", X(i), 0, 22, TextStyle.Outlined, ColumnWidth - 18).Node.Name = label + i;
    }

    /// <summary>A star for each bonus game, and the rounds between them.</summary>
    private static void BuildCounters(Node board)
    {
        const int step = 125;
        var row = board.AddNode("NoBonusRounds", Middle, -176);
        row.AddLabel("獎金遊戲之間的局數", 0, 46, 20, TextStyle.Outlined);
        for (var i = 0; i < NoBonusCounters; i++)
        {
            // The integer division gives 3, so the middle counter stands at 0 and the seven run
            // from -375 to 375. This centring needs an odd count.
            var x = (i - NoBonusCounters / 2) * step;
            row.AddSprite("panel_inset", x, 0, step - 37, 46).InLivery("field");
            row.AddLabel("0", x, 0, 24, TextStyle.Amount, step - 45).Node.Name = $"txtNoBonusRound{i}";
            if (i > 0)
                row.AddSprite("icon_star", x - step / 2f, 0, 34, 34);
        }
    }
}
