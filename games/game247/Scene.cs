/*
 * Describes game 247 to the shared valued-cell game: its number, its lines, its scenery and the
 * look of its notices. The scenery is made of things in Home, a second world for the free games,
 * and two figures that stand on clouds of their own beside the board.
 */
using Engine;
using Games.Kit;
using Games.ValuedCells;

namespace Game247;

/// <summary>A kingdom of clouds after the rain; in the free games it dreams under the stars.</summary>
public sealed class Scene : ValuedCellGame<NormalView>
{
    public override int Number => 247;

    protected override int LineCount => Croupier.LineCount;

    protected override string CashName => "彩虹金幣";

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery();
        kit.Home.AddRays("#ffe0f030", 540, 190);
        // high enough for the fairy below
        kit.Home.AddFlyer("parachute", 530, 196, 104).Reach = new(40, 26);
        // NormalView shows this world by the same name, so the two must change together.
        var dream = kit.AddWorld("free");
        dream.AddMotes("#ffd6f0", "star");
        foreach (var (x, size) in ((int, int)[])[(-560, 80), (-470, 56), (480, 64)])
            dream.Hang("star", x, size, sway: 12);
        var unicorn = kit.AddCharacter("hero", -518, 300, y: 54);
        unicorn.AddProp("Cloud", "cloud", 6, 24, 262, shown: true);
        var fairy = kit.AddCharacter("fairy", 535, 206, y: 84);
        fairy.AddProp("Cloud", "cloud", 0, 4, 210, shown: true);
        fairy.Add(Acts.Hover());
    }

    /// <summary>
    /// The expression makes a copy: whatever is not set here stays as it was in the notice given.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#ff8ae0",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("cloud", side * 280, -140, 220, 220, "game247").Node.Bobbing(12, 1.3f);
            },
        };
}
