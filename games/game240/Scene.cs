using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Game240;

/// <summary>An old silk painting wakes up: flowers and insects on the reels, a moonlit garden for the free games.</summary>
public sealed class Scene : IGame
{
    private const int Wild = 10;
    private const int GoldenButterfly = 11;
    private const int Caterpillar = 12;
    private const int GildedCaterpillar = 13;

    private static readonly string[] Music = ["music", "free"];

    private static readonly string[] Sounds = ["reel_stop", "line", "scatter_5", "free_intro", "scatter_3", "free_end"];

    public static BoardShape Board { get; } = new(6, 4, 122, 110);

    public int Number => 240;

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Board);
        var data = new GameData();
        data.initialize();
        var garden = new Garden(kit);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit), data)]);
        var view = BuildView(kit, data, garden);
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, data));
        if (GameControlPanel.OfflineMode)
            AddTestBoards(kit, game);
        kit.Open(game);
    }

    private static NormalView BuildView(SlotScene kit, GameData data, Garden garden)
    {
        var machine = data.getInitialGameData();
        return kit.Root.Add<NormalView>(view =>
        {
            (view.Rules, view.Shape) = (data, kit.Shape);
            view.ShowFreeWorld = garden.ShowNight;
            // the golden butterfly only comes out of a cocoon
            view.m_reelMgr = kit.AddReels<Reel>(reel => reel.Init(machine, noFiller: GoldenButterfly));
            view.m_iconAnimation = IconAnimation.Create(kit, RankOf, GildedCaterpillar, Metamorphosis.Create);
            view.m_iconAnimation.ChangeSound = kit.FindSound("transform");
            view.Lines = kit.AddLines();
            view.Vine = Vine.Create(kit);
            view.m_coinEffect = kit.AddCoins();
            view.m_scoreText = kit.AddWinLabel();
            view.m_winShowMgr = kit.AddWinBox();
            view.m_messageMgr = BuildNotices(kit);
            view.m_soundMgr = kit.AddSounds(Music, Sounds);
            view.m_soundSetting = new(0, 1, 0, 1, 2, 3, 4, 5);
        });
    }

    /// <summary>Without the house, the tester sends the results.</summary>
    private static void AddTestBoards(SlotScene kit, GameRoot game) =>
        kit.Root.Add<FakeServer>(server =>
        {
            (server.m_gameRoot, server.showTestGUI) = (game, true);
            (server.m_iBoardWidth, server.m_iBoardHeight) = (kit.Shape.Columns, kit.Shape.Rows);
            server.m_iFakeData = kit.Root.Add<FakeServerData>(boards => boards.m_iType = 3);
        });

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild or GoldenButterfly => SymbolRank.Wild,
            Caterpillar or GildedCaterpillar => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static MessageMgr BuildNotices(SlotScene kit)
    {
        Notice[] notices =
        [
            new("免費遊戲")
            {
                Button = "開始",
                Unit = "次",
                Light = "#8a9cff",
            },
            new("再加免費遊戲") { Unit = "次", Light = "#ff7ac0" },
            new("免費遊戲結束") { Button = "返回", Light = "#40d8b0" },
        ];
        return kit.Notices.Add<MessageMgr>(messages =>
            messages.m_arraniEvent = Array.ConvertAll(
                notices,
                notice => NoticeScene.Build(kit, notice with { Decorate = Seal })
            )
        );

        void Seal(Node sheet)
        {
            foreach (var side in (int[])[-1, 1])
                sheet.AddSprite("lotus", side * 236, -136, 140, 140, kit.Bundle).Node.Swaying(4, 1.6f);
            sheet.AddSprite("seal", 244, 146, 56, 56, kit.Bundle).Node.LocalAngle = -12;
        }
    }

    private static IEnumerable<Action<Node>> BuildHelp(HelpPages pages, GameData data) =>
        [
            .. pages.Pays([.. Enumerable.Range(0, 12)], data.m_iBoardWidth, data.PayOf),
            pages.Feature(
                "免費遊戲",
                [Caterpillar, GildedCaterpillar],
                "毛毛蟲從最左輪開始連續出現在相鄰的輪上，共 5 隻以上即可進入免費遊戲。5 隻得 5 次，每多 1 隻再加 5 次。"
                    + "免費遊戲中也能再次獲得。"
            ),
            pages.Feature(
                "金蝶百搭",
                [GildedCaterpillar, GoldenButterfly],
                "帶來免費遊戲的金色毛毛蟲會結繭化為金蝶，停在原位成為百搭，直到免費遊戲結束。百搭可以代替毛毛蟲以外的所有圖案。"
            ),
            pages.Lines(data.Lines),
        ];
}
