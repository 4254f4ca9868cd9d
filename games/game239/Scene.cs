/*
 * Describes game 239 to the shared valued-cell game: its number, lines, scenery and the look of
 * its notices. AddScenery dresses the home world and adds a second one for the free games, which
 * NormalView shows by name.
 */
using Engine;
using Games.Kit;
using Games.ValuedCells;

namespace Game239;

/// <summary>Cats by the sea below Mount Fuji at sunrise; the free games are the night of the festival.</summary>
public sealed class Scene : ValuedCellGame<NormalView>
{
    public override int Number => 239;

    /// <summary>
    /// Taken from the croupier's constant, so the view and the rules can't differ in their number
    /// of lines.
    /// </summary>
    protected override int LineCount => Croupier.LineCount;

    protected override string CashName => "招財金幣";

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery("petal");
        kit.Home.AddRays("#ffb06040", -560, 10);
        kit.Home.Hang("chime", -560, 130, sway: 9);
        kit.Home.Hang("chime", 470, 100, sway: 7);
        var night = kit.AddWorld("free");
        night.AddMotes("#ffb060", rise: 40);
        foreach (
            var (x, size) in ((int, int)[])[(-770, 110), (-590, 130), (-480, 96), (480, 96), (590, 130), (770, 110)]
        )
        {
            // The glow is centred on the lantern's middle and twice its size: a lantern of 110
            // gets a light of 220, 55 below the ceiling's origin.
            night.Ceiling.AddLight("glow", x, -size / 2f, size * 2, "#ff703090").Breathing(0.6f, 1.3f);
            night.Hang("lantern", x, size);
        }
        night.AddDrift("koban");
        kit.Ground.AddSprite("cushion", -512, 24, atlas: kit.Bundle);
        kit.AddCharacter("hero", -508, 262, y: 30);
        kit.Ground.AddSprite("pillar", 528, 38, atlas: kit.Bundle);
        kit.AddCharacter("cat", 526, 212, y: 66);
    }

    /// <summary>
    /// Changes only the light and the decoration, and keeps the rest of the notice it is given.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#ff7a5a",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("lantern", side * 290, 60, 130, 130, "game239").Node.Swaying(6, 1.2f);
            },
        };
}
