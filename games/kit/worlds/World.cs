using Engine;
using Public;

namespace Games.Kit;

/// <summary>What lies behind the board in one part of a game: the theme's scenery, and what lives in it.</summary>
public sealed class World
{
    private const int TopBarHeight = 67;

    private readonly string art;

    internal World(Node parent, string art, string name)
    {
        (this.art, Name) = (art, name);
        Node = parent.AddNode(Own("World"));
        Whole = Node.Add<Sprite>();
        Picture = Node.AddSprite(FindPicture(Atlas.Find(art), name)?.Name ?? "", atlas: art);
        Picture.Node.Add<Backdrop>();
        Ceiling = Node.AddEdge("Ceiling", top: TopBarHeight);
        Ground = Node.AddEdge("Ground", bottom: SlotPanelScene.Height);
    }

    /// <summary>As in the theme: "free", "bonus". That of the base game is empty.</summary>
    public string Name { get; }

    /// <summary>In the middle of the window, where the painted scenery has its middle too.</summary>
    public Node Node { get; }

    /// <summary>The painted scenery; a tint gives it another light.</summary>
    public Sprite Picture { get; }

    /// <summary>The upper edge of the slot panel in a window of any shape: what stands here never floats.</summary>
    public Node Ground { get; }

    /// <summary>The lower edge of the top bar: what hangs, hangs here.</summary>
    public Node Ceiling { get; }

    /// <summary>Fades all of it.</summary>
    internal Widget Whole { get; }

    /// <summary>Something that grows or stands on the ground, and sways about its foot.</summary>
    /// <param name="sunk">How much of it the panel hides.</param>
    public Sprite Stand(string sprite, float x, int size, float sway = 2, float sunk = 12) =>
        AddSwaying(Ground, sprite, x, -sunk, size, sway, Pivot.Bottom);

    /// <summary>Something that hangs from the top bar and swings.</summary>
    public Sprite Hang(string sprite, float x, int size, float sway = 4) =>
        AddSwaying(Ceiling, sprite, x, 8, size, sway, Pivot.Top);

    /// <summary>Small things that fall through the picture: petals, leaves, snow.</summary>
    public Particles AddDrift(params string[] sprites) =>
        Ceiling
            .AddNode("Drift", 0, 60)
            .Add<Particles>(drift =>
            {
                (drift.Atlas, drift.SpriteNames) = (Atlas.Find(art), sprites);
                (drift.Rate, drift.Life, drift.Speed, drift.Direction) = (1.8f, (18, 22), (45, 75), (240, 268));
                (drift.Size, drift.Rotation, drift.Spin) = ((0.16f, 0.4f), (0, 360), (-50, 50));
                (drift.TurnSpeed, drift.Spread) = ((-70, 70), new(1800, 40));
                drift.Prewarm(16);
            });

    /// <summary>Specks of light that rise and twinkle: pollen, fireflies, embers, bubbles.</summary>
    /// <param name="sprite">One of the lights of the atlas "ui".</param>
    public Particles AddMotes(string color, string sprite = "dot", float rise = 18) =>
        Node.AddNode("Motes", 0, -60)
            .Add<Particles>(motes =>
            {
                (motes.Atlas, motes.SpriteNames, motes.Material) = (Atlas.Find("ui"), [sprite], Material.Additive);
                (motes.Rate, motes.Life, motes.Speed, motes.Direction) = (
                    18,
                    (3, 6),
                    (rise / 2, rise * 1.5f),
                    (50, 130)
                );
                (motes.Size, motes.Spread, motes.Tints) = ((0.2f, 0.6f), new(1720, 700), [Color.FromHex(color)]);
                motes.AlphaOverLife = new((0, 0), (0.25f, 1), (0.5f, 0.4f), (0.7f, 1), (1, 0));
                motes.Prewarm(5);
            });

    /// <summary>Rays that turn slowly round the painted sun, moon or lamp.</summary>
    public Node AddRays(string color, float x, float y, int size = 520) =>
        Node.AddLight("rays", x, y, size, color).Breathing(0.55f, 4).Node.Turning(90);

    /// <summary>Banks of haze that drift to and fro over the ground, on both sides of the board.</summary>
    public void AddMist(string color)
    {
        foreach (var side in (int[])[-1, 1])
        {
            var bank = Ground.AddLight("glow", 0, 0, 0, color);
            bank.SetSize(620, 170);
            bank.Node.Add<TweenPosition>(drift =>
            {
                (drift.From, drift.To, drift.Duration) = (new(side * 470, 20, 0), new(side * 660, 50, 0), 9 + side);
                (drift.Style, drift.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
            });
        }
    }

    /// <summary>A figure that flies or swims about a place, and acts if it was baked so.</summary>
    public Fluttering AddFlyer(string figure, float x, float y, int size)
    {
        var flyer = Character.Create(Node, art, figure, size, x, y - size / 2f);
        flyer.Speed = Maths.RandomFloat(1.2f, 1.8f);
        return flyer.Node.Add<Fluttering>(flight => flight.Reach = new(50, 40));
    }

    /// <summary>The painted scenery of a world; the base game's if it has none of its own.</summary>
    internal static SpriteInfo? FindPicture(Atlas? art, string world) =>
        art?.Get(Own("scenery", world)) ?? art?.Get(Own("sky", world)) ?? art?.Get("scenery") ?? art?.Get("sky");

    /// <summary>The name that a sprite has in this world: "frame_free" for "frame".</summary>
    internal string Own(string sprite) => Own(sprite, Name);

    private static string Own(string sprite, string world) => world == "" ? sprite : $"{sprite}_{world}";

    private Sprite AddSwaying(Node edge, string sprite, float x, float y, int height, float sway, Pivot pivot)
    {
        var prop = edge.AddSprite(sprite, x, y, atlas: art);
        prop.SetSize(prop.Width * height / Math.Max(1, prop.Height), height);
        prop.Pivot = pivot;
        prop.Lit();
        prop.Node.Swaying(sway, Maths.RandomFloat(2.4f, 3.6f));
        return prop;
    }
}
