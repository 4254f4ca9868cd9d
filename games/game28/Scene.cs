/*
 * Assembles the stage and starts the game on it. BuildScene registers the game's speed settings,
 * creates the slot kit and hangs scenery and help pages on it. It then chains the pieces: the disc
 * and the magician go to the view, and the view goes with the kit's panel to the main component,
 * which the kit opens last.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game28;

/// <summary>A magician's stage: suits of light bulbs vanish in smoke, and in the end the whole theatre does.</summary>
public sealed class Scene : IGame
{
    public const int Game = 28;

    private const float BoardY = 22;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null, MeasuredRounds = 1_000_000 };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G28>(Game);
        var kit = new SlotScene(scene, Game, new(Plate.Form, 106, 106), BoardY)
        {
            SymbolGrowth = 8,
            OfflineDeals = ["good win", "bonus game", "long cascade", "plain"],
        };
        kit.PlaceTitle(-454, 200, 0.95f);
        kit.TakeCollectorCorner();
        var disc = Disc.Create(kit);
        var magician = Theatre.Furnish(kit);
        CardRing.Create(kit, kit.AddWorld(Finale.World));
        kit.Worlds.Curtain = Theatre.HangCurtain(kit);
        kit.BuildPanel([.. Help(kit, new(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Disc, view.Magician) = (kit, disc, magician));
        kit.Open(kit.Root.Add<Game28Main>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The pay page and the line page read their figures from Pays and Plate, but the numbers in
    /// the titles and texts are written out, so they must be changed along with the rules.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(SlotScene kit, HelpPages pages) =>
        [
            PayPage.Build(kit),
            pages.Lines(Plate.Lines, title: "10 條連線：橫、直與對角"),
            pages.Feature(
                "煙霧連爆",
                [1, 2, 3, 4],
                "四個相同的花色連成一線即得獎，星星是百搭，可代替任何花色。得獎的花色化為煙霧消失，上方的花色落下並補入新花色，再次計獎，直到沒有連線。"
            ),
            pages.Feature(
                "終極魔術",
                [Plate.Star, Plate.Star, Plate.Star, Plate.Star],
                "四顆星星連成一線，整座劇院隨之消失！四個角落鎖定為星星，連演三幕；每一幕都連爆到沒有連線為止。"
            ),
        ];
}
