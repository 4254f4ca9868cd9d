using Engine;
using Game.Tool;

namespace Public;

/// <summary>
/// What a great win looks like, in three tiers: the game's hero on a medal between wings, letters that drop in, a banner for
/// the amount and coins behind it all, in the game's own metal, jewels and light. The second tier adds feathers and a sun of
/// gold, the third further wings, beams and fireworks. The number stands in a node "Number" of the same overlay.
/// </summary>
internal static class GreatWinArt
{
    /// <summary>Above the lettering.</summary>
    public const int NumberDepth = 1;

    public const float LeaveSeconds = 0.35f;

    /// <summary>Where the number lies on its banner.</summary>
    public const float NumberY = -254;

    public const int NumberHeight = 178;
    public const int NumberWidth = 880;

    /// <summary>Names the figures of the amount; the game's others are smaller.</summary>
    public const string Figures = "great_digit_";

    /// <summary>Too faint for any eye, and enough to take a press.</summary>
    private const float Trace = 0.003f;

    private const float TraceSeconds = 0.6f;

    private const int FigureStep = 98;
    private const float LetterStep = 176;
    private const float LetterScale = 0.86f;
    private const float WordY = -112;
    private const float MedalY = 84;
    private const float ShoulderX = 150;

    /// <summary>Clear of the player's bar.</summary>
    private const float HeroTop = Screen.DesignHeight / 2 - Lobby.TopBarScene.Height - 8 - MedalY;

    /// <summary>What a hero covers of the medal: a slender one is taller, with its feet behind the word.</summary>
    private const float HeroArea = 385 * 385;

    private static readonly (float Width, float Height) HeroLimit = (440, 440);

    private static readonly (string Name, int Way)[] Sides = [("Left", -1), ("Right", 1)];

    private static readonly Tier[] Tiers =
    [
        new("大贏家", "#fff0c8", 0.15f, Sun: 0, Coins: 34, Jets: 0, Beams: 0, Fireworks: false),
        new("超級大獎", "#ffd868", 0.4f, Sun: 0.94f, Coins: 60, Jets: 20, Beams: 0.26f, Fireworks: false),
        new("至尊巨獎", "#ffc040", 0.7f, Sun: 1.16f, Coins: 110, Jets: 46, Beams: 0.4f, Fireworks: true),
    ];

    /// <summary>From back to front.</summary>
    private static readonly Pair[] Wings =
    [
        new("Pinions", "great_pinion", 2, 420, 40, 1.33f, -24, 0.86f),
        new("Feathers", "great_feather", 1, 400, 122, 1.16f, 0, 1),
        new("Wings", "great_wing", 0, 360, 56, 0.71f, 0, 1),
    ];

    /// <summary>Nothing is seen, and nothing flies unseen.</summary>
    public static Clip Hidden => Shower(new Clip("hidden").Value<Panel>(Fade, (0, 0)), 0, 0, fireworks: false);

    /// <summary>A trace stays for a moment, and keeps the last tap on the amount from the bet's buttons beneath.</summary>
    public static Clip Leaving =>
        new Clip("leaving")
            .Value<Panel>(Fade, (0, 1), (LeaveSeconds, Trace), (LeaveSeconds + TraceSeconds, Trace))
            .On("Heart")
            .Scale((0, 1), (LeaveSeconds, 2));

