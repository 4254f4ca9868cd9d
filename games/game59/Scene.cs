/*
 * Puts the game together when its scene is built: the speed table, the scenery, the panel with its
 * help pages, the view and the root. The root receives messages and hands rounds to the view, so
 * the view is made first. Help takes its pay tables from the same Game59JudgeLines that supplies
 * the lines.
 */
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game59;

/// <summary>A sunny ballpark in a cabinet that is sewn like a baseball. Every spin is a pitch.</summary>
public sealed class Scene : IGame
{
    /// <summary>
    /// Game59Main looks up its speed table by this number, so it must be the one used to register
    /// it.
    /// </summary>
    public const int Game = 59;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G59>(Game);
        var kit = new SlotScene(scene, Game, SlotMachine.Shape, boardY: -8);
        kit.AddScenery();
        // The panel has to exist before the root is added, which takes it from the kit.
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<Game59Main>(main => main.Kit = kit);
        var root = kit.Root.Add<Game59Root>(root =>
            (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, EGameSpeedMode.X1)
        );
        // Both get the same panel: the root draws its results from it instead of the message, and
        // the view asks it whether a bonus game is scripted.
        if (GameControlPanel.OfflineMode)
            root.TestPanel = view.TestPanel = kit.Root.Add<TestPanel>();
        // Comes last, when the root has its panel, its view and, offline, its test panel.
        kit.Open(root);
    }

    /// <summary>
    /// The second pay table, for the free games, shows only six icons and gives 0 for four in a
    /// row, since such a line always becomes five.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([.. Enumerable.Range(0, Ballpark.Bonus)], Ballpark.Columns, Game59JudgeLines.RatingScore),
            pages.Feature(
                "百搭",
                [Ballpark.Wild],
                "百搭可代替所有得獎圖案，出現在第 2、3、4 滾輪。連線由最左滾輪起算，獎金為總押注的倍數。"
            ),
            pages.Feature(
                "免費遊戲",
                [Ballpark.Free, Ballpark.Wild],
                "3、4、5 個以上火球可得 5、10、15 次免費遊戲。左右兩條滾輪全部是百搭，"
                    + "每局火球擊中中間的 1、2 或 4 格，把它們燒成百搭。再出現 3 個以上火球可增加次數。只有下一頁的六種圖案有連線獎金。"
            ),
            // with both outer reels wild, a fourth symbol always brings the fifth
            .. pages.Pays(
                [.. Enumerable.Range(0, 6)],
                Ballpark.Columns,
                (icon, length) => length == Ballpark.Columns - 1 ? 0 : Game59JudgeLines.FreeRatingScore(icon, length)
            ),
            pages.Feature(
                "棒球大賽",
                [Ballpark.Bonus],
                "3 個以上球場開啟棒球大賽。打者擊出安打時，壘上所有跑者一起前進，"
                    + "每跑到一個壘包得到總押注的 0.5、1、1.5、2 倍。三振、接殺或在一壘被封殺就出局，三人出局換下一局。"
            ),
            pages.Feature(
                "加倍局數",
                [2, 1, 0],
                "只要該局得分，就能打下一局：第 1 至 5 局的倍率是 1、2、4、6、8 倍，之後都是 8 倍。沒有得分的一局結束後比賽結束。"
            ),
            pages.Lines(Game59JudgeLines.Lines),
        ];
}
