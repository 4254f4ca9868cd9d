using Engine;
using Games.Kit;

namespace Game68;

public enum Led
{
    Spin_Before,
    Spin_Now,
    Normal_Win,
    SuperBig_Win,
    BonusForecast,
    SuperBonusForecast,
}

/// <summary>A ring of lamps round the reels or the wheel, through which a pattern of light runs.</summary>
public sealed class LedStrip : Component
{
    private static readonly Color Off = Color.FromHex("#8a4a30");

    private static readonly Dictionary<Led, Pattern> Patterns = new()
    {
        [Led.Spin_Before] = new(40, 2, 1, "#fff0c0"),
        [Led.Spin_Now] = new(3, 4, 2, "#fff0c0"),
        [Led.Normal_Win] = new(8, 2, 1, "#ffe040"),
        [Led.SuperBig_Win] = new(3, 4, 4, "#ff5a6a", "#ffe040", "#5aff8a", "#5ac8ff"),
        [Led.BonusForecast] = new(2, 6, 4, "#ff8a30"),
        [Led.SuperBonusForecast] = new(1, 6, 4, "#e070ff"),
    };

    private (Sprite Bulb, Sprite Light)[] lamps = [];

    public Led State { get; set; }

    public static LedStrip Create(SlotScene kit, Node parent, IEnumerable<(float X, float Y)> places) =>
        parent
            .AddNode(nameof(LedStrip))
            .Add<LedStrip>(strip =>
            {
                // all bulbs come before all lights, so that each kind is drawn at one go
                Sprite[] bulbs =
                [
                    .. places.Select(place => strip.Node.AddSprite("lamp", place.X, place.Y, atlas: kit.Bundle)),
                ];
                strip.lamps =
                [
                    .. bulbs.Zip(places, (bulb, place) => (bulb, strip.Node.AddLight("glow", place.X, place.Y, 58))),
                ];
            });

    protected override void OnUpdate()
    {
        var pattern = Patterns[State];
        for (var i = 0; i < lamps.Length; i++)
        {
            var place = (int)((i + Time.Frame / pattern.Frames) % pattern.Length);
            var color = pattern.Colors[place % pattern.Colors.Length];
            var isLit = place < pattern.Lit;
            (lamps[i].Bulb.Color, lamps[i].Light.Color) = isLit ? (color, color) : (Off, Color.Clear);
        }
    }

    /// <summary>Of every <c>Length</c> lamps the first <c>Lit</c> shine; they move on after so many <c>Frames</c>.</summary>
    private sealed record Pattern(int Frames, int Length, int Lit, params string[] Hexes)
    {
        public Color[] Colors { get; } = Array.ConvertAll(Hexes, Color.FromHex);
    }
}
