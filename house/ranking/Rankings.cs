/*
 * Follows one player through the leaderboards of a day: settled rounds raise his scores, and his
 * places at the close become gifts. Joining, ticks, rounds and requests pass through FollowClock
 * first, which settles a closed period and opens the due one. Boards are not stored but put
 * together on demand from the day's rivals and the player's score. Period, history and last
 * results are kept in the account; the boards last told stay in memory, as the base for news of
 * rises and falls.
 */
using Lobby.Inbox;
using Rank;

namespace House;

/// <summary>
/// The daily leaderboards. They count the rounds that the house has settled, and not what the client reports of them.
/// </summary>
[LobbyFeature(0, (byte)EMainCommand.Rank)]
public sealed partial class Rankings : HouseService
{
    public const string Kept = "ranking";

    private const string KeptHistory = "ranking.history";
    private const string KeptLast = "ranking.last";
    private const int HistoryLength = 20;
    private const int FrameMinutes = 3 * 24 * 60;

    private static readonly TimeSpan UpdateEvery = TimeSpan.FromSeconds(60);

    private Rivals? rivals;

    /// <summary>
    /// Read from the account once and then held. Only an assignment stores a change, so a period is
    /// replaced by a changed copy.
    /// </summary>
    private RankPeriod Period
    {
        get => field ?? (Period = Account.Recall<RankPeriod>(Kept) ?? Begin(DueDay));
        set => Account.Keep(Kept, field = value);
    }

    private DateTime Now => Clock.UtcNow;

    /// <summary>
    /// Runs ten minutes late: at 00:05 the day before is still due, and its results stand until
    /// 00:10.
    /// </summary>
    private DateOnly DueDay => Days.Of(Now - RankPeriod.Pause);

    private HistoryData[] History => Account.Recall<HistoryData[]>(KeptHistory) ?? [];

    public override void Joined() => FollowClock(tells: false);

    public override void Tick() => FollowClock(tells: true);

    public override void RoundSettled(SettledRound round)
    {
        // The clock goes first, so a round that ends after midnight finds the old period settled
        // and is not counted in it.
        FollowClock(tells: true);
        if (round.FeedsEvents && !Period.IsSettled)
            Period = Period.With(round);
    }

    public override void Received(byte[] payload)
    {
        FollowClock(tells: true);
        switch ((RankCommand)payload.ElementAtOrDefault(2))
        {
            case RankCommand.RANK_DATA:
                TellPeriod();
                break;
            case RankCommand.RANK_END:
                // This also sets the boards that later news compares with; before it, RANK_NOTIFY
                // brings nothing.
                TellStanding();
                TellLists();
                break;
            case RankCommand.RANK_PLAYERDATA:
                TellLists();
                break;
            case RankCommand.LAST_RANK:
                Send(RankMessages.LastResults(Period.LargestReward, Account.Recall<RankResult[]>(KeptLast) ?? []));
                break;
            case RankCommand.RANK_NOTIFY:
                TellChanges();
                break;
            case RankCommand.HISTORY_DATA:
                Send(RankMessages.History(History));
                break;
        }
    }

    /// <summary>The measure of what the others win on this player's boards.</summary>
    internal long Stake => Period.Stake;

    /// <summary>Somebody's better place on the two boards, for his profile; rank 0 when he is on neither.</summary>
    internal Standing BestOf(string userId) =>
        Period
            .Types.Select(type => StandingOf(userId, type))
            .Where(standing => standing.Rank > 0)
            .OrderBy(standing => standing.Rank)
            .FirstOrDefault();

    private Standing[] Standings() => [.. Period.Types.Select(type => StandingOf(Account.UserId, type))];

    private Standing StandingOf(string userId, RankType type)
    {
        var rows = Board(type);
        // No row gives index -1, and so rank 0 with score 0.
        var index = rows.FindIndex(row => row.QueryName == userId);
        return new(type, index + 1, index < 0 ? 0 : rows[index].lScore);
    }

