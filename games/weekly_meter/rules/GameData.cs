using Games.CoinMeter;

namespace Games.WeeklyMeter;

/// <summary>Free-game icons count wherever they stand, and each brings its own number of games in its cell value.</summary>
public sealed class GameData(int game) : MeterRules(game)
{
    /// <summary>A cell value above these is a free-game icon that carries the difference.</summary>
    public const int SilverBase = 20;
    public const int GoldBase = 40;

    protected override int FindFreeGame(int[] icons, int[] locations)
    {
        for (var cell = 0; cell < Cells; cell++)
        {
            (icons[cell], locations[cell]) = icons[cell] switch
            {
                > GoldBase and var value => (GOLD_FREE_GAME_INDEX, value - GoldBase),
                > SilverBase and var value => (FREE_GAME_INDEX, value - SilverBase),
                var icon => (icon, 0),
            };
        }
        return locations.Sum();
    }

    protected override int BetsWonBy(int[] locations) =>
        locations.Count(games => games > 0) is >= FreeGameIcons and var count ? count : 0;
}
