/*
 * Paints flat layers of light round the pool's middle. The two coroutines only drive one factor,
 * which Paint reads for both radius and opacity, so the circle grows and brightens together.
 * Opening activates the node and closing deactivates it once the shrinking has ended.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game22;

/// <summary>Rings of light that turn on the water round the board while a hidden game lasts.</summary>
public sealed class MagicCircle : Widget
{
    private const int Frames = 20;

    private static readonly Vector3 Middle = new(0, 0, Pool.Water);

    private float size;
    private float reach;
    private Color light;

    // set by the scene

    public Camera Camera { get; set; } = null!;

    /// <summary>A second ring, for the end of the game.</summary>
    public bool HasHeart { get; set; }

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(1280, 720));

    /// <summary>
    /// Not an iterator: the fields are set on the call itself, before the returned motion runs.
    /// HasHeart is cleared here, so it must be set after this call.
    /// </summary>
    public IEnumerator Open(Color color, bool isGreat)
    {
        (light, reach, HasHeart, Node.Active) = (color, isGreat ? 640 : 520, false, true);
        return Motions.OverFrames(Frames, share => size = Ease.OutCubic.At(share));
    }

    public IEnumerator Close()
    {
        yield return Motions.OverFrames(Frames, share => size = 1 - share);
        Node.Active = false;
    }

    protected override void Paint(Painter painter)
    {
        // Swings between 0.5 and 1, so the glow's alpha runs from 0.275 to 0.55.
        var beat = 0.75f + 0.25f * Maths.Sin(Time.Now * 5);
        Lay("glow", 1.25f, 0.55f * beat);
        Lay("glow_ring", 1, 1);
        Lay("rays", 1.1f, 0.8f * beat);
        if (HasHeart)
            Lay("glow_ring", 0.78f + 0.1f * beat, 1);

        // For example, a great circle at size 0.5 paints its glow with radius 640 * 1.25 * 0.5 =
        // 400.
        void Lay(string sprite, float share, float alpha) =>
            Shadows.PaintFlat(
                painter,
                Camera,
                Atlas.Find("ui")!.Need(sprite)!,
                Middle,
                reach * share * size,
                light.WithAlpha(alpha * size)
            );
    }
}
