/*
 * Builds the tournament's packets as byte arrays, each opened by a number that tells its kind.
 * Longer ones start in Begin and are filled field by field; a rank with its amount comes from
 * Standing. The order of the writes is the format: GameRankData.Read and HistoryData.Read take the
 * entries back in the same order.
 */
using Communication;

namespace Game251;

/// <summary>What the tournament's server says, written for the house and for the tester.</summary>
public static class TournamentMessages
{
    /// <summary>
    /// The games go out without a count, followed by both dates and the player's own standing.
    /// </summary>
    public static byte[] InitialData(IEnumerable<ushort> games, DateTime start, DateTime end, byte rank, long score)
    {
        var data = Begin(80);
        foreach (var game in games)
            data.Add_UShort_2(game);
        data.Add_DateTime(start);
        data.Add_DateTime(end);
        return [.. data.ToByteArray(), .. Standing(rank, score)];
    }

    public static byte[] GamePrize(ushort game, long prize)
    {
        var data = Begin(15);
        data.Add_UShort_2(game);
        data.Add_ULong_6(prize);
        return data.ToByteArray();
    }

    public static byte[] RankList(IReadOnlyList<GameRankData> players)
    {
        // The count is one byte, so a list may hold at most 255 players.
        var data = Begin(25, (byte)players.Count);
        foreach (var player in players)
        {
            data.Add_Bytes(Standing(player.rank, player.score));
            data.Add_String_含長度(player.QueryName);
            data.Add_String_含長度(player.FacebookID);
            data.Add_Byte(player.ImageIndex);
            data.Add_String_含長度(player.DisplayName);
        }
        return data.ToByteArray();
    }

    /// <summary>
    /// No count is sent: each win takes seven bytes, so two wins make 15 with the head.
    /// </summary>
    public static byte[] Wins(IEnumerable<WinData> wins) =>
        [26, .. wins.SelectMany(win => Standing(win.rank, win.prize))];

    public static byte[] RankPrizes(IEnumerable<long> prizes)
    {
        var data = Begin(27);
        // Prizes of 500 and 300 go out as the text "500,300".
        data.Add_String(string.Join(',', prizes));
        return data.ToByteArray();
    }

    public static byte[] OwnRank(byte rank, long score) => [28, .. Standing(rank, score)];

    public static byte[] History(IReadOnlyList<HistoryData> results)
    {
        var data = Begin(30, (byte)results.Count);
        foreach (var result in results)
        {
            data.Add_UShort_2(result.gameID);
            data.Add_Bytes(Standing(result.rank, result.prize));
            data.Add_DateTime(result.date);
        }
        return data.ToByteArray();
    }

    /// <summary>
    /// One byte of rank, then the amount in six.
    /// </summary>
    private static byte[] Standing(byte rank, long amount) => [rank, .. 封包解析.數值轉byte_6(amount)];

    private static 封包解析 Begin(params byte[] head)
    {
        var data = new 封包解析();
        data.Add_Bytes(head);
        return data;
    }
}
