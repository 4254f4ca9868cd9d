using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>The flights of coins: all alike, but from different places.</summary>
internal static class CoinFlightScene
{
    /// <summary>Above windows and their buttons.</summary>
    private const int Depth = 160;
    private const int Coins = 26;

    private static readonly Vector2[] Places =
    [
        new(0, 0), // Gift
        new(0, -40), // LevelUp
        new(-560, -290), // Lobby
        new(0, -120), // Login
        new(0, -180), // Notice
        new(-300, -60), // SnakeButton_L
        new(300, -60), // SnakeButton_R
        new(0, -40), // LevelUp_Tournament
        new(0, -220), // MothersDay_Collect
        new(-320, -40), // MothersDay_Left
        new(0, -40), // MothersDay_Middle
        new(320, -40), // MothersDay_Right
    ];

    /// <param name="purse">Where they fly to.</param>
    public static CoinInjectionMgr Build(Node root, Node purse)
    {
        var layer = root.AddNode("CoinFlight");
        layer.Add<Panel>(panel => panel.Depth = Depth);
        var flight = layer.AddNode("Coins");
        var coins = flight.Add<Particles>(particles =>
        {
            (particles.Atlas, particles.SpriteNames) = (
                Atlas.Find("ui"),
                [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]
            );
            particles.PicturesPerSecond = 26;
            (particles.Life, particles.Limit) = ((CoinStream.FirstArrival, CoinStream.LastArrival), 200);
            (particles.Speed, particles.Size, particles.Spin) = ((200, 620), (0.45f, 0.8f), (-120, 120));
        });
        flight.Add<CoinStream>(stream => (stream.Coins, stream.Purse) = (coins, purse));
        var callback = flight.Add<AnimationCallBack>(call => call.m_Animation = flight.Add<ClipPlayer>());
        return layer.Add<CoinInjectionMgr>(flights =>
            (flights.m_animationCallBack, flights.m_aniArrCoinAnimation) = (callback, [.. Places.Select(From)])
        );
    }

    private static Clip From(Vector2 place) =>
        new Clip("CoinFlight")
            .At<CoinStream>(0, stream => stream.Throw(place, Coins))
            .At<AnimationCallBack>(CoinStream.FirstArrival, flight => flight.OnCoinTouchPlayerMoney())
            .Lasting(CoinStream.LastArrival);
}
