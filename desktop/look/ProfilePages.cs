/*
 * Lists lobby scenes that open the windows around a player's account, many of them by pressing
 * buttons found by their captions. Veteran gives a scene an account with a past, set up before the
 * client hears of it; the scenes made without it show a new guest. OpenProfile and Press do the
 * common work, and wait through game.Until for what the next step needs, since windows and data
 * may come later than the call that asks for them.
 */
using Engine;
using House;
using Lobby;
using Public;

namespace Desktop;

/// <summary>The player's window, friends, the follow strip, and the windows of the upper bar's menu.</summary>
internal sealed class ProfilePages : LookPages
{
    /// <summary>
    /// The captions given here must equal the texts of the labels on the buttons, and stand in the
    /// order in which they are to be pressed.
    /// </summary>
    public override IEnumerable<LobbyPage> InLobby =>
        [
            Veteran("profile", game => OpenProfile(game)),
            new("profile/new", game => OpenProfile(game)),
            new("profile/other", game => OpenProfile(game, People.All.MaxBy(person => person.Zeal)!.UserId)),
            Veteran("profile/edit", game => OpenProfile(game, press: ["編輯資料"])),
            Veteran("profile/pictures", game => OpenProfile(game, press: ["編輯資料", "更換頭像"])),
            Veteran("profile/badges", game => OpenProfile(game, press: ["更換徽章", "老虎機"])),
            Veteran("profile/achievements", game => OpenProfile(game, press: ["成就", "諸神雷霆"])),
            Veteran("profile/popup", ShowCompleted),
            Veteran("profile/flaunt", _ => AchievementPopupTester.ShowFlaunt()),
            Veteran("friends", game => Press(game, "好友")),
            Veteran("friends/help", _ => LobbyObject.Feature<FriendController>().OpenToAskForHelp()),
            Veteran("friends/requests", game => Press(game, "好友", "請求")),
            Veteran("friends/suggestions", game => Press(game, "好友", "推薦好友")),
            new("follow", ShowStrip),
            new("settings", _ => LobbyObject.OpenPanelSetting()),
            new("about", _ => LobbyObject.OpenPanelAbout()),
            new("contact", _ => LobbyObject.Feature<ContactUs>().Open()),
            new("survey", _ => LobbyObject.functionPanel.Add<SurveyTester>()),
            new("survey/questions", ShowQuestions),
            new("social", _ => FacebookBinding.OnClickBinding()),
            new("social/share", _ => SocialNetwork.ShareLink(PathMgr.ServerAddress, _ => { })),
            new("social/shared", _ => new ShareResults(LobbyObject.functionPanel).Results(true)),
            new("social/menu", _ => new ReferralsShareMenu(LobbyObject.functionPanel, 0, 0).Open()),
            new("social/invite", _ => JuxFB.Instance!.FBInvite(new(FBInviteData.ECMDStatus.INVITE, "一起來玩吧！"))),
        ];

    /// <summary>
    /// Looked up at each use and not kept; the client and its lobby must exist by then.
    /// </summary>
    private static Lobby.Lobby LobbyObject => XMain.instance!.lobby!;

    private static LobbyPage Veteran(string name, Action<RealGame> show) =>
        new(name, show)
        {
            Prepare = account =>
            {
                (account.Level, account.Image, account.Badge) = (42, 5, 240005);
                (account.Career.Spins, account.Career.Winnings, account.Career.BestWin) = (
                    8421,
                    1_284_093_500,
                    36_400_000
                );
                // The badge worn, 240005, is among those reached. 223003 is entered twice, as
                // reached and as waiting, while 223002 gets only a count of 1260.
                account.Career.Reached.AddRange([1002, 1003, 1007, 223001, 235001, 240005, 223003]);
                account.Career.Waiting.Add(223003);
                account.Career.Counts[223002] = 1260;
                // Takes the ninth to the twenty-second of the people, or fewer if there are not so
                // many.
                account.Friends.AddRange(People.All.Skip(8).Take(14).Select(person => person.UserId));
                account.Ties.KnowsTheWindow = true;
            },
        };

    /// <summary>
    /// Without a user id it opens the guest's own window; without captions it returns as soon as
    /// the window is there.
    /// </summary>
    private static void OpenProfile(RealGame game, string? of = null, string[]? press = null)
    {
        LobbyObject.OpenPlayerInfo(of ?? BasicInfo.SSName);
        game.Until(() => LobbyObject.Node.GetBelow<JuxPlayerInfo>().Any());
        Press(game, press ?? []);
    }

    private static void Press(RealGame game, params string[] captions)
    {
        // One caption is waited for and pressed before the next is sought, because the next button
        // may appear only through that press: "更換頭像" after "編輯資料", for instance.
        foreach (var caption in captions)
        {
            // Also waits, whatever the caption, until it is known whether the friend tutorial is
            // needed, that is until the value is no longer null.
            game.Until(() =>
                Find(caption) != null && LobbyObject.Feature<FriendController>().NeedFriendTutorial != null
            );
            Find(caption)!.Click.Call();
        }

        // Of several buttons with the same caption the last one found is taken; null means that
        // there is none yet, which keeps Press waiting.
        static Button? Find(string caption) =>
            LobbyObject
                .Node.GetBelow<Button>()
                .LastOrDefault(button => button.Node.GetBelow<Label>().Any(label => label.Text == caption));
    }

    /// <summary>In a game, because the hall drops completions. The keys Z and X bring more.</summary>
    private static void ShowCompleted(RealGame game)
    {
        game.EnterGame(223);
        LobbyObject.Node.Add<AchievementPopupTester>();
        AchievementPopupTester.ShowCompletion();
    }

    private static void ShowStrip(RealGame game)
    {
        // Single demands exactly one GameSelect in the current scene, so the guest has to be in
        // the hall.
        var hall = Scenes.Current.GetBelow<GameSelect>().Single();
        while (hall.m_LobbyFollow.ShownCount < 12)
        {
            hall.m_LobbyFollow.Node.Find("divider")!.Need<Button>().Click.Call();
            // Waits for the load to end before ShownCount is looked at again; otherwise the loop
            // would press on while the answer is still under way. It counts on the presses to
            // bring the strip to twelve.
            game.Until(() => !hall.m_LobbyFollow.IsLoading);
        }
    }

    private static void ShowQuestions(RealGame game)
    {
        LobbyObject.functionPanel.Add<SurveyTester>();
        Press(game, "開始");
    }
}
