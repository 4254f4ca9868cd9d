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

    /// <summary>Stars that burst out in white, gold and one more colour, as long as they are given a rate.</summary>
    public static Particles AddSparks(this Node parent, Color color) =>
        parent
            .AddNode("Sparks", 0, 40)
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames) = (Atlas.Find("ui"), ["sparkle", "star", "flare"]);
                (sparks.Life, sparks.Speed, sparks.Drag, sparks.Gravity) = ((0.7f, 1.5f), (200, 1400), 1.6f, 240);
                (sparks.Size, sparks.Spread, sparks.Spin) = ((0.3f, 1.1f), new(500, 120), (-200, 200));
                (sparks.Material, sparks.Tints) = (Material.Additive, [Color.White, Color.FromHex("#ffe08a"), color]);
                sparks.AlphaOverLife = new((0, 1), (0.5f, 1), (1, 0));
            });
}
