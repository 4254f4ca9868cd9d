using Games.Kit;

namespace House;

/// <summary>Opens all games of this program in a house.</summary>
public static class GameHall
{
    /// <param name="table">The table of games, which has their bets.</param>
    /// <param name="takeDeal">Names the deal of each spin; by default the house's own deal comes first in every game.</param>
    public static void Open(HouseServer house, string table, Func<string?>? takeDeal = null)
    {
        var street = new GameCatalogue(_ => true).ReadAll(table);
        foreach (var game in GameBook.All)
            if (street.GetBetSetting(game.Number) is { } ladder)
                house.Add(
                    ServiceId.Game(game.Number),
                    () => new GameService(game, ladder, takeDeal ?? Once(house.Deal))
                );
    }

    private static Func<string?> Once(string? deal) =>
        () =>
        {
            var asked = deal;
            deal = null;
            return asked;
        };
}
