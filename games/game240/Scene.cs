using Engine;
using Games.Kit;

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
        kit.Open(kit.Root.Add<GameRoot>(root => (root.m_view, root.m_gameData) = (view, data)));
    }

    public Games.Kit.Croupier CreateCroupier() => new Croupier();

    private static NormalView BuildView(SlotScene kit, GameData data, TweenAlpha moonlight)
    {
        var machine = data.getInitialGameData();
        return kit.Root.Add<NormalView>(view =>
        {
            (view.m_fDistanceBetweenReels, view.m_fDistanceBetweenSlots) = (kit.Shape.CellWidth, kit.Shape.CellHeight);
            (view.m_gameControl, view.m_twenaFgBackGround) = (kit.Panel, moonlight);
            view.m_reelMgr = kit.AddReels<Reel>(reel =>
            {
                (reel.m_iSlotIconTypeCount, reel.m_iWildSpIcon) = (machine.g_iSlotIconTypeCount, machine.g_iWildIconSp);
                reel.m_iFreeGameIcon = machine.g_iFreeGameIconNormal;
                reel.m_iFreeGameSpIcon = machine.g_iFreeGameIconSp;
            });
            view.m_iconAnimation = kit.Symbols.Add<IconAnimation>(icons =>
                (icons.Layer, icons.Art) = (kit.AddSymbols(RankOf), kit.Bundle)
            );
            view.Lines = kit.AddLines();
            view.m_coinEffect = kit.AddCoins();
            view.m_scoreText = kit.AddWinLabel();
            view.m_messageMgr = BuildNotices(kit);
            view.m_soundMgr = kit.AddSounds(Music, Sounds);
            view.m_soundSetting = new(0, 1, 0, 1, 2, 3, 4, 5);
        });
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            Wild or GoldenButterfly => SymbolRank.Wild,
            Caterpillar or GildedCaterpillar => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static void AddGarden(SlotScene kit)
    {
        kit.AddProp("rock", -560, -190, 150, sway: 0);
        kit.AddProp("leaf", -500, -170, 110);
        kit.AddProp("leaf", 500, -120, 120);
        kit.AddProp("start", 560, -90, 96);
    }

    private static MessageMgr BuildNotices(SlotScene kit) =>
        kit.Notices.Add<MessageMgr>(messages =>
            messages.m_arraniEvent = [
                NoticeScene.Build(kit, "notice", "免費遊戲", "開始", "次", Seal),
                NoticeScene.Build(kit, "notice", "再加免費遊戲", unit: "次", decorate: Seal),
                NoticeScene.Build(kit, "notice", "免費遊戲結束", "返回", decorate: Seal),
            ]
        );

    private static void Seal(Node sheet) => sheet.AddSprite("seal", 254, -100, atlas: "game240");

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
