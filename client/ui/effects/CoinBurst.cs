using System.Numerics;
using Engine;

/// <summary>How many coins a win throws up, and how they fly.</summary>
/// <param name="From">The smallest such win.</param>
/// <param name="Life">Seconds.</param>
/// <param name="Speed">Half screen heights a second; all coins of a throw have the same.</param>
/// <param name="Limit">The most coins in the air.</param>
/// <param name="Rate">Coins a second.</param>
/// <param name="SecondSoundFrame">When the coins sound again, for effects that count frames; -1 for never.</param>
/// <param name="SecondSoundDelay">The same in seconds after the first sound; 0 for never.</param>
public sealed record CoinBurst(
    long From,
    float Life,
    FloatRange Speed,
    int Limit,
    int Rate,
    int SecondSoundFrame = -1,
    float SecondSoundDelay = 0
)
{
    private const float HalfScreen = Screen.DesignHeight / 2;
    private const float EarthGravity = 9.81f;

    private static readonly CoinBurst[] All =
    [
        new(100000, 2, (3.5f, 4), 200, 200, 35, 0.65f),
        new(20000, 2, (3, 3.5f), 100, 100, 35, 0.65f),
        new(5000, 2, (2.5f, 3), 50, 50, 25, 0.3f),
        new(500, 2.4f, (2.5f, 3), 25, 30),
        new(10, 2.4f, (2, 2.5f), 10, 30),
        new(long.MinValue, 2.4f, 2, 2, 10),
    ];

    public static CoinBurst Of(long win) => Array.Find(All, burst => win >= burst.From)!;

    /// <summary>Pulls the coins that have little life left towards a target, by a share of their way.</summary>
    public static void DrawIn(Particles coins, Node target, float lifeBelow, float share)
    {
        var place = coins.Node.ToLocal(target.Position);
        foreach (ref var coin in coins.Live)
        {
            if (coin.Life >= lifeBelow)
                continue;
            (coin.Velocity, coin.Spin) = (Vector2.Zero, 0);
            coin.Position = Vector2.Lerp(coin.Position, new(place.X, place.Y), share);
        }
    }

    /// <param name="gravity">Times that of the earth.</param>
    public void Throw(Particles coins, float gravity)
    {
        coins.Gravity = gravity * EarthGravity * HalfScreen;
        Throw(coins);
    }

    public void Throw(Particles coins)
    {
        coins.Life = Life;
        coins.Speed = Speed.Draw() * HalfScreen;
        (coins.Limit, coins.Rate) = (Limit, Rate);
        coins.Node.Active = true;
        coins.Play();
    }
}
