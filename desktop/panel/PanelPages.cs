/*
 * Registers scenes that show the slot panel in one state each. Build sets up sky, game node and
 * panel, then adds a PanelDemo that deals the symbols and calls the scene's begin action 0.1
 * seconds after its start. The action puts the panel into its state through the panel's own
 * methods, as a game would. The tournament win is the exception and builds its own page.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>The panel of the slot games in its states, without shell and servers.</summary>
internal sealed class PanelPages : LookPages
{
    /// <summary>
    /// One setting for all the scenes here, with seven steps from 1 to 500 times.
    /// </summary>
    private static readonly GameStreet Street = new()
    {
        defaultBetSetting = new(
            100,
            [.. new[] { 1, 5, 10, 50, 100, 300, 500 }.Select(times => new 押注區間設定(1, times))]
        ),
    };

    public override void RegisterScenes()
    {
        // Without an action the panel stays as it was built.
        Register("panel", null);
        Register("panel/free-spins", panel => panel.setFreeSpinCount(12));
        Register("panel/free-spins-over", panel => panel.ShowFreeSpinCompletedText());
        Register("panel/auto", panel => panel.m_PlayController.OnPressDownPlayButton());
        Register("panel/auto-running", panel => panel.m_PlayController.OnClickCountButton(25));
        Register("panel/help", panel => panel.OnBtnInfoClick());
        Register("panel/poor", panel => panel.SetCanPlay(false));
        Register(
            "panel/max-bet",
            panel =>
            {
                panel.m_BetMgr.MoveMaxBetUpText();
                panel.m_BetMgr.DoMaxBetButtonAnimation();
            }
        );
        Register(
            "panel/discount",
            panel =>
            {
                // A fixed remaining time instead of a running one, so the discount looks the same
                // in each picture. It is in place before the ratio is set.
                panel.m_BetCostRatioPanel.RemainTime = () => new TimeSpan(11, 59, 30);
                panel.SetBetCostRatio(0.7f, "12 小時", default);
            }
        );
        // HistoryOf fills the list before it is opened.
        Register("panel/history", panel => HistoryScene.Open(HistoryOf(panel)));
        Register("panel/tournament", panel => TournamentDemo.AddBoard(panel));
        Register("tester/tournament/board", panel => DebugPages.AddControls(TournamentDemo.AddBoard(panel)));
        Scenes.Register("tournament/win", TournamentDemo.BuildWin);
    }

    private static void Register(string name, Action<GameControlPanelWidget>? begin) =>
        Scenes.Register(name, root => Build(root, begin));

    private static void Build(Node root, Action<GameControlPanelWidget>? begin)
    {
        // The panel's art has to be loaded before the nodes below are built from it.
        Assets.Load("ui", SlotPanelScene.Art);
        Sky.Build(root);
        var game = root.AddNode("Game00");
        game.Add<Panel>();
        game.AddSprite("panel_gold", 0, 28, 830, 430);
        var panel = SlotPanelScene.Build(
            game,
            new()
            {
                GameStreet = Street,
                HelpPages = [PaysPage, page => RulesPage(page, 1), page => RulesPage(page, 2)],
                SwipeArea = Rect.Around(new(0, 28), new(800, 400)),
                FindSound = name => Assets.FindSound("ui", name),
            }
        );
        game.Add<PanelDemo>(demo => (demo.Panel, demo.Begin) = (panel, begin));
    }

    /// <summary>
    /// Sixty made-up rounds at a bet of 5,000. Every fourth wins 16,000, starting with round 0; the
    /// first argument is true for rounds 7, 30 and 53, none of which wins.
    /// </summary>
    private static CHistoricalInfo HistoryOf(GameControlPanelWidget panel)
    {
        var history = HistoryScene.Build(panel.Node.Parent!, hasNoBonusRounds: true);
        for (var round = 0; round < 60; round++)
            history.updateHistoricalData(round % 23 == 7, 5000, round % 4 == 0 ? 16_000 : 0);
        return history;
    }

    private static void PaysPage(Node page)
    {
        (string Icon, int Pay)[] pays =
        [
            ("prize_chest", 500),
            ("prize_trophy", 250),
            ("prize_gem", 120),
            ("prize_gift", 80),
            ("prize_bag", 50),
            ("prize_coins", 20),
        ];
        for (var i = 0; i < pays.Length; i++)
        {
            // Three columns, two rows: card 4 stands at (0, -106) with tone 0. Cards of 298 by 204
            // at steps of 306 and 212 leave gaps of 8.
            var cell = page.AddCard((i % 3 - 1) * 306, 106 - i / 3 * 212, 298, 204, (Tone)(i % 4)).Node;
            cell.AddLight("glow", -70, 0, 190);
            cell.AddSprite(pays[i].Icon, -70, 0, 142, 142).Node.Beating(1.04f);
            // Five of a kind pays in full, four a half and three a third, in whole numbers: 250
            // gives 250, 125 and 83. The lines stand at y = 50, 0 and -50.
            for (var of = 5; of >= 3; of--)
            {
                var y = (of - 4) * 50;
                cell.AddLabel($"{of} ×", 60, y, 30, TextStyle.Amount, align: Align.Right);
                cell.AddLabel($"{pays[i].Pay / (6 - of)}", 68, y, 30, TextStyle.Amount, align: Align.Left);
            }
        }
    }

    /// <summary>
    /// The number changes only the heading; the text is the same on each page.
    /// </summary>
    private static void RulesPage(Node page, int number)
    {
        page.AddLabel($"規則 {number}", 0, 160, 36, TextStyle.Gold);
        var text = page.AddLabel(
            "從左到右連續出現三個以上相同圖案即可獲勝。長按旋轉鈕可以選擇自動旋轉的次數。",
            0,
            20,
            28,
            width: 760
        );
        text.SetSize(760, 240);
    }
}
