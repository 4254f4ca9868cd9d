/*
 * Times the storm with one frame counter that OnUpdate advances only while IsRaging is true. The
 * left bolt strikes at frame 0 and the right one at 90; after frame 210 the counter turns negative
 * and climbs back to 0. Both bolts share one flash over the sky.
 */
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>The storm of the free spins: it strikes twice, then pauses for a while.</summary>
public sealed class Thunder : Component
{
    private const int SecondStrike = 90;
    private const int End = 210;
    private const int LongestPause = 100;

    private Sprite[] bolts = [];
    private Sprite flash = null!;
    private int frame;

    // set by the scene

    public SoundHolder Sounds { get; set; } = null!;

    /// <summary>
    /// Needed, like World, before OnCreated runs, which builds the bolts and the flash from them.
    /// </summary>
    public SlotScene Kit { get; set; } = null!;

    public World World { get; set; } = null!;

    /// <summary>Starts with a strike.</summary>
    public bool IsRaging
    {
        get;
        set => (field, frame) = (value, 0);
    }

    protected override void OnCreated()
    {
        flash = World.Node.AddCover("Flash", "#c8d4ff");
        flash.Alpha = 0;
        bolts = [.. ((int[])[-1, 1]).Select(AddBolt)];

        Sprite AddBolt(int side)
        {
            var bolt = World.Node.AddSprite("bolt", side * 490, 100, atlas: Kit.Bundle);
            (bolt.Alpha, bolt.Flip) = (0, side < 0 ? Flip.Horizontal : Flip.None);
            return bolt;
        }
    }

    protected override void OnUpdate()
    {
        if (!IsRaging)
            return;
        if (frame is 0 or SecondStrike)
            Strike(bolts[frame == 0 ? 0 : 1]);
        // The pause is a negative frame: from -30, thirty updates pass before frame 0 strikes
        // again.
        frame = frame == End ? -Maths.RandomInt(1, LongestPause + 1) : frame + 1;
    }

    /// <summary>It flickers, as lightning does, and lights the whole sky.</summary>
    private void Strike(Sprite bolt)
    {
        Sounds.PlaySound("thunder");
        // The last fall ends at 0, which leaves bolt and flash dark until the next strike.
        Tween.Value(1, 0.2f, 0.12f, Light).Then(1, 0.4f, 0.1f, Light).Then(0.9f, 0, 0.7f, Light).Bind(this);

        void Light(float power) => (bolt.Alpha, flash.Alpha) = (power, power * 0.35f);
    }
}
