/*
 * Builds the market around the reels, the night world for the double-up, and the objects that run
 * the game. BuildScene goes from back to front: river and night market, panel, price stall, leaves
 * under the cells, and at last the view and its root. The view gets the kit and the effect
 * manager, and the root gets panel, view and, offline only, the maker of rounds. The Add methods
 * below only place things, apart from AddPrices, which also follows the bet.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game73;

/// <summary>A floating market: nine reels on leaves between the day's prices and the boat woman's boat.</summary>
public sealed class Scene : IGame
{
    /// <summary>
    /// Dealer loads its tables under this number as well.
    /// </summary>
    public const int Game = 73;

    public int Number => Game;

    public GameTraits Traits =>
        new()
        {
            Bot = new("Ask", "Pick"),
            ResumedDeal = null,
            FeatureEvery = null,
        };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Game, new(3, 3, 172, SlotMgr.CellHeight) { ByRows = true })
        {
            SymbolGrowth = -4,
        };
        kit.TakeCollectorCorner();
        // Made early and kept, because the view takes it further down for its whole-board effect.
        var sun = new EffectMgr(kit);
        AddRiver(kit);
        AddNightMarket(kit);
        kit.BuildPanel(Help.Pages(kit));
        // Listens to the panel's bet event, so it must follow BuildPanel.
        AddPrices(kit);
        foreach (var side in (int[])[-1, 1])
            kit.Board.AddSprite("stilt", side * 277, -320, 34, 180, kit.Bundle);
        // Three cells to a row make odd and even indices alternate like a chessboard, so
        // neighbouring leaves are mirrored.
        foreach (var (i, cell) in kit.Shape.Cells.Index())
            kit.Board.AddSprite("leaf", cell.X, cell.Y, 166, 134, kit.Bundle).Flip =
                i % 2 == 0 ? Flip.None : Flip.Horizontal;
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.m_EffectMgr) = (kit, sun));
        // Null when a server is there; GameMain then waits for real answers, and the test buttons
        // are left out.
        var maker = GameControlPanel.OfflineMode ? new CreateData() : null;
        if (maker != null)
            TestMenu.Add(kit);
        kit.Open(kit.Root.Add<GameMain>(root => (root.Panel, root.View, root.m_CreateData) = (kit.Panel, view, maker)));
    }

    private static void AddRiver(SlotScene kit)
    {
        kit.AddScenery("blossom");
        AddBanks(kit, kit.Home);
        // Two nested nodes carry one movement each, bobbing outside and swaying inside. Whatever
        // is added to the inner one moves with both.
        var boat = kit.Home.Node.AddNode("Mooring", 486, -134).Bobbing(5, 3).AddNode("Boat").Swaying(2, 3.4f);
        boat.AddSprite("sail", 50, 160, 220, 320, atlas: kit.Bundle);
        Character.Create(boat, kit.Bundle, "parrot", 96, -8, 292);
        // Made in the home world and then moved onto the boat. The tuple assigns from left to
        // right, so the parent is set first and the position then counts from the boat.
        var woman = kit.AddCharacter("hero", 0, 262, kit.Home).Add(Acts.Rock()).Node;
        (woman.Parent, woman.LocalPosition) = (boat, new(-36, -14, 0));
        // Two columns and two rows, the lower row 10 further left: the fourth fruit, i = 3, lands
        // at 72 + 54 - 10 = 116 and 62 - 32 = 30.
        foreach (var (i, fruit) in ((string[])["pineapple", "banana", "symbol_05_icon", "symbol_06_icon"]).Index())
            boat.AddSprite(fruit, 72 + i % 2 * 54 - i / 2 * 10, 62 - i / 2 * 32, 88, 88, kit.Bundle);
        boat.AddSprite("boat", 0, -4, 326, 122, kit.Bundle);
    }

    private static void AddNightMarket(SlotScene kit)
    {
        // DoubleGame.World is the name under which this world is kept, so it is taken from there
        // and not typed again.
        var night = kit.AddWorld(DoubleGame.World);
        night.AddMotes("#ffc860");
        AddBanks(kit, night);
        // The remainder of x by 3 sets the height: 600 leaves 0 and hangs at 64, 410 leaves 2 and
        // hangs at 80.
        foreach (var x in (int[])[-780, -690, -600, -410, -330, -150, -60, 300, 410, 600, 690, 780])
            // a lantern shines itself
            night.Hang("lantern", x, 64 + Math.Abs(x) % 3 * 8).Material = null;
    }

    /// <summary>Mostly for windows that are wider or higher than usual.</summary>
    private static void AddBanks(SlotScene kit, World world)
    {
        // The sign mirrors each x, so both banks match.
        foreach (var side in (int[])[-1, 1])
        {
            world.Stand("palm", side * 790, 400, sway: 1, sunk: 30).Flip = side > 0 ? Flip.Horizontal : Flip.None;
            foreach (var x in (int[])[356, 650])
            {
                world.Ground.AddSprite("leaf_bright", side * x, 8, 120, 50, kit.Bundle);
                world.Stand("lotus", side * x, 58, sway: 4, sunk: -4);
            }
        }
    }

    /// <summary>What each line pays for the present bet.</summary>
    private static void AddPrices(SlotScene kit)
    {
        // The dearest line comes first.
        var stall = new Stall(kit, kit.Board, "今日行情", Stall.AllKinds.OrderByDescending(GameData.LinePay));
        // The bet is divided into units first, in whole numbers, and the cast to long keeps a
        // large product from overflowing. Amounts are set when the bet event comes, not here.
        kit.Panel.onBtnBetEvent.Add(() =>
            stall.SetAmounts(kind => (long)GameData.LinePay(kind) * (kit.Panel.TotalBetValue / GameData.BetUnit))
        );
    }
}
