/*
 * Puts a flame emitter on a board cell and plays it in two ways: Play bursts once with a sound
 * after a random delay, and LoopPlay burns without one until Close. AddFlames sets up the look
 * alone and is shared with the fights, which turn the same flames into a jet of fire.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>The fire on one cell.</summary>
public sealed class CFire : Component
{
    /// <summary>
    /// Each fire draws its own delay up to this, so fires played together go off one by one.
    /// </summary>
    private const float LongestDelay = 1.5f;
    private const int BurstFlames = 16;

    private Particles flames = null!;
    private SoundHolder sounds = null!;

    public static CFire Create(SlotScene kit, Vector3 cell, SoundHolder sounds)
    {
        var node = kit.Front.AddNode("Fire", cell.X, cell.Y - 34);
        return node.Add<CFire>(fire => (fire.flames, fire.sounds) = (AddFlames(node, kit), sounds));
    }

    /// <summary>Flames that rise; they have yet to be given a rate.</summary>
    public static Particles AddFlames(Node node, SlotScene kit) =>
        node.Add<Particles>(flames =>
        {
            (flames.Atlas, flames.SpriteNames) = (kit.Art, ["flame"]);
            (flames.Life, flames.Speed, flames.Direction) = ((0.4f, 0.8f), (60, 150), (75, 105));
            (flames.Size, flames.Spread, flames.Rotation) = ((0.35f, 0.7f), new(84, 30), (-14, 14));
            flames.SizeOverLife = new((0, 0.4f), (0.3f, 1), (1, 0.5f));
            flames.AlphaOverLife = new((0, 0), (0.15f, 0.9f), (1, 0));
        });

    /// <summary>Bursts once, after a while.</summary>
    public void Play() => Later(Maths.RandomFloat(0, LongestDelay), Burst);

    /// <summary>
    /// Sets a lasting rate and returns; nothing here ends it but Close.
    /// </summary>
    public void LoopPlay() => flames.Rate = 30;

    public void Close()
    {
        // Drops a burst that is still waiting; it would otherwise go off on a cell already closed.
        // Clear then removes the flames in flight, which a rate of 0 leaves burning.
        CancelLater();
        flames.Rate = 0;
        flames.Clear();
    }

    private void Burst()
    {
        flames.Emit(BurstFlames);
        sounds.PlaySound("fire_burst");
    }
}
