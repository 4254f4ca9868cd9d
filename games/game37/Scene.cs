/*
 * Builds the scene of game 37 and joins its parts. BuildScene makes the kit, then the stand and
 * the energy tubes, then the panel with its help pages. The view is given the kit, the stand and
 * the tubes, and the root that is opened last gets the panel and the view.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game37;

/// <summary>A brass kaleidoscope rises behind the panel like half a sun, in a hall of coloured glass.</summary>
public sealed class Scene : IGame
{
    public const int Game = 37;

    private const float BoardY = -30;
    /// <summary>
    /// Comes to 360 - 30 = 330.
    /// </summary>
    private const float BoardFromBelow = 360 + BoardY;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // The view asks for this table by the same number in Prepare, so it has to be registered
        // by then.
        GameSpeedFactory.Register<GameSpeed_G37>(Game);
        var kit = new SlotScene(scene, Game, new(5, 4, 168, 107), BoardY);
        kit.PlaceTitle(0, 284);
        // the rings rise from the panel in a window of any shape
        kit.Board.Add<Sprite>(whole => whole.SetSize(0, 0)).AnchorTo(bottom: BoardFromBelow);
        kit.Home.AddMotes("#bfeaff");
        kit.AddWorld("bonus").AddMotes("#ffe0a0");
        kit.Home.AddFlyer("hero", -455, 196, 130);
        kit.Home.AddFlyer("hero", 468, 150, 94);
        var stand = new Stand(kit);
        var energyBar = AddTubes(kit);
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<CGameStateControler>(view =>
            (view.Kit, view.Stand, view.EnergyBar) = (kit, stand, energyBar)
        );
        // The view must be a CGameStateControler, to which the root casts it when the first data
        // arrives.
        kit.Open(kit.Root.Add<CGame37Main>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>They are held from the sides, below the place of an event's collector: the spin button takes the ground.</summary>
    private static CEnergyBar AddTubes(SlotScene kit)
    {
        List<Sprite> lights = [];
        // Side mirrors the x values: the tubes stand at -584 and 584, and their arms, two to a
        // side, at -790 and 790.
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var y in (int[])[76, 332])
                kit.Ground.AddSprite("arm", side * 790, y, atlas: kit.Bundle);
            var tube = kit.Ground.AddNode("Tube", side * 584, 204);
            tube.LocalScale = new(0.88f, 0.88f, 1);
            tube.AddSprite("tube", atlas: kit.Bundle);
            var light = tube.AddSprite("energy", atlas: kit.Bundle);
            (light.Material, light.Kind, light.Fill) = (Material.Additive, SpriteKind.Filled, FillKind.Vertical);
            // Empty at the start; the energy bar gets both lights and is told by the view when to
            // grow.
            light.FillAmount = 0;
            lights.Add(light);
        }
        return kit.Ground.Add<CEnergyBar>(bar => bar.Lights = [.. lights]);
    }

    /// <summary>
    /// The pay table lists the gems below Dial.Wild. Fewer than 3 of a kind show 0, and pays are
    /// held in tenths: 25 is shown as 2.5. The numbers in the texts come from Dial and Croupier, so
    /// they follow a change there.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, Dial.Wild)],
                Dial.Rings,
                (gem, count) => count < 3 ? 0 : Dial.PayOf(gem, count) / 10f
            ),
            pages.Feature(
                "五道光線",
                [0, Dial.Wild, 0],
                "寶石環停下後，五道光線由中心射出，各自計算。同一道光線上有 3 顆以上同色寶石即得獎，不必相鄰；"
                    + "鑽石百搭可代替任何顏色，一道光線也可能同時贏得兩種顏色。"
            ),
            pages.Feature(
                "第五環開啟",
                [Dial.Wild, Dial.Wild, Dial.Wild, Dial.Wild],
                $"同一道光線上出現 {Dial.OpenRings} 顆鑽石，鑽石便飛上外框，打開第五環的鎖，進行 {Croupier.BonusRounds} 回合獎金遊戲。"
            ),
            pages.Feature(
                "連環爆破",
                [1, 2, 3],
                "獎金遊戲中五環齊轉，得獎的寶石會爆開，同一環的寶石沿著圓環滑入空位，新的寶石隨後補上，再次計算，直到沒有得獎為止。"
            ),
        ];
}
