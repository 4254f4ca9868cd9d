/*
 * Builds the scene of the game in code: scenery and the worlds for free games and duel, the
 * castle, the panel with its help, and last the view and the root that feeds it. The order
 * matters, because later steps read what earlier ones have made, such as the kit's panel and the
 * shared score.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game54;

/// <summary>Six towers of a castle, which grow and shrink with every spin, and the wizard who fights a duel over them.</summary>
public sealed class Scene : IGame
{
    public const int Game = 54;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Comes first, since GameView asks for its speeds by this same number.
        GameSpeedFactory.Register<GameSpeed_G54>(Game);
        var kit = new SlotScene(scene, Game, SlotMgr.Shape, boardY: -14)
        {
            SymbolGrowth = 4,
            OfflineDeals = ["bonus game"],
        };
        kit.AddScenery();
        var free = kit.AddWorld("free");
        free.AddMotes("#d0fff0");
        FrameLights.Create(free.Node);
        kit.AddWorld("duel").AddMotes("#ffb0e0");
        kit.TakeCollectorCorner();
        var castle = Castle.Create(kit);
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var sounds = new SoundHolder(kit);
        var view = kit.Root.Add<GameView>(view =>
        {
            (view.Kit, view.Sounds) = (kit, sounds);
            view.m_SlotMgr = SlotMgr.Create(kit, sounds);
            // The reels tell the castle of a stopped tower through this list, and need no
            // reference to it.
            view.m_SlotMgr.TowerStopped.Add(castle.Settle);
            view.Castle = castle;
            view.m_TransSceneAnimMgr = new(kit, sounds);
            // The duel counts on the same score display as the spins, so the transitions that own
            // it are made first.
            view.m_BonusMgr = BonusMgr.Create(kit, sounds, view.m_TransSceneAnimMgr.Score);
        });
        kit.Open(kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// Pays are kept in hundredths, so 250 reads as 2.5. The pays and the number of gold swords
    /// come from the rules' own code, but the ways are plain text: six towers of seven floors give
    /// 7^6 = 117,649.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
                Board.Towers,
                (symbol, length) => WaysWin.PayOf(symbol, length) / 100f
            ),
            pages.Feature(
                "高塔變幻",
                [0, Reel.Wild],
                "每座高塔每局有 1 至 7 層，各塔層數相乘就是路數，最多 117,649 路。"
                    + "由最左塔起，相鄰的塔出現相同圖案即得獎，每一路各算一次。"
                    + "百搭可代替所有得獎圖案；只有一層的高塔是巨型百搭，依塔上的數字算作 1 至 7 格。"
            ),
            pages.Feature(
                "免費遊戲",
                [Reel.Free],
                "3、4、5 或 6 個以上沙漏可得 3、4、5 或 6 次免費遊戲，每座高塔都有 7 層，固定 117,649 路。"
                    + "免費遊戲中每個沙漏再加 1 次。"
            ),
            pages.Feature(
                "魔法決鬥",
                [Reel.Bonus],
                "正好 3 顆水晶球開啟決鬥。3 個以上相連的相同圖案會爆炸得獎，空格補上新圖案。"
                    + "每個皇冠、魔法書、蘑菇、蠟燭各得總押注的 "
                    + string.Join("、", Enumerable.Range(0, 4).Select(icon => $"{Duel.PayOf(icon) / 100m:0.##}"))
                    + " 倍，法師的飛彈擊中的也算。"
            ),
            pages.Feature(
                "變身",
                [1, 2],
                "4 顆水晶球請出獅子或老鼠代打：獅子獎金加倍，還會撲倒同類圖案；老鼠不增加魔力。"
                    + $"同時出現 2 把以上銀劍會削弱魔力。魔力全滿時法師施展終極魔法，{Duel.TooFewSwords + 1} 把以上金劍才擋得住，否則決鬥結束。"
            ),
        ];
}
