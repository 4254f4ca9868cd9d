/*
 * Puts the game together in BuildScene. One GameData serves as the view's rules, as the root's
 * reader of boards and as the source of the help pages, so the three agree. Garden, panel and view
 * are made in turn, the root is then given panel, view and data, and kit.Open takes the finished
 * root last. Offline, a FakeServer is tied to the root before that.
 */
using Engine;
using Game.Tool;
using Games.Kit;
using Games.StayingWilds;
using Public;
using static Game240.Rules;

namespace Game240;

/// <summary>An old silk painting wakes up: flowers and insects on the reels, a moonlit garden for the free games.</summary>
public sealed class Scene : IGame
{
    /// <summary>
    /// Keyed by the title of a notice. DressNotice looks it up without a fallback, so a title
    /// missing here throws.
    /// </summary>
    private static readonly Dictionary<string, string> Lights = new()
    {
        ["免費遊戲"] = "#8a9cff",
        ["再加免費遊戲"] = "#ff7ac0",
        ["免費遊戲結束"] = "#40d8b0",
    };

    /// <summary>
    /// ByRows puts a cell at row * Columns + column. Vine relies on this when it takes the first
    /// Columns cells as one per reel.
    /// </summary>
    public static BoardShape Board { get; } = new(GameData.Columns, GameData.Rows, 122, 110) { ByRows = true };

    public int Number => 240;

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Board);
        var data = CreateData();
        Garden.Lay(kit);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit), data)]);
        var view = kit.Root.Add<NormalView>(view =>
        {
            (view.Kit, view.Rules, view.m_soundMgr, view.DressNotice) = (kit, data, new(kit), DressNotice);
            // the golden butterfly only comes out of a cocoon
            view.Board = new(kit, data, noFiller: GoldenButterfly, Metamorphosis.Create);
            view.Vine = Vine.Create(kit);
        });
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, data));
        if (GameControlPanel.OfflineMode)
            AddTestBoards(kit, game);
        kit.Open(game);
    }

    /// <summary>Without the house, the tester sends the results.</summary>
    private static void AddTestBoards(SlotScene kit, GameRoot game) =>
        kit.Root.Add<FakeServer>(server =>
        {
            (server.m_gameRoot, server.showTestGUI) = (game, true);
            (server.m_iBoardWidth, server.m_iBoardHeight) = (kit.Shape.Columns, kit.Shape.Rows);
            server.m_iFakeData = kit.Root.Add<FakeServerData>(boards => boards.m_iType = 3);
        });

    /// <summary>
    /// The notice passed in stays unchanged; the dressed one is a copy.
    /// </summary>
    private static Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = Lights[notice.Title],
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("lotus", side * 236, -136, 140, 140, "game240").Node.Swaying(4, 1.6f);
                sheet.AddSprite("seal", 244, 146, 56, 56, "game240").Node.LocalAngle = -12;
            },
        };

    /// <summary>
    /// The paying icons are those numbered below Caterpillar, so a new one must be numbered below
    /// it too. The counts in the text come from GameData: a row of FreeGameInCount caterpillars
    /// gives as many games, and two more caterpillars add twice AddFreeGameCount.
    /// </summary>
    private static IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData data) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, Caterpillar)],
                GameData.Columns,
                pages.LinePays(data.LineRules, GoldenButterfly)
            ),
            pages.Feature(
                "免費遊戲",
                [Caterpillar, GildedCaterpillar],
                $"毛毛蟲從最左輪開始連續出現在相鄰的輪上，共 {GameData.FreeGameInCount} 隻以上即可進入免費遊戲。"
                    + $"{GameData.FreeGameInCount} 隻得 {GameData.FreeGameInCount} 次，每多 1 隻再加 {GameData.AddFreeGameCount} 次。"
                    + "免費遊戲中也能再次獲得。"
            ),
            pages.Feature(
                "金蝶百搭",
                [Wild, GildedCaterpillar, GoldenButterfly],
                "帶來免費遊戲的金色毛毛蟲會結繭化為金蝶，停在原位成為百搭，直到免費遊戲結束。百搭可以代替毛毛蟲以外的所有圖案。"
                    + HelpPages.LeadingWilds
            ),
            pages.Lines(data.Lines),
        ];
}
