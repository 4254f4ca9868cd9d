using System.Numerics;
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>The 28 lamps round the dial. Each bears its sign, and lights up in one of three colours.</summary>
public sealed class LampRing : Component
{
    /// <summary>What a lamp loses of its light in a frame when it goes out.</summary>
    private const float Cooling = 0.16f;

    private static readonly string[] DSLight = ["lamp_gold", "lamp_aqua", "lamp_rose"];
    private static readonly Color[] Glows = [.. new[] { "#ffe090", "#80f0ff", "#ff90d0" }.Select(Color.FromHex)];
    private static readonly Ellipse Track = new(338, 233);

    private readonly Lamp[] lamps = new Lamp[Zodiac.Lamps];
    private Node comet = null!;

    /// <summary>The lamp at which the light has come to rest. The next run begins there.</summary>
    public int Place { get; set; }

    public static Vector2 PlaceOf(int lamp) => Track.At((float)lamp / Zodiac.Lamps);

    public static LampRing Create(Node clock, string art) =>
        clock
            .AddNode("Lamps")
            .Add<LampRing>(ring =>
            {
                for (var i = 0; i < Zodiac.Lamps; i++)
                    ring.lamps[i] = new(ring.Node, art, i);
                ring.comet = ring.Node.AddNode("Comet");
                ring.comet.AddLight("flare", 0, 0, 150, "#ffffffd0");
                ring.comet.AddLight("glow", 0, 0, 110, "#a0d0ff90");
                var trail = Trail.Create(ring.Node, ring.comet);
                (trail.Color, trail.Width, trail.Seconds) = (Color.FromHex("#3878ff"), 60, 0.17f);
                ring.comet.Active = false;
            });

    /// <param name="index">Goes round and round: -1 is the last lamp.</param>
    /// <param name="colour">1 to 3; 0 puts the lamp out.</param>
    public void SetLED(int index, int colour, float alpha = 1)
    {
        var lamp = lamps[(index % Zodiac.Lamps + Zodiac.Lamps) % Zodiac.Lamps];
        lamp.Goal = colour == 0 ? 0 : alpha;
        if (colour == 0)
            return;
        (lamp.Light.SpriteName, lamp.Glow.Color) = (DSLight[colour - 1], Glows[colour - 1]);
        lamp.Shine(alpha);
    }

    public void SetAll(int colour)
    {
        for (var i = 0; i < lamps.Length; i++)
            SetLED(i, colour);
    }

    /// <summary>A light with two others behind it.</summary>
    /// <param name="way">-1 if it runs backwards.</param>
    public void ShowTrain(int head, int way = 1, bool isDim = false)
    {
        SetLED(head - 3 * way, 0);
        SetLED(head - 2 * way, 3, isDim ? 0.5f : 1);
        SetLED(head - way, 2, isDim ? 0.7f : 1);
        SetLED(head, 1);
    }

    /// <summary>The comet stands over a lamp.</summary>
    public void ShowComet(int lamp)
    {
        comet.Active = true;
        comet.LocalPosition = new(PlaceOf(lamp), 0);
    }

    public void HideComet() => comet.Active = false;

    protected override void OnUpdate()
    {
        foreach (var lamp in lamps)
            if (lamp.Light.Alpha > lamp.Goal)
                lamp.Shine(Math.Max(lamp.Goal, lamp.Light.Alpha - Cooling));
    }

    private sealed class Lamp
    {
        public Lamp(Node ring, string art, int number)
        {
            var sign = Zodiac.SignOf(number);
            var place = PlaceOf(number);
            var node = ring.AddNode($"Lamp{number}", place.X, place.Y);
            node.LocalScale = new(1.12f, 1.12f, 1);
            node.AddSprite("lamp_out", atlas: art);
            Light = node.AddSprite(DSLight[0], atlas: art);
            node.AddSprite($"glyph_{sign}", atlas: art);
            Glow = node.AddLight("glow", 0, 0, 96);
            Shine(0);
        }

        public Sprite Light { get; }

        public Sprite Glow { get; }

        /// <summary>To which the light cools down.</summary>
        public float Goal { get; set; }

        public void Shine(float alpha) => (Light.Alpha, Glow.Alpha) = (alpha, alpha * 0.35f);
    }
}
