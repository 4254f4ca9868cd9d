using Engine;
using Game.Tool;

namespace Public;

/// <summary>
/// What a great win looks like, in three tiers: turning light, a winged medal with the game's hero, letters that drop in,
/// a banner for the amount and coins that pour down. The number stands in a node "Number" of the same overlay.
/// </summary>
internal static class GreatWinArt
{
    /// <summary>Above the lettering and its coins.</summary>
    public const int NumberDepth = 1;

    public const float LeaveSeconds = 0.35f;

    /// <summary>Where the number lies on its banner.</summary>
    public const float NumberY = -176;

    private const string Art = SlotPanelScene.Art;
    private const float LetterStep = 172;

    private static readonly Tier[] Tiers =
    [
        new("win0", 3, "prize_coins", "#ffc84a", "#1c48c8", 34),
        new("win1", 4, "prize_bag", "#ff7ad0", "#8c1aaa", 60),
        new("win2", 4, "prize_trophy", "#ff8a30", "#e0200a", 110),
    ];

    /// <summary>Nothing is seen.</summary>
    public static Clip Hidden => new Clip("hidden").Value<Panel>(Fade, (0, 0));

    public static Clip Leaving =>
        new Clip("leaving").Value<Panel>(Fade, (0, 1), (LeaveSeconds, 0)).On("Heart").Scale((0, 1), (LeaveSeconds, 2));

    /// <summary>Builds everything but the number on an overlay with a panel; returns the dark ground.</summary>
    public static Sprite AddGreatWin(this Node overlay)
    {
        var back = overlay.AddCover("Back", "#090214d8");
        AddLight(overlay);
        AddRain(overlay.AddNode("Rain", 0, 440), (0.45f, 0.8f));
        overlay.AddSparks(Color.FromHex("#ff9ad8"));
        foreach (var tier in Tiers)
            AddEmblem(overlay.AddNode(tier.Name), tier);
        AddRain(overlay.AddNode("NearRain", 0, 460), (1, 1.5f));
        var flash = overlay.AddCover("Flash", "#fff3d000");
        (flash.Material, flash.Depth) = (Material.Additive, NumberDepth + 1);
        return back;
    }

    /// <summary>The amount, on the banner of whichever tier is shown.</summary>
    public static Label AddGreatAmount(this Node overlay)
    {
        var number = overlay.AddLabel("0", 0, NumberY + 2, 92, TextStyle.Amount, 640);
        (number.Node.Name, number.Depth) = ("Number", NumberDepth);
        return number;
    }

    /// <summary>How a tier comes in, from 0 to 2; the first one opens the overlay.</summary>
    public static Clip ClipOf(int number)
    {
        var tier = Tiers[number];
        var clip = new Clip(tier.Name).Value<Panel>(Fade, (0, number == 0 ? 0 : 1), (0.12f, 1));
        clip.On("Flash").Alpha((0, 0.85f), (0.55f, 0, Ease.OutQuad));
        foreach (var light in (string[])["Rays", "SlowRays", "Heart"])
            clip.On(light).Color(0, Color.White, 0.5f, Color.FromHex(tier.Light));
        clip.On("Heart").Scale((0, 0.4f), (0.4f, 1.2f, Ease.OutBack), (1.4f, 1), (2.4f, 1.15f));
        clip.On("Haze").Color(0, Color.White, 0.4f, Color.FromHex(tier.Haze));
        clip.On("Sparks").Value<Particles>(SetRate, (0, 0), (0.3f, 0, Ease.Hold), (0.31f, 700), (0.5f, 0, Ease.Hold));
        clip.On("Number").Scale((0, 1.35f), (0.35f, 1, Ease.OutBack));
        clip.On("Rain").Value<Particles>(SetRate, (0, tier.CoinRate));
        clip.On("NearRain").Value<Particles>(SetRate, (0, tier.CoinRate * 0.3f));
        foreach (var other in Tiers)
            clip.On(other.Name).Scale((0, other == tier ? 1 : 0));
        clip.On($"{tier.Name}/Medal").Scale((0, 0), (0.45f, 1, Ease.OutBack));
        clip.On($"{tier.Name}/Banner").ScaleX((0, 0.2f), (0.35f, 1, Ease.OutBack));
        foreach (var wing in (string[])["Left", "Right"])
            clip.On($"{tier.Name}/{wing}/Wing")
                .Scale((0.15f, 0), (0.6f, 1, Ease.OutBack))
                .Angle((0.15f, -70), (0.7f, 0, Ease.OutBack));
        for (var i = 0; i < tier.Letters; i++)
            DropIn(clip.On($"{tier.Name}/Word/{i}/{tier.Name}_{i}"), 0.05f + i * 0.09f, 1.3f + i * 0.08f);
        return clip;
    }

