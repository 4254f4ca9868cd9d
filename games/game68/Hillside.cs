using Engine;
using Games.Kit;

namespace Game68;

/// <summary>Hills full of paper pinwheels. They idle in a breeze, and whirl when luck blows.</summary>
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
        (-410, 300, 84),
        (600, 330, 104),
        (-590, 190, 112),
        (470, 250, 132),
        (-510, 370, 190),
        (575, 200, 90),
        (-395, 110, 96),
        (410, 90, 80),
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
            kit.Home.Node.AddSprite("kite", 560, 215, 96, 96, kit.Bundle).Node.Swaying(12, 2.2f).Bobbing(18, 3);
            hills.Plant(kit.Home, 0, 1, 2);
            hills.Plant(kit.AddWorld("bonus"), 0, 1);
            var night = kit.AddWorld("super");
            night.AddMotes("#ffd860");
            hills.Plant(night, 3);
            kit.AddCharacter("hero", -505, 150).Mirrored = true;
            hills.paper = kit.Front.AddConfetti();
            hills.paper.Stop();
        });

    public void Blow(float seconds) => calmAt = Time.Now + seconds;

    /// <param name="multiple">Of the bet.</param>
    public void Celebrate(int multiple)
    {
        Blow(Math.Min(6, 1 + multiple / 2f));
        if (multiple >= PaperStormFrom)
            paper.Emit(120);
    }

    protected override void OnUpdate()
    {
        wind = Maths.Lerp(wind, Time.Now < calmAt || kit.Worlds.Current != kit.Home ? Gust : Breeze, 0.04f);
        for (var i = 0; i < wheels.Count; i++)
            wheels[i].LocalAngle = (wheels[i].LocalAngle - wind * (0.7f + i % 4 * 0.15f)) % 360;
    }

    private void Plant(World world, params int[] colors)
    {
        foreach (var (i, (x, height, size)) in Pinwheels.Index())
        {
            var foot = world.Ground.AddNode("Pinwheel", x, -10).Swaying(1.5f, 2.4f + i % 5 * 0.3f);
            foot.AddSprite("stick", 0, height / 2f, 6 + size / 28, height, kit.Bundle);
            wheels.Add(
                foot.AddSprite($"pinwheel_{colors[(i + 1) % colors.Length]}", 0, height, size, size, kit.Bundle).Node
            );
        }
        foreach (var x in (int[])[-790, -690, -600, -400, 400, 690, 790])
            world.Stand("grass", x, 90, sway: 4);
    }
}
