using Engine;
using Games.Kit;
using Public;

namespace Game86;

/// <summary>A neon jukebox in the jungle, with a banana for a lever, at which an ape throws more of them.</summary>
public sealed class Scene : IGame
{
    public int Number => 86;

    /// <summary>Three wilds multiply each other up to 2,500 times the bet.</summary>
    public GameTraits Traits => new() { ResumedDeal = null, MeasuredRounds = 1_000_000 };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(Drums.Count, 1, 210, 280), boardY: -72) { IsSupport60FPS = false };
        kit.TakeCollectorCorner();
        kit.BuildPanel([PayGlass.HelpPage(kit, GameAniFormat.Pays), .. Rules(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sound) = (kit, new(kit)));
        var game = kit.Root.Add<Game86Main>(root => (root.Panel, root.View) = (kit.Panel, view));
        if (GameControlPanel.OfflineMode)
            game.TestMgr = kit.Root.Add<TestMgr>(test => test.cGameControlMgr = kit.Panel);
        kit.Open(game);
    }

    private static IEnumerable<Action<Node>> Rules(HelpPages pages) =>
        [
            pages.Feature(
                "香蕉百搭",
                [8, 9, 10, 11, 12],
                "只看中央一條線，停在兩個圖案之間不得獎。香蕉可代替猩猩以外的圖案，線上每根香蕉的倍數都會相乘，三個 X5 可得 2,500 倍。7BAR 既算 7，也算 BAR。"
            ),
            pages.Feature(
                "免費遊戲",
                [GameAniFormat.FreeGameIcon],
                "猩猩停在第三輪的線上，可得 5 次免費遊戲。每一次猩猩最多丟出三根香蕉，由左至右，被打中的滾輪一定停在百搭上。"
            ),
        ];
}
