/*
 * Registers pages that show parts of slot games alone, by name. RegisterScenes ties each name to a
 * method that builds under the node it is given; the boards, rings and curtains come from other
 * classes, the wins and samples from the methods here. These load their bundles before they build
 * anything, because atlases and sounds are looked up in them. The shows of a win start after half
 * a second.
 */
using Engine;
using Games.Kit;
using Games.Samples;
using Lobby;
using Public;

namespace Desktop;

/// <summary>What slot games share, each by itself, to be looked at without a game.</summary>
internal sealed class SlotPages : LookPages
{
    /// <summary>Great wins wear the dress of a game, and have its sounds.</summary>
    private const string WinGame = "game240";

    public override void RegisterScenes()
    {
        // The numbers are multiples of the bet.
        Scenes.Register("bigwin", scene => ShowWin(scene, 22));
        Scenes.Register("bigwin/super", scene => ShowWin(scene, 44));
        Scenes.Register("bigwin/mega", scene => ShowWin(scene, 125));
        Scenes.Register("bigwin/tap", TapWin);
        StagePages.RegisterAll();
        Scenes.Register("reels", BoardPage.Build);
        Scenes.Register("reels/bench", BoardPage.BuildBench);
        Scenes.Register("frames", FramesPage.Build);
        Scenes.Register("reels/towers", TowersPage.Build);
        Scenes.Register("rings", RingsPage.Build);
        Scenes.Register("samples/gamebase", scene => ShowSample(scene, SampleScene.BuildGameBase));
        Scenes.Register("samples/small", scene => ShowSample(scene, SampleScene.BuildSmall));
        Scenes.Register("samples/fg", scene => ShowSample(scene, root => SampleScene.BuildFG(root, false)));
        Scenes.Register("samples/test", scene => ShowSample(scene, root => SampleScene.BuildFG(root, true)));
        // Each game adds pages of its own. The number is padded for the bundle but not for the
        // page: a game 7 would have the page "alone/game7" and the bundle "game07".
        foreach (var game in GameBook.All)
        {
            Scenes.Register($"alone/game{game.Number}", scene => ShowAlone(scene, game));
            // a table has no great wins, nor their sounds
            if (game.Traits.Bot is not TableBot)
                Scenes.Register($"bigwin/game{game.Number}", scene => ShowWin(scene, 125, $"game{game.Number:00}"));
        }
        Scenes.Register("winshow", scene => PopUpWin(scene, 30));
        Scenes.Register("winshow/mega", scene => PopUpWin(scene, 1500));
    }

    /// <summary>
    /// The samples differ only in the build function; the bundles they draw on are loaded here for
    /// all of them.
    /// </summary>
    private static void ShowSample(Node scene, Action<Node> build)
    {
        Assets.Load("ui", SlotPanelScene.Art, "game00");
        build(scene);
    }

    /// <summary>A game without the house: it plays test boards.</summary>
    private static void ShowAlone(Node scene, IGame game)
    {
        // Beside the game's own bundle this takes the art of the slot panel and of the cards,
        // whatever kind of game it is.
        Assets.Load("ui", SlotPanelScene.Art, CardPrint.Art, $"game{game.Number:00}");
        Assets.LoadTexts();
        game.BuildScene(scene);
    }

    /// <summary>A win of so many times the bet, as auto play shows it: under the player's bar.</summary>
    private static void ShowWin(Node scene, int times, string game = WinGame)
    {
        // The game's bundle serves twice, for the atlas of the livery and for the sounds, so it
        // must be loaded before both lookups.
        Assets.Load("ui", SlotPanelScene.Art, game);
        Sky.Build(scene);
        scene.Add<Livery>(livery => livery.Art = Atlas.Find(game));
        var bars = scene.AddNode("Bars");
        // Ten above the slot panel's depth; the backing of the bars goes on this layer.
        bars.Add<Panel>(panel => panel.Depth = SlotPanelScene.Depth + 10);
        bars.AddBack();
        var control = SuperWinScene.Build(scene, game, name => Assets.FindSound(game, name));
        control.SetSuperWinOfGame(0);
        // The first amount is the win, the second the bet: 22 times gives 2,200,000 for a bet of
        // 100,000. The L makes the product a long, which a large multiple would need.
        control.Later(0.5f, () => control.Show(times * 100_000L, 100_000, true));
    }

    /// <summary>
    /// Starts one win by itself, then leaves the rest to a column of buttons that call the same
    /// control.
    /// </summary>
    private static void TapWin(Node scene)
    {
        Assets.Load("ui", SlotPanelScene.Art, WinGame);
        Sky.Build(scene);
        var control = TappedWinScene.Build(scene, WinGame);
        control.Later(0.5f, control.testBigWIn);
        var share = scene.Add<CBigWinFBShare>();
        GuiColumn.On(
            scene,
            nameof(CGameControlBigWin),
            column =>
            {
                // The cast turns the methods into delegates, whose method names become the
                // captions; renaming a method changes its button.
                foreach (var show in (Action[])[control.testBigWIn, control.testMegaWIn, control.testHugeWIn])
                    column.Button(show.Method.Name, show);
                // The share button gets the fade as a callback, so this one button tries out both.
                column.Button("showShareBtn, then fade", () => share.showShareBtn(1, control.showMoneyFade));
            }
        );
    }

    /// <summary>
    /// Puts a win over a complete slot panel. The panel takes its sounds from "ui" and the show
    /// from the game's bundle, so both must be loaded.
    /// </summary>
    private static void PopUpWin(Node scene, int times)
    {
        const int bet = 100_000;
        Assets.Load("ui", SlotPanelScene.Art, WinGame);
        Sky.Build(scene);
        var panel = SlotPanelScene.Build(scene, new() { FindSound = name => Assets.FindSound("ui", name) });
        var show = NewWinShowScene.Build(scene, WinGame, panel, name => Assets.FindSound(WinGame, name));
        show.Later(0.5f, () => Show(show, times));
        // Counted from the building of the page, so the show has been up for 9.5 seconds by then.
        show.Later(10, () => show.FadeOut(15));

        // Being static, it can't capture variables: show and times are handed in, while bet is a
        // constant and can be used as it is.
        static void Show(NewWinShowMgr show, int times)
        {
            show.CheckWinShowBGM(times);
            // The cast comes before the product is taken: as an int it would overflow from 21,475
            // times the bet on.
            show.FadeIn(false, 10, times * (long)bet, bet, null);
        }
    }
}
