/*
 * Checks the scripts in which a round of Game07 tells its steps, and the lamps that belong to a
 * sign. Read sends a script through WriteResult and ReadResult, so both directions of the message
 * are covered, and Describe turns the steps into text for comparison. The jackpot test lets a
 * ScriptWriter make scripts instead and reads them directly.
 */
using Game07;

namespace Tests.Games;

public sealed class Game07RulesTests
{
    private const int Bet = 12_000;

    /// <summary>The signs 5 to C have the multipliers 6, 8, 10, 12, 15, 20, 25 and 40; each is worth 1,000 coins.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("5", "chase 5: 6000")]
    [InlineData("0", "chase 0: 0")]
    [InlineData("15", "chase 1: 60000, chase 5: 6000")]
    [InlineData("多1C", "point 1*: 60000, point 12*: 40000")]
    [InlineData("多", "")]
    [InlineData("拉0555", "pull 0 5 5, point 5: 24000")]
    [InlineData("拉0557", "pull 0 5 5, point 7: 10000")]
    [InlineData("拉0005", "pull 0 0 0, point 5: 6000")]
    // the factor holds for all that follows, until she pulls again
    [InlineData("拉0565多7", "pull 0 5 6, point 5*: 12000, point 7*: 20000")]
    [InlineData("拉0565拉1205", "pull 0 5 6, point 5: 12000, pull 1 2 0, point 5: 6000")]
    [InlineData("拉1235", "pull 1 2 3")]
    [InlineData("拉555線777", "pull 5 5 5, jackpot 0: 777")]
    [InlineData("5七123456", "chase 5: 6000, jackpot 1: 123456")]
    public void A_script_tells_what_wins(string script, string steps)
    {
        var result = Read(script);
        // In 拉0565多7 the frames 0 5 6 bring a factor of 2: sign 5 pays 6 x 2 x 1,000 = 12,000 and
        // sign 7 pays 10 x 2 x 1,000 = 20,000. With 0 5 5 the factor is 4 for sign 5, but sign 7
        // gets its plain 10,000.
        Assert.Equal(steps, string.Join(", ", result.Steps.Select(Describe)));
        Assert.Equal(result.Steps.Sum(step => step.Win), result.Win);
        Assert.Equal((3, 4, 5), (result.Pools[0], result.Pools[1], result.Money));
    }

    /// <summary>
    /// D lies just beyond the last sign C. 拉05 breaks off within the three frames, and 拉055 after
    /// them, where a sign is still due.
    /// </summary>
    [Theory]
    [InlineData("D")]
    [InlineData("?")]
    [InlineData("拉05")]
    [InlineData("拉055")]
    [InlineData("多1X")]
    public void A_script_that_breaks_off_or_names_no_sign_is_refused(string script) =>
        Assert.Throws<FormatException>(() => Read(script));

    [Fact]
    public void Seven_visits_of_the_goddess_always_win_the_seven_jackpot()
    {
        var random = new Random(1);
        for (var rounds = 0; rounds < 50; )
        {
            var writer = new ScriptWriter(random, [0, .. Enumerable.Repeat(6, Zodiac.Signs)]);
            var steps = Script.Read(writer.Write() + "0", writer.Multipliers, Bet);
            // A pull counts once, however many of its frames show the goddess. Scripts with fewer
            // than seven such pulls are skipped without raising rounds, so the loop runs until 50
            // have qualified.
            if (steps.OfType<Pull>().Count(pull => pull.Frames.Contains(Zodiac.Goddess)) < 7)
                continue;
            Assert.Equal(Jackpot.Seven, writer.Jackpot);
            rounds++;
        }
    }

    [Fact]
    public void Each_sign_has_its_lamps()
    {
        Assert.Equal([0, 7, 14, 21], Zodiac.LampsOf(Zodiac.Goddess));
        // Entry 0 belongs to sign 1, which has lamps 13 and 27. Twelve signs with two lamps and
        // the goddess with four cover lamps 0 to 27 once each.
        int[] first = [13, 6, 8, 1, 11, 2, 5, 3, 12, 9, 10, 4];
        Assert.All(first.Index(), lamp => Assert.Equal([lamp.Item, lamp.Item + 14], Zodiac.LampsOf(lamp.Index + 1)));
    }

    /// <summary>
    /// The eight multipliers belong to signs 5 to C; the pools 3 and 4 and the money 5 are what the
    /// script test expects back.
    /// </summary>
    private static GameResult Read(string script) =>
        Messages.ReadResult(Messages.WriteResult([6, 8, 10, 12, 15, 20, 25, 40], [3, 4], 5, script), Bet);

    private static string Describe(Step step) =>
        step switch
        {
            Chase chase => $"chase {chase.Sign}: {chase.Win}",
            Pointing point => $"point {point.Sign}{(point.HasStars ? "*" : "")}: {point.Win}",
            Pull pull => $"pull {string.Join(' ', pull.Frames)}",
            Jackpot jackpot => $"jackpot {jackpot.Pool}: {jackpot.Win}",
            _ => "?",
        };
}
