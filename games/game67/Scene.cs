/*
 * Builds the game's scene and describes its reels and pays. BuildScene makes the kit and the panel
 * first, then the shelf and the pay glass, then the view that uses them, and last the root, which
 * ties panel and view together and is handed to kit.Open. The same Pays rows feed the help page
 * and the glass, so the two agree.
 */
using Engine;
using Games.Kit;
using Public;
using static Game67.Icon;

namespace Game67;

/// <summary>The door of a bank vault, whose three dials are the reels.</summary>
public sealed class Scene : IGame
{
    public const int Game = 67;

    public static readonly DrumSetting Dials = new(Bar1, Wild, RankOf)
    {
        Arc = 1.1f,
        MaskColor = "#040a24a0",
        Weight = new()
        {
            MaxSpeed = 50,
            ShockStopSpeed = 0.8f,
            ShcokPower = 0.6f,
        },
    };

    /// <summary>Three wilds are left out: only one reel has them.</summary>
    private static readonly PayRow[] Pays =
    [
        .. GameData
            .Pays.Where(pay => pay.Key != Wild)
            .Select(pay => new PayRow(pay.Key, IconsOf(pay.Key), (decimal)pay.Value / GameData.BetUnit)),
    ];

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Game, new(Drums.Count, 1, 184, 300), boardY: -56);
        kit.TakeCollectorCorner();
        kit.BuildPanel([PayGlass.HelpPage(kit, Pays), .. Rules(new HelpPages(kit))]);
        kit.RaiseTitle(302, scale: 0.85f);
        var shelf = new Shelf(kit);
        // One column with a row for each pay: nine, as the ten entries of GameData.Pays lose the
        // wild.
        var glass = new PayGlass(kit, -508, 30, new(1, Pays.Length, 226, 43), Pays);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Glass, view.Shelf) = (kit, glass, shelf));
        // Stays null unless the panel is offline. GameMain.RequestOffline relies on it being
        // there.
        var maker = GameControlPanel.OfflineMode ? new CreateDATA(kit) : null;
        kit.Open(kit.Root.Add<GameMain>(root => (root.Panel, root.View, root.m_DataCreate) = (kit.Panel, view, maker)));
    }

    /// <summary>
    /// Wild is 13 and would also pass the test for SevenBar and above, so its case has to stand
    /// first. Bars 1 to 3 are left as low.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild => SymbolRank.Wild,
            >= SevenBar => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    /// <summary>
    /// The two mixes have keys, 20 and 21, that are no icons, so they are shown by sample symbols.
    /// Other keys are icons themselves: Bar3 gives 3, 3, 3.
    /// </summary>
    private static int[] IconsOf(int kind) =>
        kind switch
        {
            GameData.AnySevens => [RedSeven, WhiteSeven, BlueSeven],
            GameData.AnyBars => [Bar1, Bar2, Bar3],
            _ => [kind, kind, kind],
        };

    private static Action<Node>[] Rules(HelpPages pages) =>
        [
            pages.Feature(
                "金庫寶物",
                Shelf.Multipliers,
                "只看中央一條線；轉輪停在兩個圖案之間時，該輪沒有圖案。線上只要有一件寶物，就得總押注乘以它的倍數；"
                    + "有兩件或三件時倍數相乘。"
            ),
            pages.Feature(
                "警報重轉",
                [Wild],
                "百搭只出現在中間一輪，可代替任何 BAR 與 7；7BAR 既是 7，也是 BAR。線上開出百搭即免費重轉；重轉每次得獎就再轉一次，直到沒有得獎為止。"
            ),
        ];
}
