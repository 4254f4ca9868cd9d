/*
 * Puts the scene together and opens it. BuildScene registers the speeds, builds the board, the
 * panel and its help pages, then adds the view and last the root that joins panel and view. The
 * order matters, since each step uses what the earlier ones made.
 */
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game24;

/// <summary>A neon funfair, and a clown who has the reels in his mouth.</summary>
public sealed class Scene : IGame
{
    public const int Game = 24;

    public int Number => Game;

    /// <summary>The odds are measured with one line. All five bring a bounty three times as often.</summary>
    public GameTraits Traits => new() { ResumedDeal = null, FeatureEvery = new(200, 400) };

    public void BuildScene(Node scene)
    {
        // GameView's Prepare looks this table up by the same number, so it is registered before
        // the view is added.
        GameSpeedFactory.Register<GameSpeed_G24>(Game);
        var kit = new SlotScene(scene, Game, new(Strips.Reels, 3, 128, 98), boardY: -6)
        {
            IsSupport60FPS = false,
            SymbolGrowth = -2,
        };
        kit.TakeCollectorCorner();
        kit.BuildPanel([page => RatePage.AddHelpPage(kit, page), .. Rules(new(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sound, view.Clown) = (kit, new(kit), new(kit)));
        // Test is set only in offline mode, where it answers in the house's place; otherwise it
        // stays null.
        kit.Open(
            kit.Root.Add<Game24Main>(root =>
                (root.Panel, root.View, root.Test) = (kit.Panel, view, GameControlPanel.OfflineMode ? new() : null)
            )
        );
    }

    /// <summary>
    /// The lines' rows become cell numbers, counted down one reel after the other: with three
    /// reels, row 1 of reel 2 is cell 2 * 3 + 1 = 7.
    /// </summary>
    private static IEnumerable<Action<Node>> Rules(HelpPages pages) =>
        [
            pages.Lines(
                [.. Stake.Lines.Select(rows => rows.Select((row, reel) => reel * Strips.Reels + row).ToArray())],
                title: "押注 1 級開中央線，2 級開 3 條，3 級開 5 條"
            ),
            pages.Feature(
                "停輪按鈕",
                [(int)Symbol.Cherry, (int)Symbol.Grape, (int)Symbol.Bell],
                "轉輪下方各有一個停輪按鈕，也可以按 Z、X、C 鍵。不按的話，轉輪會自己停下。三頭牛連成一線，下一局免費再玩一次。"
            ),
            pages.Feature(
                "小丑紅鼻子",
                [(int)Symbol.Clown],
                "小丑的鼻子亮起，表示獎勵局就要來了：777、BAR BAR BAR 或 BAR BAR 7 很快就會連成一線。"
            ),
            pages.Feature(
                "大獎勵局",
                [(int)Symbol.Seven, (int)Symbol.Bar, (int)Symbol.Cow],
                "獎勵局共 30 局。前 22 局押注固定為 3 級，三頭牛每線得 6 倍；最後 8 局押注 1 級，中央線出現三頭牛或 BAR 牛 牛就得 15 倍！"
            ),
        ];
}
