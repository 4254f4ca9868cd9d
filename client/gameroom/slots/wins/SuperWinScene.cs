using Engine;
using static Public.ASuperWinControl;

namespace Public;

/// <summary>
/// Builds the overlay of great wins, one for each game: turning light, lettering that drops in, an amount that runs up
/// and coins that pour down, more of everything with each tier.
/// </summary>
public static class SuperWinScene
{
    /// <summary>Over the board and the slot panel; the pointer reaches both through it.</summary>
    private const int Depth = SlotPanelScene.Depth + 1;

    private const int LetterSize = 166;
    private const float LeaveSeconds = 0.35f;

    /// <summary>By hand the player may look at the whole amount a little longer.</summary>
    private const float RestSeconds = 1;

    private static readonly Level[] Levels =
    [
        new(EWinType.BigWin, "大贏家", "#ffb52e", "#8a3d08", 34),
        new(EWinType.SuperWin, "超級大獎", "#ff6ac4", "#8c1a8a", 60),
        new(EWinType.MegaWin, "至尊巨獎", "#ff5230", "#e0200a", 110),
    ];

    private static readonly string[] Coins = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];

    /// <param name="findSound">The game's sounds: "big_win", "super_win" and "mega_win".</param>
    public static SuperWinControl Build(Node gameRoot, Func<string, Sound?> findSound)
    {
        var root = new Node("SuperWin");
        var overlay = root.AddNode("Overlay");
        var panel = overlay.Add<Panel>();
        var back = Cover(overlay, "Back", "#090214", 0.82f);
        AddLight(overlay);
        AddRain(overlay.AddNode("Rain", 0, 440), (0.45f, 0.8f));
        AddSparks(overlay);
        foreach (var level in Levels)
            AddWord(overlay, level.Word);
        AddRain(overlay.AddNode("NearRain", 0, 460), (1, 1.5f));
        var number = overlay.AddLabel("0", 0, -88, 118, TextStyle.Amount, 1160);
        number.Node.Name = "Number";
        Cover(overlay, "Flash", "#fff3d0", 0).Material = Material.Additive;
        var animator = overlay.Add<Animator>();
        var control = root.Add<SuperWinControl>(c =>
        {
            (c.m_uiPanel, c.label, c.m_aniSpecialWin, c.m_goBlackBg) = (panel, number, animator, back.Node);
            c.m_iNormalPanelDepth = Depth;
            c.m_acBigWin = findSound("big_win");
            c.m_acSuperWin = findSound("super_win");
            c.m_acMegaWin = findSound("mega_win");
        });
        animator.Controller = BuildController(control);
        overlay.Add<SuperWinOverlay>(o => (o.Control, o.Animator) = (control, animator));
        root.Parent = gameRoot;
        return control;
    }

    private static Sprite Cover(Node overlay, string name, string color, float alpha)
    {
        var cover = overlay.AddSprite("white", 0, 0, 1280, 720);
        cover.Node.Name = name;
        cover.Color = Color.FromHex(color).WithAlpha(alpha);
        cover.AnchorTo(null, 0, 0, 0, 0);
        return cover;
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
            (rain.Atlas, rain.SpriteNames, rain.PicturesPerSecond) = (Atlas.Find("ui"), Coins, 20);
            (rain.Life, rain.Speed, rain.Direction, rain.Gravity) = (2.4f, (120, 360), (250, 290), 520);
            (rain.Size, rain.Spread, rain.Rotation, rain.Spin) = (size, new(1500, 60), (0, 360), (-160, 160));
        });

    private static void AddSparks(Node overlay) =>
        overlay
            .AddNode("Sparks", 0, 60)
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames, sparks.Material) = (
                    Atlas.Find("ui"),
                    ["sparkle", "star", "flare"],
                    Material.Additive
                );
                (sparks.Life, sparks.Speed, sparks.Drag, sparks.Gravity) = ((0.7f, 1.5f), (200, 1400), 1.6f, 240);
                (sparks.Size, sparks.Spread, sparks.Spin) = ((0.3f, 1.1f), new(500, 120), (-200, 200));
                sparks.Tints = [Color.White, Color.FromHex("#ffe08a"), Color.FromHex("#ff9ad8")];
                sparks.AlphaOverLife = new((0, 1), (0.5f, 1), (1, 0));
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

    private static AnimatorController BuildController(SuperWinControl control)
    {
        var controller = new AnimatorController().State(
            "hidden",
            new Clip("hidden").Value<Panel>(Fade, (0, 0)),
            trigger: "none"
        );
        foreach (var level in Levels)
            controller.State(level.Word, BuildClip(level, control), GetStartTriggerParameters(level.Tier));
        controller.State(
            "leaving",
            new Clip("leaving")
                .Value<Panel>(Fade, (0, 1), (LeaveSeconds, 0))
                .On("Heart")
                .Scale((0, 1), (LeaveSeconds, 2)),
            then: "hidden"
        );
        foreach (var level in Levels)
            controller.On(GetEndTriggerParameters(level.Tier), null, "leaving");
        return controller;
    }

    private static Clip BuildClip(Level level, SuperWinControl control)
    {
        var seconds = control.GetPlaySeconds(level.Tier);
        var clip = new Clip(level.Word)
            .At<SuperWinOverlay>(seconds - LeaveSeconds, overlay => overlay.EndLevel(level.Tier, autoPlay: true))
            .At<SuperWinOverlay>(seconds + RestSeconds, overlay => overlay.EndLevel(level.Tier, autoPlay: false))
            .Value<Panel>(Fade, (0, level == Levels[0] ? 0 : 1), (0.12f, 1));
        clip.On("Flash").Alpha((0, 0.85f), (0.55f, 0, Ease.OutQuad));
        foreach (var light in (string[])["Rays", "SlowRays", "Heart"])
            clip.On(light).Color(0, Color.White, 0.5f, Color.FromHex(level.Light));
        clip.On("Heart").Scale((0, 0.4f), (0.4f, 1.2f, Ease.OutBack), (1.4f, 1), (2.4f, 1.15f));
        clip.On("Haze").Color(0, Color.White, 0.4f, Color.FromHex(level.Haze));
        clip.On("Sparks").Value<Particles>(SetRate, (0, 0), (0.3f, 0, Ease.Hold), (0.31f, 700), (0.5f, 0, Ease.Hold));
        clip.On("Number").Scale((0, 1.35f), (0.35f, 1, Ease.OutBack));
        clip.On("Rain").Value<Particles>(SetRate, (0, level.CoinRate));
        clip.On("NearRain").Value<Particles>(SetRate, (0, level.CoinRate * 0.3f));
        foreach (var other in Levels)
            clip.On(other.Word).Scale((0, other == level ? 1 : 0));
        for (var i = 0; i < level.Word.Length; i++)
            DropIn(clip.On($"{level.Word}/{i}"), 0.05f + i * 0.09f, 1.3f + i * 0.08f);
        return clip;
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
    private sealed record Level(EWinType Tier, string Word, string Light, string Haze, int CoinRate);
}