    /// <summary>Builds everything but the number on an overlay with a panel; returns the dark ground.</summary>
    /// <param name="art">The game's bundle.</param>
    public static Sprite AddGreatWin(this Node overlay, string art)
    {
        var back = overlay.AddCover("Back", "#090214d8");
        AddBeams(overlay);
        AddShine("Rays", "rays", 1500, 0.4f).Turning(-65);
        AddShine("Heart", "glow", 900, 0.28f);
        AddShine("Ring", "glow_ring", 700, 1);
        overlay.AddNode("Sky").Add<Fireworks>(sky => sky.Enabled = false);
        overlay.AddSparks(Color.FromHex("#ffb040"));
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
        var number = overlay.AddLabel("0", 0, NumberY, NumberHeight, TextStyle.Amount, NumberWidth);
        (number.Node.Name, number.Depth) = ("Number", NumberDepth);
        if (Atlas.Find(art) is not { } letters)
            return number;
        number.Font = BitmapFont.Digits(letters, Figures);
        // a sum of narrow figures fills the banner as well
        number.SpacingX = Math.Max(-4, FigureStep - (int)(letters.Get(Figures + "0")?.Width ?? FigureStep));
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
        clip.On("Beams").Alpha((0, 0), (0.8f, tier.Beams));
        clip.On("Sparks").Value<Particles>(SetRate, [.. Bursts(number + 1)]);
        clip.On("Number").Scale((0, 1.35f), (0.35f, 1 + number * 0.05f, Ease.OutBack));
        Shower(clip, tier.Coins, tier.Jets, tier.Fireworks);
        clip.On("Medal").Scale((0, 0), (0.45f, 1, Ease.OutBack));
        clip.On("Banner").ScaleX((0, 0.2f), (0.35f, 1, Ease.OutBack));
        clip.On("Sun").Scale((0, 0), (0.5f, tier.Sun, Ease.OutBack));
        foreach (var (order, pair) in Wings.Reverse().Index())
        foreach (var side in Sides)
            Unfold(clip.On($"{pair.Name}/{side.Name}/Wing"), 0.15f + order * 0.12f, pair.Since <= number);
        foreach (var other in Tiers)
            clip.On(other.Word).Scale((0, other == tier ? 1 : 0));
        for (var i = 0; i < tier.Word.Length; i++)
            DropIn(clip.On($"{tier.Word}/{i}/great_{tier.Word[i]}"), 0.05f + i * 0.09f, 1.3f + i * 0.08f);
        return clip;
    }

    private static Clip Shower(Clip clip, int coins, int jets, bool fireworks) =>
        clip.On("Rain")
            .Value<Particles>(SetRate, (0, coins))
            .On("LeftRain")
            .Value<Particles>(SetRate, (0, jets))
            .On("RightRain")
            .Value<Particles>(SetRate, (0, jets))
            .On("Sky")
            .Value<Fireworks>(static (sky, on) => sky.Enabled = on > 0, (0, fireworks ? 1 : 0));

    private static void AddEmblem(Node overlay, string art)
    {
        // on the dark ground
        overlay.AddSprite("great_light", 0, MedalY, 2000, 2000, art).Node.Turning(40).SiblingIndex = 1;
        overlay.AddSprite("great_sun", 0, MedalY, atlas: art).Node.Turning(-30).Name = "Sun";
        foreach (var pair in Wings)
            AddWings(overlay.AddNode(pair.Name), pair, art);
        AddMedal(overlay.AddNode("Medal", 0, MedalY), art);
        overlay.AddSprite("great_banner", 0, NumberY, 1120, 190, art).Node.Name = "Banner";
        foreach (var tier in Tiers)
            AddWord(overlay.AddNode(tier.Word, 0, WordY), tier.Word, art);
    }

    /// <summary>Searchlights that sweep up from both lower corners.</summary>
    private static void AddBeams(Node overlay)
    {
        var beams = overlay.AddSprite("", 0, 0, 1280, 720).Node;
        beams.Name = "Beams";
        foreach (var (_, way) in Sides)
        foreach (var lean in (float[])[4, 30])
        {
            var lamp = beams.AddNode("Lamp", way * 540, -560);
            lamp.LocalAngle = way * lean;
            var beam = lamp.Swaying(9, 1.7f + lean / 40).AddLight("beam", 0, 560, 300, "#ffd070");
            beam.SetSize(360, 1120);
            beam.Flip = Flip.Vertical;
        }
    }

