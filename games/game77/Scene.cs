/*
 * Puts the game together for the engine: BuildScene creates the kit, dresses the jungle and the
 * chamber, and then joins view and game logic to them. Each part is handed on to the next, so the
 * order of creation matters. Shape gives the other classes of the game their cell size, and Help
 * writes the pages of the panel.
 */
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game77;

/// <summary>A temple wall in the jungle, whose three rocks bar the way to the gold chamber.</summary>
public sealed class Scene : IGame
{
    /// <summary>
    /// Ways and Croupier load their tables with 77 written out, so a change here doesn't reach
    /// them.
    /// </summary>
    public const int Game = 77;

    /// <summary>
    /// Windows, reel positions and tall wilds are measured from this; JawY in Rock is a number of
    /// its own and has to be adapted by hand.
    /// </summary>
    public static BoardShape Shape { get; } = new(Ways.Columns, Ways.Rows, 136, 108);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G77>(Game);
        var kit = new SlotScene(scene, Game, Shape) { SymbolGrowth = 6 };
        // the numbers of combo and free rounds appear there
        kit.TakeCollectorCorner();
        AddJungle(kit);
        var chamber = AddChamber(kit);
        // Has to come before GameMain is added, which is given kit.Panel.
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Chamber) = (kit, chamber));
        var game = kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view));
        if (GameControlPanel.OfflineMode)
            TestMenu.Add(game, view);
        kit.Open(game);
    }

    private static void AddJungle(SlotScene kit)
    {
        kit.AddScenery();
        // seen where the window is higher than usual
        kit.Board.AddSprite("steps", 0, -312, atlas: kit.Bundle);
        kit.Home.Stand("pyramid", 540, 370, sway: 0);
        kit.Home.Stand("pyramid", -620, 260, sway: 0).Color = Color.FromHex("#a0c090");
        foreach (var (x, size) in ((int, int)[])[(-800, 220), (-660, 170), (680, 190), (810, 230)])
            kit.Home.Stand("fern", x, size, sunk: 24);
        foreach (var (x, size) in ((int, int)[])[(-760, 190), (-590, 170), (-470, 120), (620, 130), (770, 180)])
            kit.Home.Hang("vine", x, size);
        kit.AddCharacter("llama", -520, 240, kit.Home, y: -24);
        kit.Home.Stand("monstera", -625, 120, sunk: 26);
        kit.Home.Ceiling.AddSprite("branch", -660, -62, atlas: kit.Bundle).Flip = Flip.Horizontal;
        Character.Create(kit.Home.Ceiling, kit.Bundle, "sloth", 236, -530, -232);
    }

    private static World AddChamber(SlotScene kit)
    {
        // The name under which IntoFreeGame later shows this world.
        var chamber = kit.AddWorld(TransSceneAnimMgr.Chamber);
        chamber.AddMotes("#ffd860");
        chamber.AddDrift("nugget").Rate = 5;
        // The middle stays free for the reels, which are 5 * 136 = 680 wide and so reach 340 to
        // either side.
        foreach (var x in (int[])[-780, -670, -590, -450, 450, 670, 780])
            chamber.Stand("hoard", x, 130, sway: 0, sunk: 30);
        return chamber;
    }

    /// <summary>
    /// Pays are kept in hundredths of the bet, hence the division by 100. Only the number of free
    /// rounds follows its constant; the rock columns and the two gold frames are plain text, to be
    /// rewritten when those rules change.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [Ways.WildA, .. Enumerable.Range(0, Ways.WildA)],
                Ways.Columns,
                (symbol, length) => Ways.GetLineScore(symbol, length) / 100f
            ),
            pages.Feature(
                "百搭",
                [Ways.WildA],
                "從最左一輪起，相鄰三輪以上出現相同圖案即得獎，位置不拘，每一條路分別計算。太陽可代替任何圖案；落在金框內時，整輪都變成百搭。"
            ),
            pages.Feature(
                "破岩連擊",
                [0, Ways.WildA, 0],
                "第一、三、五輪被巨岩封住一格。金框的百搭輪參與得獎時，巨岩就會粉碎，百搭跳到下一塊巨岩，並免費再轉一次。"
            ),
            pages.Feature(
                "免費遊戲",
                [Ways.WildA, Ways.WildA, Ways.WildA],
                $"連續擊碎三塊巨岩，即可進入黃金密室，獲得 {Croupier.FreeRounds} 次免費遊戲。五輪全開，每次都有兩個金框。"
            ),
        ];
}
