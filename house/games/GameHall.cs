using Game251;
using Games.Kit;

namespace House;

/// <summary>Opens all games in a house.</summary>
public static class GameHall
{
    /// <summary>The tournament opens with them when three of the games can be played in it.</summary>
    /// <param name="table">The table of games, which has their bets.</param>
    /// <param name="takeDeal">Names the deal of each spin; by default the house's own comes first in every game that has it.</param>
    public static void Open(HouseServer house, string table, Func<string?>? takeDeal = null)
    {
        var street = new GameCatalogue(_ => true).ReadAll(table);
        var levels = new GameStreetData(street.gameLogoDatas);
        var tournament = new List<TournamentGame>();
        var seats = new Dictionary<int, Func<GameService>>();
        foreach (var game in Croupier.Numbers.OrderBy(levels.GetRestrictLevel))
        {
            if (street.GetBetSetting(game) is not { } ladder)
                continue;
            seats[game] = Seat;
            house.Add(ServiceId.Game(game), Seat, levels.GetRestrictLevel(game));
            if (TournamentBoards.CanBePlayedInTournament(game))
                tournament.Add(new((ushort)game, Croupier.Create(game).Protocol.Bet, Seat));

            GameService Seat() =>
                new(game, ladder, takeDeal ?? First(house.Deal, game))
                {
                    ServiceOf = number => seats.GetValueOrDefault(number)?.Invoke(),
                };
        }
        Tournament.AddTo(house, tournament);
    }

    private static Func<string?> First(string? deal, int game)
    {
        var isDue = deal != null && Croupier.Create(game).Deals.Contains(deal);
        return () =>
        {
            var asked = isDue ? deal : null;
            isDue = false;
            return asked;
        };
    }
}
