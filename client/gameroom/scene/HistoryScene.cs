using Engine;

namespace Public;

/// <summary>Builds a machine's statistics: a window with a column for each period, for games that keep them.</summary>
public static class HistoryScene
{
    private const int Columns = 6;
    private const int ColumnWidth = 128;
    private const int RowHeight = 62;
    private const int NoBonusCounters = 7;

    private static readonly (string Row, string Label, string Caption)[] Rows =
    [
        ("Bonus", "txtBonus", "特別遊戲"),
        ("Rounds", "txtRounds", "局數"),
        ("TotalBet", "txtTotalBet", "總押注"),
        ("Score", "txtScore", "總贏分"),
    ];

    /// <summary>Hidden until it is opened; the board's node opens and closes the window.</summary>
    /// <param name="hasNoBonusRounds">The machine counts the rounds between bonus games.</param>
    public static CHistoricalInfo Build(Node parent, bool hasNoBonusRounds)
    {
        var board = new Node("History") { Active = false };
        board.Add<Panel>(layer => layer.Depth = SlotPanelScene.Depth + 10);
        UITextureWithBlackBG.Create(board).SetMaskAlphaValue(170);
        board.AddSprite("panel_gold", 0, 0, 1040, 520).InLivery("window").Node.Add<HitArea>();
        board.AddSprite("panel_title", 0, 250, 400, 80).InLivery("ribbon");
        board.AddLabel("機台紀錄", 0, 256, 32, TextStyle.Gold);
        var close = board.AddButton("round_red", "", 498, 234);
        close.Node.AddSprite("sign_close", 0, 2);
        var overlay = board.Add<Overlay>(overlay => overlay.Back = () => board.Active = false);
        close.Click.Add(overlay.Back);
        for (var i = 0; i < Columns; i++)
            board.AddLabel(i == 0 ? "目前" : $"前 {i} 期", X(i), 172, 22, TextStyle.Outlined);
        for (var row = 0; row < Rows.Length; row++)
            BuildRow(board, row);
        if (hasNoBonusRounds)
            BuildCounters(board);
        var info = board.Add<CHistoricalInfo>(history => history.UseNoBonusRounds = hasNoBonusRounds);
        info.Start();
        board.Parent = parent;
        return info;
    }

    public static void Open(CHistoricalInfo history) => history.Node.Active = true;

    private static float X(int column) => -252 + column * ColumnWidth;

    private static void BuildRow(Node board, int index)
    {
        var (name, label, caption) = Rows[index];
        var row = board.AddNode(name, 0, 116 - index * RowHeight);
        row.AddSprite(index % 2 == 0 ? "row" : "panel_inset", 0, 0, 968, RowHeight - 8).InLivery("field");
        row.AddLabel(caption, -470, 0, 22, TextStyle.Outlined, align: Align.Left);
        for (var i = 0; i < Columns; i++)
            row.AddLabel("0", X(i), 0, 22, i == 0 ? TextStyle.Gold : TextStyle.Outlined, ColumnWidth - 14).Node.Name =
                label + i;
    }

    private static void BuildCounters(Node board)
    {
        var row = board.AddNode("NoBonusRounds", 0, -170);
        row.AddLabel("特別遊戲之間的局數", 0, 32, 20, TextStyle.Outlined);
        for (var i = 0; i < NoBonusCounters; i++)
        {
            row.AddSprite("panel_inset", (i - 3) * 120, -14, 108, 46).InLivery("field");
            row.AddLabel("0", (i - 3) * 120, -14, 24, TextStyle.Amount, 96).Node.Name = $"txtNoBonusRound{i}";
        }
    }
}
