/*
 * Sets up game 243: its number, its line count, the scenery of the home world and the free-game
 * world, and the dress of its notices. The worlds are built once in AddScenery and afterwards
 * switched by name, so the name given here and the one the view asks for have to agree.
 */
using Engine;
using Games.Kit;
using Games.ValuedCells;

namespace Game243;

/// <summary>A bamboo grove lit only by fireflies; behind it lies the moonlit pond of the free games.</summary>
public sealed class Scene : ValuedCellGame<NormalView>
{
    public override int Number => 243;

    /// <summary>
    /// Taken from the croupier's constant, so the screen and the rules cannot differ in their
    /// number of lines.
    /// </summary>
    protected override int LineCount => Croupier.LineCount;

    protected override string CashName => "螢火燈";

    protected override void AddScenery(SlotScene kit)
    {
        kit.Home.AddMist("#f0f8ff28");
        // The stalks keep to x below -600 and above 600, which leaves the middle free for the
        // reels.
        foreach (
            var (x, height) in ((int, int)[])[(-790, 640), (-700, 560), (-618, 680), (612, 660), (700, 580), (800, 680)]
        )
            kit.Home.Stand("stalk", x, height, sway: 1.2f).Color = Color.FromHex("#6a9070");
        kit.Home.AddMotes("#e6ff6a", rise: 26).Size = (0.3f, 1);
        kit.Home.AddDrift("leaf");
        kit.Ground.AddSprite("boulder", 570, -16, atlas: kit.Bundle).Pivot = Pivot.Bottom;
        kit.AddCharacter("monkey", 534, 252, y: 68);

        // NormalView.Leave shows this world by the same name, \"free\"; a rename has to be made in
        // both places.
        var pond = kit.AddWorld("free");
        pond.AddMist("#8aa0ff50");
        pond.AddMotes("#e6ff6a");
        pond.Stand("lotus", 470, 110);
        pond.Stand("lotus", 730, 140);
        pond.Stand("lotus", -740, 130);
        pond.AddFlyer("dragonfly", 520, 30, 80);

        kit.AddCharacter("hero", -520, 286, y: -6).Unlit();
    }

    /// <summary>
    /// The with expression yields a copy in which the light and the decoration are replaced, while
    /// the notice's other settings stay as they came.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#b8ff60",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("lotus", side * 260, -140, 140, 140, "game243").Node.Swaying(4, 1.6f);
            },
        };
}
