using Games.Kit;

namespace Games.CoinBonus;

/// <summary>The chances of one coin-bonus game.</summary>
public sealed class CoinBonusOdds
{
    private readonly List<int[]> coins;
    private readonly int coinWeight;

    public CoinBonusOdds(int game)
    {
        (Reels, FreeReels) = (ReelStrips.Load(game, "reels.txt"), ReelStrips.Load(game, "free_reels.txt"));
        coins = Tables.Load<int>(game, "coins.txt");
        coinWeight = coins.Sum(coin => coin[1]);
    }

    public ReelStrips Reels { get; }

    /// <summary>They hold no coins: free games and the coin bonus don't mix.</summary>
    public ReelStrips FreeReels { get; }

    /// <summary>A coin as the client gets it, by the table of worths in total bets and their weights.</summary>
    public byte DrawCoin(Random random)
    {
        var draw = random.Next(coinWeight);
        var coin = 0;
        while (draw >= coins[coin][1])
            draw -= coins[coin++][1];
        return (byte)(GameData.ServerCoinIconBase + coins[coin][0]);
    }
}
