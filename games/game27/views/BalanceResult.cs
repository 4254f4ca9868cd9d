/*
 * Shows the settlement table of a round: seven rows in each of two columns and a row for the sum
 * below them. The constructor builds all the labels once and hides the window; after that
 * setWinList only rewrites texts and colours, while show and hide switch the root node. An area
 * finds its row through its BalanceRow, which is an index into the names listed here.
 */
using Engine;

namespace Game27;

/// <summary>The player's bets and wins of a round, by kind of bet, and their sum.</summary>
public sealed class BalanceResult
{
    private const int RowsInColumn = 7;
    private const int SumRow = 14;

    /// <summary>
    /// The position of a name is the row number that BalanceRow points to, so the order must agree
    /// with the areas. The seven totals take rows 3 to 9, from 4 with 17 to 10 with 11.
    /// </summary>
    private static readonly string[] Names =
    [
        "圍骰",
        "全圍",
        "對子",
        .. Enumerable.Range(4, 7).Select(total => $"{total}、{21 - total} 點"),
        "組合",
        "單骰",
        "小",
        "大",
        "合計",
    ];

    private readonly Node m_goBalanceResult;
    private readonly (Label Name, Label Bet, Label Win)[] rows;

    public BalanceResult(Node parent, float y)
    {
        // The field is assigned before any row is added, because AddRow hangs its labels on it.
        var window = m_goBalanceResult = parent.AddSprite("window", 0, y + 30, 920, 440, Scene.Art).Node.SpringingUp();
        window.AddSprite("ribbon", 0, 204, 300, 72, Scene.Art);
        window.AddLabel("本局結算", 0, 206, 28, TextStyle.Gold);
        foreach (var x in (int[])[-212, 212])
            AddRow("項目", "押注", "贏分", x, 150, 18);
        window.AddSprite("field", 0, -150, 560, 60, Scene.Art);
        // Row 9, for example, is past the first seven and goes right, at height 114 - 2 * 35 = 44.
        rows =
        [
            .. Names[..SumRow]
                .Select(
                    (name, i) => AddRow(name, "", "", i < RowsInColumn ? -212 : 212, 114 - i % RowsInColumn * 35, 21)
                ),
            AddRow(Names[SumRow], "", "", 0, -150, 26),
        ];
        window.AddRoundButton("red", "close", 430, 190, 60, OnClickClose).Node.Name = "btnCloseResult";
        hide();
    }

    public bool IsShown => m_goBalanceResult.Active;

    public void show() => m_goBalanceResult.Active = true;

    public void hide() => m_goBalanceResult.Active = false;

    /// <param name="serverWin">Stands in the last row, whatever the others add up to.</param>
    public void setWinList(long[] bets, long?[] wins, long serverWin)
    {
        for (var row = 0; row < SumRow; row++)
        {
            var areas = Enumerable.Range(0, Area.Count).Where(area => Area.All[area].BalanceRow == row).ToArray();
            // Bets and wins are both indexed by area; a win of null counts as zero.
            Write(row, areas.Sum(area => bets[area]), areas.Sum(area => wins[area] ?? 0));
        }
        Write(SumRow, bets.Sum(), serverWin);
    }

    private void OnClickClose()
    {
        Game27.playSound(Game27.ESound.CloseInfo);
        hide();
    }

    private void Write(int row, long bet, long win)
    {
        var (name, betLabel, winLabel) = rows[row];
        (betLabel.Text, winLabel.Text) = ($"{bet:N0}", $"{win:N0}");
        name.Alpha = betLabel.Alpha = bet > 0 ? 1 : 0.45f;
        // Without a win the colour takes the alpha just set on the name, so the win dims along
        // with a row that has no bet.
        winLabel.Color = win > 0 ? Color.FromHex("#ffe040") : Color.White.WithAlpha(name.Alpha);
    }

    private (Label, Label, Label) AddRow(string name, string bet, string win, float x, float y, int size) =>
        (
            m_goBalanceResult.AddLabel(name, x - 190, y, size, TextStyle.Outlined, 120, Align.Left),
            m_goBalanceResult.AddLabel(bet, x + 50, y, size, TextStyle.Outlined, 120, Align.Right),
            m_goBalanceResult.AddLabel(win, x + 190, y, size, TextStyle.Outlined, 130, Align.Right)
        );
}
