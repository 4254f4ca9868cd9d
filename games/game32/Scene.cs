/*
 * Puts the game's scene together in the order in which the pieces need each other: the speed
 * table, the kit with its worlds, the road and riders, the panel with its help pages, then the
 * view and the root. The view gets the road and riders, and the root gets the panel and the view,
 * which joins the two halves of the game.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game32;

/// <summary>Hell's highway by night: a chrome cabinet with an exhaust at both ends of every line, and the gang beside it.</summary>
public sealed class Scene : IGame
{
    public const int Game = Judge.Game;

    public int Number => Game;

    /// <summary>
    /// The buttons of the offers and of the coin have names that begin with these words, such as
    /// AskTake and PickLeft, so check both places before renaming.
    /// </summary>
    public GameTraits Traits => new() { Bot = new("Ask", "Pick"), ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G32>(Game);
        var kit = new SlotScene(scene, Game, MainFrame.Shape);
        kit.Home.AddMotes("#b6ff4a", rise: 60);
        kit.AddWorld(Game32Page2.World).AddMotes("#ff9a30", rise: 80);
        kit.AddWorld(Game32Page3.World).AddMotes("#ff5ac0", rise: 40);
        var road = Highway.Create(kit);
        // the spin button needs its corner: a ramp leads over it
        Character[] riders = [AddRider(kit, "hero", -502, 350, 0), AddRider(kit, "boss", 514, 306, 84)];
        riders[1].Mirrored = true;
        // Hangs on the rider's node, so it vanishes with him when the ring page hides the riders.
        // Place 0 among the children puts it before the others in order.
        var ramp = riders[1].Node.AddSprite("ramp", -110, -36, 500, 120, kit.Bundle);
        (ramp.Node.SiblingIndex, ramp.Node.LocalScale) = (0, new(-1, 1, 1));
        kit.BuildPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<Game32Main>(main => (main.Kit, main.Road, main.Riders) = (kit, road, riders));
        // Has to follow BuildPanel and the view, because the root takes both.
        kit.Open(kit.Root.Add<Game32Root>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static Character AddRider(SlotScene kit, string figure, float x, int size, float y) =>
        kit.AddCharacter(figure, x, size, y: y).Add(Acts.Rock());

    /// <summary>
    /// Most figures come from Judge and follow its rules, but the ninth of the total bet is written
    /// out and must be changed by hand. The pay table counts icons from 0 and Judge from 1, hence
    /// the added 1. Dividing by the lines turns line bets into total bets: with 9 lines, 18 become
    /// 2.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, Judge.Icons)],
                Judge.Columns,
                (symbol, count) => (float)Judge.RatingScore(symbol + 1, count) / Judge.Lines
            ),
            pages.Lines(Judge.lineFieldMap, title: $"{Judge.Lines} 條連線，由左至右與由右至左都算"),
            pages.Feature(
                "車庫齊全",
                [3, 4, 5],
                $"整盤只有加油機、油桶和扳手，而且三種都有，另得 {Judge.RatingScore(Judge.FullGarage, 0)} 倍線注。"
                    + "線注是總押注的九分之一。"
            ),
            pages.Feature(
                "刺青滿背",
                [6, 7, 8],
                $"整盤只有玫瑰、閃電和鎖鏈，而且三種都有，另得 {Judge.RatingScore(Judge.FullTattoo, 0)} 倍線注。"
            ),
            pages.Feature(
                "地獄環道",
                [0, 0, 0],
                "一條線的任一端連續 3 個燃燒骷髏得 1 場，4 個得 2 場。光點停在哪個圖案就得該圖案的獎，"
                    + "再與中間四輪連成 3 個以上時另得連線獎。停在出口時，這一場結束。"
            ),
            pages.Feature(
                "比倍",
                [0, 1],
                $"得獎後可以得分，也可以比倍：猜硬幣停在骷髏還是飛車。猜中加倍，還可以再比；猜錯則全部輸掉。兩面的機會相同。獎金滿 {Round.MostToDouble:N0} 就直接得分，不再比倍。"
            ),
        ];
}
