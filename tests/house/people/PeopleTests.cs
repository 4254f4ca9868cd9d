/*
 * Checks that the people of the house tell one consistent story, whichever way they are asked. The
 * tests walk through fixed stretches of UTC time and compare the lookups in People, the
 * leaderboard rows of Rivals and the careers of Profile with one another.
 */
using House;
using Rank;

namespace Tests.House;

public sealed class PeopleTests
{
    [Fact]
    public void Everybody_is_found_by_id_and_name_and_some_are_online_at_every_hour()
    {
        Assert.Equal(120, People.All.Count);
        foreach (var person in People.All)
        {
            Assert.Same(person, People.Find(person.UserId));
            Assert.Same(person, People.Find(person.Name));
            Assert.InRange(person.Image, 1, 39);
            Assert.InRange(person.Name.Length, 1, 12);
        }
        var midnight = new DateTime(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        // Two full days are sampled hour by hour; the arrays keep each hour apart for the range
        // check and are merged again for the last one.
        var hours = Enumerable
            .Range(0, 48)
            .Select(hour => People.OnlineAt(midnight.AddHours(hour)).ToArray())
            .ToArray();
        Assert.All(hours, online => Assert.InRange(online.Length, 15, 50));
        // Over the 48 hours the union must be all 120, so a person who never comes online fails
        // here.
        Assert.Equal(120, hours.SelectMany(online => online).Distinct().Count());
    }

    [Theory]
    [InlineData(5_000)]
    [InlineData(1_000_000)]
    public void On_no_day_has_anybody_done_more_on_the_leaderboards_than_in_all_his_life(long stake)
    {
        // Eight days, 28 December to 4 January, so that the end of a month and of a year lies
        // inside.
        for (var day = new DateOnly(2026, 12, 28); day < new DateOnly(2027, 1, 5); day = day.AddDays(1))
        {
            var period = new RankPeriod(day, stake, IsDoubled: false);
            foreach (var type in period.Types)
            foreach (var row in new Rivals(day).On(type, period, period.Close))
            {
                var career = Profile.Of(People.Find(row.QueryName)!, day, stake).Career;
                var inAll = type switch
                {
                    RankType.TopWin => career.BestWin,
                    RankType.TotalWin => career.Winnings,
                    _ => career.Spins,
                };
                Assert.True(row.lScore <= inAll, $"{row.DisplayName}, {type}: {row.lScore:N0} of {inAll:N0}");
            }
        }
    }

    [Fact]
    public void Whoever_has_left_is_said_to_have_left_just_then_and_from_there_on_time_counts()
    {
        var (start, step) = (new DateTime(2026, 12, 30, 0, 0, 0, DateTimeKind.Utc), TimeSpan.FromMinutes(10));
        foreach (var person in People.All)
        {
            var away = person.OfflineFor(start);
            for (var now = start + step; now < start.AddDays(3); now += step)
            {
                var before = away;
                away = person.OfflineFor(now);
                // Either he left within the last step, or his absence grew by that step: 25
                // minutes must become 35, give or take a second, while 4 minutes mean a new
                // departure.
                Assert.True(
                    away <= step || (away - before - step).Duration() < TimeSpan.FromSeconds(1),
                    $"{person.Name} at {now}: {before}, then {away}"
                );
            }
        }
    }
}
