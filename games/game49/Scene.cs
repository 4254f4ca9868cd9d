/*
 * Builds the game's scene: it registers the game's speed, lets the kit make the scenery and the
 * two extra worlds, adds phoenix and nests, and puts the help pages into the panel. Nearly all
 * parts are made from one shared SlotScene, so that comes first. The game opens last, with a root
 * that joins the finished panel to the view.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game49;

/// <summary>The phoenix and its nest of sixteen cells, the free games along a spiral, and the chain of pearls.</summary>
public sealed class Scene : IGame
{
    public const int Game = 49;

    private const float BoardY = -50;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G49>(Game);
        var kit = new SlotScene(scene, Game, Layout.Shape, BoardY)
        {
            OfflineDeals = ["good win", "bonus game", "free games", "near win", "golden egg"],
        };
        kit.TakeCollectorCorner();
        kit.AddScenery();
        kit.AddWorld("free").AddMotes("#ffb070", rise: 60);
        kit.AddWorld("chain").AddMotes("#ff9a40", rise: 40);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#7a1408", "feather_0", "feather_1", "feather_2");
        var phoenix = Phoenix.Create(kit);
        // low and small enough to show its breast
        kit.PlaceTitle(0, 202, 0.82f);
        Nests.Add(kit);
        kit.BuildPanel([.. Help(new(kit))]);
        // The view takes the phoenix made above, and the root below takes the view, so the three
        // must be made in this order.
        var view = kit.Root.Add<Game49Main>(main => (main.Kit, main.Phoenix) = (kit, phoenix));
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, EGameSpeedMode.X1)
            )
        );
    }

    /// <summary>
    /// The range ends just before IWILD_ICON, so the wild gets no pays of its own here. PayOf
    /// counts in hundredths, and the f keeps the fraction: 250 becomes 2.5, not 2.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, CMissionList.IWILD_ICON)],
                Nest.Reels.Length,
                (symbol, length) => CWinLineItem.PayOf(symbol, length) / 100f
            ),
            pages.Feature(
                "鳳巢百搭",
                [0, CMissionList.IWILD_ICON],
                "左右各兩輪，中央鳳巢的 16 格合為第三輪。由最左輪起，相鄰各輪出現相同圖案即得獎，各輪的格數相乘就是路數。"
                    + "百搭只出現在鳳巢，可同時代替所有得獎圖案。"
            ),
            pages.Feature(
                "免費遊戲",
                [CMissionList.IWILD_ICON, CMissionList.IDEAD_ICON],
                "鳳巢出現 4 個以上百搭即進入免費遊戲。金框沿著螺旋逐格前進：停在百搭，該格就鎖定到最後；停在骷髏，計獎後結束。"
                    + "第 13 次以中央四格為一格，全巢百搭後重新開始。"
            ),
            pages.Feature(
                "珠鏈獎金",
                [CMissionList.IBONUS_ICON],
                "鳳巢出現 5 個以上珠串即進入珠鏈獎金。每回合鳳爪取四珠，珠上數字相加乘以總押注就是獎金，彩虹珠再加倍 2 至 5 倍。"
                    + "四珠同色孵出金蛋，結束時總獎金再加 5% 至 100%。取到骷髏珠即結束。"
            ),
        ];
}
