/*
 * Turns the players at the table into rows of text for three sheets whose buttons stand one below
 * another at the window's edge. Nothing here watches the players, so callers pass them again to
 * ShowPlayers or ShowRanks when something has changed. Both replace whole sets of rows, which
 * ListSheet draws at its next update. WinRate appears as updateWinRate last left it.
 */
using Engine;
using Utility;

namespace Game43;

/// <summary>The three lists of those at the table: who they are, who has earned most, and what they have bet.</summary>
public sealed class PlayerLists(Node edge)
{
    private const int Ranks = 7;
    private const int CoinsText = 30;

    public ListSheet playerListPanel { get; } =
        ListSheet.Create(edge, "tab_players", 256, 600, 3, ["玩家", "等級", "戰績"], rowHeight: 80);

    public ListSheet rankPanel { get; } =
        ListSheet.Create(
            edge,
            "tab_rank",
            192,
            560,
            Ranks,
            ["名次", "玩家", "等級", ZibUtility.GetSystemMsg(CoinsText)]
        );

    public ListSheet betPanel { get; } =
        ListSheet.Create(edge, "tab_bets", 128, 700, 5, ["玩家", .. Art.AreaNames], hasOwn: true);

    /// <summary>The list of players and that of their bets.</summary>
    public void ShowPlayers(IReadOnlyCollection<PlayerContent> players, PlayerContent? self)
    {
        playerListPanel.Rows =
        [
            .. players.Select(player => (string[])[player.cName, $"{player.level}", player.WinRate]),
        ];
        // Without a self the own row goes blank, and the list below leaves nobody out.
        betPanel.Own = self == null ? [] : BetRow(self);
        betPanel.Rows = [.. players.Where(player => player != self).Select(BetRow)];
    }

    public void ShowRanks(IEnumerable<PlayerContent> players)
    {
        var best = players.OrderByDescending(player => player.earn).ToArray();
        // The row count stays at seven, padded with dashes, so ListSheet can reuse its labels.
        // Equal earnings keep the order given, as the sort is stable.
        rankPanel.Rows = [.. Enumerable.Range(0, Ranks).Select(i => RankRow(i + 1, best.ElementAtOrDefault(i)))];
    }

    private static string[] BetRow(PlayerContent player) =>
        [player.cName, .. player.ShownBets.Select(bet => bet == 0 ? "" : $"{bet:N0}")];

    private static string[] RankRow(int rank, PlayerContent? player) =>
        [
            $"No {rank:00}",
            player?.cName ?? "------",
            player?.level.ToString() ?? "----",
            player?.earn.ToString("N0") ?? "--------",
        ];
}
