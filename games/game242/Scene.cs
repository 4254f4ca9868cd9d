/*
 * Gives the shared meteor game its comic-book look: rays and a helicopter at home, and a world
 * named "free" with motes and searchlights. DressNotice returns a copy of the notice in which only
 * the light and the decoration are replaced.
 */
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game242;

/// <summary>A comic book come alive: heroes guard the city by day, and patrol it under searchlights in the free games.</summary>
public sealed class Scene : MeteorGame<NormalView>
{
    public override int Number => 242;

    protected override int LineCount => Croupier.LineCount;

    protected override string MeteorName => "隕石";

    protected override void AddScenery(SlotScene kit)
    {
        kit.Home.AddRays("#fff06080", -540, 60, 620);
        kit.Home.AddFlyer("helicopter", 545, 222, 110);
        var night = kit.AddWorld("free");
        night.AddMotes("#ffe23a");
        foreach (var x in (int[])[-600, -480, 500, 620])
        {
            var beam = night.Ground.AddSprite("searchlight", x, -20, 190, 640, kit.Bundle);
            (beam.Pivot, beam.Material) = (Pivot.Bottom, Material.Additive);
            // Beams on the left get the opposite swing to those on the right. The second value
            // differs for each, such as 3.5 at -600 and 3.2 at -480, so they do not move in step.
            beam.Node.Swaying(x > 0 ? 14 : -14, 2 + Math.Abs(x) / 400f);
        }
    }

    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#ffe83a",
            Decorate = sheet =>
            {
                sheet.AddSprite("bang_0", -290, 110, 170, 130, "game242").Node.Beating();
                sheet.AddSprite("bang_2", 290, -120, 170, 130, "game242").Node.Beating();
            },
        };
}
