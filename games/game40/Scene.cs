/*
 * Builds the game's scene and its help pages. BuildScene registers the speeds, makes the slot kit
 * for five reels of three cells and dresses it, then hands the panel, the round view and the
 * history to the root that it opens. Help takes its pays and the jackpot's multiple from the rules
 * themselves, so these figures follow a change there.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game40;

/// <summary>A tomb by torchlight, whose wall of symbols hides the door to the pharaoh's hoard.</summary>
public sealed class Scene : IGame
{
    public const int Game = 40;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Under the same number by which NormalGame.Prepare looks the speeds up.
        GameSpeedFactory.Register<GameSpeed_G40>(Game);
        var kit = new SlotScene(scene, Game, new(GameData.Reels, GameData.Rows, 134, 134), boardY: -4)
        {
            OfflineDeals = ["bonus game"],
        };
        kit.Home.AddMotes("#ffc060", rise: 30);
        kit.AddCharacter("hero", -514, 330, kit.Home, y: 0);
        kit.AddCharacter("jackal", 540, 290, kit.Home, y: 74);
        kit.TakeCollectorCorner();
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var pool = new PoolSign(kit);
        // Prepare builds the view's parts from Kit and Pool, so both are set here.
        var view = kit.Root.Add<NormalGame>(game => (game.Kit, game.Pool) = (kit, pool));
        var history = kit.AddHistory(x: -602);
        kit.Open(
            kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history))
        );
    }

    /// <summary>
    /// The bonus icon, 10, has no line and is left out. Pays count in tenths of the total bet, so
    /// the 60 of five wilds reads as 6 total bets for each way.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, GameData.BonusIcon), GameData.Wild],
                GameData.Reels,
                (symbol, length) => GameData.Pay(symbol, length) / 10f
            ),
            pages.Feature(
                "243 路",
                [0, 1, 2],
                "由最左輪起，相鄰的輪出現相同圖案即得獎。每輪的格數相乘就是路數，每一路各得一次獎金。"
            ),
            pages.Feature(
                "烈焰百搭",
                [GameData.Wild],
                "火焰可代替獎金以外的任何圖案。一整輪都是火焰時，該輪在其他輪轉動前先燒起來並停住。五輪都有火焰時，火焰本身也得獎。"
            ),
            pages.Feature(
                "法老之門",
                [GameData.BonusIcon, GameData.BonusIcon, GameData.BonusIcon],
                "三塊金字塔碎片合而為一，打開三層圓環。停在數字得總押注的倍數，停在火炬升到內環，停在木乃伊則結束。"
            ),
            pages.Feature(
                "法老寶藏",
                [GameData.BonusIcon],
                $"在最內環再停在火炬，就贏得法老寶藏，至少為總押注的 {Croupier.JackpotTimes} 倍。以您的最高押注得全額，其餘依比例。"
            ),
        ];
}
