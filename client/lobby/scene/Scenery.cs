/*
 * Builds the moving background of the hall and, separately, the glints in front of it. Build adds
 * its layers from back to front, so the order of its calls decides what covers what: sky, rays,
 * searchlights, far roofs, lanterns, near roofs, sparks. After that nothing here runs by itself;
 * tweens, particle systems and ParallaxLayer keep the picture moving. AddGlints is a call of its
 * own and puts its light on a panel with its own depth.
 */
using Engine;

namespace Lobby;

/// <summary>What lies behind the games: the sky with turning rays and searchlights, two rows of roofs, lanterns and sparks.</summary>
internal static class Scenery
{
    /// <summary>
    /// Slows down towards both ends, so a beam that swings back and forth turns round without a
    /// jerk.
    /// </summary>
    private static readonly Curve Gently = Curve.Of(Ease.InOutSine);

    public static void Build(Node hall, ScrollView view)
    {
        hall.AddSprite("sky", atlas: LobbyScene.Art).AnchorTo(null, 0, 0, 0, 0);
        AddRays(hall);
        AddSearchlight(hall, -430, 8, 7);
        AddSearchlight(hall, 60, -10, 9);
        AddSearchlight(hall, 470, 12, 8);
        // The far row moves by 0.05 of the way the games scroll and the near one by 0.14: at 100
        // units that is 5 and 14. It also stands 62 higher and is tinted, while white leaves the
        // near row its own colours.
        AddRoofs(hall, view, 0.05f, 62, Color.FromHex("#8a4a9e"));
        AddLanterns(hall);
        AddRoofs(hall, view, 0.14f, 0, Color.White);
        AddSparks(hall);
    }

    /// <summary>Light that plays over the games' golden frames.</summary>
    public static void AddGlints(Node hall)
    {
        var front = hall.AddNode("Glints");
        front.Add<Panel>(panel => panel.Depth = 4);
        front
            .AddNode("Light")
            .Add<Particles>(glints =>
            {
                (glints.Atlas, glints.SpriteNames) = (Atlas.Find("ui"), ["sparkle", "flare"]);
                (glints.Rate, glints.Life, glints.Limit) = (2.2f, (0.7f, 1.3f), 12);
                (glints.Speed, glints.Spin, glints.Spread) = ((0, 4), (-50, 50), new(1300, 500));
                glints.Size = (0.2f, 0.55f);
                glints.AlphaOverLife = new Curve(new(0, 0), new(0.4f, 0.9f), new(1, 0));
                glints.Material = Material.Additive;
            });
    }

    private static void AddRays(Node hall)
    {
        // The square turns about its middle and reaches at least 1000 in every direction at any
        // angle, so its corners and sides stay far out. The last two digits of the colour are its
        // alpha, 28 hex or about 16 percent.
        var rays = hall.AddSprite("rays", 0, -40, 2000, 2000);
        (rays.Material, rays.Color) = (Material.Additive, Color.FromHex("#ffb8e028"));
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 140, TweenStyle.Loop)
        );
    }

    private static void AddSearchlight(Node hall, float x, float tilt, float seconds)
    {
        var foot = hall.AddNode("Searchlight", x, -330);
        // The beam stands with its lower end on the foot, and the foot is what turns, so the light
        // swings like a lamp on the ground. A tilt of 8 sways between -8 and 24 degrees; the three
        // differ in duration so that they do not swing in step.
        var beam = foot.AddSprite("beam", 0, 0, 240, 900);
        (beam.Pivot, beam.Material, beam.Color) = (Pivot.Bottom, Material.Additive, Color.FromHex("#c8a0ff38"));
        foot.Add<TweenRotation>(sway =>
        {
            (sway.From, sway.To) = (new(0, 0, tilt - 16), new(0, 0, tilt + 16));
            (sway.Duration, sway.Style, sway.Curve) = (seconds, TweenStyle.PingPong, Gently);
        });
    }

    private static void AddRoofs(Node hall, ScrollView view, float share, float height, Color color)
    {
        // No size is given, because ParallaxLayer sets it in each late update. The sprite must be
        // on the node before the layer is added, since the layer looks for it when it is created.
        var roofs = hall.AddSprite("skyline", atlas: LobbyScene.Art);
        roofs.Color = color;
        roofs.Node.Add<ParallaxLayer>(layer => (layer.View, layer.Share, layer.Height) = (view, share, height));
    }

    /// <summary>They rise from between the roofs.</summary>
    private static void AddLanterns(Node hall) =>
        hall.AddNode("Lanterns", 0, -300)
            .Add<Particles>(lanterns =>
            {
                (lanterns.Atlas, lanterns.SpriteNames) = (Atlas.Find(LobbyScene.Art), ["lantern"]);
                (lanterns.Rate, lanterns.Life, lanterns.Limit) = (0.7f, (18, 26), 24);
                (lanterns.Direction, lanterns.Speed) = ((78, 102), (18, 40));
                (lanterns.Size, lanterns.Spread) = ((0.3f, 0.8f), new(1700, 40));
                lanterns.AlphaOverLife = new Curve(new(0, 0), new(0.1f, 1), new(0.7f, 1), new(1, 0));
                // Comes after the other settings and fills the sky from the start; with lives of
                // 18 to 26 it would otherwise take long. At a rate of 0.7 about 18 are alive at
                // most, below the limit of 24.
                lanterns.Prewarm(20);
            });

    private static void AddSparks(Node hall) =>
        hall.AddNode("Sparks")
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames) = (Atlas.Find("ui"), ["dot", "sparkle"]);
                (sparks.Rate, sparks.Life, sparks.Limit) = (6, (5, 11), 80);
                (sparks.Direction, sparks.Speed) = ((60, 120), (6, 26));
                (sparks.Size, sparks.Spread) = ((0.12f, 0.45f), new(1800, 760));
                sparks.Tints = [Color.FromHex("#ffd9f5aa"), Color.FromHex("#ffe9a8aa"), Color.FromHex("#c8b0ffaa")];
                sparks.AlphaOverLife = new Curve(new(0, 0), new(0.3f, 1), new(0.7f, 1), new(1, 0));
                sparks.Material = Material.Additive;
                sparks.Prewarm(8);
            });
}
