using House;
using Rank;

namespace Tests.House;

public sealed class PlaceChangeTests
{
    /// <summary>Boards are written as who stands on them, the best first; "m" is the player.</summary>
    [Theory]
    [InlineData("abm", "abcm", 4, 0, "c")]
    [InlineData("abm", "cabm", 4, 0, "c")] // the two next to him have been ahead all along
    [InlineData("abmcd", "dcabm", 5, 0, "c")] // several at once
    [InlineData("abmcd", "cdamb", 4, 1, "d")] // and he has passed one himself
    [InlineData("abcm", "cmab", 2, 2, null)]
    [InlineData("abcmd", "dmabc", 2, 3, null)]
    [InlineData("ab", "acmbd", 3, 2, null)] // his first score
    public void Who_falls_is_told_of_somebody_who_has_passed_him_and_who_rises_how_many_he_has_passed(
        string before,
        string now,
        int rank,
        int passed,
        string? passedBy
    )
    {
        var change = PlaceChange.Between(Board(before), Board(now), "m")!;
        Assert.Equal((rank, passed, passedBy), (change.Rank, change.Passed, change.PassedBy?.QueryName));
    }

    [Theory]
    [InlineData("abm", "bamcd")]
    [InlineData("ambc", "bmac")]
    [InlineData("ab", "abcm")] // the last place is no rise
    [InlineData("ab", "cab")]
    public void Whose_place_is_the_same_is_told_nothing(string before, string now) =>
        Assert.Null(PlaceChange.Between(Board(before), Board(now), "m"));

    private static List<RankPlayerData> Board(string names) =>
        [.. names.Select(name => new RankPlayerData { QueryName = $"{name}" })];
}
