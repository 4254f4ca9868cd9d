/*
 * Paints the winning line as a single brush stroke with a splash of drops. The constructor builds
 * both once, and RunLineAni replays them for a win and ends when the stroke has faded.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game71;

/// <summary>The line of a win: one stroke of the brush, which dries under the icons that act.</summary>
public sealed class LineMgr
{
    /// <summary>
    /// Both tracks have a key at 0, so a replay starts again from an empty, opaque stroke, whatever
    /// the last one left.
    /// </summary>
    private static readonly Clip Stroke = new Clip()
        .Fill((0, 0), (0.3f, 1, Ease.OutQuad))
        .Alpha((0, 1), (1.1f, 1), (1.5f, 0));

    private readonly ClipPlayer brush;
    private readonly Particles Particle;

    public LineMgr(SlotScene kit)
    {
        // The colour ends in a zero alpha, which keeps the stroke unseen until the clip sets its
        // alpha.
        var stroke = kit.Reels.AddSprite("stroke", atlas: kit.Bundle);
        (stroke.Kind, stroke.Fill, stroke.Color) = (SpriteKind.Filled, FillKind.Horizontal, Color.FromHex("#d8201400"));
        brush = stroke.Node.Add<ClipPlayer>();
        Particle = kit
            .Front.AddNode("Splashes")
            .Add<Particles>(drops =>
            {
                (drops.Atlas, drops.SpriteNames, drops.Spread) = (
                    kit.Art,
                    ["drop", "drop", "blossom"],
                    new(kit.Shape.Size.X, 30)
                );
                (drops.Life, drops.Speed, drops.Drag, drops.Size) = ((0.7f, 1.4f), (300, 1100), 5, (0.15f, 0.55f));
                (drops.Rotation, drops.AlphaOverLife) = ((0, 360), new((0.6f, 1), (1, 0)));
            });
    }

    public IEnumerator RunLineAni()
    {
        brush.Play(Stroke);
        Particle.Emit(36);
        // Waits for the stroke's 1.5 seconds, which also outlast the drops, as those live for 1.4
        // at most.
        yield return Wait.Seconds(Stroke.Duration);
    }
}
