/*
 * Puts the game together under one scene node and writes its help pages. The kit comes first,
 * since the background, the panel and the view are built on it; the game root then joins panel and
 * view, and the kit opens the game once these are in place. The help takes its numbers from
 * GameData, so pays, multipliers and goals shown to the player follow the rules that count the
 * win.
 */
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game231;

/// <summary>Trick or treat: sweets multiply a win, and the pumpkins of the free games turn monsters wild.</summary>
public sealed class Scene : IGame
{
    /// <summary>
    /// The rules load their tables and reel strips with 231 written out, so a new number has to be
    /// changed there too.
    /// </summary>
    public int Number => 231;

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, GameData.Shape, boardY: -8);
        var background = new BackGroundMgr(kit);
        kit.BuildPanel([.. BuildHelp(new(kit))]);
        var view = kit.Root.Add<NormalView>(it => (it.Kit, it.m_backGroundMgr) = (kit, background));
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view));
        // Server and game hold each other here: the server gets the game root, and the root gets
        // the server as TestServer.
        if (GameControlPanel.OfflineMode)
            game.TestServer = kit.Root.Add<FakeServer>(server =>
                (server.m_gameRoot, server.m_iFakeData, server.ScoreBytes) = (
                    game,
                    new FakeData { generateFreeGameBoard = true },
                    6
                )
            );
        kit.Open(game);
    }

    private static IEnumerable<Action<Node>> BuildHelp(HelpPages pages)
    {
        // These pays are in bets of a line. Dividing them by the number of lines, as below, gives
        // bets of the whole spin: with 25 lines, a pay of 50 would read as 2.
        var linePays = pages.LinePays(GameData.LineRules);
        var boosters = Enumerable.Range(1, GameData.MostBoosters).ToArray();
        // The text names three monsters by hand and reads goals[0] to goals[2], so a change in the
        // count or order of the thresholds needs new words as well.
        var goals = GameData.Thresholds;
        return
        [
            .. pages.Pays(
                [Icon.Wild, .. Enumerable.Range(0, Icon.Angry_Skeleton_Index)],
                GameData.Shape.Columns,
                (icon, count) => linePays(icon, count) / GameData.m_listLines.Count
            ),
            pages.Feature(
                "糖果加倍",
                [Icon.Wild, Icon.BOOSTER_INDEX],
                "藥水和糖果都是百搭，可以代替南瓜和蝙蝠以外的所有圖案。"
                    + HelpPages.LeadingWilds
                    + $"盤面上有 {string.Join('、', boosters)} 顆以上的糖果時，"
                    + $"該局全部贏分乘上 {string.Join('、', boosters.Select(GameData.MultiplierOf))} 倍。"
            ),
            pages.Feature(
                "免費遊戲",
                [Icon.SCATTER_INDEX],
                $"蝙蝠只出現在中間三輪。{GameData.ScattersNeeded} 隻以上得總押注的 {GameData.ScatterPay} 倍，"
                    + $"並進入 {GameData.ScatterFreeGames} 次免費遊戲。"
            ),
            pages.Feature(
                "怪物發怒",
                [Icon.COLLECTABLE_INDEX, Icon.Angry_Skeleton_Index, Icon.Angry_Ghost_Index, Icon.Angry_Mummy_Index],
                $"在免費遊戲中收集南瓜：滿 {goals[0]} 顆，骷髏發怒；滿 {goals[1]} 顆，幽靈發怒；滿 {goals[2]} 顆，木乃伊發怒。"
                    + "發怒的怪物成為百搭，直到免費遊戲結束。"
                    + $"滿 {goals[1]} 顆和 {goals[2]} 顆時各再加 {GameData.ThresholdFreeGames} 次。"
            ),
            pages.Lines(GameData.m_listLines),
        ];
    }
}
