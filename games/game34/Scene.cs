/*
 * Builds the game's node tree and wires it together: the panel with its help pages, the view with
 * its managers, and the root that feeds the view. Objects are made here and handed to each other,
 * so the order of the statements follows who needs whom. Pay rates, free rounds and jackpot
 * multiples in the help come from GameData and Croupier, so that they change along with the rules.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>Six lanterns of two to seven cells in the desert night, between the jackpot bar and the heavenly horse.</summary>
public sealed class Scene : IGame
{
    public const int Game = 34;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // The tallest reel has one cell more than there are reels, seven for six.
        var kit = new SlotScene(scene, Game, new(Board.Reels, Board.Reels + 1, 104, 68), boardY: 20)
        {
            SymbolGrowth = 12,
            OfflineDeals = ["bonus game"],
        };
        kit.TakeCollectorCorner();
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(view =>
        {
            // The view's own instance goes to the managers, so the speed mode that
            // GameView.Prepare sets holds for them too.
            var (speed, sounds) = (view.Speed = new GameSpeed_G34(), view.Sounds = new(kit));
            // CLineManager and CSceneMgr are given the reels, so these have to exist first.
            view.m_BarMgr = CBarManager.Create(kit, speed, sounds);
            view.m_LineMgr = CLineManager.Create(kit, view.m_BarMgr, speed, sounds);
            (view.m_SmallBarMgr, view.m_SceneMgr) = (
                CSmallBarMgr.Create(kit, speed),
                CSceneMgr.Create(kit, view.m_BarMgr)
            );
            (view.m_Title, view.m_Score, view.m_JPLogo) = (
                CTitleShow.Create(kit, speed),
                CScore.Create(kit),
                new(kit, speed)
            );
        });
        var history = kit.AddHistory();
        // Game34Main casts its View to GameView, so a view of another type would fail there.
        kit.Open(kit.Root.Add<Game34Main>(root => (root.Panel, root.View, root.History) = (kit.Panel, view, history)));
    }

    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [1, 2, 3, 4, 5, 6, 7, 8],
                Board.Reels,
                (symbol, length) => Times(GameData.LinePay(symbol, length))
            ),
            pages.Feature(
                "靈蛇連線",
                [Board.Snake],
                "從最短的一輪起，連續 3 輪以上出現相同圖案即得獎，每條路線各算一次。前三輪的位置不拘，之後必須斜向相鄰。靈蛇可代替連線上的任何圖案。"
            ),
            pages.Feature(
                "天馬行空",
                [Board.Horse],
                $"天馬不必連線，{GameData.FewestHorses} 匹以上即得獎："
                    + string.Join(
                        '、',
                        // a board hardly ever has more
                        Enumerable
                            .Range(GameData.FewestHorses, 4)
                            .Select(horses => $"{horses} 匹 {Times(GameData.HorsePay(horses))} 倍")
                    )
                    + "。"
            ),
            pages.Feature(
                "月牙泉",
                [Board.Bonus, Board.Snake],
                $"月牙連滿 6 輪可得 {Croupier.BonusRounds} 個免費回合。盤面左右翻轉，連線改由最長的一輪算起；中間四輪只要出現靈蛇，整輪都是百搭。"
            ),
            pages.Feature(
                "絲路彩金",
                [1, 2, 3, 4, 5],
                $"三個鞍袋每局各指定一種圖案與格數，連線恰好相符即得該彩金，至少為總押注的 {string.Join("、", Croupier.JackpotTimes)} 倍。"
                    + "以您目前的最高押注可得全額，較低的押注依比例領取。"
            ),
        ];

    /// <summary>
    /// Pays are counted in parts of the bet. The cast keeps the fraction, so a pay of half BetParts
    /// becomes 0.5 and not 0.
    /// </summary>
    private static float Times(int pay) => (float)pay / GameData.BetParts;
}
