/*
 * Shows three rows of money with one column per area and a total at the end. Show turns the
 * tallies from units into money and fills the rows through Write. init only hides the window, so
 * old figures stay in it until the next Show.
 */
using Engine;

namespace Game43;

/// <summary>The summary of a round: the player's bets, the table's, and what his have brought.</summary>
public sealed class SumPanel
{
    private const int Width = 700;

    private static readonly string[] RowNames = ["我的押注", "全桌押注", "派彩"];

    private readonly Node panel;
    private readonly Label[][] results;
    private readonly Sprite[] crowns;

    public SumPanel(Node parent)
    {
        panel = parent.AddArt("window", 0, 194, Width + 70, 200).Node;
        var heading = panel.AddCells(48, Width, ["", .. Art.AreaNames, "合計"], TextStyle.Gold);
        crowns = [.. heading[1..^1].Select(name => name.Node.AddSprite("icon_crown", 0, 28, 36, 36))];
        results =
        [
            .. RowNames.Select((name, row) => panel.AddCells(14 - 31 * row, Width, [name, .. Art.AreaNames, ""])[1..]),
        ];
    }

    public void init() => panel.Active = false;

    /// <param name="earns">The player's wins less his bets, on each area.</param>
    public void Show(Coup coup, Tally bets, long[] earns)
    {
        long[] own = [.. bets.Own.Select(units => units * Area.BetUnit)];
        Write(0, own);
        Write(1, [.. bets.Table.Select(units => units * Area.BetUnit)]);
        // The earnings are net, so the stake is added back: 950 earned on a bet of 1,000 reads
        // 1,950, and a lost bet of 1,000 reads 0.
        Write(2, [.. earns.Zip(own, (earn, bet) => earn + bet)]);
        foreach (var (area, crown) in crowns.Index())
            crown.Enabled = coup.Wins(area);
        panel.Active = true;
    }

    private void Write(int row, long[] amounts)
    {
        // The sum is appended as one more amount and lands in the last cell, below 合計.
        foreach (var (label, amount) in results[row].Zip(amounts.Append(amounts.Sum())))
            label.Text = $"{amount:N0}";
    }
}
