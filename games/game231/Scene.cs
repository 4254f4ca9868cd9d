using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game231;

/// <summary>Trick or treat: sweets multiply a win, and the pumpkins of the free games turn monsters wild.</summary>
public sealed class Scene : IGame
{
    public int Number => 231;

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, GameData.Shape, boardY: -8);
        var background = new BackGroundMgr(kit);
        kit.BuildPanel([.. BuildHelp(new(kit))]);
        var view = kit.Root.Add<NormalView>(it => (it.Kit, it.m_backGroundMgr) = (kit, background));
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view));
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

    private static IEnumerable<Action<Node>> BuildHelp(HelpPages pages) =>
        [
            .. pages.Pays(
                [Icon.Wild, .. Enumerable.Range(0, Icon.Angry_Skeleton_Index)],
                GameData.Shape.Columns,
                (icon, count) => GameData.PayOf(icon, count) / GameData.m_listLines.Count
            ),
            pages.Feature(
                "糖果加倍",
                [Icon.Wild, Icon.BOOSTER_INDEX],
                "藥水和糖果都是百搭，可以代替南瓜和蝙蝠以外的所有圖案。盤面上有 1、2、3 顆以上的糖果時，該局全部贏分乘上 2、3、4 倍。"
            ),
            pages.Feature(
                "免費遊戲",
                [Icon.SCATTER_INDEX],
                "蝙蝠只出現在中間三輪。3 隻以上得總押注的 3 倍，並進入 10 次免費遊戲。"
            ),
            pages.Feature(
                "怪物發怒",
                [Icon.COLLECTABLE_INDEX, Icon.Angry_Skeleton_Index, Icon.Angry_Ghost_Index, Icon.Angry_Mummy_Index],
                "在免費遊戲中收集南瓜：滿 3 顆骷髏發怒，滿 8 顆幽靈發怒，滿 13 顆木乃伊發怒。發怒的怪物成為百搭，直到免費遊戲結束。"
                    + "滿 8 顆和 13 顆時各再加 2 次。"
            ),
            pages.Lines(GameData.m_listLines),
        ];
}
