/*
 * Keeps two particle systems and a pool of light rings under one layer, for all bursts of the
 * game. Burst throws scraps in the ball's colour and adds a ring through Flash, while Splash
 * throws confetti and is called separately. Colours are indexes into Colors, whose order also
 * numbers the scrap pictures.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>What is left of a ball that bursts: a ring of light, scraps of its rubber, and then the confetti that was in it.</summary>
public sealed class Scraps
{
    private const float FlashSeconds = 0.3f;

    private readonly Particles rubber;
    private readonly Particles confetti;
    private readonly Node layer;
    private readonly Stack<Sprite> flashes = [];

    public Scraps(SlotScene kit)
    {
        layer = kit.Front.AddNode("Scraps");
        rubber = kit.AddBurst(layer, [.. Enumerable.Range(0, Colors.Count).Select(color => $"scrap_{color}")]);
        (rubber.Speed, rubber.Life, rubber.Size, rubber.Limit) = ((140, 460), (0.5f, 0.9f), (0.5f, 1.1f), 360);
        confetti = layer
            .AddNode("Confetti")
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Tints) = (Atlas.Find("ui"), ["confetti"], Colors);
                (bits.Life, bits.Speed, bits.Drag, bits.Gravity) = ((0.7f, 1.2f), (60, 300), 2, 340);
                (bits.Size, bits.Rotation, bits.Spin, bits.Limit) = ((0.25f, 0.6f), (0, 360), (-400, 400), 500);
                bits.AlphaOverLife = new((0, 1), (0.6f, 1), (1, 0));
            });
    }

    /// <summary>Of the balls, white first.</summary>
    public static IReadOnlyList<Color> Colors { get; } =
    [.. new[] { "#fff4ff", "#30e070", "#3a9cff", "#ff4050", "#b860ff", "#ffd030" }.Select(it => Color.FromHex(it))];

    public void Burst(int color, Vector3 place)
    {
        // The new scraps are those behind the old length, so Live is read again after emitting.
        // The loop goes by reference to change the particles themselves, and older scraps keep
        // their colour.
        var before = rubber.Live.Length;
        rubber.EmitAt(place, 9);
        foreach (ref var scrap in rubber.Live[before..])
            scrap.Picture = color;
        Flash(color, place, 150);
    }

    public void Splash(Vector3 place, int number = 7) => confetti.EmitAt(place, number);

    public void Flash(int color, Vector3 place, int size)
    {
        // A ring returns to the stack only when its tween is done, so overlapping flashes never
        // share one.
        var flash = flashes.Count > 0 ? flashes.Pop() : layer.AddLight("glow_ring", 0, 0, 100);
        (flash.Node.Active, flash.Node.LocalPosition) = (true, place);
        Tween
            .Value(
                0,
                1,
                FlashSeconds,
                share =>
                {
                    flash.Color = Colors[color].WithAlpha(1 - share);
                    // The light is made 100 wide, so size / 100 is its final scale: a size of 150
                    // grows from 0.6 to 1.5 while it fades.
                    flash.Node.LocalScale = new Vector3(size / 100f * (0.4f + 0.6f * share)) with { Z = 1 };
                }
            )
            .OnDone(() =>
            {
                flash.Node.Active = false;
                flashes.Push(flash);
            })
            .Bind(flash);
    }
}