    /// <summary>Of equal scores the player's comes last.</summary>
    private List<RankPlayerData> Board(RankType type)
    {
        if (rivals?.Day != Period.Day)
            rivals = new(Period.Day);
        var rows = rivals.On(type, Period, Period.IsSettled ? Period.Close : Now);
        // Scores lie in the order of Types, so the type must be one of the period's two. With rows
        // of 9, 7, 7 and 4, a score of 7 goes in at index 3, place 4; a score of 0 leaves him off.
        if (Period.Scores[Array.IndexOf(Period.Types, type)] is > 0 and var score)
            rows.Insert(
                rows.Count(row => row.lScore >= score),
                new()
                {
                    lScore = score,
                    DisplayName = Account.Name,
                    FacebookID = Account.SocialId,
                    QueryName = Account.UserId,
                    CountryIndex = (byte)Account.Country,
                    ImageIndex = (byte)Account.Image,
                }
            );
        return rows;
    }

    /// <summary>
    /// Only builds the period, since TellStanding also uses it to preview the next day. The stake
    /// is fixed here, so later bets do not change the rewards.
    /// </summary>
    private RankPeriod Begin(DateOnly day)
    {
        var running = Seat.Session.House.Calendar.On(day)?.Event;
        return new(day, Account.Stake, running == Lobby.EActivity.ChristmasCompetition);
    }

    /// <summary>Settles a period that is over, however long ago, and opens the one that is due.</summary>
    private void FollowClock(bool tells)
    {
        if (!Period.IsSettled && Now >= Period.Close)
        {
            var results = SettlePeriod();
            if (tells)
                TellEnd(results);
        }
        // a day that a wrong clock has opened is given up
        if (DueDay <= Period.Day && Period.Day <= DueDay.AddDays(1))
            return;
        // With the 12th due, a period of the 12th or 13th stays, and one of the 11th or 14th is
        // replaced. Days missed in between are skipped.
        Period = Begin(DueDay);
        // Otherwise the new day's places would be compared with the old day's.
        toldBoards = null;
        if (tells)
            TellOpening();
    }

    private RankResult[] SettlePeriod()
    {
        // Marked and kept before anything is given, so that FollowClock does not settle it again;
        // the boards are then read as of the close.
        var period = Period = Period with { IsSettled = true };
        RankResult[] results =
        [
            .. from standing in Standings()
            where standing.Rank > 0
            select new RankResult(standing.Type, standing.Rank, period.RewardOf(standing.Type, standing.Rank)),
        ];
        var entries = results.Select(result => new HistoryData(result, period.Open.ToLocalTime(), period.LastSecond));
        Account.Keep(KeptHistory, History.Concat(entries).TakeLast(HistoryLength).ToArray());
        Account.Keep(KeptLast, results);
        foreach (var result in results)
            Award(result);
        return results;
    }

    /// <summary>
    /// Place 4 on the rich board has 0 discount minutes, so that gift is dropped although its
    /// percentage is 80. The settled period must still be the current one, as its day goes into the
    /// content.
    /// </summary>
    private void Award(RankResult result)
    {
        var reward = result.Reward;
        Gift[] gifts =
        [
            new(EGiftIndex.RankingPrize, reward.g_lCoin),
            new(EGiftIndex.FreeSpinTime, reward.ExtraSpins),
            new(EGiftIndex.BetDiscount, reward.DiscountMinutes) { Detail = reward.g_iBetDiscounf },
            new(EGiftIndex.FrameReward, reward.g_ePlayerFrame == 0 ? 0 : FrameMinutes)
            {
                Detail = (int)reward.g_ePlayerFrame,
            },
            new(EGiftIndex.FrameEffect, reward.g_bHasPhotoEffect ? FrameMinutes : 0),
        ];
        var content = $"{(int)result.Type},{result.Rank},{Period.Day:MMdd},{Period.Day:MMdd}";
        foreach (var gift in gifts.Where(gift => gift.Amount > 0))
            Give(gift with { Content = content });
    }
}
