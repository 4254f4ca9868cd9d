/*
 * Describes game 227 to the shared meteor game: its number, its lines, its scenery and the look of
 * its notices. AddScenery dresses the home world by day and creates the "free" world with its
 * lava. DressNotice adds light and pictures to notices that are made elsewhere.
 */
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game227;

/// <summary>The valley of the dinosaurs; in the free games it is night, and the volcano erupts.</summary>
public sealed class Scene : MeteorGame<NormalView>
{
    public override int Number => 227;

    /// <summary>
    /// Read from the croupier, so that the game shown and the rules count the same lines.
    /// </summary>
    protected override int LineCount => Croupier.LineCount;

    protected override string MeteorName => "流星";

    protected override void AddScenery(SlotScene kit)
    {
        kit.AddScenery();
        kit.Home.AddMist("#ffd8a040");
        kit.Home.AddFlyer("pterosaur", 545, 250, 120).Node.Need<Character>().Mirrored = true;
        var night = kit.AddWorld("free");
        night.AddMotes("#ff8030", rise: 70);
        // The lava is thrown up within 20 degrees of spread, from 70 to 110. Each spark keeps its
        // full alpha for the first 0.6 of its life and then fades to nothing, so none vanishes
        // abruptly.
        night
            .Node.AddNode("Lava", -540, 120)
            .Add<Particles>(lava =>
            {
                (lava.Atlas, lava.SpriteNames, lava.Material) = (Atlas.Find("ui"), ["dot"], Material.Additive);
                (lava.Rate, lava.Life, lava.Speed, lava.Direction) = (40, (1.2f, 2), (160, 360), (70, 110));
                (lava.Gravity, lava.Size, lava.AlphaOverLife) = (260, (0.4f, 1.2f), new((0, 1), (0.6f, 1), (1, 0)));
                lava.Tints = [Color.FromHex("#ff5a10"), Color.FromHex("#ffc040")];
            });
        foreach (var x in (int[])[-800, -700, 800])
            kit.Home.Stand("fern", x, 170);
    }

    /// <summary>
    /// Works on a copy, so the notice passed in keeps its own light and decoration.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#ff9a3c",
            Decorate = sheet =>
            {
                // The atlas goes by name, as this method is given no kit.
                sheet.AddSprite("nest", -270, -130, 150, 150, "game227");
                sheet.AddSprite("chick", 270, -130, 140, 140, "game227").Node.Swaying(10, 0.4f);
            },
        };
}
