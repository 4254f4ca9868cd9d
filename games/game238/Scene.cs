/*
 * Dresses the meteor game as a winter court: AddScenery fills the home world and builds the hall
 * under the name free, and DressNotice adds light and turning ornaments to the notices.
 */
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game238;

/// <summary>The snow queen's court under the northern lights; the free games are held in her hall of ice.</summary>
public sealed class Scene : MeteorGame<NormalView>
{
    public override int Number => 238;

    /// <summary>
    /// Read from Croupier, so the number of lines is kept in one place.
    /// </summary>
    protected override int LineCount => Croupier.LineCount;

    protected override string MeteorName => "冰晶";

    protected override void AddScenery(SlotScene kit)
    {
        kit.Home.AddMotes("#ffffff", "snow", rise: -50);
        kit.Home.AddDrift("debris");
        var hall = kit.AddWorld("free");
        hall.AddMotes("#d0b8ff", "sparkle");
        hall.AddMist("#b8d8ff60");
        // Positions are written out for both sides, so a change on the left needs its twin on the
        // right to keep the hall symmetrical.
        foreach (var (x, size) in ((int, int)[])[(-770, 170), (-560, 190), (560, 190), (770, 170)])
            hall.Hang("icicles", x, size, sway: 0);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#a8d8ff", "debris");
    }

    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#70d8ff",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("impact", side * 280, -110, 140, 140, "game238").Node.Turning(9);
            },
        };
}
