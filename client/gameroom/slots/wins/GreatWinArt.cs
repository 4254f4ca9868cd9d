using Engine;
using Game.Tool;

namespace Public;

/// <summary>
/// What a great win looks like, in three tiers: a medal with the game's hero between wings, letters that drop in, a
/// banner for the amount and coins behind it all. Everything is of the game's own metal and jewels; the higher tiers add
/// wings and a sun of gold. The number stands in a node "Number" of the same overlay.
/// </summary>
internal static class GreatWinArt
{
    /// <summary>Above the lettering.</summary>
    public const int NumberDepth = 1;

    public const float LeaveSeconds = 0.35f;

    /// <summary>Where the number lies on its banner.</summary>
    public const float NumberY = -176;

    private const string Gold = SlotPanelScene.Art;
    private const float LetterStep = 172;
    private const float ShoulderX = 110;
    private const float HeroSize = 236;

    private static readonly (string Name, int Way)[] Sides = [("Left", -1), ("Right", 1)];

    private static readonly Tier[] Tiers =
    [
        new("大贏家", "#fff0c8", 0.15f, Sun: 0, Coins: 34, Jets: 0),
        new("超級大獎", "#ffc84a", 0.45f, Sun: 0.74f, Coins: 60, Jets: 16),
        new("至尊巨獎", "#ff8a30", 0.8f, Sun: 1, Coins: 110, Jets: 46),
    ];

    /// <summary>From back to front.</summary>
    private static readonly Pair[] Wings =
    [
        new("Pinions", "win_pinion", 2, 340, 40, 520, -24, "#dcae74"),
        new("Feathers", "win_feather", 1, 350, 130, 470, 6, "#f4d8ac"),
        new("Wings", "great_wing", 0, 288, 90, 440, 0, "#ffffff"),
    ];

    /// <summary>Nothing is seen.</summary>
    public static Clip Hidden => new Clip("hidden").Value<Panel>(Fade, (0, 0));

    public static Clip Leaving =>
        new Clip("leaving").Value<Panel>(Fade, (0, 1), (LeaveSeconds, 0)).On("Heart").Scale((0, 1), (LeaveSeconds, 2));

    /// <summary>Builds everything but the number on an overlay with a panel; returns the dark ground.</summary>
    /// <param name="art">The game's bundle.</param>
    public static Sprite AddGreatWin(this Node overlay, string art)
    {
        var back = overlay.AddCover("Back", "#090214d8");
        AddShine("Rays", "rays", 1500, 0.4f).Turning(-65);
        AddShine("Heart", "glow", 900, 0.5f);
        AddShine("Ring", "glow_ring", 700, 1);
        overlay.AddSparks(Color.FromHex("#ff9ad8"));
        AddCoins("Rain", 0, 440, (250, 290), (120, 360)).Spread = new(1500, 60);
        AddCoins("LeftRain", -680, -380, (56, 78), (900, 1400));
        AddCoins("RightRain", 680, -380, (102, 124), (900, 1400));
        var flash = overlay.AddCover("Flash", "#fff3d000");
        (flash.Material, flash.Depth) = (Material.Additive, NumberDepth + 1);
        // many a player leaves without a great win: its pictures take no memory until then
        overlay.Add<FirstShow>(show => show.Build = () => AddEmblem(overlay, art));
        return back;

        Node AddShine(string name, string sprite, int size, float alpha)
        {
            var shine = overlay.AddLight(sprite, 0, 60, size, "#ffffff");
            (shine.Node.Name, shine.Alpha) = (name, alpha);
            return shine.Node;
        }

        Particles AddCoins(string name, float x, float y, FloatRange direction, FloatRange speed) =>
            overlay
                .AddNode(name, x, y)
                .Add<Particles>(coins =>
                {
                    (coins.Atlas, coins.SpriteNames, coins.PicturesPerSecond) = (
                        Atlas.Find("ui"),
                        CoinScene.Turning,
                        20
                    );
                    (coins.Life, coins.Speed, coins.Direction, coins.Gravity) = (2.4f, speed, direction, 520);
                    (coins.Size, coins.Rotation, coins.Spin) = ((0.5f, 1.3f), (0, 360), (-160, 160));
                });
    }

    /// <summary>The amount in the game's own figures, on the banner.</summary>
    /// <param name="art">The game's bundle.</param>
    public static Label AddGreatAmount(this Node overlay, string art)
    {
        var number = overlay.AddLabel("0", 0, NumberY + 2, 104, TextStyle.Amount, 620);
        (number.Node.Name, number.Depth) = ("Number", NumberDepth);
        if (Atlas.Find(art) is { } letters)
            (number.Font, number.SpacingX) = (BitmapFont.Digits(letters), -14);
        return number;
    }

