/*
 * Builds the scene once and wires its parts together. BuildScene makes one kit for all three
 * boards, adds the worlds behind them and the pavilions around them, and then the panel with its
 * help pages. On top of these it puts the view and the game, which get the kit and the panel
 * handed over, and offline a test panel that supplies the spins. Only then is the kit opened.
 * Later the pavilions change by themselves, through a callback on the change of world.
 */
using Engine;
using Games.Kit;
using Public;
using static Game61.Rules;

namespace Game61;

/// <summary>Three pavilions on the clouds, each with the board of its god.</summary>
public sealed class Scene : IGame
{
    /// <summary>The boards leave room for the gods above them, and for the spin button below.</summary>
    private const float BoardY = -25;

    public int Number => Rules.Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // as wide as all three boards, which share its clipping and its swipe area
        var width = 2 * CBarManager.Distance + CBarManager.Shape.Size.X;
        // The kit knows a single board, so its cells are stretched until one row of reels covers
        // all three.
        var kit = new SlotScene(scene, Number, CBarManager.Shape with { CellWidth = width / Reels }, BoardY)
        {
            IsSupport60FPS = false,
            SymbolGrowth = 5,
        };
        kit.TakeCollectorCorner();
        AddHeaven(kit);
        AddPavilions(kit);
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(show => show.Kit = kit);
        var game = kit.Root.Add<Game61Main>(root => (root.Panel, root.View) = (kit.Panel, view));
        // Offline, the game asks Sample for every spin and can't do without it. Online, the test
        // panel isn't added and Sample stays null.
        if (GameControlPanel.OfflineMode)
            game.Sample = kit.Root.Add<TestPanel>(panel => panel.Game = game).Sample;
        // Comes last, since by now the game has its panel and view, and offline its source of
        // spins.
        kit.Open(game);
    }

    private static void AddHeaven(SlotScene kit)
    {
        kit.AddScenery("blossom");
        // AddPavilions compares the world's name with "free" to repaint the side pavilions, so the
        // two have to agree.
        var night = kit.AddWorld("free");
        night.AddMotes("#ffc0f0");
        night.AddDrift("blossom").Rate = 5;
        var harvest = kit.AddWorld("super_wild");
        harvest.AddRays("#ffd070", 0, 220, 900);
        harvest.AddDrift("peach").Rate = 5;
        // Each of the three worlds gets its own six lanterns, as only hanging them in the home
        // world would leave the others without.
        foreach (var world in (World[])[kit.Home, night, harvest])
        foreach (var x in (int[])[-740, -590, -208, 208, 590, 740])
            world.Hang("lantern", x, 84);
    }

    /// <summary>The kit's cabinet is the middle one, and bears the logo.</summary>
    private static void AddPavilions(SlotScene kit)
    {
        // The middle frame's parent also takes the side frames and the signs, so their order among
        // its children can be set.
        var roofs = kit.Frame.Node.Parent!;
        foreach (
            var (god, color, name) in ((int, string, string)[])
                [(Gods.Blessing, "red", "福"), (Gods.LongLife, "gold", "壽")]
        )
        {
            var x = CBarManager.MiddleOf(god).X;
            var ground = kit.Board.AddSprite("reels_" + color, x, 0, atlas: kit.Bundle);
            var frame = roofs.AddSprite("frame_" + color, x, 0, atlas: kit.Bundle);
            // As first child the side frame comes before the middle frame, the signs and the gods,
            // which can then cover its edge.
            frame.Node.SiblingIndex = 0;
            roofs
                .AddSprite("field", x, 164, 164, 44, kit.Bundle)
                .Node.AddLabel($"{name}星閣", 0, 1, 28, TextStyle.Title);
            // Free games give both side pavilions the same look. In any other world, each returns
            // to its own colour, so no earlier state has to be kept.
            kit.Worlds.Changed.Add(world =>
            {
                var look = world.Name == "free" ? "free" : color;
                (ground.SpriteName, frame.SpriteName) = ("reels_" + look, "frame_" + look);
            });
        }
        // The number on each sign comes from the rules, so it follows them if a board's lines
        // change. The help text for the lines states its numbers by itself.
        for (var board = 0; board < Boards; board++)
            roofs
                .AddSprite("field", CBarManager.MiddleOf(board).X - 60, -160, 96, 34, kit.Bundle)
                .Node.AddLabel($"{LinesOn(board)} 線", 0, 0, 18, TextStyle.Gold);
        // they bear the pavilions where the window is higher than usual
        for (var x = -600; x <= 600; x += 300)
            kit.Board.AddSprite("cloud", x, -200, 316, 100, kit.Bundle);
        kit.Title.Node.LocalScale = new(0.7f, 0.7f, 1);
    }

    private static IEnumerable<Action<Node>> Help(HelpPages pages)
    {
        // The wild leads, followed by the symbols from 0 to Slot_Count - 1. Both pay tables share
        // this list, and Single throws if it ever needs more than one page.
        int[] paying = [WILD_ICON, .. Enumerable.Range(0, Slot_Count)];
        return
        [
            Pays(enuGameType.Normal, "一般遊戲"),
            Pays(enuGameType.Free, "免費遊戲與\n超級百搭"),
            pages.Feature(
                "仙桃百搭",
                [Gods.Blessing, Gods.Rank, Gods.LongLife, WILD_ICON],
                "仙桃可代替骰子以外的任何圖案。三仙不時會從自己的盤面，把仙桃拋到下一個盤面。以三個以上仙桃起頭的連線，仙桃與其後的圖案各得一次獎。"
            ),
            pages.Feature(
                "三仙擲骰",
                [DICE_ICON],
                "三個盤面都出現骰子時，三仙擲骰比大小：福星帶來尋寶之旅，祿星帶來免費遊戲，壽星帶來超級百搭。點數最大的獲勝，同點則一起獲勝。"
            ),
            pages.Feature(
                "尋寶之旅",
                [],
                "每回先轉出六樣寶物，出現兩個以上的才計分：每個鑽石為總押注的 4 倍，錢袋 3 倍，金幣 2 倍，紅包 1 倍。\n\n接著福星依骰子前進：金幣格加上獎金，神獸與吉祥物把寶物的獎金乘以倍數，停在彩虹上則下一回走進黃金捷徑。\n\n踩到炸彈失去一顆心，用完三顆即結束。骰子各點機率不同。"
            ),
            pages.Feature(
                "免費遊戲",
                [Gods.Rank, 12],
                "免費轉 5 次。仙桃會長成兩到四格高的桃樹，含有百搭的連線獎金加倍。"
            ),
            pages.Feature(
                "超級百搭",
                [Gods.LongLife, WILD_ICON],
                "免費轉 5 次。每次壽星都會拋下 2×2、3×3 或 4×4 的大仙桃。"
            ),
            pages.Lines(m_LineMap, title: "福星的盤面有 40 條連線，另外兩盤為前 30 條"),
        ];

        // eleven symbols leave the last field of the page to its heading
        Action<Node> Pays(enuGameType type, string heading) =>
            pages.Pays(paying, Reels, (icon, length) => Pay(type, icon, length) / 100f, isShared: true).Single()
            + (page => page.AddLabel(heading, 333, -142, 30, TextStyle.Gold));
    }
}
