/*
 * Puts the game together in the order its parts need each other: the speed table, the kit, the two
 * worlds, the panel with its help, then the view and the root that drives it. The root is opened
 * last, when all it refers to exists.
 */
using Engine;
using Games.Kit;
using Jux;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>A gingerbread kitchen: what bursts melts into the cauldron, whose foam climbs with every combo.</summary>
public sealed class Scene : IGame
{
    public const int Game = 42;

    private const float BoardY = 82;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Registered before the view is added, because Game42MainGame looks its falling speed up
        // by this game number.
        GameSpeedFactory.Register<GameSpeed_G42>(Game);
        var kit = new SlotScene(scene, Game, new(Form, 102, 72), BoardY)
        {
            SymbolGrowth = 8,
            OfflineDeals = ["good win", "boiling over", "bonus game", "plain"],
        };
        kit.PlaceTitle(-476, 164, 0.84f);
        kit.TakeCollectorCorner();
        Kitchen.Furnish(kit);
        // The world must bear the name in CBonusInAni.World, by which the bonus goes to it.
        Kitchen.Fill(kit, kit.AddWorld(CBonusInAni.World));
        kit.BuildPanel([.. Help(kit, new(kit))]);
        var view = kit.Root.Add<Game42MainGame>(main => main.Kit = kit);
        var history = kit.AddHistory();
        kit.Open(
            kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history))
        );
    }

    /// <summary>
    /// The group size and the factors are written out in these texts, unlike those of PayPage, so a
    /// change of the rules has to be made here by hand.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(SlotScene kit, HelpPages pages) =>
        [
            PayPage.Build(kit),
            pages.Feature(
                "魔法連爆",
                [WILD, 0, 0, 0],
                "上下左右相連的相同糖果達 4 顆即爆開，上方的糖果落下並補入新糖果，再次計獎。每顆都計獎，連得越多獎金越高。"
                    + "棒棒糖是百搭，可同時加入相鄰的每一組。"
            ),
            pages.Feature(
                "沸騰大鍋",
                [5, 4, 3],
                "同一局每多爆一次，鍋裡的泡沫就升高一格，該次獎金依序乘上 1.5、2、3、4、6 倍。第六次以後都是 6 倍。"
            ),
            pages.Feature(
                "泡泡大鍋",
                [BONUS, BONUS, BONUS, BONUS],
                "糖果落定後，盤面上有 4 顆以上獎金泡泡就進入大鍋。發亮的泡泡裡的糖果一旦得獎，泡泡便爆開，同種糖果全部消失，得獎所需的顆數加 1。"
                    + "一局得獎就再來一局，直到某一局沒有得獎。"
            ),
        ];
}
