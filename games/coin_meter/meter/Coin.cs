using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>A coin that has risen out of its reel, with its value on it.</summary>
public static class Coin
{
    /// <summary>It leaps and turns round for so many seconds.</summary>
    public static Node Create(Node place, string art, int value, float seconds)
    {
        var coin = place.AddNode("Coin");
        coin.AddLight("glow", 0, 0, 190, "#ffc850c0");
        var face = coin.AddSprite(SymbolNames.Of(MeterRules.COIN_INDEX), 0, 0, 100, 100, art).Node;
        var glints = coin.AddGlints(0, 0, 110, 110, rate: 5);
        glints.Later(seconds, () => glints.Rate = 0);
        var turns = MathF.Ceiling(seconds) + 1;
        face.Play(
            new Clip()
                .Flip((0, 0), (seconds, turns * 360, Ease.OutQuad))
                .Scale((0, 1), (seconds / 2, 1.25f, Ease.OutQuad), (seconds, 1, Ease.InQuad))
        );
        Reel.AddCoinLabel(coin).Text = Reel.TextOfCoin(value);
        return coin;
    }
}
