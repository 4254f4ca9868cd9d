/*
 * Puts the game together for the engine. BuildScene registers the speeds, builds the kit, the pond
 * and the help pages, then the view and the GameMain that feeds it, and opens the game last. Help
 * derives its pages from the tables in Round, so changed pays or lines show up there.
 */
using Engine;
using Games.Kit;
using Jux;
using Public;
using static Game78.Icon;

namespace Game78;

/// <summary>Three totems in a duck pond, which turn in place of reels.</summary>
public sealed class Scene : IGame
{
    public const int Game = 78;

    public static BoardShape Shape { get; } = new(Round.Side, Round.Side, 204, 140);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null, MeasuredRounds = 1_000_000 };

    public void BuildScene(Node scene)
    {
        // Registered before the view exists, since its Prepare asks for this table by game number.
        GameSpeedFactory.Register<GameSpeed_G78>(Game);
        var kit = new SlotScene(scene, Game, Shape) { SymbolGrowth = 8 };
        // over the totems, which reach up to it
        kit.Title.Node.Parent = kit.Front;
        var pond = new Pond(kit);
        kit.BuildPanel([.. Help(kit)]);
        // Kit and Pond are set here because GameView.Prepare builds its managers from them.
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Pond) = (kit, pond));
        var game = kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view));
        if (GameControlPanel.OfflineMode)
            TestMenu.Add(game);
        kit.Open(game);
    }

    private static IEnumerable<Action<Node>> Help(SlotScene kit)
    {
        var pages = new HelpPages(kit);
        int[] wilds = [.. Enum.GetValues<Icon>().Where(Round.IsWild).Cast<int>()];
        // Lists the first wild, then the icons numbered below it: were it 8, the order would be 8,
        // 0 to 7. Pays are given for a full line alone, divided by 100.
        return
        [
            .. pages.Pays(
                [wilds[0], .. Enumerable.Range(0, wilds[0])],
                Round.Side,
                (icon, count) => count == Round.Side ? Round.GetLinePay((Icon)icon) / 100f : 0
            ),
            page =>
            {
                // Feature returns an action, which is run at once so that the symbols exist when
                // Find looks for them below.
                pages.Feature(
                    "閃電百搭",
                    wilds,
                    "閃電可代替貓頭鷹以外的圖案。連線的獎金會乘以線上每個閃電的倍數；一般遊戲最高 X2，免費遊戲最高 X8。"
                )(page);
                foreach (var wild in wilds)
                    page.Find(SymbolNames.Of(wild))!.AddSprite(SlotUnit.BadgeOf((Icon)wild), 52, 48, atlas: kit.Bundle);
            },
            pages.Feature(
                "免費遊戲",
                [.. Enumerable.Repeat((int)貓頭鷹, Round.OwlsForFreeGame)],
                $"任意位置出現三隻以上貓頭鷹，可得 {GameData.FreeRounds} 次免費遊戲。雷雨之中，每個閃電百搭都會被雷擊中，揭曉它的倍數。"
            ),
            pages.Lines(Round.LineData),
        ];
    }
}
