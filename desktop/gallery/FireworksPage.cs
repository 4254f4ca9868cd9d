/*
 * Lets an animation on a word set off five particle bursts, with fire and snow at the sides that
 * can be switched off. The button locks itself and plays the clip, the clip's event starts the
 * ParticleTool, and the tool's finish callback unlocks the button. BuildWeather stands apart from
 * that chain: its two buttons only flip a flag and pass it to EffectMgr.
 */
using Engine;
using Jux;

namespace Desktop;

/// <summary>Effects that play together, and an animation that says when.</summary>
internal static class FireworksPage
{
    private static readonly (float X, float Y, string Color)[] Rockets =
    [
        (-280, 90, "#ff5a8a"),
        (0, 150, "#ffd54a"),
        (280, 90, "#5ac8ff"),
        (-140, 0, "#7be06a"),
        (140, 0, "#c08aff"),
    ];

    public static void Build(Node page)
    {
        // The last argument grows by 0.18 for each rocket, from 0 to 0.72.
        var bursts = Rockets
            .Select((rocket, i) => AddBurst(page, rocket.X, rocket.Y, rocket.Color, i * 0.18f))
            .ToArray();
        var tool = page.AddNode("Fireworks").Add<ParticleTool>(t => t.m_artParitcleSystem = bursts);
        var button = page.AddButton("btn_red", "放煙火", 0, -216, 260, 80);
        button.ClickSound = Assets.FindSound("ui", "unlock");
        // Unlocks the button only when the tool reports its end, so a click cannot restart the
        // show midway.
        tool.g_OnPlayFinishCallBack = () => button.Interactable = true;

        // the word swells, and at its largest the animation lights the fireworks
        var word = page.AddLabel("新年快樂", 0, 40, 92, TextStyle.Title).Node;
        // The word shrinks to 0.8, swells to 1.3 at 0.4 seconds and settles at 1. The event is
        // placed at 0.3, while the word is still growing.
        var player = word.Add<ClipPlayer>(p =>
            p.Add(new Clip("cheer").Scale((0, 1), (0.15f, 0.8f), (0.4f, 1.3f), (0.8f, 1)).At(0.3f, "now"))
        );
        // Ignores which event arrives, so another event added to the clip would start the
        // fireworks as well. It is attached before the first Play so as not to miss that one.
        word.Add<CAniEventListener>().m_funAniEvent += _ => tool.play();
        button.Click.Add(() =>
        {
            button.Interactable = false;
            player.Play();
        });
        player.Play();
        BuildWeather(page);
    }

    /// <summary>
    /// The wait is added to the time of emission: the first burst emits for 0.12 seconds, the last
    /// for 0.84, at the same rate.
    /// </summary>
    private static Particles AddBurst(Node page, float x, float y, string color, float wait) =>
        page.AddNode("Burst", x, y)
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), ["dot"], Material.Additive);
                (p.Rate, p.Duration) = (700, 0.12f + wait);
                (p.Life, p.Speed, p.Gravity, p.Drag) = ((0.9f, 1.7f), (90, 460), 150, 0.8f);
                (p.Size, p.Tints) = ((0.2f, 0.65f), [Color.FromHex(color)]);
                p.AlphaOverLife = new Curve(new(0, 1), new(0.6f, 1), new(1, 0));
            });

    /// <summary>Two groups of a scene, each with a switch.</summary>
    private static void BuildWeather(Node page)
    {
        var fire = AddFall(page, -430, -210, ["dot"], "#ff7a2a", 90, -60);
        var snow = AddFall(page, 430, 230, ["snow"], "#ffffff", 270, 20);
        var effects = page.AddNode("Weather").Add<EffectMgr>(e => (e.FireGroup, e.WaterGroup) = (fire, snow));
        // Both start as on. The handlers flip the flag first and pass the new value, so the first
        // press sends false.
        var (fires, snows) = (true, true);
        page.AddButton("btn_orange", "火", -330, -216, 120, 64)
            .Click.Add(() => effects.SetFireFall_obj(fires = !fires));
        page.AddButton("btn_blue", "雪", 330, -216, 120, 64).Click.Add(() => effects.SetWaterFall_obj(snows = !snows));
    }

    /// <summary>
    /// Makes both effects from one recipe. The direction is spread by 14 degrees to each side: 90
    /// gives 76 to 104, upwards for the fire, and 270 points down for the snow. A negative gravity
    /// lifts the sparks further.
    /// </summary>
    private static Node AddFall(
        Node page,
        float x,
        float y,
        string[] sprites,
        string color,
        float direction,
        float gravity
    )
    {
        var fall = page.AddNode("Fall", x, y);
        fall.Add<Particles>(p =>
        {
            (p.Atlas, p.SpriteNames, p.Material) = (Atlas.Find("ui"), sprites, Material.Additive);
            (p.Rate, p.Life, p.Speed, p.Direction) = (26, (1.2f, 2.6f), (40, 130), (direction - 14, direction + 14));
            (p.Gravity, p.Size, p.Spread, p.Tints) = (gravity, (0.4f, 1.1f), new(70, 6), [Color.FromHex(color)]);
            // Fades in over the first fifth of a life and then out, so that no particle pops up or
            // vanishes suddenly.
            p.AlphaOverLife = new Curve(new(0, 0), new(0.2f, 0.9f), new(1, 0));
        });
        return fall;
    }
}
