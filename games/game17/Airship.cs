/*
 * Dresses the cabinet as an airship, and adds a second world for the storm. The constructor builds
 * everything and keeps only what changes later: the boiler fire, the bolts and the storm's sky.
 * IsFired then switches the flames, and Lighten sets off a single stroke of lightning.
 */
using Engine;
using Games.Kit;

namespace Game17;

/// <summary>The cabinet flies on two propellers among a fleet of airships; in the storm its boilers blaze.</summary>
public sealed class Airship
{
    private readonly Particles fire;
    private readonly Particles bolts;
    private readonly Sprite sky;

    public Airship(SlotScene kit, string bonus, Node[] reelFrames)
    {
        kit.Home.AddMotes("#ffe0b0");
        var storm = kit.AddWorld(bonus);
        var rain = storm.AddMotes("#a8c8ff", "streak");
        (rain.Direction, rain.Rotation, rain.Speed, rain.Life, rain.Rate) = (250, 70, (700, 1000), 0.6f, 70);
        sky = storm.Picture;
        bolts = kit.AddBurst(storm.Node, "bolt");
        (bolts.Speed, bolts.Gravity, bolts.Spin, bolts.Rotation) = (0, 0, 0, (-20, 20));
        (bolts.Size, bolts.Life, bolts.Material, bolts.Spread) = (
            (1.2f, 1.7f),
            (0.3f, 0.6f),
            Material.Additive,
            new(120, 80)
        );

        // Larger ships bob more slowly: size 76 gives 2.76 and size 190 gives 3.9. Those on the
        // left are mirrored.
        foreach (
            var (ship, x, y, size) in ((string, int, int, int)[])
                [
                    ("zeppelin_green", -560, 190, 76),
                    ("skyship", 535, -60, 190),
                    ("zeppelin", 560, 215, 110),
                    ("zeppelin", 770, 60, 180),
                    ("skyship", -770, 190, 120),
                ]
        )
            kit
                .Scenery.AddSprite(ship, x, y, size, size, kit.Bundle)
                .Node.Bobbing(14, 2 + size / 100f)
                .Swaying(2, 3)
                .LocalScale = new(x < 0 ? -1 : 1, 1, 1);
        kit.AddCharacter("hero", -514, 306, y: 44).Add(Acts.Rock());
        kit.Ground.AddSprite("basket", -530, 46, atlas: kit.Bundle);

        var cabinet = kit.Frame.Node.Parent!;
        foreach (var side in (int[])[-1, 1])
        {
            cabinet.AddSprite("wheel", side * 392, -224, 110, 110, kit.Bundle).Node.Turning(7);
            cabinet.AddSprite("propeller", side * 392, 228, atlas: kit.Bundle).Node.Turning(0.8f);
        }
        fire = kit.AddBurst(kit.Ground.AddNode("Boilers", 0, 10), "flame");
        (fire.Spread, fire.Direction, fire.Speed, fire.Gravity) = (new(1300, 20), 90, (60, 160), -260);
        (fire.Size, fire.Rotation, fire.Spin) = ((0.6f, 1.3f), 0, 0);

        foreach (var frame in reelFrames)
        {
            var sparks = kit.AddBurst(frame, "spark");
            (sparks.Rate, sparks.Spread, sparks.Gravity, sparks.Speed, sparks.Life) = (30, new(140, 400), 0, 0, 0.15f);
        }
    }

    public bool IsFired
    {
        // Only the rate changes, so the emitter itself stays in place between storms.
        set => fire.Rate = value ? 36 : 0;
    }

    /// <summary>A bolt strikes beside the board, and lights the sky.</summary>
    public void Lighten()
    {
        bolts.EmitAt(new(Maths.RandomOf([-540, 540]), 110, 0), 2);
        // The sky starts at white and sinks within 0.8 seconds to the dim tint, which it then
        // keeps.
        Tween
            .Value(1, 0, 0.8f, flash => sky.Color = Color.Lerp(Color.FromHex("#9090a8"), Color.White, flash))
            .Bind(sky);
    }
}
