/*
 * Sets up game 56. BuildScene registers the pace, builds the slot scene with its panel and help,
 * adds the view and then the root that feeds it with rounds, and hands that root to Open last.
 * Help turns the pay table and the features into pages.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game56;

/// <summary>A dragon's hoard: the great single cell beside the board wakes the dragon, or opens its chests.</summary>
public sealed class Scene : IGame
{
    public const int Game = 56;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Game56Main looks this table up under the same number in Prepare, so both have to use
        // Game.
        GameSpeedFactory.Register<GameSpeed_G56>(Game);
        var kit = new SlotScene(scene, Game, new(Den.Hoard, 100, 92)) { OfflineDeals = ["free games", "bonus game"] };
        // the dragon needs room on the left
        kit.Board.LocalPosition = new(62, -40, 0);
        kit.TakeCollectorCorner();
        kit.AddScenery();
        kit.BuildPanel([.. Help(new(kit))]);
        // The view comes before the root, because GameRoot is given it. It gets its Kit here, from
        // which Prepare builds everything.
        var view = kit.Root.Add<Game56Main>(main => main.Kit = kit);
        kit.Open(
            kit.Root.Add<GameRoot>(root =>
                (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, EGameSpeedMode.X1)
            )
        );
    }

    /// <summary>
    /// The pay pages cover the icons numbered below Den.Bonus. PayOf gives hundredths, so 250 is
    /// shown as 2.5.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, Den.Bonus)],
                Den.Form.Columns,
                (icon, reels) => CWinLineItem.PayOf(icon, reels) / 100f
            ),
            pages.Feature(
                "256 路",
                [Den.Wild],
                "由最左滾輪起，相鄰的滾輪出現相同圖案即得獎，每一路各算一次。右側的大格是第五滾輪。"
                    + "百搭可代替所有得獎圖案；整路都是百搭時，五個才得獎。"
            ),
            pages.Feature(
                "巨龍噴火",
                [Den.Egg, Den.YoungDragon, Den.GreatDragon],
                "第五滾輪出現龍蛋、幼龍或巨龍時，得 5 次免費遊戲。每次都有火焰把格子變成百搭："
                    + "龍蛋 1 格，幼龍 2 格，巨龍燒遍整條滾輪。每次得獎後，龍會長大一級。"
            ),
            pages.Feature(
                "寶箱開啟",
                [Den.Bonus],
                "第五滾輪出現寶箱，且盤面共有 3 個以上寶箱時進入藏寶庫。錢袋得總押注的 2 倍，金幣 1 倍；"
                    + "3、4、6、8 把鑰匙打開 3、5、8、15 倍的寶箱。同一輪出現 5 個骨頭就結束。"
            ),
            pages.Feature(
                "藏寶庫",
                [ChestRound.LookOf(ChestRound.Key), ChestRound.LookOf(ChestRound.Dead)],
                "鑰匙落在鎖下方就打開那把鎖，四把鎖全開後，上層的 6 格也加入。"
                    + "巨龍的火焰讓所有寶箱的倍數加倍，有時還會留住鑰匙；牠的濃煙則會毀掉一格。"
            ),
        ];
}
