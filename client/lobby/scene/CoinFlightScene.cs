/*
 * Builds one particle system and, for each value of ECoinInjection, a clip that plays it from
 * another place. A clip throws the coins at once, plays the jingle and reports the touch at
 * CoinStream.FirstArrival, and ends at CoinStream.LastArrival. CoinStream and AnimationCallBack
 * share a node with the ClipPlayer, since the clips address them by type alone. CoinInjectionMgr
 * gets the list of clips and the callback.
 */
using System.Numerics;
using Engine;
using Public;
using static Lobby.CoinInjectionMgr;

namespace Lobby;

/// <summary>The flights of coins: all alike, but from different places.</summary>
internal static class CoinFlightScene
{
    /// <summary>Above windows and their buttons.</summary>
    private const int Depth = 160;
    private const int Coins = 26;

    /// <param name="purse">Where they fly to.</param>
    public static CoinInjectionMgr Build(Node root, Node purse)
    {
        // The layer has its own panel, so the coins' depth does not depend on what the lobby puts
        // beside it.
        var layer = root.AddNode("CoinFlight");
        layer.Add<Panel>(panel => panel.Depth = Depth);
        var flight = layer.AddNode("Coins");
        var coins = flight.Add<Particles>(particles =>
        {
            (particles.Atlas, particles.SpriteNames) = (
                Atlas.Find("ui"),
                [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]
            );
            // Twelve pictures at 26 a second make one turn in about 0.46 seconds. The life below
            // uses the same two times as the clips, which keeps the jingle together with the first
            // coin. The limit of 200 has room for seven throws of 26, which make 182.
            particles.PicturesPerSecond = 26;
            (particles.Life, particles.Limit) = ((CoinStream.FirstArrival, CoinStream.LastArrival), 200);
            (particles.Speed, particles.Size, particles.Spin) = ((200, 620), (0.45f, 0.8f), (-120, 120));
        });
        flight.Add<CoinStream>(stream =>
        {
            (stream.Coins, stream.Purse) = (coins, purse);
            stream.Jingle = AssetMgr.Instance.Bundles.FindSound("ui", "coins");
        });
        var callback = flight.Add<AnimationCallBack>(call => call.m_Animation = flight.Add<ClipPlayer>());
        // GetValues sorts by value, so a clip's index equals its enum value only while the values
        // run from 0 without a gap.
        return layer.Add<CoinInjectionMgr>(flights =>
            (flights.m_animationCallBack, flights.m_aniArrCoinAnimation) = (
                callback,
                [.. Enum.GetValues<ECoinInjection>().Select(Flight)]
            )
        );
    }

    /// <summary>
    /// PlaceOf is called inside the step, at the moment of the throw and not when the clip is
    /// built. A flight from the corner therefore follows a canvas that has changed its size since.
    /// </summary>
    private static Clip Flight(ECoinInjection from) =>
        new Clip("CoinFlight")
            .At<CoinStream>(0, stream => stream.Throw(PlaceOf(from), Coins))
            .At<CoinStream>(CoinStream.FirstArrival, stream => stream.PlayJingle())
            .At<AnimationCallBack>(CoinStream.FirstArrival, flight => flight.OnCoinTouchPlayerMoney())
            .Lasting(CoinStream.LastArrival);

    /// <summary>
    /// A value without a case of its own starts at (0, -40), so a new one works without a change
    /// here. For the corner, a canvas with MinX -640 and MinY -360 gives (-584, -304).
    /// </summary>
    private static Vector2 PlaceOf(ECoinInjection from) =>
        from switch
        {
            // the free coins keep to the corner of the window
            ECoinInjection.Lobby => new(Screen.Canvas.MinX + 56, Screen.Canvas.MinY + 56),
            ECoinInjection.Login => new(0, -120),
            ECoinInjection.Notice => new(0, -180),
            ECoinInjection.SnakeButton_L => new(-300, -60),
            ECoinInjection.SnakeButton_R => new(300, -60),
            ECoinInjection.MothersDay_Collect => new(0, -220),
            ECoinInjection.MothersDay_Left => new(-320, -40),
            ECoinInjection.MothersDay_Right => new(320, -40),
            _ => new(0, -40),
        };
}
