/*
 * Shows widgets that have no screen of their own, so that they can be looked at and tried by hand.
 * The spare/hall page needs the real game: it hangs the pieces over the running lobby and adds a
 * column of test controls for events and tournaments. The other two scenes are registered through
 * DebugPages and build on a bare root node, without lobby or servers.
 */
using Engine;
using Lobby;
using Public;

namespace Desktop;

/// <summary>Pieces that lie ready and that no screen of the program uses yet.</summary>
internal sealed class SparePages : LookPages
{
    public override IEnumerable<LobbyPage> InLobby => [new("spare/hall", ShowHallPieces)];

    public override void RegisterScenes()
    {
        DebugPages.Register("spare", AddWidgets);
        // AddPictureHelp takes its pictures from the game240 atlas, so that name has to go along
        // with the scene.
        DebugPages.Register("spare/help", AddPictureHelp, SlotPanelScene.Art, "game240");
    }

    private static void ShowHallPieces(RealGame game)
    {
        var lobby = XMain.instance!.lobby!;
        var root = Scenes.Current.AddNode("Spare");
        root.Add<Panel>(panel => panel.Depth = 108);
        AddFilterBar(root);
        var shelf = root.AddSprite("panel_dark", 440, -130, 390, 210).Node;
        AddOldLogo(shelf.AddNode("Open", -90), 223, level: 0);
        AddOldLogo(shelf.AddNode("Locked", 90), 244, level: 5);

        var (featured, jackpots) = (GameSelectHandler.m_featuredGameMgr, GameSelectHandler.m_gameJackpotMgr);
        Scenes.Current.GetBelow<GameLogoGroup>().Single().CreateFeaturedGameLogoItem();
        // The logo item is created and the data assigned before showFeaturedGame, which is to show
        // them. The jackpot is then set for the same number, 240, because the label below asks for
        // the featured game's score.
        featured.m_featuredGameLogoData = GameSelectHandler.GetGameLogoDataWithGameNumber(240);
        featured.showFeaturedGame();
        jackpots.UpdateJackpotData(240, 1_234_500);

        var button = lobby.g_BottomBar!.m_ActivityMgr;
        var framework = Stage.Persistent.GetBelow<ActivityFramework>().Single();
        game.Calendar.TakesRequests = true;
        GuiColumn.On(
            root,
            "Events",
            column =>
            {
                column.Label(
                    $"Jackpot of the featured game: {jackpots.getJackpotScore(featured.GetFeaturedGameNumber())}"
                );
                // Each control is given the current value and its result is written back, so the
                // button's own fields hold the state and its test methods read what was typed
                // here.
                button.m_eActivityTestType = column.Choice("Event", button.m_eActivityTestType);
                button.m_sTestNowDateTimeFormat = column.Text("Now", button.m_sTestNowDateTimeFormat);
                button.m_sTestEndDateTimeFormat = column.Text("End", button.m_sTestEndDateTimeFormat);
                // The buttons are labelled with the methods' names, so these have to be method
                // groups: a lambda would have no readable name, and renaming a method renames its
                // button.
                Action[] operations =
                [
                    button.testChangeActivity,
                    button.TestChangeAcitvityToServer,
                    framework.sendBingo,
                    framework.reconnect,
                    TournamentTester.SwitchToTournamentStyle,
                    TournamentTester.SwitchToNormalStyle,
                ];
                foreach (var operation in operations)
                    column.Button(operation.Method.Name, operation);
            },
            x: 960,
            y: 70,
            width: 320
        );
    }

    private static void AddFilterBar(Node root)
    {
        var bar = root.AddSprite("panel_dark", 0, 0, 640, 84).Node;
        // The four buttons stand at x = -245, -110, 25 and 160. At 130 wide they leave gaps of 5,
        // and the last ends at 225, clear of the round button at 272.
        foreach (var (place, name) in ((string[])["全部", "老虎機", "其他", "最愛"]).Index())
            bar.AddTextButton("blue", name, -245 + 135 * place, 0, null, 130, 60);
        // The two positions differ only in x. A bar 640 wide spans -1190 to -550 around the start,
        // with its round button at -598, and -640 to 0 around the target.
        var machine = root.Add<MoveMachine>(it =>
            (it.startPosition, it.targetPosition, it.m_fUpdateTime) = (new(-870, 220, 0), new(-320, 220, 0), 0.06f)
        );
        var filter = root.Add<GameFliter>(it => (it.m_MoveMachine, it.m_tfBG) = (machine, bar));
        bar.AddRoundButton("gold", "right", 272, 0, onClick: filter.OnClickOpen);
    }

