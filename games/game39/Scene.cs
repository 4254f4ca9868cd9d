/*
 * Puts the scene together in one pass: the game's speeds are registered, the shared kit lays out
 * the board, the help pages fill the panel, and the view and then the root are hung on the kit's
 * root node. The root is handed both the panel and the view, so it is made last and given to the
 * kit to open. The help takes names, looks and line counts from the feature classes, which keeps
 * its pages in step with them.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game39;

/// <summary>A story book's island: its board has a tower on either side of the fairy's perch.</summary>
public sealed class Scene : IGame
{
    public const int Game = 39;

    private const float BoardY = 22;

    /// <summary>Those that cross no special cell.</summary>
    public const int BaseLines = 18;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Registered under the same number that the kit is given on the next line.
        GameSpeedFactory.Register<GameSpeed_G39>(Game);
        var kit = new SlotScene(scene, Game, SlotMachine.Shape, BoardY);
        kit.TakeCollectorCorner();
        kit.AddScenery("leaf");
        (kit.Title.Node.LocalPosition, kit.Title.Node.LocalScale) = (new(-446, 222, 0), new(0.95f, 0.95f, 1));
        // The spread runs through the lazy sequence here, so the pages are built at this point and
        // not later.
        kit.BuildPanel([.. Help(new(kit))]);
        // The view gets its kit in the callback, and the variable is needed by the root's callback
        // on the next line.
        var view = kit.Root.Add<Game39Main>(main => main.Kit = kit);
        kit.Open(kit.Root.Add<Game39Root>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The pay page lists symbols 0 up to one below the wild, so paying symbols must be numbered
    /// below it. The judge lines are split at BaseLines: the first 18 fill one page and the rest
    /// another, whose title counts them. With 50 lines in the list it would say 32.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([.. Enumerable.Range(0, Island.Wild)], Island.Columns, JudgeLines.RatingScore),
            pages.Feature(
                "百搭",
                [Island.Wild, 24, 25, 26],
                "百搭可代替一般圖案。盤面中央的特殊格會出現倍數百搭，經過它的連線全部加乘：同一條線上的倍數相加。整條都是百搭的連線不計獎。"
            ),
            pages.Feature(
                Genius.Name,
                [Island.Genius, Genius.WildLook],
                "仙女飛過一到三條滾輪，灑下的金沙把整條滾輪的一般格變成百搭。"
            ),
            pages.Feature(
                Totem.Name,
                [Island.Totem, 3, 4, 5, 6, 7, 8],
                "石像甦醒，口中轉出一個圖案，盤面上六種較小的圖案全部變成它。"
            ),
            pages.Feature(
                TreeHousePage.Name,
                [0, 1, 2, TreeHousePage.WildLook],
                "中央兩格同時出現樹屋時，男孩飛來，把三種最大的圖案全部變成百搭。"
            ),
            pages.Feature(
                Cannons.Name,
                [Island.BoneEye],
                "三門大砲各擊中一格，翻開藏在那裡的倍數。三個倍數相加，就是總押注的獎金倍數。"
            ),
            pages.Feature(
                "童話冒險",
                [Island.Bonus, Island.Bonus, Island.Bonus],
                "第一、三、五滾輪同時出現時鐘時，男孩繞島冒險。每走一程用掉一顆心，用完即結束；停在金幣格得總押注的倍數，停在藍色格得免費遊戲，停在時鐘格轉動兩個鐘面。船長擄走公主後，到塔裡救她可得更多免費遊戲。"
            ),
            pages.Feature(
                "免費遊戲",
                [Island.Wild],
                "冒險中贏得的免費遊戲立刻進行，結束後繼續冒險。有時會再轉一次：得獎與被變換的格子保留，其餘重轉，最後才計分。"
            ),
            pages.Lines([.. JudgeLines.Lines.Take(BaseLines)]),
            pages.Lines(
                [.. JudgeLines.Lines.Skip(BaseLines)],
                title: $"盤面出現倍數百搭時，另有 {JudgeLines.Lines.Count - BaseLines} 條連線",
                shown: BaseLines
            ),
        ];
}
