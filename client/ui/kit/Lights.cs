using Engine;

/// <summary>Light, and the things that stand in it.</summary>
public static class Lights
{
    private const string Warm = "#ffcf5a99";

    /// <summary>A white sprite of "ui" ("glow", "rays", "beam" ...) that brightens what lies behind it.</summary>
    public static Sprite AddLight(this Node parent, string sprite, float x, float y, int size, string color = Warm)
    {
        var light = parent.AddSprite(sprite, x, y, size, size);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex(color));
        return light;
    }

    /// <summary>One colour over the whole window.</summary>
    public static Sprite AddCover(this Node parent, string name, string color)
    {
        var cover = parent.AddSprite("white", 0, 0, 1280, 720);
        (cover.Node.Name, cover.Color) = (name, Color.FromHex(color));
        cover.AnchorTo(null, 0, 0, 0, 0);
        return cover;
    }

    public static Node AddRays(this Node parent, float x, float y, int size, string color = Warm) =>
        parent.AddLight("rays", x, y, size, color).Node.Turning(14);

    /// <summary>Sparkles that come and go within an area.</summary>
    public static Particles AddGlints(this Node parent, float x, float y, int width, int height, float rate = 3) =>
        parent
            .AddNode("Glints", x, y)
            .Add<Particles>(glints =>
            {
                (glints.Atlas, glints.SpriteNames) = (Atlas.Find("ui"), ["sparkle"]);
                (glints.Rate, glints.Life, glints.Limit) = (rate, (0.7f, 1.3f), 12);
                (glints.Speed, glints.Spin, glints.Spread) = ((0, 4), (-50, 50), new(width, height));
                (glints.Size, glints.Material) = ((0.16f, 0.42f), Material.Additive);
                glints.AlphaOverLife = new Curve(new(0, 0), new(0.4f, 1), new(1, 0));
            });

    /// <summary>
    /// Small ones on the rim of a name or a notice; the size is that of a game's logo. On the letters they would hide
    /// strokes, and beyond them they would lie on other things like specks.
    /// </summary>
    public static void AddGlintsRound(this Node title, int width = 300, int height = 70, float rate = 1.4f)
    {
        var glints = title.AddGlints(0, 0, width, height, rate);
        (glints.OnEdge, glints.Size) = (true, (0.1f, 0.26f));
    }

    /// <summary>An empty star to answer with. A faint golden light runs along its row.</summary>
    public static Node AddStarSocket(this Node row, float x, float y, int size)
    {
        var socket = row.AddSprite("rate_star_empty", x, y, size, size).Node;
        var light = socket.AddSprite("rate_star", 0, 0, size, size);
        light.Alpha = 0;
        light.Node.Add<TweenAlpha>(fade => (fade.To, fade.Duration, fade.Style) = (0.45f, 0.8f, TweenStyle.PingPong));
        return socket;
    }

    /// <summary>A prize before turning rays, with glints on it.</summary>
    public static Sprite AddReward(this Node parent, string sprite, float x, float y, int size, string atlas = "ui")
    {
        var place = parent.AddNode("Reward", x, y);
        place.AddRays(0, 0, size * 2);
        var prize = place.AddSprite(sprite, 0, 0, size, size, atlas);
        prize.Node.Beating(1.05f);
        place.AddGlints(0, 0, size, size);
        return prize;
    }
}
