/*
 * Assembles the game for its host through the IGame members. BuildScene registers the speed table,
 * builds the shared slot kit around the 3 by 3 board, and then fills a GameView with the managers
 * for reels, backdrop, fights and bonus. The managers share the kit and its sounds, and some take
 * another one as an argument, so they are created in dependency order. Last, the panel, the view
 * and the history are handed to a Game08Main, which kit.Open receives.
 */
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game08;

/// <summary>Three reels in a pavilion by the road to the West; the left half of the window is the fighters' stage.</summary>
public sealed class Scene : IGame
{
    public const int Game = 8;

    private const float BoardX = 196;
    private const float BoardY = -4;

    private static readonly BoardShape Shape = new(3, Rules.Rows, 134, 132);

    public int Number => Game;

    public GameTraits Traits =>
        new()
        {
            ResumedDeal = null,
            WinEvery = new(5, 8),
            MeasuredRounds = 1_000_000,
        };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G08>(Game);
        var kit = new SlotScene(scene, Game, Shape, BoardY);
        kit.Board.LocalPosition = new(BoardX, BoardY, 0);
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        kit.Panel.m_soundStop = kit.FindSound("pick");
        // The order inside is binding: the backdrop takes view.Boards and the bonus takes
        // view.m_aniManager, so each must be assigned before the line that reads it.
        var view = kit.Root.Add<GameView>(view =>
        {
            var sounds = view.Sounds = new(kit);
            view.m_barManagr = CBarManager.Create(kit, sounds);
            view.Boards = Boards.Create(kit);
            view.m_bgManage = CBgManager.Create(kit, sounds, view.Boards);
            view.m_aniManager = CAniManager.Create(kit, sounds);
            view.m_bonusManager = new(kit, sounds, view.m_aniManager);
            view.m_textNumberScore = WinNumber.Create(kit);
            view.LevelsWin = new(kit, "大鬧五指山");
            // over the panel, under a great win
            view.m_spDarkPass = SlotScene
                .AddLayer(kit.Root, "Dark", SlotPanelScene.Depth)
                .AddCover("Dark", "#00000000");
        });
        var history = kit.AddHistory();
        kit.Open(
            kit.Root.Add<Game08Main>(root =>
                (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history)
            )
        );
    }

    /// <summary>
    /// Returns page builders that draw on a node later. The pay table asks for each count but pays
    /// for three alone: icon 9 gives 5 at three and 0 at any other count.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([4, 5, 6, 7, 8, 9, 10], 3, (icon, count) => count == 3 ? Rules.TimesOf(icon) : 0),
            pages.Lines(Rules.Lines, title: "5 條連線，每局只計第一條成立的連線"),
            pages.Feature(
                "火眼金睛",
                [4, 5, 6, 7, 8],
                "高手登場鬥法，就是中獎的預兆。" + "悟空使出火眼金睛時，烈火會留在一格上，並免費再轉一次，必定中獎。"
            ),
            pages.Feature(
                "大鬧五指山",
                [Rules.Cloud],
                "三朵筋斗雲連成一線即可免費闖關。每一關只要有連線，悟空就能擊退佛掌、領取獎金並進入下一關；沒有連線時闖關結束。"
            ),
            pages.Feature(
                "三重彩金",
                [1, 2, 3],
                $"三個彩金圖案連成一線即得該彩金，至少為總押注的 {string.Join('、', Croupier.JackpotTimes.Select(times => $"{times:N0}"))} 倍。"
                    + "以您目前的最高押注可得全額，較低的押注依比例領取。"
            ),
        ];
}
