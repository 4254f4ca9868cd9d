/*
 * Builds the machine and wires its parts: the kit first, then the panel with its help pages, then
 * the view, and last the root, which needs both panel and view.
 */
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>A machine in a bullring: a lever, five lamps for the bulls, and the pays on a poster at its side.</summary>
public sealed class Scene : IGame
{
    public int Number => 69;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // A single row gives one cell for each reel, which GameView relies on when it looks up its
        // glows by reel number.
        var kit = new SlotScene(scene, Number, new(Drums.Count, 1, 200, 300), boardY: -68) { IsSupport60FPS = false };
        kit.TakeCollectorCorner();
        kit.BuildPanel([PayGlass.HelpPage(kit, MainData.Pays), .. Rules(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sound, view.Arena) = (kit, new(kit), new(kit)));
        kit.Open(kit.Root.Add<Game69Root>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The number of lamps comes from Croupier, but the multipliers are plain text and must be
    /// changed by hand along with MainData's pays and Croupier's wild bases.
    /// </summary>
    private static IEnumerable<Action<Node>> Rules(HelpPages pages) =>
        [
            pages.Feature(
                "百搭",
                [MainData.WILD_MAN, MainData.WILD_BULL],
                "只看中央一條線，停在兩個圖案之間不得獎。鬥牛士與蠻牛可代替任何圖案。舞者與扇子混合得 2 倍；扇子與喇叭、向日葵、橄欖混合得 1.5 倍；後三者混合得 1 倍。"
            ),
            pages.Feature(
                "重轉",
                [8, 9, 10],
                "蠻牛停在線上時，鬥牛士可能登場：中間滾輪重轉一次，本局獎金乘以 5、7 或 10 倍。"
            ),
            pages.Feature(
                "蠻牛狂歡",
                [MainData.WILD_BULL],
                $"蠻牛每停在線上一次就點亮一盞燈，收集期間不能更改押注。金幣不足時可以降低押注，之後調高，燈數依比例折算。集滿 {Croupier.BullsForBonus} 盞可得五回合：蠻牛固定在中間當百搭，倍數由 1 倍逐回合升到 5 倍。"
            ),
        ];
}
