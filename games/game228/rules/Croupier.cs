using Games.CoinMeter;

namespace Game228;

/// <summary>Deals the wolves and grannies. The meter keeps its coins for ever, and each flower may grant another.</summary>
public sealed class Croupier() : MeterCroupier(228, new GameData(), new Messages(), capacity: 80)
{
    private const int MostPicks = 9;
    private const double KeepPicking = 0.72;

    private static readonly byte[] Multipliers = [1, 1, 2, 2, 2, 3, 3, 3, 4, 5, 5, 7, 9];

    protected override byte[] DrawPicks(Random random)
    {
        var picks = 2;
        while (picks < MostPicks && random.NextDouble() < KeepPicking)
            picks++;
        return random.GetItems(Multipliers, picks);
    }
}
