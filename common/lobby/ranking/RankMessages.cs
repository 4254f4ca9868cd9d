/*
 * Turns standings, rewards and history into the byte replies about the leaderboards. Begin writes
 * the three leading bytes, with the command as the third; the other public methods append their
 * fields in a fixed order and return the finished array. Lists mostly carry a one-byte count in
 * front, and Add writes the standings alike for a running and an ended period. No state is kept
 * between calls.
 */
using Communication;

namespace Rank;

/// <summary>Writes the replies about the leaderboards, for the house and for the fake server.</summary>
public static class RankMessages
{
    public static 封包解析 Begin(RankCommand command)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, (byte)EMainCommand.Rank, (byte)command]);
        return reply;
    }

    /// <param name="left">Zero or less when the period is over.</param>
    public static byte[] Period(
        DateTime open,
        DateTime close,
        TimeSpan left,
        RankType[] types,
        Func<RankType, int, RewardData> rewardOfPlace
    )
    {
        var reply = Begin(RankCommand.RANK_DATA);
        reply.Add_DateTime(open);
        reply.Add_DateTime(close);
        reply.Add_TimeSpan(left);
        reply.Add_Byte((byte)types.Length);
        foreach (var type in types)
        {
            reply.Add_Byte((byte)type);
            // The number of places is not sent, so writer and reader must agree on
            // RewardData.Places. With 2 boards, the rewards of board one for places 1 to the last
            // come before the second board's type byte.
            for (var place = 1; place <= RewardData.Places; place++)
                rewardOfPlace(type, place).WriteTo(reply);
        }
        return reply.ToByteArray();
    }

    public static byte[] Running(TimeSpan untilUpdate, Standing[] standings)
    {
        var reply = Begin(RankCommand.RANK_START);
        reply.Add_TimeSpan(untilUpdate);
        Add(reply, standings);
        return reply.ToByteArray();
    }

    public static byte[] Ended(Standing[] standings, long largestReward, TimeSpan untilNext, DateTime? next = null)
    {
        var reply = Begin(RankCommand.RANK_END);
        Add(reply, standings);
        reply.Add_ULong_6(largestReward);
        reply.Add_TimeSpan(untilNext);
        // No flag announces this date; a reply without it simply ends after the waiting time.
        if (next is { } opening)
            reply.Add_DateTime(opening);
        return reply.ToByteArray();
    }

    public static byte[] Rows(RankType type, RankPlayerData[] rows, bool moreFollow)
    {
        var reply = Begin(RankCommand.RANK_PLAYERDATA);
        // The row count is one byte, so a longer board has to be split into replies of at most 255
        // rows, with moreFollow set on those that have a successor.
        reply.Add_Bytes([(byte)type, (byte)rows.Length]);
        foreach (var row in rows)
            reply.Add_String_含長度(row.ToRecord());
        reply.Add_Bool(moreFollow);
        return reply.ToByteArray();
    }

    public static byte[] LastResults(long largestReward, IEnumerable<RankResult> results)
    {
        var reply = Begin(RankCommand.LAST_RANK);
        reply.Add_ULong_6(largestReward);
        // No count is sent here: the results run on to the end of the reply. A reward follows only
        // for a rank up to RewardData.Places, so the reader must apply the same test to find the
        // next result. Rank 0 passes it too and has its reward written.
        foreach (var (type, rank, reward) in results)
        {
            reply.Add_Byte((byte)type);
            reply.Add_UShort_2((ushort)rank);
            if (rank <= RewardData.Places)
                reward.WriteTo(reply);
        }
        return reply.ToByteArray();
    }

    /// <param name="entries">The oldest first.</param>
    public static byte[] History(HistoryData[] entries)
    {
        var reply = Begin(RankCommand.HISTORY_DATA);
        reply.Add_Byte((byte)entries.Length);
        foreach (var (result, open, close) in entries)
        {
            reply.Add_Byte((byte)result.Type);
            reply.Add_DateTime(open);
            reply.Add_DateTime(close);
            // The rank takes one byte here but two in LastResults and Add, so it must not exceed
            // 255. The reward follows whatever the rank.
            reply.Add_Byte((byte)result.Rank);
            result.Reward.WriteTo(reply);
        }
        return reply.ToByteArray();
    }

    private static void Add(封包解析 reply, Standing[] standings)
    {
        reply.Add_Byte((byte)standings.Length);
        foreach (var (type, rank, score) in standings)
        {
            reply.Add_Byte((byte)type);
            reply.Add_UShort_2((ushort)rank);
            reply.Add_ULong_6(score);
        }
    }
}
