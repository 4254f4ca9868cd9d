/*
 * Assembles the game's scene and wires its parts together. The kit comes first, because the
 * worlds, prices, lights, panel and components all hang on it. The view then receives the kit,
 * lights and prices, and the root receives the panel and that view, through which it enters the
 * room once the machine is known.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>A balloon festival at sunrise: a wall of balloons in a garland of balloons.</summary>
public sealed class Scene : IGame
{
    private const float BoardY = 18;

    public int Number => 30;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(Step.Side, Step.Side, 80, 80), BoardY)
        {
            OfflineDeals = ["good win", "bonus game", "full balls", "plain"],
        };
        kit.TakeCollectorCorner();
        kit.Home.AddMotes("#fff0c0");
        Sky.Fill(kit, kit.Home, isEvening: false);
        // The bonus game shows this world by the same constant, so both have to use one name.
        var evening = kit.AddWorld(Game30Main.Evening);
        evening.AddMotes("#ffb070", rise: 40);
        Sky.Fill(kit, evening, isEvening: true);
        kit.PlaceTitle(-474, 214, 0.92f);
        Balloonists.Create(kit, 470, 108);
        var prices = new PriceBoard(kit, kit.Board, -472, -42);
        var lights = CLight.Create(kit);
        kit.BuildPanel([.. Help(kit, new(kit))]);
        var view = kit.Root.Add<Game30Main>(main => (main.Kit, main.Lights, main.Prices) = (kit, lights, prices));
        // The root casts its View to Game30Main, so no other kind of view will do here.
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static IEnumerable<Action<Node>> Help(SlotScene kit, HelpPages pages) =>
        [
            PayPage.Build(kit, pages),
            pages.Feature(
                "愈吹愈大",
                [3, 2, 4],
                "每次連爆後，留下來的氣球都會長大一級。長大三次的氣球會自己爆開，讓出位子給新的氣球。"
            ),
            pages.Feature(
                "獎金遊戲",
                [Step.White],
                "白色氣球不連線。它長大三次就會掙脫繩子飛走，打開獎金遊戲：夜空中的氣球排成圖案，"
                    + "圖案有連線就得獎，並換上下一個圖案，直到沒有連線。"
            ),
        ];
}
