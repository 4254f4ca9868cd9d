/*
 * Puts the game together and describes it to the engine. BuildScene registers the speed table,
 * lays out the board and scenery, builds the panel with its help pages, then the bet tray, the
 * round view and the game root. The order counts, because each step takes what an earlier one
 * made, and the tray, the view and the root share one bet control.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game29;

/// <summary>One board between hell and heaven. Each side has its own bet, and reads the lines from its own edge.</summary>
public sealed class Scene : IGame
{
    public const int Game = 29;

    private const float BoardY = 14;

    private static readonly BoardShape Shape = new(5, 3, 116, 116);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Comes before the view, whose Prepare asks for the table under the same number.
        GameSpeedFactory.Register<GameSpeed_G29>(Game);
        var kit = new SlotScene(scene, Game, Shape, BoardY);
        kit.TakeCollectorCorner();
        kit.AddScenery("feather");
        AddFlyer("bat", -600, 236, 58, "#b05860");
        AddFlyer("bat", -420, 252, 44, "#904850");
        AddFlyer("dove", 600, 214, 64, "#ffffff");
        AddFlyer("dove", 424, 250, 48, "#e0e8ff");
        kit.BuildPanel([.. Help(new(kit))]);
        // Needs the finished panel, since it takes over the panel's buttons and replaces its bet
        // manager.
        var bets = BetTray.Build(kit);
        var view = kit.Root.Add<MainGame>(main => (main.Kit, main.m_btnControl) = (kit, bets));
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_btnControl) = (kit.Panel, view, bets)));

        void AddFlyer(string figure, float x, float y, int size, string color) =>
            kit.Home.AddFlyer(figure, x, y, size).Node.Need<Character>().Tint = Color.FromHex(color);
    }

    /// <summary>
    /// Pays are held in hundredths, so a pay of 250 is shown as 2.5; lengths below three are given
    /// as 0.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            pages.Feature(
                "雙方押注",
                [1, 0],
                "天使與惡魔各有押注，可押一方或雙方。惡魔的圖案由左至右、天使的圖案由右至左連線，各以該方押注計獎。"
            ),
            .. pages.Pays(
                [.. Icons.Of(Side.Dark), .. Icons.Of(Side.Light)],
                5,
                (icon, length) => length < 3 ? 0 : Icons.PayOf(icon, length) / 100f
            ),
            pages.Feature(
                "百搭",
                [.. Enumerable.Range(Icons.Wild, 5)],
                "百搭出現在中間三輪，可代替雙方的圖案，並使連線加乘 1 至 5 倍；同一條線上的倍數相乘。"
            ),
            pages.Feature(
                "命運轉盤",
                [Icons.Bonus, Icons.Bonus, Icons.Bonus],
                "任何位置出現三個天平即轉動命運轉盤：得總押注的 1 至 5 倍，或 5 次、8 次免費遊戲，直到停在骷髏為止。"
            ),
            pages.Feature(
                "爭奪免費遊戲",
                [Icons.Cover],
                "劍指向的一方贏得免費遊戲，並鎖住一輪，使它全是百搭。只有該方的連線計獎；該方若沒有押注，這次免費遊戲就落空。"
            ),
            pages.Lines(SingleLine.Lines, title: "15 條連線，惡魔由左至右，天使由右至左"),
        ];
}
