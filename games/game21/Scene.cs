/*
 * Puts the scene of game 21 together and wires its parts. BuildScene registers the speed table,
 * dresses the jungle, builds plates, hunter and panel, and then hands them to GameView and
 * Game21Center before the kit is opened. Help writes the pages of rules from the same constants
 * that the game uses, so pays and limits in the text follow the code.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game21;

/// <summary>A stone idol in the jungle: its open mouth is the board, and its eyes wake for every totem.</summary>
public sealed class Scene : IGame
{
    public const int Game = 21;

    private const float BoardY = -46;

    public int Number => Game;

    public GameTraits Traits =>
        new()
        {
            ResumedDeal = null,
            Bot = new("Grass"),
            MeasuredRounds = 2_000_000,
        };

    public void BuildScene(Node scene)
    {
        // GameView.Prepare asks for this table under the same number, so it has to be registered
        // before the view is created.
        GameSpeedFactory.Register<GameSpeed_G21>(Game);
        var kit = new SlotScene(scene, Game, new(3, 3, 136, 124) { ByRows = true }, BoardY)
        {
            OfflineDeals = ["good win", "bonus game", "totem 1", "jackpot 5", "totem pot 2"],
        };
        kit.TakeCollectorCorner();
        kit.AddScenery("leaf");
        kit.AddWorld("hunt").AddMotes("#fff8c0");
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#0a2a14", "blade_0", "blade_1", "leaf");
        kit.Home.AddFlyer("butterfly", 380, 40, 46);

        // Title, totem plates and hunter share this layer because GameView.ShowBase switches it
        // off as one for the hunt. The kill plates get a layer of their own below, and so are not
        // hidden with it.
        var sides = SlotScene.AddLayer(kit.Root, "Sides", 2);
        kit.Title.Node.Parent = sides;
        (kit.Title.Node.LocalPosition, kit.Title.Node.LocalScale) = (new(-462, 240, 0), new(0.86f, 0.86f, 1));
        var totems = new TotemPlates(kit, sides, [new(-578, 112), new(-464, 112), new(-350, 112)]);
        var hunter = Hunter.Create(kit, sides, -470, -122, 0.58f);
        hunter.Aim = 30;
        // The hunter salutes only wins that the kit does not count as small.
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win))
                hunter.Salute();
        });
        // Each pot gets two places: one in a column at x 466, going down by 64 from y 246 (246,
        // 182, 118), and one in a row at y 262, going left by 186 from x 540 (540, 354, 168).
        var kills = new KillPlates(
            kit,
            SlotScene.AddLayer(kit.Root, "Pots", 3),
            [.. Enumerable.Range(0, HuntResult.KillPots).Select(pot => new Vector2(466, 246 - 64 * pot))],
            [.. Enumerable.Range(0, HuntResult.KillPots).Select(pot => new Vector2(540 - 186 * pot, 262))]
        );
        var bets = new LineBets(kit, margin: 16, isAbove: true);
        kit.BuildPanel([.. Help(new(kit))]);
        // Math.Max keeps a single bet of zero from dividing by zero; a total of 90 at 10 a piece
        // shows 9.
        kit.Panel.onBtnBetEvent.Add(() => bets.Show(kit.Panel.TotalBetValue / Math.Max(1, kit.Panel.OneBetValue)));
        var view = kit.Root.Add<GameView>(view =>
        {
            (view.Kit, view.Sides, view.Totems, view.KillPots) = (kit, sides, totems, kills);
            view.Thicket = Thicket.Create(kit, 386, 4);
        });
        var history = kit.AddHistory();
        kit.Open(
            kit.Root.Add<Game21Center>(root => (root.Panel, root.View, root.History) = (kit.Panel, view, history))
        );
    }

    /// <summary>
    /// Only three of a kind pays in the table of icons, so the callback gives 0 for other counts.
    /// The dragons' text runs from 2 to 6 lines, since Range(2, 5) means five numbers starting at
    /// 2.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, GameData.BonusIcon)],
                3,
                (icon, n) => n == 3 ? Times(Pays.OfThree(icon)) : 0
            ),
            pages.Feature(
                "同類連線",
                [3, 4, 5, 6, 7, 8],
                $"三隻動物不全相同也能連線，得 {Times(Pays.MixedAnimals)} 倍，三件裝備也是，得 {Times(Pays.MixedGear)} 倍。"
                    + $"九格全是動物再得 {Times(Pays.AllAnimals)} 倍，全是裝備 {Times(Pays.AllGear)} 倍，九格完全相同 {Times(Pays.AllEqual)} 倍。"
            ),
            pages.Feature(
                "神龍現身",
                [GameData.Dragon, GameData.Dragon],
                "神龍不必連線，兩條以上即得獎："
                    + string.Join("、", Enumerable.Range(2, 5).Select(n => $"{n} 條 {Times(Pays.OfDragons(n))} 倍"))
                    + "。"
            ),
            pages.Feature(
                "圖騰寶石",
                [10, 11, 12],
                $"圖騰落在正中央時，把這一注的一半存入它的石座，再變成另一個圖案。集滿 {TotemPots.Needed} 個同樣的圖騰，石座裡的獎金全部歸您。"
            ),
            pages.Feature(
                "叢林狩獵",
                [GameData.BonusIcon, GameData.BonusIcon, GameData.BonusIcon],
                $"三個標靶連線即開始狩獵。動物躲進三叢草中，選一叢射出麻醉鏢：命中得獎並再射一發，同一種動物越晚命中獎金越高，最多 {HuntResult.MostShots} 發；落空就結束。"
                    + $"捕獲 {HuntResult.FewestForPot} 隻以上另得獵物彩金，由 {HuntResult.FewestForPot} 隻到 {HuntResult.MostShots} 隻至少為總押注的 {string.Join("、", Croupier.PotTimes.Reverse())} 倍。以您目前的最高押注可得全額，較低的押注依比例領取。"
            ),
            pages.Lines(GameData.g_iarrLineIndex, title: $"{GameData.g_iarrLineIndex.Length} 條連線"),
        ];

    /// <summary>
    /// The cast comes before the division, so fractions survive: a pay of 5 over 2 parts reads 2.5
    /// and not 2.
    /// </summary>
    private static float Times(int pay) => (float)pay / Pays.BetParts;
}
