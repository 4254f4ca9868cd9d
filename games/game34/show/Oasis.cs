using Engine;
using Games.Kit;

namespace Game34;

/// <summary>
/// What the carpet of the bonus rounds tells: with each round another camel of the caravan reaches the lake, and the
/// crescent grows until a full moon shines on the water.
/// </summary>
public sealed class Oasis : Component
{
    private const int Moons = 4;
    private const float WalkSeconds = 0.8f;

    private Sprite moon = null!;
    private Sprite shine = null!;
    private Sprite[] camels = [];

    public static Oasis Create(SlotScene kit, Node carpet, int rounds) =>
        carpet.Add<Oasis>(oasis =>
        {
            oasis.shine = carpet.AddLight("glow", 18, -92, 0, "#e0f8ff");
            oasis.shine.SetSize(190, 90);
            oasis.moon = carpet.AddSprite("moon_0", 36, 72, 88, 88, kit.Bundle);
            oasis.camels =
            [
                .. Enumerable.Range(0, rounds).Select(i => carpet.AddSprite("camel", 0, -44, 54, 54, kit.Bundle)),
            ];
            oasis.Clear();
        });

    public void Clear()
    {
        (moon.Alpha, shine.Alpha) = (0, 0);
        foreach (var camel in camels)
            camel.Alpha = 0;
    }

    /// <param name="round">0 as the carpet unrolls, before the first one. After the last camel it stays as it is.</param>
    public void Show(int round)
    {
        if (round > camels.Length)
            return;
        (moon.SpriteName, moon.Alpha) = ($"moon_{Math.Min(round, Moons - 1)}", 1);
        shine.Alpha = 0.7f * round / camels.Length;
        TweenScale.Begin(moon.Node, 0.4f, 1 + 0.05f * round);
        if (round == 0)
            return;
        var (camel, place) = (camels[round - 1], -44 + 27 * (round - 1));
        Tween
            .Value(
                0,
                1,
                WalkSeconds,
                share =>
                    (camel.Alpha, camel.Node.LocalPosition) = (
                        Math.Min(1, 3 * share),
                        new(place + 28 * (1 - share), -44 + 4 * MathF.Abs(MathF.Sin(share * 4 * MathF.PI)), 0)
                    )
            )
            .Bind(this);
    }
}
