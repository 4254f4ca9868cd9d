/*
 * Puts the game together: its rules, messages, help pages, three sceneries and the view that plays
 * the spins. BuildView adds the free game and bonus worlds, dresses them and the home world, and
 * then hands the sounds, the coin collector and the bonus manager to NormalView. The wolf of the
 * home world is kept at hand there, because the view's Howled signal makes him cheer.
 * AddFakeServer is for running without a real server, and relies on a view that has already been
 * built.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>Red Riding Hood on her way through the wood. The wolf watches from a bush, and howls at the moon of the free games.</summary>
public sealed class Scene : CoinMeterGame
{
    /// <summary>
    /// Names the clip that DressWood adds to the wolf and then sets as his rest clip; both must use
    /// the same name.
    /// </summary>
    private const string Lurk = "lurk";

    public override int Number => 228;

    public override GameTraits Traits => new() { Bot = new("Flower") };

    public override MeterRules CreateRules() => new GameData();

    public override MeterMessages CreateMessages() => new Messages();

    /// <summary>The board stands high, and leaves room for the meter below.</summary>
    protected override SlotScene CreateKit(Node scene) => new(scene, Number, new(6, 4, 118, 100), boardY: 19);

    /// <summary>
    /// The counts in the first text come from the constants of GameData, so a change of the rules
    /// reaches the help by itself. The 1% of the coins is plain text and does not.
    /// </summary>
    protected override IEnumerable<Action<Node>> DescribeFeatures(HelpPages help) =>
        [
            help.Feature(
                "免費遊戲",
                [GameData.FREE_GAME_INDEX, GameData.GOLD_FREE_GAME_INDEX],
                $"大野狼與奶奶從最左輪開始連續出現在相鄰的輪上，共 {GameData.FreeGameIcons} 個即得 {GameData.GamesPerIcon} 次免費遊戲，"
                    + $"每多 1 個再加 {GameData.GamesPerIcon} 次。免費遊戲中也能再次獲得。"
            ),
            help.Feature(
                "奶奶百搭",
                [GameData.GOLD_FREE_GAME_INDEX, GameData.WILD_INDEX],
                "帶來免費遊戲的奶奶會化為百搭，停在原位直到免費遊戲結束。百搭可以代替大野狼、奶奶與金幣以外的所有圖案。"
                    + HelpPages.LeadingWilds
            ),
            help.Feature(
                "玫瑰花園",
                [GameData.COIN_INDEX],
                "每枚爪印金幣將總押注的 1% 存入獎金。籃子裝滿後進入花園摘花：每朵花的數字都加到 1 倍之上，獎金依最後的倍數派發。"
            ),
        ];

    protected override MeterView BuildView(SlotScene kit)
    {
        var (night, garden) = (kit.AddWorld("free"), kit.AddWorld("bonus"));
        var wolf = DressWood(kit);
        DressNight(kit, night);
        // The manager is made before the view exists; NormalView.Build gives it its sounds and
        // notices later.
        var bonus = new BonusGameMgr(kit, garden);
        garden.AddRays("#fff0b060", -480, 230);
        garden.AddFlyer("butterfly", -520, 110, 70);
        garden.AddFlyer("butterfly", 560, -70, 56);
        AddGirl(kit, garden);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#2a0618", "bloom", "leaf", "bloom");
        // All three parts are set here because Build passes the sounds on to the bonus manager,
        // and later steps cast the collector to CoinCollector.
        return kit.Root.Add<NormalView>(view =>
        {
            (view.Sounds, view.m_coinCollector) = (new SoundMgr(kit), CoinCollector.Create(kit));
            view.m_bonusGameMgr = bonus;
            view.Howled.Add(() => wolf.Play(Acts.CheerName));
        });
    }

    protected override Games.CoinMeter.GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected override void AddFakeServer(Games.CoinMeter.GameRoot root)
    {
        // The panel is read at this moment and not when a button is clicked, so Build must have
        // created it by now. The cast holds because BuildView returns a NormalView.
        root.Node.Add<MsgPanelTester>(tester => tester.msgPanel = ((NormalView)root.View).msgPanel);
        // Icon numbers start at 0, so the count is the coin's index plus one, which lets the coin
        // be dealt too.
        root.Node.Add<FakeServer>(server =>
        {
            (server.m_gameRoot, server.showTestGUI, server.iconTypeCount) = (root, true, GameData.COIN_INDEX + 1);
            (server.m_iBoardWidth, server.m_iBoardHeight) = (GameData.Width, GameData.Height);
        });
    }

    /// <returns>The wolf, who rises out of his bush and ducks again.</returns>
    private static Character DressWood(SlotScene kit)
    {
        var wood = kit.Home;
        kit.AddScenery("leaf");
        wood.AddRays("#ffe8b040", -520, 190, 440);
        var wolf = Character.Create(wood.Ground, kit.Bundle, "wolf", 310, 516, 66);
        // He creeps up by 10 during three seconds, drops to -70 within half a second, stays down
        // until second 5 and is back at 0 at 5.6.
        wolf.Add(new Clip(Lurk).On(Character.Body).Y((0, 0), (3, 10), (3.5f, -70), (5, -70), (5.6f, 0, Ease.OutBack)));
        wolf.RestClip = Lurk;
        // The bushes join the same ground after the wolf and so follow him in its order; the first
        // three stand around him and cover him when he ducks.
        foreach (var (x, y) in ((int, int)[])[(536, 160), (466, 56), (600, 50), (780, 40), (-770, 40)])
            wood.Ground.AddSprite("bush", x, y, atlas: kit.Bundle);
        wood.Stand("mushroom", -650, 80);
        AddGirl(kit, wood);
        return wolf;
    }

    private static void DressNight(SlotScene kit, World night)
    {
        night.AddMotes("#c8ff8a");
        night.AddMist("#8aa0ff50");
        // This wolf has his own idle clip: from second 2 he leans back and rises, holds that until
        // second 4, and has settled again at 4.6. He is not tied to Howled.
        Character
            .Create(night.Node, kit.Bundle, "wolf", 310, 534, -140)
            .Add(
                new Clip(Acts.IdleName)
                    .On(Character.Body)
                    .Angle((2, 0), (2.5f, 16, Ease.OutBack), (4, 20), (4.6f, 0))
                    .Y((2, 0), (2.5f, 24, Ease.OutBack), (4, 28), (4.6f, 0))
            );
        foreach (var y in (int[])[-50, -160, -270])
            night.Node.AddSprite("bush", 540, y, atlas: kit.Bundle).Color = Color.FromHex("#5060b0");
        AddGirl(kit, night);
    }

    /// <summary>
    /// She stands at the same spot in the wood, the night and the garden, so she seems to stay
    /// while the scenery changes.
    /// </summary>
    private static void AddGirl(SlotScene kit, World world) => kit.AddCharacter("hero", -514, 324, world, y: -6);
}