    /// <summary>How a tier comes in, from 0 to 2; the first one opens the overlay.</summary>
    public static Clip ClipOf(int number)
    {
        var tier = Tiers[number];
        var clip = new Clip($"tier{number}").Value<Panel>(Fade, (0, number == 0 ? 0 : 1), (0.12f, 1));
        clip.On("Flash").Alpha((0, 0.85f), (0.55f, 0, Ease.OutQuad));
        clip.On("Ring").Scale((0, 0.2f), (0.7f, 2.6f, Ease.OutQuad)).Alpha((0, 0.9f), (0.7f, 0));
        clip.On("Rays").Color(0, Color.White, 0.5f, Color.FromHex(tier.Light)).Alpha((0, 1), (0.6f, tier.Glare));
        clip.On("Heart")
            .Color(0, Color.White, 0.5f, Color.FromHex(tier.Light))
            .Scale((0, 0.4f), (0.4f, 1.2f, Ease.OutBack), (1.4f, 1), (2.4f, 1.15f));
        clip.On("Sparks").Value<Particles>(SetRate, [.. Bursts(number + 1)]);
        clip.On("Number").Scale((0, 1.35f), (0.35f, 1 + number * 0.04f, Ease.OutBack));
        clip.On("Rain").Value<Particles>(SetRate, (0, tier.Coins));
        clip.On("LeftRain").Value<Particles>(SetRate, (0, tier.Jets));
        clip.On("RightRain").Value<Particles>(SetRate, (0, tier.Jets));
        clip.On("Medal").Scale((0, 0), (0.45f, 1, Ease.OutBack));
        clip.On("Banner").ScaleX((0, 0.2f), (0.35f, 1, Ease.OutBack));
        clip.On("win_sun").Scale((0, 0), (0.5f, tier.Sun, Ease.OutBack));
        foreach (var (order, pair) in Wings.Reverse().Index())
        foreach (var side in Sides)
            Unfold(clip.On($"{pair.Name}/{side.Name}/Wing"), 0.15f + order * 0.12f, pair.Since <= number);
        foreach (var other in Tiers)
            clip.On(other.Word).Scale((0, other == tier ? 1 : 0));
        for (var i = 0; i < tier.Word.Length; i++)
            DropIn(clip.On($"{tier.Word}/{i}/great_{tier.Word[i]}"), 0.05f + i * 0.09f, 1.3f + i * 0.08f);
        return clip;
    }

    private static void AddEmblem(Node overlay, string art)
    {
        var light = overlay.AddSprite("great_light", 0, 60, 1800, 1800, art);
        (light.Alpha, light.Material) = (0.6f, Material.Additive);
        // on the dark ground
        light.Node.Turning(40).SiblingIndex = 1;
        overlay.AddSprite("win_sun", 0, 144, atlas: Gold).Node.Turning(-30);
        foreach (var pair in Wings)
            AddWings(overlay.AddNode(pair.Name), pair, pair.Since == 0 ? art : Gold);
        AddMedal(overlay.AddNode("Medal", 0, 144), art);
        overlay.AddSprite("great_banner", 0, NumberY, 820, 150, art).Node.Name = "Banner";
        foreach (var tier in Tiers)
            AddWord(overlay.AddNode(tier.Word, 0, -26), tier.Word, art);
    }

    private static void AddWings(Node node, Pair pair, string atlas)
    {
        foreach (var side in Sides)
        {
            // grows out of the medal, behind which it begins
            var shoulder = node.AddNode(side.Name, side.Way * ShoulderX, pair.Y - 40);
            shoulder.LocalScale = new(side.Way, 1, 1);
            var wing = shoulder.AddNode("Wing").AddNode("Beat").Swaying(4, 0.7f);
            var sprite = wing.AddSprite(pair.Sprite, pair.X - ShoulderX, 40, pair.Size, pair.Size, atlas);
            (sprite.Node.LocalAngle, sprite.Color) = (pair.Angle, Color.FromHex(pair.Shade));
        }
    }

    private static void AddMedal(Node medal, string art)
    {
        medal.AddSprite("great_medal", 0, 0, 280, 280, art);
        var (hero, atlas) = Atlas.Find(art)?.Get("hero") == null ? ("prize_coins", "ui") : ("hero", art);
        var figure = medal.AddSprite(hero, 0, 26, atlas: atlas);
        var scale = HeroSize / Math.Max(figure.Width, figure.Height);
        figure.SetSize((int)(figure.Width * scale), (int)(figure.Height * scale));
        figure.Node.Swaying(5, 0.6f);
    }

    /// <summary>Each letter stands by itself, so that they can drop in one after another.</summary>
    private static void AddWord(Node node, string word, string art)
    {
        foreach (var (i, letter) in word.Index())
            node.AddNode($"{i}", (i - (word.Length - 1) / 2f) * LetterStep).AddSprite($"great_{letter}", atlas: art);
    }

    private static void Unfold(Clip wing, float start, bool shown) =>
        wing.Scale((0, 0), (start, 0, Ease.Hold), (start + 0.45f, shown ? 1 : 0, Ease.OutBack))
            .Angle((start, -70), (start + 0.55f, 0, Ease.OutBack));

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

    /// <summary>The rate of the sparks: a burst every 0.8 seconds.</summary>
    private static IEnumerable<Keyframe> Bursts(int count)
    {
        yield return (0, 0);
        for (var i = 0; i < count; i++)
        {
            var start = 0.3f + i * 0.8f;
            yield return (start, 0, Ease.Hold);
            yield return (start + 0.01f, 700);
            yield return (start + 0.2f, 0, Ease.Hold);
        }
    }

    private static void SetRate(Particles particles, float rate) => particles.Rate = rate;

    private static void Fade(Panel panel, float alpha) => panel.Alpha = alpha;

    private sealed class FirstShow : Component
    {
        public Action? Build { get; set; }

        protected override void OnEnabled()
        {
            Build?.Invoke();
            Build = null;
        }
    }

    /// <param name="Light">Colour of the light that the tier adds to the game's own.</param>
    /// <param name="Glare">How bright its rays are.</param>
    /// <param name="Sun">Size of the golden sun behind the medal.</param>
    /// <param name="Coins">That fall, a second.</param>
    /// <param name="Jets">Coins that each lower corner throws, a second.</param>
    private sealed record Tier(string Word, string Light, float Glare, float Sun, int Coins, int Jets);

    /// <summary>Two wings, given by the right one.</summary>
    /// <param name="Since">The first tier that has them.</param>
    /// <param name="Shade">Those behind are darker.</param>
    private sealed record Pair(
        string Name,
        string Sprite,
        int Since,
        float X,
        float Y,
        int Size,
        float Angle,
        string Shade
    );
}
