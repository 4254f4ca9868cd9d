/*
 * Assembles the scene of a cup and wheel game, leaving art, wording and layout to subclasses.
 * BuildScene makes the kit and two further worlds, has them dressed, builds the panel with its
 * help pages, then adds the view and the root that drives it. The view, the help and the root
 * share one GameData, so they go by the same rules. The scene is opened last, when all of these
 * are in place.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Games.StayingWilds;
using Public;

namespace Games.CupWheels;

/// <summary>
/// Free games with wilds that stay, and a tile behind every cell. Broken tiles send cups to a collector, and a
/// full collector brings one of three wheels. A game gives its worlds, its collector, its wheels' layout and its view.
/// </summary>
public abstract class CupWheelGame<TView> : IGame
    where TView : NormalView, new()
{
    /// <summary>
    /// Chooses the rules through Rules.DataOf and is also given to the scene kit. It is read twice
    /// while building, so it must stay the same.
    /// </summary>
    public abstract int Number { get; }

    public GameTraits Traits => new() { Bot = new("WheelTouch") };

    protected virtual Vector2 TileOffset => Vector2.Zero;

    /// <summary>With its test panel it shows 30 frames a second.</summary>
    protected virtual bool IsSlowAlone => false;

    /// <summary>What the help calls the things of this game.</summary>
    protected abstract Wording Words { get; }

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(6, 4, 118, 108) { ByRows = true })
        {
            // 60 frames a second are given up when both conditions hold; a game that is slow alone
            // still keeps them online.
            IsSupport60FPS = !(GameControlPanel.OfflineMode && IsSlowAlone),
        };
        var data = Rules.DataOf(Number);
        var wheelWorld = kit.AddWorld(NormalView.WheelWorld);
        wheelWorld.Ground.Add<Lobby.TakenCorner>();
        // Both worlds exist before Dress runs, and the wheel world is added first, ahead of the
        // free one.
        Dress(kit, kit.AddWorld(NormalView.FreeWorld), wheelWorld);
        // Must come before the root is added, because the root takes kit.Panel.
        kit.BuildPanel([.. BuildHelp(new(kit), data)]);
        // The callback fills the view with its kit, rules, board, collector and stage.
        var view = kit.Root.Add<TView>(view => BuildView(view, kit, data, wheelWorld));
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, data));
        if (GameControlPanel.OfflineMode)
            AddTestPanel(kit.Root, game);
        kit.Open(game);
    }

    /// <summary>Brings the three worlds to life.</summary>
    protected abstract void Dress(SlotScene kit, World free, World wheel);

    protected abstract CupCollector AddCollector(SlotScene kit, string hint);

    /// <summary>
    /// Called once per scene; the view and its stage share the result.
    /// </summary>
    protected abstract WheelLayout CreateLayout();

    /// <summary>
    /// Handed to the board as a factory rather than called here.
    /// </summary>
    protected abstract WildChange AddWildChange(Node node, string art, int size);

    protected abstract Notice DressNotice(Notice notice);

    /// <summary>
    /// Called in offline mode, after the root exists and before the scene opens.
    /// </summary>
    protected abstract void AddTestPanel(Node root, GameRoot game);

    private void BuildView(TView view, SlotScene kit, GameData data, World wheelWorld)
    {
        (view.Kit, view.Rules, view.m_soundMgr, view.DressNotice) = (kit, data, new(kit), DressNotice);
        view.Tiles = new(kit, TileOffset);
        view.Board = new(kit, data, noFiller: Rules.NoNeedIcon, AddWildChange) { DarkensAroundChange = true };
        // The hint is finished text with its own line breaks; its cup count comes from
        // Rules.Cells.
        view.m_cupCollector = AddCollector(
            kit,
            $"連線會打開後面的\n{Words.Tile}，每片送出\n一{Words.Unit}{Words.Cup}。集滿 {Rules.Cells} {Words.Unit}\n就能轉動輪盤！"
        );
        view.WhyTileStays = $"提高押注後，每一格都要重新連線，最後一片{Words.Tile}才會打開。";
        view.Layout = CreateLayout();
        // Takes view.Layout, so the layout has to be assigned first.
        view.Stage = new(kit, wheelWorld, view.Layout);
    }

    /// <summary>
    /// Counts and odds in the texts are read from Rules and GameData, so a changed rule changes the
    /// help too. Fixed in the wording are the number of levels named and the order of the pages.
    /// </summary>
    private IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData data) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, 10), Rules.Normal_Wild, Rules.Special_Wild],
                GameData.Columns,
                pages.LinePays(data.LineRules, data.SpecialWild)
            ),
            pages.Feature(
                "收集" + Words.Cup,
                [Rules.Normal_Wild],
                $"每一格後面都有一片{Words.Tile}。一般遊戲中連線經過的{Words.Tile}會被打開，並送出一{Words.Unit}{Words.Cup}。集滿 {Rules.Cells} {Words.Unit}即進入輪盤遊戲，之後升到下一級；第三級完成後回到第一級。進度會為您保留。提高押注後，每一格都要以新的押注連線過，最後一片才會打開；降低押注後，輪盤的獎金也會變少。"
            ),
            pages.Feature(
                "輪盤遊戲",
                [],
                string.Join(
                    '\n',
                    [
                        .. Enumerable.Range(1, Rules.Levels).Select(DescribeWheel),
                        "轉到「升級」可改轉下一級輪盤。獎金皆為總押注的倍數。",
                    ]
                )
            ),
            pages.Feature(
                "免費遊戲",
                [Rules.Normal_FreeIcon, Rules.Special_FreeIcon],
                $"{Words.FreeIcon}從最左輪開始連續出現在相鄰的輪上，共 {GameData.FreeGameInCount} 個以上即可進入免費遊戲。"
                    + $"{GameData.FreeGameInCount} 個得 {GameData.FreeGameInCount} 次，每多 1 個再加 {GameData.AddFreeGameCount} 次。"
                    + "免費遊戲中也能再次獲得。"
            ),
            pages.Feature(
                Words.SpecialWild,
                [Rules.Special_FreeIcon, Rules.Special_Wild],
                $"帶來免費遊戲的金色{Words.FreeIcon}會變成{Words.SpecialWild}，停在原位成為百搭，直到免費遊戲結束。百搭可以代替{Words.FreeIcon}以外的所有圖案。"
                    + HelpPages.LeadingWilds
            ),
            pages.Lines(data.Lines),
        ];

    /// <summary>
    /// If a level's odds were 5, 8 and 10, the list would read 5、8、10, followed by the prize that
    /// also grants another turn.
    /// </summary>
    private static string DescribeWheel(int level) =>
        $"第 {level} 級：{string.Join('、', Rules.GetLevelOdds(level))} 倍，或 {Rules.GetReSpinOdd(level)} 倍並再轉一次";

    /// <summary>
    /// Unit stands between a number and Cup in the sentences, and as a char it holds a single
    /// character.
    /// </summary>
    protected sealed record Wording(string Tile, string Cup, char Unit, string FreeIcon, string SpecialWild);
}
