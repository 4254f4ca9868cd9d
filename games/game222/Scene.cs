/*
 * Puts the game together. BuildScene makes the kit with its worlds, dresses them, and then adds
 * the panel, the view and the root that joins the two; in offline mode a test server and its data
 * are added as well. BuildNotices and BuildHelp write the texts, taking most of their figures from
 * GameData so that they follow its rules. The other methods place pictures and have no part in the
 * play.
 */
using Engine;
using Games.Kit;
using Public;
using static Game222.GameData;

namespace Game222;

/// <summary>A lucky farm whose mill turns a golden clover. Pigs fly in the free games, and coins are flipped on a stage.</summary>
public sealed class Scene : IGame
{
    public int Number => 222;

    /// <summary>Over the usual number of rounds, the rare 888 times moves the return by two points either way.</summary>
    public GameTraits Traits => new() { Bot = new("Call"), MeasuredRounds = 2_000_000 };

    /// <summary>
    /// The order matters: the view is given the worlds and the notices, the root is given the panel
    /// and the view, and the test server is given the root. Opening comes last, when all of them
    /// are joined.
    /// </summary>
    public void BuildScene(Node scene)
    {
        // This one shape serves the paid spin's board and, at half scale, the boards in the pens
        // of the free games.
        var kit = new SlotScene(scene, Number, new(Width, Height, 148, 140) { ByRows = true });
        var (sky, stage) = (kit.AddWorld("free"), kit.AddWorld("bonus"));
        DressFarm(kit);
        DressSky(kit, sky);
        stage.AddMotes("#ffd870");
        var panel = kit.BuildCanvasPanel([.. BuildHelp(new(kit))]);
        var view = kit.Root.Add<NormalView>(it =>
            (it.Kit, it.FreeWorld, it.BonusWorld, it.messageMgr) = (kit, sky, stage, BuildNotices(kit))
        );
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (panel, view));
        // Offline there is no server to deal rounds, so the tester's panel and the factory of test
        // data are added to the scene.
        if (GameControlPanel.OfflineMode)
            kit.Root.Add<FakeServer>(server =>
                (server.m_gameRoot, server.showTestGUI, server.m_iFakeData) = (
                    game,
                    true,
                    kit.Root.Add<FakeDataFactory>()
                )
            );
        kit.Open(game);
    }

    private static void DressFarm(SlotScene kit)
    {
        var farm = kit.Home;
        kit.AddScenery("clover");
        farm.AddRays("#ffd86030", -540, 190, 440);
        var mill = farm.Ground.AddSprite("mill", 540, 206, 300, 300, kit.Bundle).Node;
        // A child of the mill, so its place counts from the mill's middle, and the sails turn
        // without turning the mill.
        mill.AddSprite("sails", 0, 87, 200, 200, kit.Bundle).Node.Turning(7);
        (string Sprite, float X, int Size)[] crops =
        [
            ("sunflower", -596, 250),
            ("sunflower", -480, 215),
            ("sunflower", -720, 200),
            ("corn", 670, 140),
            ("sunflower", 440, 150),
            ("sunflower", 620, 150),
        ];
        // Crops are given by name, place and size only; the height at which they stand is left to
        // the world.
        foreach (var (sprite, x, size) in crops)
            farm.Stand(sprite, x, size);
        kit.AddCharacter("hero", -532, 312, farm);
        // The ears, trotters and snout hang on the frame's node, unlike the hero, who belongs to
        // the farm's world.
        foreach (var (ear, x) in (ReadOnlySpan<(string, float)>)[("ear_left", -374), ("ear_right", 374)])
            kit.Frame.Node.AddSprite(ear, x, 238, atlas: kit.Bundle);
        foreach (var x in (int[])[-250, 250])
            kit.Frame.Node.AddSprite("trotter", x, -230, atlas: kit.Bundle);
        kit.Frame.Node.AddSprite("snout", 0, -224, atlas: kit.Bundle);
    }

    private static void DressSky(SlotScene kit, World sky)
    {
        sky.AddMotes("#ffe0f0");
        foreach (
            var (x, y, size) in ((float, float, int)[])
                [(530, 160, 130), (525, -30, 170), (-750, 60, 150), (760, 80, 110)]
        )
            sky.AddFlyer("flyer", x, y, size);
    }

    /// <summary>
    /// Each MessageType that is opened needs an entry here. The notice of a new board has no
    /// button, since it asks nothing of the player.
    /// </summary>
    private static MessageMgr BuildNotices(SlotScene kit)
    {
        Dictionary<MessageType, Notice> notices = new()
        {
            [MessageType.FG_IN] = new("免費遊戲")
            {
                Button = "開始",
                Text = $"{FG_Game_Count} 次！收集金幣，開啟更多盤面",
                Symbols = [FreeGame_INDEX, BONUS_INDEX, Wild_Index],
                Light = "#8a9cff",
            },
            [MessageType.FG_OUT] = new("免費遊戲結束") { Button = "返回", Light = "#8a9cff" },
            [MessageType.BG_IN] = new("翻硬幣")
            {
                Button = "開始",
                Text = "猜中的硬幣留下，挑戰 888 倍！",
                Symbols = [BONUS_INDEX, BONUS_INDEX, BONUS_INDEX],
            },
            [MessageType.BG_OUT] = new("翻硬幣結束") { Button = "返回" },
            [MessageType.ADD_BOARD] = new("增加盤面")
            {
                Text = "再多一整輪百搭！",
                Symbols = [Wild_Index, Wild_Index, Wild_Index],
                Light = "#ff7ac0",
            },
        };
        // The keys are kept, and each description is built into a notice of its own at once,
        // before the first is opened.
        return new(notices.ToDictionary(it => it.Key, it => Build(it.Value)));

        // The with expression makes a copy, so all notices get the same two coins without each
        // entry naming them.
        TimedNotice Build(Notice notice) =>
            new(kit, notice with { Decorate = AddCoins })
            {
                // The same waiting time as for the guess in the coin flip, turned from seconds
                // into frames; the cast drops a part of a frame.
                AutoFrames = (int)(FlowControlTimer.autoClickWaitTime * Time.Rate),
            };

        // The coins are children of the notice's sheet, and sway at slightly different rates so
        // that they do not move in step.
        void AddCoins(Node sheet)
        {
            sheet.AddSprite("coin_head", -290, -110, 130, 130, kit.Bundle).Node.Swaying(12, 1.1f);
            sheet.AddSprite("coin_tail", 290, -110, 130, 130, kit.Bundle).Node.Swaying(12, 1.3f);
        }
    }

    /// <summary>
    /// Rounds and reels are counted from 0 in the code but from 1 in the text: reward 9 is that of
    /// the tenth round, and FirstWildReel + 1 is the first wild reel as the player counts.
    /// </summary>
    private static IEnumerable<Action<Node>> BuildHelp(HelpPages pages)
    {
        // The pay of a line is divided by the number of lines: 50 over 25 lines would read as 2.
        // The table lists the icons below the free-game icon and the wild; the free-game icon and
        // the coin pay by rules of their own, told on the feature pages.
        var linePays = pages.LinePays(GameData.LineRules);
        return
        [
            .. pages.Pays(
                [.. Enumerable.Range(0, FreeGame_INDEX), Wild_Index],
                Width,
                (icon, length) => linePays(icon, length) / Lines.Count
            ),
            pages.Feature(
                "免費遊戲",
                [FreeGame_INDEX, BONUS_INDEX, Wild_Index],
                $"出現 {FreeGameInCount} 個以上撲滿，得總押注 {FreeGameWinMagn} 倍與 {FG_Game_Count} 次免費遊戲，兩個盤面同時轉動。"
                    + $"收集 {CoinGoals[0]} 枚與 {CoinGoals[1]} 枚金幣各增加一個盤面，第 {FirstWildReel + 1}、{FirstWildReel + 2} 輪依序變為百搭；"
                    + $"收集 {CoinGoals[2]} 枚，第 {FirstWildReel + 3} 輪也變為百搭。"
            ),
            pages.Feature(
                "翻硬幣",
                [BONUS_INDEX],
                $"一般遊戲出現 {BonusInCount} 枚以上金幣即可翻硬幣。每回合猜正面或反面：沒猜中的硬幣領取該回合的獎金，猜中的留到下一回合。"
                    + $"獎金依序為總押注的 {GetBonusRewardMagin(0)} 至 {GetBonusRewardMagin(7)} 倍、{GetBonusRewardMagin(8)} 倍，"
                    + $"第十回合剩下的硬幣各得 {GetBonusRewardMagin(9)} 倍。"
            ),
            pages.Feature("百搭", [Wild_Index], "百搭可代替撲滿與金幣以外的所有圖案。" + HelpPages.LeadingWilds),
            pages.Lines(Lines),
        ];
    }
}