    /// <summary>
    /// The level decides the lock as well: 0 makes the game playable, while a higher one, such as
    /// 5, marks it as closed to the guest.
    /// </summary>
    private static void AddOldLogo(Node node, int game, int level) =>
        node.Add<GameUnit2>(unit =>
        {
            (unit.m_iId, unit.iLevelNumber, unit.IsCanPlay) = (game, level, level == 0);
            unit.gameLogo = node.Add<Sprite>(logo => logo.SetSize(170, 170));
            Utility.AtlasRegisterManager.RegisterGameLogoAtlas(game, isBigLogo: false, unit.gameLogo);
            unit.gameClose = node.AddSprite("badge_soon").Node;
            unit.tsRestrict = node.AddSprite("icon_lock", 0, 0, 70, 70).Node;
            // A child of the lock, so the number is shown and hidden together with it.
            unit.lblLevelNum = unit.tsRestrict.AddLabel("", 0, -10, 28, TextStyle.Title);
        });

    private static void AddWidgets(Node root)
    {
        AddSparks<Jux.ParticleAdjuster>(root, -450);
        AddSparks<Utility.ParticleScaleOffset>(root, -150);
        AddSparks<UIParticleSystemScaleSet>(root, 150);
        var window = root.AddSprite("panel_inset", 450, 120, 120, 120).Node.AddNode("Window");
        // The clip is a square of 120 around the node's middle, at the same place as the fourth
        // sparks. These spread over 200 by 200, so a working clipper visibly cuts them off.
        var panel = window.Add<Panel>(it => (it.Clipping, it.BaseClip) = (Clipping.Soft, new(-60, -60, 120, 120)));
        var clipper = AddSparks<ParticleSystemClipper>(root, 450);
        clipper.m_UIPanel = panel;
        // Init comes after the panel is assigned, so that the clipper already has the area to cut
        // to.
        clipper.Init([clipper.Node]);

        var sign = root.AddSprite("panel_dark", 0, -130, 300, 70);
        sign.Node.Add<MachineStatus>(it => (it.machineSprite, it.machineNumber) = (sign, sign.Node.AddLabel("No. 7")));
        sign.Node.Add<GoldModeResource>(it => (it.bg, it.spriteAtlas) = (sign.Node, sign.Atlas));
        var marker = sign.Node.Add<HoveredString>(it => it.hoveredString = "It's 1,000 coins 一注, isn't it?");
        GuiColumn.On(
            root,
            nameof(BreakIterator),
            column =>
            {
                // The typed text is stored before the next line splits it, so the label shows the
                // breaks of the current text. The marker keeps it between runs.
                marker.hoveredString = column.Text(nameof(HoveredString), marker.hoveredString);
                column.Label(string.Join(" | ", BreakIterator.Split(marker.hoveredString)));
            },
            x: 390,
            y: 580,
            width: 500
        );
    }

    /// <summary>
    /// Puts the component on the sparks' own node, where it finds the particles it works on, and
    /// returns it for further setting up. The label above names the type, to tell the samples
    /// apart.
    /// </summary>
    private static T AddSparks<T>(Node root, float x)
        where T : Component, new()
    {
        root.AddLabel(typeof(T).Name, x, -20, 20);
        var sparks = root.AddNode("Place", x, 120).AddGlints(0, 0, 200, 200, rate: 60);
        sparks.Limit = 100;
        return sparks.Node.Add<T>();
    }

    private static void AddPictureHelp(Node root)
    {
        Texture[] pictures =
        [
            .. ((string[])["scenery", "symbol_00"]).Select(name => Atlas.Find("game240")!.Get(name)!.Texture),
        ];
        // AutoSetImage may return null, and then nothing is switched on. A missing atlas or
        // sprite, however, already throws while the pictures are gathered.
        GameHelpPanel.AutoSetImage(root, pictures)?.Node.Active = true;
    }
}
