using Engine;
using Games.Kit;
using Public;

namespace Game82;

/// <summary>A machine lashed to a pirate's deck, under the chart on which his ship sails from chest to chest.</summary>
public sealed class Scene : IGame
{
    public int Number => 82;

    /// <summary>Every win starts the respins, so chests come often.</summary>
    public GameTraits Traits => new() { ResumedDeal = null, FeatureEvery = new(6, 14) };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(Drums.Count, 1, 200, 284), boardY: -76) { IsSupport60FPS = false };
        kit.TakeCollectorCorner();
        kit.BuildPanel([PayGlass.HelpPage(kit, Game82WinLineRule.Pays), .. Rules(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sound) = (kit, new(kit)));
        var game = kit.Root.Add<Game82Root>(root => (root.Panel, root.View) = (kit.Panel, view));
        if (GameControlPanel.OfflineMode)
            game.TestPanel = kit.Root.Add<QATestPanel>(panel => panel.Root = game);
        // its button is for testers, who have the log console switched on
        else if (XMain.instance!.localSetting.NeedShowLogMessage)
            kit.Root.Add<QASkipSpin>(flood => flood.Root = game);
        kit.Open(game);
    }

    private static IEnumerable<Action<Node>> Rules(HelpPages pages) =>
        [
            pages.Feature(
                "百搭",
                [8, 9, 10],
                "只看中央一條線，停在兩個圖案之間不得獎。百搭可代替任何圖案，每個 X2、X3 再把獎金乘以 2 或 3；三個都是百搭時依賠率表給獎。7BAR 既算 7，也算 BAR。"
            ),
            pages.Feature(
                "夜航重轉",
                [7, 7, 7],
                "只要得獎就免費重轉，直到沒有得獎為止。每次重轉得獎都會打開航線上的下一個寶箱，該次獎金乘以 1.5 到 7 倍；航行越遠倍數越高，抵達黃金島後每次 3.5 倍起跳。"
            ),
        ];
}
