using Rank;

namespace House;

/// <summary>
/// The 99 made-up players on the boards of a day. Each plays in a dozen bursts of his own, so places change both ways.
/// By midnight some 100 spins are worth place 20, so that an evening wins something, 320 place 10, and 2,500 the podium.
/// </summary>
internal sealed class Rivals
{
    private const int Count = 99;
    private const int Bursts = 12;
    private const double BurstHours = 0.7;

    private readonly Rival[] all;

    public Rivals(DateOnly day)
    {
        Day = day;
        all =
        [
            .. People
                .All.Select(person => (Person: person, Luck: person.Chance("ranking", day.DayNumber)))
                .OrderByDescending(one => one.Person.Zeal + one.Luck.NextDouble())
                .Take(Count)
                .Select((one, index) => Draw(one.Person, one.Luck, index + 1)),
        ];
    }

    public DateOnly Day { get; }

    /// <summary>Those who have scored, the best first.</summary>
    public List<RankPlayerData> On(RankType type, RankPeriod period, DateTime now)
    {
        var hours = ((now < period.Close ? now : period.Close) - period.Open).TotalHours;
        return
        [
            .. from rival in all
            let done = rival.Starts.Average(start => Math.Clamp((hours - start) / BurstHours, 0, 1))
            let score = ScoreOf(type, rival.Spins * done * rival.Luck[(int)type], period.Stake)
            where score > 0
            orderby score descending
            select new RankPlayerData
            {
                lScore = score,
                DisplayName = rival.Who.DisplayName,
                QueryName = rival.Who.QueryName,
                CountryIndex = rival.Who.CountryIndex,
                ImageIndex = rival.Who.ImageIndex,
            },
        ];
    }

    private static Rival Draw(Person person, Random luck, int place) =>
        new(
            new()
            {
                DisplayName = person.Name,
                QueryName = person.UserId,
                CountryIndex = (byte)person.Country,
                ImageIndex = (byte)person.Image,
            },
            SpinsOf(place),
            // the first burst fills the board as the day opens
            [0, .. Enumerable.Range(1, Bursts - 1).Select(_ => luck.NextDouble() * 23)],
            [.. Enum.GetValues<RankType>().Select(_ => 0.85 + luck.NextDouble() * 0.3)]
        );

    /// <summary>The podium is for those who do little else. Below it, places soon come within everybody's reach.</summary>
    private static double SpinsOf(int place) => Math.Max(30, 2500 * Math.Pow(3.0 / place, place < 3 ? 0.85 : 1.7));

    /// <summary>What so many spins bring in an ordinary game.</summary>
    internal static long ScoreOf(RankType type, double spins, long stake) =>
        type switch
        {
            RankType.GetFG => (long)(spins / 70),
            RankType.GetBG => (long)(spins / 100),
            RankType.GetBigWin => (long)(spins / 80),
            RankType.TopWin => (long)(stake * 4 * Math.Sqrt(spins)) / 50 * 50,
            RankType.TotalWin => (long)(stake * 0.93 * spins) / 50 * 50,
            RankType.SpinWin => (long)(spins * 0.3),
            RankType.GetMaxBet => (long)(spins * 0.8),
            _ => (long)spins,
        };

    /// <param name="Starts">Of his bursts, in hours from the opening.</param>
    /// <param name="Luck">For each kind of board.</param>
    private sealed record Rival(Public.PlayerData Who, double Spins, double[] Starts, double[] Luck);
}