    private static void AddLight(Node overlay)
    {
        AddShine("Haze", "glow", 1500, 0.85f);
        AddShine("Rays", "rays", 1700, 0.4f).Turning(40);
        AddShine("SlowRays", "rays", 1300, 0.22f).Turning(65).LocalScale = new(-1, 1, 1);
        AddShine("Heart", "glow", 900, 0.4f);

        Node AddShine(string name, string sprite, int size, float alpha)
        {
            var shine = overlay.AddLight(sprite, 0, 60, size);
            (shine.Node.Name, shine.Alpha) = (name, alpha);
            return shine.Node;
        }
    }

    private static void AddRain(Node sky, FloatRange size) =>
        sky.Add<Particles>(rain =>
        {
            (rain.Atlas, rain.SpriteNames, rain.PicturesPerSecond) = (Atlas.Find("ui"), CoinScene.Turning, 20);
            (rain.Life, rain.Speed, rain.Direction, rain.Gravity) = (2.4f, (120, 360), (250, 290), 520);
            (rain.Size, rain.Spread, rain.Rotation, rain.Spin) = (size, new(1500, 60), (0, 360), (-160, 160));
        });

    private static void AddEmblem(Node emblem, Tier tier)
    {
        foreach (var (name, side) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            var shoulder = emblem.AddNode(name, side * (tier.Letters * LetterStep / 2 - 130), -14);
            shoulder.LocalScale = new(side, 1, 1);
            shoulder
                .AddNode("Wing")
                .AddNode("Beat")
                .Swaying(4, 0.7f)
                .AddSprite($"{tier.Name}_wing", 150, 90, atlas: Art);
        }
        var medal = emblem.AddNode("Medal", 0, 144);
        medal.AddSprite($"{tier.Name}_medal", 0, 0, 280, 280, Art).Node.Turning(24);
        medal.AddSprite(tier.Prize, 0, 26, 200, 200).InLivery("hero").Node.Swaying(5, 0.6f);
        emblem.AddSprite($"{tier.Name}_banner", 0, NumberY, 820, 150, Art).Node.Name = "Banner";
        // each letter stands by itself, so that they can drop in one after another
        var word = emblem.AddNode("Word", 0, -26);
        for (var i = 0; i < tier.Letters; i++)
            word.AddNode($"{i}", (i - (tier.Letters - 1) / 2f) * LetterStep).AddSprite($"{tier.Name}_{i}", atlas: Art);
    }

    /// <summary>A letter falls into its place, and hops once later on.</summary>
    private static void DropIn(Clip letter, float start, float hop) =>
        letter
            .Scale(
                (0, 0),
                (start, 0, Ease.Hold),
                (start + 0.02f, 2.6f),
                (start + 0.2f, 0.9f, Ease.InQuad),
                (start + 0.34f, 1)
            )
            .Y((hop, 0), (hop + 0.14f, 30, Ease.OutQuad), (hop + 0.5f, 0, Ease.OutBounce));

    private static void SetRate(Particles particles, float rate) => particles.Rate = rate;

    private static void Fade(Panel panel, float alpha) => panel.Alpha = alpha;

    /// <param name="Name">Begins the names of its sprites.</param>
    /// <param name="Prize">Lies on the medal in a game without a hero.</param>
    /// <param name="Light">Colour of the rays.</param>
    /// <param name="Haze">Colour behind them.</param>
    /// <param name="CoinRate">Coins a second.</param>
    private sealed record Tier(string Name, int Letters, string Prize, string Light, string Haze, int CoinRate);
}
