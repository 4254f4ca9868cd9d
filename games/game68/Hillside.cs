/*
 * Builds the scenery of the three worlds and turns all their pinwheels with one shared wind.
 * Create plants a mill and nine pinwheels in each world, adds two more to the cabinet and collects
 * every wheel in one list. Blow and Celebrate only set when the gust ends; OnUpdate eases the wind
 * towards gust or breeze and turns the whole list by it.
 */
using Engine;
using Games.Kit;

namespace Game68;

/// <summary>A mill among flowers and paper pinwheels. They idle in a breeze, and whirl when luck blows.</summary>
public sealed class Hillside : Component
{
    /// <summary>Degrees a frame.</summary>
    private const float Breeze = 1.2f;
    private const float Gust = 16;
    private const int PaperStormFrom = 10;

    /// <summary>From the back to the front: where each stands, how high its hub is, and how large.</summary>
    private static readonly (int X, int Height, int Size)[] Pinwheels =
    [
        (-800, 250, 150),
        (800, 300, 170),
        (-690, 170, 110),
        (700, 190, 120),
        (420, 270, 104),
        (600, 250, 124),
        (505, 330, 170),
        (-350, 180, 84),
        (385, 150, 90),
    ];

    private readonly List<Node> wheels = [];
    private SlotScene kit = null!;
    private Particles paper = null!;
    private float wind = Breeze;
    private double calmAt;

    public static Hillside Create(SlotScene kit) =>
        kit.Scenery.Add<Hillside>(hills =>
        {
            hills.kit = kit;
            kit.AddScenery();
            // seen where the window is higher than usual
            kit.Board.AddSprite("plinth", 0, -320, atlas: kit.Bundle);
            kit.Home.Node.AddSprite("kite", 395, 150, 96, 96, kit.Bundle).Node.Swaying(12, 2.2f).Bobbing(18, 3);
            hills.Plant(kit.Home, 0, 1, 2);
            // BonusMgr shows its worlds by these names, "bonus" and "super", so both places must
            // change together.
            hills.Plant(kit.AddWorld("bonus"), 0, 1);
            var night = kit.AddWorld("super");
            night.AddMotes("#ffd860");
            hills.Plant(night, 3);
            kit.AddCharacter("hero", -408, 246);
            hills.PinToCabinet();
            hills.paper = kit.Front.AddConfetti();
            hills.paper.Stop();
        });

    /// <summary>
    /// Replaces the end of a gust that is still blowing, so a shorter call can also cut it short.
    /// </summary>
    public void Blow(float seconds) => calmAt = Time.Now + seconds;

    /// <param name="multiple">Of the bet.</param>
    public void Celebrate(int multiple)
    {
        // A multiple of 3 blows for 2.5 seconds; from 10 on it stays at the limit of 6.
        Blow(Math.Min(6, 1 + multiple / 2f));
        if (multiple >= PaperStormFrom)
            paper.Emit(120);
    }

    protected override void OnUpdate()
    {
        // Outside the home world it gusts all the time, whatever calmAt says. The wind covers 4%
        // of the gap each frame, so it swells and dies down softly.
        wind = Maths.Lerp(wind, Time.Now < calmAt || kit.Worlds.Current != kit.Home ? Gust : Breeze, 0.04f);
        // The position in the list sets the pace, from 0.7 to 1.15 of the wind in a cycle of four,
        // so that neighbours don't turn in step.
        for (var i = 0; i < wheels.Count; i++)
            wheels[i].LocalAngle = (wheels[i].LocalAngle - wind * (0.7f + i % 4 * 0.15f)) % 360;
    }

    private void PinToCabinet()
    {
        foreach (var side in (int[])[-1, 1])
        {
            var (x, y) = (side * (kit.Shape.Size.X / 2 + 22), kit.Shape.Size.Y / 2 + 18);
            wheels.Add(kit.Symbols.AddSprite("pinwheel_2", x, y, 104, 104, kit.Bundle).Node);
        }
    }

    private void Plant(World world, params int[] colors)
    {
        // The mill takes the first colour and the pinwheels start from the second: with 0, 1, 2
        // they run 1, 2, 0. A single colour serves for all.
        var mill = world.Ground.AddSprite("mill", -532, 180, 222, 400, kit.Bundle).Node;
        wheels.Add(mill.AddSprite($"pinwheel_{colors[0]}", 0, 112, 216, 216, kit.Bundle).Node);
        foreach (var (i, (x, height, size)) in Pinwheels.Index())
        {
            var foot = world.Ground.AddNode("Pinwheel", x, -10).Swaying(1.5f, 2.4f + i % 5 * 0.3f);
            // Centred at half its height, so it reaches from the foot to the hub. Stick and wheel
            // both hang on the foot and sway as one.
            foot.AddSprite("stick", 0, height / 2f, 6 + size / 28, height, kit.Bundle);
            wheels.Add(
                foot.AddSprite($"pinwheel_{colors[(i + 1) % colors.Length]}", 0, height, size, size, kit.Bundle).Node
            );
        }
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var x in (int[])[780, 590, 400])
                world.Stand("flowers", side * x, 116, sway: 1);
            foreach (var x in (int[])[770, 480])
                world.Hang("bunting", side * x, 100, sway: 0.7f);
        }
    }
}
