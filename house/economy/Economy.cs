using Public;

namespace House;

/// <summary>
/// The one scale of the house: the highest bet that a level allows. What a level costs is measured in it. Rewards grow with
/// it too, but more slowly: a beginner lives on them, and who bets a million lives on his own coins.
/// </summary>
public static class Economy
{
    public const long StartCoins = 1_000_000;
    public const long StartBills = 1_000_000;

    /// <summary>The slots keep at least this part of what is staked, in the long run. Tables keep less.</summary>
    public const double HouseEdge = 0.03;

    /// <summary>
    /// A reward that play can earn without a limit by day or by run is worth at most this part of the stakes that it took.
    /// Two of them can run at once, the levels and one event, and together they stay below the house's edge.
    /// </summary>
    public const double EndlessShare = 0.01;

    /// <summary>So many coins staked are one point of experience.</summary>
    public const int CoinsForExperience = 10;

    /// <summary>
    /// A round at a table brings the experience of at most so many highest bets, about what spins bring in its time. Its
    /// limits are hundreds of them, and who covers both sides would buy levels, and the rewards that grow with them, at no risk.
    /// </summary>
    public const int TopBetsForTableRound = 10;

    /// <summary>
    /// The percentage of a bet that is paid at a table under any discount. No area returns more, so covering both sides
    /// gains nothing. With 100 the client would announce that the discount has ended.
    /// </summary>
    public const byte DiscountAtTables = 99;

    private const int MostBetsForLevel = 200;

    /// <summary>A reward is twice as high where the bets are ten times as high.</summary>
    private const double GrowthOfRewards = 0.3;

    /// <summary>Rewards are round numbers.</summary>
    private const long RewardStep = 100;

    private static readonly GameStreet Games = new GameCatalogue(_ => true).ReadAll(Tables.Lines("games.txt"));
    private static readonly BetAdjustmentSetting Ladder = Games.defaultBetSetting!;

    public static int LowestBet => Ladder.單注金額;

    public static int TopBet(int level) => Ladder.GetMaxBetValueByLevel(level);

    /// <summary>What the highest level may bet in a game; no limit where there is no such game any more.</summary>
    public static int HighestBetIn(int game) =>
        Games.GetBetSetting(game)?.GetMaxBetValueByLevel(int.MaxValue) ?? int.MaxValue;

    /// <summary>What a reward that gives a beginner so many coins gives at this level.</summary>
    public static long Scaled(long beginnersCoins, int level) => ScaledTo(TopBet(level), beginnersCoins);

    /// <summary>The same for somebody who bets so much.</summary>
    public static long ScaledTo(long bet, long beginnersCoins) =>
        (long)Math.Round(beginnersCoins * Math.Pow((double)bet / TopBet(1), GrowthOfRewards) / RewardStep) * RewardStep;

    /// <summary>Whose bets make a beginner's highest bet worth so much as a reward.</summary>
    public static long BetBehind(long scaledBet) =>
        (long)Math.Round(Math.Pow((double)scaledBet / TopBet(1), 1 / GrowthOfRewards)) * TopBet(1);

    /// <summary>What it takes from this level to the next: 7 highest bets at first, and six more with every five levels.</summary>
    public static long ExperienceOf(int level) =>
        Math.Min(6 + level * 6L / 5, MostBetsForLevel) * TopBet(level) / CoinsForExperience;
}
