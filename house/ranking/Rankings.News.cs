using Communication;
using Rank;

namespace House;

/// <summary>What the player is told of the leaderboards.</summary>
public sealed partial class Rankings
{
    /// <summary>As they were at the last news; none before the first standing of a period.</summary>
    private List<RankPlayerData>[]? toldBoards;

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
        // the results invite to the next period, with its largest reward
        var (standings, next) = (Standings(), Begin(Period.Day.AddDays(1)));
        toldBoards ??= [.. Period.Types.Select(Board)];
        Send(
            Period.IsSettled
                ? RankMessages.Ended(standings, next.LargestReward, next.Open - Now, next.Open.ToLocalTime())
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
        if (toldBoards == null || Period.IsSettled)
            return;
        var boards = Period.Types.Select(Board).ToArray();
        foreach (var (type, before, now) in Period.Types.Zip(toldBoards, boards))
        {
            if (PlaceChange.Between(before, now, Account.UserId) is not { } change)
                continue;
            var notice = Notice(change.PassedBy == null ? RankMessageType.RankUp : RankMessageType.RankDown);
            notice.Add_Bytes([(byte)type, .. 封包解析.數值轉byte_2(change.Rank)]);
            if (change.PassedBy is { } rival)
            {
                notice.Add_String_含長度(rival.DisplayName);
                notice.Add_String_含長度(rival.FacebookID);
                notice.Add_Byte(rival.ImageIndex);
            }
            else
                notice.Add_Byte((byte)change.Passed);
            SendAfterRound(notice);
        }
        toldBoards = boards;
    }
}
