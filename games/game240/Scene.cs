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

    public int Number => 240;

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, new(6, 4, 136, 116));
        var data = new GameData();
        data.initialize();
        kit.AddScenery("blossom");
        var moonlight = kit.AddOtherSky("sky_free");
        AddGarden(kit);
        kit.BuildPanel([.. BuildHelp(new HelpPages(kit), data)]);
        var view = BuildView(kit, data, moonlight);
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View, root.m_gameData) = (kit.Panel, view, data));
        if (GameControlPanel.OfflineMode)
            AddTestBoards(kit, game);
        kit.Open(game);
    }

    public Games.Kit.Croupier CreateCroupier() => new Croupier();

    private static NormalView BuildView(SlotScene kit, GameData data, TweenAlpha moonlight)
    {
        var machine = data.getInitialGameData();
        return kit.Root.Add<NormalView>(view =>
        {
            (view.Rules, view.Shape) = (data, kit.Shape);
            view.ShowFreeWorld = isFree =>
            {
                moonlight.Play(isFree);
                foreach (var silk in kit.Strips)
                    TweenColor.Begin(silk.Node, moonlight.Duration, isFree ? Color.FromHex("#a4b4f0") : Color.White);
            };
            view.m_reelMgr = kit.AddReels<Reel>(reel =>
            {
                (reel.m_iSlotIconTypeCount, reel.m_iWildSpIcon) = (machine.g_iSlotIconTypeCount, machine.g_iWildIconSp);
                reel.m_iFreeGameIcon = machine.g_iFreeGameIconNormal;
                reel.m_iFreeGameSpIcon = machine.g_iFreeGameIconSp;
            });
            view.m_iconAnimation = kit.Symbols.Add<IconAnimation>(icons =>
                (icons.Layer, icons.Art, icons.ChangeSound) = (
                    kit.AddSymbols(RankOf),
                    kit.Bundle,
                    kit.FindSound("transform")
                )
            );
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

    /// <summary>Flowers of the reels grow in both corners, and butterflies visit them.</summary>
    private static void AddGarden(SlotScene kit)
    {
        (string Sprite, float X, float Y, int Size)[] plants =
        [
            ("leaf", 606, -150, 150),
            ("leaf", 474, -176, 130),
            (SymbolNames.Picture(6), 560, -88, 140),
            (SymbolNames.Picture(5), 494, -112, 118),
            ("back", 610, -60, 110),
            ("start", 590, -170, 112),
            (SymbolNames.Picture(4), 470, -206, 110),
        ];
        foreach (var side in (int[])[-1, 1])
        {
            if (side < 0)
                kit.AddProp("rock", -590, -210, 150, sway: 0);
            foreach (var (sprite, x, y, size) in plants)
                kit.AddProp(sprite, side * x, y, size).Flip = side < 0 ? Flip.Horizontal : Flip.None;
            AddButterfly(kit, side * 540, 60, 64);
            AddButterfly(kit, side * 520, 180, 44);
        }
    }

    private static void AddButterfly(SlotScene kit, float x, float y, int size)
    {
        var butterfly = kit.Scenery.AddNode("Butterfly", x, y);
        var left = butterfly.AddSprite("wing_left", 0, 0, size / 2, size, kit.Bundle);
        var right = butterfly.AddSprite("wing_right", 0, 0, size / 2, size, kit.Bundle);
        (left.Pivot, right.Pivot) = (Pivot.Right, Pivot.Left);
        butterfly.Add<Fluttering>(flight => (flight.Wings, flight.Reach) = ([left.Node, right.Node], new(50, 46)));
    }

    private static MessageMgr BuildNotices(SlotScene kit) =>
        kit.Notices.Add<MessageMgr>(messages =>
            messages.m_arraniEvent = [
                NoticeScene.Build(
                    kit,
                    new("免費遊戲")
                    {
                        Button = "開始",
                        Unit = "次",
                        Decorate = Seal,
                    }
                ),
                NoticeScene.Build(kit, new("再加免費遊戲") { Unit = "次", Decorate = Seal }),
                NoticeScene.Build(kit, new("免費遊戲結束") { Button = "返回", Decorate = Seal }),
            ]
        );

    private static void Seal(Node sheet)
    {
        const string art = "game240";
        sheet.AddSprite("leaf", -300, 136, 120, 120, art).Node.LocalAngle = 30;
        sheet.AddSprite("start", -262, 148, 130, 130, art);
        sheet.AddSprite(SymbolNames.Picture(Wild), 268, 140, 130, 130, art).Node.LocalAngle = -14;
        sheet.AddSprite("seal", 254, -100, atlas: art);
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
