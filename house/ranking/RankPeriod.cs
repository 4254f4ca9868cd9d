using Lobby;
using Rank;

namespace House;

/// <summary>One day of the leaderboards as one player has it: a lucky board, a rich board, and his scores on them.</summary>
/// <param name="Stake">What he used to bet when he met the day: the measure of the rivals' wins and of the rewards.</param>
/// <param name="IsDoubled">The competition runs.</param>
public sealed record RankPeriod(DateOnly Day, long Stake, bool IsDoubled)
{
    /// <summary>From midnight on, so long the results of the day before stand.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromMinutes(10);

    /// <summary>The last place of each tier; its coins in stakes, and what the lucky and the rich board add.</summary>
    private static readonly (int Last, int Stakes, int Spins, int Minutes)[] Tiers =
    [
        (1, 100, 10, 30),
        (2, 80, 5, 10),
        (3, 40, 5, 10),
        (7, 20, 3, 0),
        (10, 8, 0, 0),
        (RewardData.Places, 4, 0, 0),
    ];

    public long[] Scores { get; init; } = [0, 0];

    /// <summary>Its rewards have been handed out.</summary>
    public bool IsSettled { get; init; }

    // these are not public, or they would be stored

    internal DateTime Open => Days.StartOf(Day) + Pause;

    internal DateTime Close => Days.StartOf(Day.AddDays(1));

    /// <summary>The close as the client shows it: still on the period's own day.</summary>
    internal DateTime LastSecond => Close.AddSeconds(-1).ToLocalTime();

    internal RankType[] Types =>
        [RankType.GetFG + (byte)(Day.DayNumber % 4), RankType.TopWin + (byte)((Day.DayNumber + Day.DayNumber / 4) % 4)];

    internal long LargestReward => RewardOf(Types[0], 1).g_lCoin;

    public RewardData RewardOf(RankType type, int place)
    {
        if (place is < 1 or > RewardData.Places)
            return RewardData.None;
        var tier = Array.Find(Tiers, tier => place <= tier.Last);
        var reward = new RewardData(Economy.ScaledTo(Stake, tier.Stakes * Economy.TopBet(1)) * (IsDoubled ? 2 : 1))
        {
            g_ePlayerFrame = place <= RewardData.TopRows ? (PlayerFrame)place : PlayerFrame.一般,
            g_bHasPhotoEffect = place == 1,
        };
        return type.IsLuckyRankType()
            ? reward with
            {
                ExtraSpins = tier.Spins,
            }
            : reward with
            {
                g_iBetDiscounf = 80,
                DiscountMinutes = tier.Minutes,
            };
    }

    internal RankPeriod With(SettledRound round) =>
        this with
        {
            Scores = [.. Types.Zip(Scores, (type, score) => Count(type, score, round))],
        };

    private static long Count(RankType type, long score, SettledRound round) =>
        type switch
        {
            RankType.GetFG when round.HasFreeGames => score + 1,
            RankType.GetBG when round.HasBonusGame => score + 1,
            RankType.GetBigWin when round.IsBigWin => score + 1,
            RankType.Spin => score + 1,
            RankType.TopWin => Math.Max(score, round.Win),
            RankType.TotalWin => Math.Min(Wallet.Most, score + round.Win),
            RankType.SpinWin when round.Win > 0 => score + 1,
            RankType.GetMaxBet when round.IsMaxBet => score + 1,
            _ => score,
        };
}
