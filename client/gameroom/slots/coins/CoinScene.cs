using Engine;

namespace Game.Tool;

/// <summary>Builds the fountain of coins that celebrates a win.</summary>
public static class CoinScene
{
    /// <summary>One turn of a coin.</summary>
    public static readonly string[] Turning = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];

    /// <summary>The coins alone; a <see cref="CoinEffect"/> or a <see cref="CoinParticleMgr"/> throws them.</summary>
    public static Particles AddCoins(this Node parent, float x = 0, float y = -60) =>
        parent
            .AddNode("Coins", x, y)
            .Add<Particles>(coins =>
            {
                (coins.Atlas, coins.SpriteNames, coins.PicturesPerSecond) = (Atlas.Find("ui"), Turning, 22);
                (coins.Direction, coins.Size, coins.Rotation) = ((58, 122), (0.5f, 0.95f), (0, 360));
                (coins.Spread, coins.Spin, coins.Bounce) = (new(160, 10), (-180, 180), 0.55f);
            });
}
