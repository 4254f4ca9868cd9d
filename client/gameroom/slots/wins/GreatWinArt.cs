using Engine;
using Game.Tool;

namespace Public;

/// <summary>
/// What a great win looks like, in three tiers: turning light, lettering that drops in and coins that pour down, more
/// of everything with each tier. The number stands in a node "Number" of the same overlay.
/// </summary>
internal static class GreatWinArt
{
    /// <summary>Above the lettering and its coins.</summary>
    public const int NumberDepth = 1;

    public const float LeaveSeconds = 0.35f;

    private const int LetterSize = 166;

    private static readonly Tier[] Tiers =
    [
        new("大贏家", "#ffb52e", "#8a3d08", 34),
        new("超級大獎", "#ff6ac4", "#8c1a8a", 60),
        new("至尊巨獎", "#ff5230", "#e0200a", 110),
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
            AddWord(overlay, tier.Word);
        AddRain(overlay.AddNode("NearRain", 0, 460), (1, 1.5f));
        var flash = overlay.AddCover("Flash", "#fff3d000");
        (flash.Material, flash.Depth) = (Material.Additive, NumberDepth + 1);
        return back;
    }

    /// <summary>How a tier comes in, from 0 to 2; the first one opens the overlay.</summary>
    public static Clip ClipOf(int number)
    {
        var tier = Tiers[number];
        var clip = new Clip(tier.Word).Value<Panel>(Fade, (0, number == 0 ? 0 : 1), (0.12f, 1));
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
            clip.On(other.Word).Scale((0, other == tier ? 1 : 0));
        for (var i = 0; i < tier.Word.Length; i++)
            DropIn(clip.On($"{tier.Word}/{i}"), 0.05f + i * 0.09f, 1.3f + i * 0.08f);
        return clip;
    }

    private static void AddLight(Node overlay)
    {
        AddShine("Haze", "glow", 1500, 0.75f);
        Turn(AddShine("Rays", "rays", 1700, 0.55f), 40);
        Turn(AddShine("SlowRays", "rays", 1300, 0.35f), -65);
        AddShine("Heart", "glow", 900, 0.5f);

        Sprite AddShine(string name, string sprite, int size, float alpha)
        {
            var shine = overlay.AddSprite(sprite, 0, 20, size, size);
            shine.Node.Name = name;
            (shine.Material, shine.Alpha) = (Material.Additive, alpha);
            return shine;
        }

        static void Turn(Sprite rays, float seconds) =>
            rays.Node.Add<TweenRotation>(turn =>
            {
                (turn.To, turn.Duration) = (new(0, 0, seconds > 0 ? 360 : -360), MathF.Abs(seconds));
                turn.Style = TweenStyle.Loop;
            });
    }

    private static void AddRain(Node sky, FloatRange size) =>
        sky.Add<Particles>(rain =>
        {
            (rain.Atlas, rain.SpriteNames, rain.PicturesPerSecond) = (Atlas.Find("ui"), CoinScene.Turning, 20);
            (rain.Life, rain.Speed, rain.Direction, rain.Gravity) = (2.4f, (120, 360), (250, 290), 520);
            (rain.Size, rain.Spread, rain.Rotation, rain.Spin) = (size, new(1500, 60), (0, 360), (-160, 160));
        });

    /// <summary>Each letter stands by itself, so that they can drop in one after another.</summary>
    private static void AddWord(Node overlay, string word)
    {
        var parent = overlay.AddNode(word, 0, 96);
        for (var i = 0; i < word.Length; i++)
        {
            var place = parent.AddNode($"{i}", (i - (word.Length - 1) / 2f) * (LetterSize + 6));
            place.AddLabel(word[i..(i + 1)], 0, 0, LetterSize, TextStyle.Title);
        }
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

    /// <param name="Light">Colour of the rays.</param>
    /// <param name="Haze">Colour behind them.</param>
    /// <param name="CoinRate">Coins a second.</param>
    private sealed record Tier(string Word, string Light, string Haze, int CoinRate);
}
