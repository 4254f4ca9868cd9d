/*
 * Assembles game 14 from the shared slot kit: speed table, seven by seven grid, panel with help
 * pages, view, history and message root. The view gets its helpers first, and the root then gets
 * the panel, the view and the history before the kit opens it.
 */
using Engine;
using Games.Kit;
using Jux;
using static Game14.CGameData;

namespace Game14;

/// <summary>A jewel case of seven by seven, with its four jackpots on the right and the bride on the left.</summary>
public sealed class Scene : IGame
{
    public const int Game = 14;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // GameView.Prepare looks the table up by this same number.
        GameSpeedFactory.Register<GameSpeed_G14>(Game);
        var kit = new SlotScene(scene, Game, new(LINE_LENGTH, LINE_LENGTH, 84, 62)) { SymbolGrowth = 14 };
        kit.TakeCollectorCorner();
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(view =>
        {
            // Comes first, because the grid and the scenery below are handed these sounds.
            view.Sounds = new(kit);
            (view.m_SlotMgr, view.m_SceneMgr) = (CSlotMgr.Create(kit, view.Sounds), new(kit, view.Sounds));
            (view.Banners, view.uiJackpotMgr, view.cJPMgr) = (new(kit), UIJackpotMgr.Create(kit), new(kit));
        });
        var history = kit.AddHistory();
        kit.Open(
            kit.Root.Add<Game14Main>(root =>
                (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history)
            )
        );
    }

    /// <summary>
    /// Symbols from 10 up belong to the bonus boards and are looked up by their last digit with the
    /// bonus flag: 14 asks for the odds of 4 in the bonus game, 4 for those in the base game.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [5, 4, 3, 2, 1, 0, 14, 13, 12, 11, 10],
                LINE_LENGTH,
                (symbol, length) => OddsOf(symbol % Icon.FirstOfBonus, length, symbol >= Icon.FirstOfBonus)
            ),
            pages.Feature(
                "連線爆破",
                [WildOf(isBonus: false)],
                "直向或橫向連續 4 個以上相同圖案即得獎，戒指可代替任何圖案。連線與相鄰的格子一起爆破並補上新圖案，直到沒有連線為止。"
            ),
            pages.Feature(
                "音樂盒",
                [10, 11, 12, 13, 14, 15],
                "連線中帶有金鑰匙的圖案會打開音樂盒。每一回合換上整盤新圖案，小天使是百搭；只要有連線就繼續下一回合。"
            ),
            pages.Feature(
                "真愛彩金",
                [3, 2, 1, 0],
                $"同一種寶石連滿 7 格另得該彩金，至少為總押注的 {string.Join("、", Croupier.JackpotTimes)} 倍，每局限一次。"
                    + "以您的最高押注得全額，其餘依比例。"
            ),
        ];
}