    private static void AddWings(Node node, Pair pair, string art)
    {
        foreach (var side in Sides)
        {
            // grows out of the medal, behind which it begins
            var shoulder = node.AddNode(side.Name, side.Way * ShoulderX, pair.Y - 40);
            shoulder.LocalScale = new(side.Way, 1, 1);
            var wing = shoulder.AddNode("Wing").AddNode("Beat").Swaying(4, 0.7f);
            // a soft shadow parts the foremost from the wings behind
            foreach (var spread in pair.Since == 0 ? [34, 22, 10] : Array.Empty<int>())
                AddSprite(spread, -10, Color.Black.WithAlpha(0.22f));
            AddSprite(0, 0, Color.Lerp(Color.Black, Color.White, pair.Light));

            void AddSprite(int spread, float y, Color color)
            {
                var sprite = wing.AddSprite(pair.Sprite, pair.X - ShoulderX, 40 + y, atlas: art);
                // a picture with more room round it for its shadow is as large as the others
                sprite.SetSize((int)(sprite.Width * pair.Scale) + spread, (int)(sprite.Height * pair.Scale) + spread);
                (sprite.Node.LocalAngle, sprite.Color) = (pair.Angle, color);
            }
        }
    }

    private static void AddMedal(Node medal, string art)
    {
        medal.AddSprite("great_medal", 0, 0, 390, 390, art);
        // behind the hero, whose colours may be the field's
        medal.AddLight("glow", 0, 20, 350, "#fff0c8").Alpha = 0.6f;
        // one who fights with a weapon of its own has a picture with it
        var own = ((string[])["great_hero", "hero"]).FirstOrDefault(name => Atlas.Find(art)?.Get(name) != null);
        var (hero, atlas) = own == null ? ("prize_coins", "ui") : (own, art);
        var figure = medal.AddNode("Hero").Swaying(3, 0.6f);
        // a soft shadow lifts it off the medal
        foreach (var spread in (int[])[18, 12, 6])
            AddSprite(spread, -5, Color.Black.WithAlpha(0.13f));
        AddSprite(0, 0, Color.White);

        void AddSprite(int spread, float y, Color color)
        {
            var sprite = figure.AddSprite(hero, atlas: atlas);
            // a figure's square has room for what moves: what counts is how much of it is seen
            var free = sprite.Info?.Trimmed ?? default;
            var (width, height) = (sprite.Width - free.Left - free.Right, sprite.Height - free.Top - free.Bottom);
            var scale = Math.Min(
                MathF.Sqrt(HeroArea / (width * height)),
                Math.Min(HeroLimit.Width / width, HeroLimit.Height / height)
            );
            sprite.Node.LocalPosition = new(
                (free.Right - free.Left) / 2 * scale,
                HeroTop - (sprite.Height / 2f - free.Top) * scale + y,
                0
            );
            sprite.SetSize((int)(sprite.Width * scale) + spread, (int)(sprite.Height * scale) + spread);
            sprite.Color = color;
        }
    }

    /// <summary>Each letter stands by itself, so that they can drop in one after another.</summary>
    private static void AddWord(Node node, string word, string art)
    {
        foreach (var (i, letter) in word.Index())
        {
            var place = node.AddNode($"{i}", (i - (word.Length - 1) / 2f) * LetterStep * LetterScale);
            place.LocalScale = new(LetterScale, LetterScale, 1);
            place.AddSprite($"great_{letter}", atlas: art);
        }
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
    /// <param name="Beams">How bright the beams from below are.</param>
    private sealed record Tier(
        string Word,
        string Light,
        float Glare,
        float Sun,
        int Coins,
        int Jets,
        float Beams,
        bool Fireworks
    );

    /// <summary>Two wings, given by the right one.</summary>
    /// <param name="Since">The first tier that has them.</param>
    /// <param name="Light">Those behind are darker.</param>
    private sealed record Pair(
        string Name,
        string Sprite,
        int Since,
        float X,
        float Y,
        float Scale,
        float Angle,
        float Light
    );
}
