using Engine;

namespace Games.CoinBonus;

/// <summary>Gives the free games and the coin bonus a world of their own, which fades in over that of the game.</summary>
public sealed class BackGroundMgr : Component
{
    private const float Seconds = 0.8f;

    private Tween? change;

    // set by the scene

    public IReadOnlyDictionary<EGameType, World> Worlds { get; set; } = new Dictionary<EGameType, World>();

    /// <summary>The ground of the reels.</summary>
    public IReadOnlyList<Sprite> Strips { get; set; } = [];

    public Sprite Frame { get; set; } = null!;

    public void Change(EGameType mode)
    {
        change?.Complete();
        var next = Worlds[mode];
        var before = Worlds.Values.Select(world => (world.Scenery, world.Scenery?.Alpha ?? 0)).ToArray();
        var (strip, frame) = (Strips[0].Color, Frame.Color);
        change = Tween.Value(0, 1, Seconds, Blend).Ease(Ease.InOutSine).Bind(this);

        void Blend(float share)
        {
            foreach (var (scenery, alpha) in before)
                if (scenery != null)
                    Show(scenery, Maths.Lerp(alpha, scenery == next.Scenery ? 1 : 0, share));
            Frame.Color = Color.Lerp(frame, next.Frame, share);
            foreach (var ground in Strips)
                ground.Color = Color.Lerp(strip, next.Strip, share);
        }
    }

    protected override void OnCreated()
    {
        foreach (var world in Worlds.Values)
            if (world.Scenery is { } scenery)
                Show(scenery, 0);
    }

    /// <summary>What can't be seen need not move either.</summary>
    private static void Show(Widget scenery, float alpha)
    {
        scenery.Alpha = alpha;
        scenery.Node.Active = alpha > 0;
    }

    /// <param name="Scenery">Lies over the world of the game, and fades as one; none for that world itself.</param>
    /// <param name="Strip">Tints the ground of the reels.</param>
    /// <param name="Frame">Tints the metal round the board.</param>
    public sealed record World(Widget? Scenery, Color Strip, Color Frame);
}
