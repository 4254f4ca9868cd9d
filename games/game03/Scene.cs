using Engine;
using Games.Kit;
using Jux;

namespace Game03;

/// <summary>An old ice parlour in summer: the board is its window under a striped awning, with three enamel signs beside it.</summary>
public sealed class Scene : IGame
{
    public const int Game = 3;

    private const float BoardY = -24;

    /// <summary>Of a line.</summary>
    private const int BetUnit = 8000;

    public int Number => Game;

    public GameTraits Traits =>
        new()
        {
            ResumedDeal = null,
            MeasuredRounds = 4_000_000,
            WinEvery = new(1.5f, 3),
        };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G03>(Game);
        var kit = new SlotScene(scene, Game, new(3, 3, 136, 120) { ByRows = true }, BoardY)
        {
            OfflineDeals = ["good win", "jackpot 2", "two sevens", "jackpot 3", "jackpot 1"],
        };
        kit.AddScenery();
        kit.AddWorld("sevens").AddMotes("#ffe0a0");
        kit.AddWorld("bars").AddMotes("#ffffff");
        // a leap would lift her above the counter that she stands behind
        kit.AddCharacter("hero", -490, 390, y: -8).Add(Acts.Rock());
        kit.Ground.AddSprite("counter", -446, 108, atlas: kit.Bundle);
        kit.AddCharacter("penguin", -316, 140, y: 100);

        var awning = SlotScene.AddLayer(kit.Board, "Awning", 4);
        awning.AddSprite("awning", 0, kit.Shape.Size.Y / 2 + 70, 570, 126, kit.Bundle);
        kit.Title.Node.Parent = awning;
        kit.PlaceTitle(0, kit.Shape.Size.Y / 2 + 100, 0.72f);

        var signs = new BountySigns(kit, SlotScene.AddLayer(kit.Root, "Signs", 2), 462, 196);
        var bets = new LineBets(kit, margin: 18);
        kit.BuildPanel([.. Help(new(kit))]);
        kit.Panel.onBtnBetEvent.Add(() =>
        {
            bets.Show(kit.Panel.TotalBetValue / BetUnit);
            signs.ShowCounts(kit.Panel.TotalBetValue);
        });
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Signs) = (kit, signs));
        kit.Open(kit.Root.Add<Game03Center>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [.. Enumerable.Range(Icon.Cherry, Icon.Flag - 1)],
                3,
                (icon, n) => (float)Pays.OfLine(icon, n, isSame: true) / MissionObj.m_nLineMapData.Length
            ),
            pages.Feature(
                "混合連線",
                [6, 7, 8, 9, 10],
                $"三種冰品 BAR 混合連線得總押注的 {Line(Pays.AnyBar)} 倍，兩種 7 混合連線得 {Line(Pays.AnySeven)} 倍。"
            ),
            pages.Feature(
                "七七不必連線",
                [9, 10],
                "盤面上有兩個以上的 7 就得獎，不必連線。全是冰 7："
                    + Sevens(9, 9)
                    + "。全是糖漿 7："
                    + Sevens(10, 10)
                    + "。兩種混合："
                    + Sevens(9, 10)
                    + "。"
            ),
            pages.Feature(
                "九格同慶",
                [1, 2, 3, 4, 5],
                $"九格全是水果得 {Pays.AllFruits} 倍，全是冰品 BAR 得 {Pays.AllBars} 倍，全是 7 得 {Pays.AllSevens} 倍。九格完全相同："
                    + string.Join("、", Enumerable.Range(1, 10).Select(icon => $"{Pays.OfFullBoard(icon, true)}"))
                    + " 倍，依水果、鈴鐺、冰品、7 的順序。"
            ),
            pages.Feature(
                "冰旗彩金",
                [11],
                "五面冰旗排成大叉，就贏得冰旗彩金。三項彩金隨著所有玩家的押注成長；以您目前的最高押注可得全額，較低的押注依比例領取。"
            ),
            pages.Feature(
                "鈴鐺與櫻桃彩金",
                [5, 1],
                $"盤面上有三個鈴鐺連線，就有機會贏得鈴鐺彩金，第 {BountyMeters.BellsNeeded} 次必得，接著三到五回合只會出現冰品 BAR 與空冰塊。"
                    + $"有兩個櫻桃連線，就有機會贏得櫻桃彩金，第 {BountyMeters.CherriesNeeded} 次必得，接著三到五回合只會出現 7 與空冰塊。每種押注各自累積。"
            ),
            pages.Lines(
                MissionObj.m_nLineMapData,
                title: $"{MissionObj.m_nLineMapData.Length} 條連線，櫻桃須由左邊或上面的第一格連起"
            ),
        ];

    private static float Line(int pay) => (float)pay / MissionObj.m_nLineMapData.Length;

    /// <summary>What two sevens to eight pay.</summary>
    private static string Sevens(int first, int other) =>
        string.Join(
            "、",
            Enumerable
                .Range(Pays.FewestSevens, MissionObj.Cells - Pays.FewestSevens)
                .Select(count => $"{count} 個 {Pays.OfSevens([other, .. Enumerable.Repeat(first, count - 1)])} 倍")
        );
}
