using Communication;
using Rank;

namespace House;

/// <summary>What the player is told of the leaderboards.</summary>
public sealed partial class Rankings
{
    /// <summary>His places at the last news; none before the first standing of a period.</summary>
    private int[]? toldRanks;

    private static 封包解析 Notice(RankMessageType kind)
    {
        var notice = RankMessages.Begin(RankCommand.RANK_NOTIFY);
        notice.Add_Byte((byte)kind);
        return notice;
    }

    private void TellPeriod() =>
        Send(
            RankMessages.Period(
                Period.Open.ToLocalTime(),
                Period.LastSecond,
                Period.Close - Now,
                Period.Types,
                Period.RewardOf
            )
        );

    private void TellStanding()
    {
        var (standings, next) = (Standings(), Period.Close + RankPeriod.Pause);
        toldRanks ??= [.. standings.Select(standing => standing.Rank)];
        Send(
            Period.IsSettled
                ? RankMessages.Ended(standings, Period.LargestReward, next - Now, next.ToLocalTime())
                : RankMessages.Running(UpdateEvery, standings)
        );
    }

    private void TellLists()
    {
        foreach (var type in Period.Types)
            Send(RankMessages.Rows(type, [.. Board(type)], moreFollow: type != Period.Types[^1]));
    }

    private void TellOpening()
    {
        TellPeriod();
        var notice = Notice(RankMessageType.RankOpen);
        notice.Add_Bytes([(byte)Period.Types.Length, .. Period.Types.Select(type => (byte)type)]);
        Send(notice);
    }

    /// <summary>Comes behind a rise that still waits for the end of the player's round.</summary>
    private void TellEnd(RankResult[] results)
    {
        var notice = Notice(RankMessageType.RankEnd);
        notice.Add_DateTime(Period.Open.ToLocalTime());
        notice.Add_DateTime(Period.LastSecond);
        notice.Add_Byte((byte)results.Length);
        foreach (var (type, rank, _) in results)
            notice.Add_Bytes([(byte)type, .. 封包解析.數值轉byte_2(rank)]);
        SendAfterRound(notice);
    }

    /// <summary>A rise may come of a round that the player has not seen yet, so this news waits for its end.</summary>
    private void TellChanges()
    {
        if (toldRanks == null || Period.IsSettled)
            return;
        foreach (var (index, (type, rank, _)) in Standings().Index())
        {
            var (rows, told) = (Board(type), toldRanks[index]);
            var before = told == 0 ? rows.Count : told;
            toldRanks[index] = rank;
            if (rank == 0 || rank == before)
                continue;
            var notice = Notice(rank < before ? RankMessageType.RankUp : RankMessageType.RankDown);
            notice.Add_Bytes([(byte)type, .. 封包解析.數值轉byte_2(rank)]);
            if (rank < before)
                notice.Add_Byte((byte)(before - rank));
            else
            {
                var ahead = rows[rank - 2];
                notice.Add_String_含長度(ahead.DisplayName);
                notice.Add_String_含長度(ahead.FacebookID);
                notice.Add_Byte(ahead.ImageIndex);
            }
            SendAfterRound(notice);
        }
    }
}
