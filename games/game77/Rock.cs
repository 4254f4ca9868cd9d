/*
 * Builds a rock's nodes once, in the constructor, and afterwards only plays clips on them. Break
 * shakes both jaws together and puts off shards and light until the shaking ends. Breaking leaves
 * the jaws invisible, so they stay away until Restore plays the other clip and fades the light.
 */
using Engine;
using Games.Kit;

namespace Game77;

/// <summary>Two carved jaws of stone that narrow a column. When they burst, the sun shines down it.</summary>
public sealed class Rock
{
    /// <summary>Frames from the first crack until it bursts.</summary>
    public const int BreakFrames = 40;

    public const int RestoreFrames = 28;

    private const float Burst = BreakFrames / 60f;
    /// <summary>
    /// Midway between the edges of a window of three rows and one of four, at 108 a row: (162 +
    /// 216) / 2.
    /// </summary>
    private const int JawY = 189;

    /// <summary>
    /// Even steps return to the middle, odd ones swing to alternate sides and ever wider: step 1
    /// gives -2.25, step 3 gives 2.75, step 19 gives 6.75. Step 20 is 0, so the jaws burst centred.
    /// </summary>
    private static readonly Clip Breaking = new Clip()
        .X([
            .. Enumerable
                .Range(0, 21)
                .Select(step => new Keyframe(step * Burst / 20, step % 2 * (step % 4 - 2) * (2 + step / 4f))),
        ])
        .Scale((Burst, 1), (Burst + 0.1f, 1.4f))
        .Alpha((Burst, 1), (Burst + 0.1f, 0))
        .On("cracks")
        .Alpha((0, 0), (Burst * 0.7f, 1));

    /// <summary>
    /// Breaking ends with the cracks opaque, so they have to be cleared here.
    /// </summary>
    private static readonly Clip Restoring = new Clip()
        .Scale((0, 1.8f), (RestoreFrames / 60f, 1, Ease.OutBounce))
        .Alpha((0, 0), (0.12f, 1))
        .On("cracks")
        .Alpha((0, 0));

    private readonly ClipPlayer[] jaws;
    private readonly Particles[] shards;
    private readonly Sprite sunlight;

    public Rock(SlotScene kit, int column)
    {
        var node = kit.Symbols.AddNode(nameof(Rock), SlotMgr.XOf(column), 0);
        sunlight = node.AddLight("glow", 0, 150, 0, "#ffc84000");
        sunlight.SetSize(210, 640);
        Node[] places = [node.AddNode("Upper", 0, JawY), node.AddNode("Lower", 0, -JawY)];
        jaws = Array.ConvertAll(
            places,
            place =>
            {
                // Columns 0, 2 and 4 take rock_0, rock_1 and rock_2.
                var jaw = place.AddSprite($"rock_{column / 2}", atlas: kit.Bundle).Node;
                jaw.AddSprite("cracks", atlas: kit.Bundle).Alpha = 0;
                return jaw.Add<ClipPlayer>();
            }
        );
        shards = Array.ConvertAll(
            places,
            place =>
                place
                    .AddNode("Shards")
                    .Add<Particles>(bits =>
                    {
                        (bits.Atlas, bits.SpriteNames, bits.Depth) = (kit.Art, ["shard", "shard", "shard_gold"], 5);
                        (bits.Life, bits.Speed, bits.Gravity, bits.Spread) = (0.9f, (150, 560), 1500, new(120, 40));
                        (bits.Size, bits.Spin, bits.AlphaOverLife) = ((0.3f, 1), (-400, 400), new((0.7f, 1), (1, 0)));
                    })
        );
    }

    public void Break()
    {
        Array.ForEach(jaws, jaw => jaw.Play(Breaking));
        sunlight.Later(
            Burst,
            () =>
            {
                Array.ForEach(shards, bits => bits.Emit(20));
                // Starts the tween from full light; it settles at 0.2 and glows on until Restore.
                sunlight.Alpha = 1;
                TweenAlpha.Begin(sunlight.Node, 0.8f, 0.2f);
            }
        );
    }

    public void Restore()
    {
        Array.ForEach(jaws, jaw => jaw.Play(Restoring));
        TweenAlpha.Begin(sunlight.Node, 0.3f, 0);
    }
}
