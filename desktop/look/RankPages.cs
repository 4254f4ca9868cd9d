/*
 * Lists lobby scenes for the leaderboards, the album, the pig, the envelopes and the rating, and
 * registers two testers that run without a lobby. Prepare puts kept state such as scores, cards or
 * a pig into the account. Where a scene needs news from the server, a helper composes the message
 * and hands its bytes to the client's own parser: Tell for ranks, Reveal for cards. The testers
 * instead join a window, a parser and a fake server, and steer them from a column of buttons.
 */
using CollectionBook;
using Engine;
using House;
using Rank;

namespace Desktop;

/// <summary>The leaderboards, the album, the pig, the seven envelopes and the rating.</summary>
internal sealed class RankPages : LookPages
{
    private static Lobby.Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>
    /// Score with 0 puts the guest into the running period, with 1 into the one before, whose
    /// results are then due. "album/tutorial" opens the same window as "album", but without kept
    /// cards that say the tutorial is over.
    /// </summary>
    public override IEnumerable<LobbyPage> InLobby =>
        [
            new("leaderboard", OpenBoard) { Prepare = account => Score(account, 0) },
            new("leaderboard/results") { Prepare = account => Score(account, 1) },
            new("leaderboard/notice", Overtake) { Prepare = account => Score(account, 0) },
            new("leaderboard/hint", AnnouncePeriod),
            new("album", OpenAlbum) { Prepare = Collect },
            new("album/tutorial", OpenAlbum),
            new("album/package", game => Reveal(game, ECardRarity.SSR, Package)),
            new("album/card", DropCard),
            new("pig", OpenPig) { Prepare = account => account.Keep(Pig.Kept, new Pig(0, 420_000)) },
            new("pig/break", BreakPig),
            new("pig/change", OpenPig)
            {
                Prepare = account => account.Keep(Pig.Kept, new Pig(3, 18_000_000, DateTime.UnixEpoch)),
            },
            new("hundredfold", OpenEnvelopes),
            new(
                "rating",
                _ => LobbyObject.g_Creator.downloadRatePanel(LobbyObject.g_rateUsControl.DownloadRateControl)
            ),
        ];

    /// <summary>
    /// Built anew at each use. The order matters to others: DropCard shows the last card, 409, and
    /// the album's tester uses the third, 206, as the card of a spin.
    /// </summary>
    private static CardData[] Package =>
        [
            new("101", ECardRarity.R),
            new("303", ECardRarity.R, ECardState.New),
            new("206", ECardRarity.SR, ECardState.New),
            new("704", ECardRarity.R),
            new("409", ECardRarity.SSR, ECardState.New),
        ];

    public override void RegisterScenes()
    {
        DebugPages.Register(
            "tester/leaderboard",
            AddRankTester,
            "juxrank",
            "inbox",
            "playercountry",
            "playerimage",
            "lobby"
        );
        DebugPages.Register("tester/album", AddAlbumTester, "collectionbook", "card");
    }

    private static void Score(Account account, int daysAgo)
    {
        // The pause is taken off before the day is found, so that a moment shortly after the
        // change of day still counts as the day before. With a pause of one hour, 00:30 would
        // belong to yesterday.
        var day = Days.Of(Stage.Clock.UtcNow - RankPeriod.Pause).AddDays(-daysAgo);
        account.Keep(
            Rankings.Kept,
            new RankPeriod(day, account.Stake, false) { Scores = daysAgo == 0 ? [3, 90] : [5000, 400_000] }
        );
    }

    private static void OpenBoard(RealGame game)
    {
        // Waits for the first rank data, so that the board has lists to show when it opens.
        game.Until(() => LobbyObject.Feature<RankPacketParse>().m_rankPlayerDataSet.Count > 0);
        LobbyObject.g_BottomBar!.OnClickCharts();
    }

    private static void AnnouncePeriod(RealGame game)
    {
        game.Until(() => LobbyObject.Feature<RankPacketParse>().m_rankPlayerDataSet.Count > 0);
        TellOfPeriod();
    }

    private static void TellOfPeriod()
    {
        var news = RankMessages.Begin(RankCommand.RANK_NOTIFY);
        news.Add_Bytes([(byte)RankMessageType.RankOpen, 2, (byte)RankType.Spin, (byte)RankType.TopWin]);
        Tell(news);
    }

    private static void Overtake(RealGame game)
    {
        game.EnterGame(240);
        // The period is announced first, so that the parser knows of it when the changes of rank
        // arrive.
        TellOfPeriod();
        var news = RankMessages.Begin(RankCommand.RANK_NOTIFY);
        // One message carries both changes, a fall in Spin and then a rise in TopWin. The parser
        // reads the bytes in the order in which they are added, so the name has to stay between
        // the two runs.
        news.Add_Bytes([(byte)RankMessageType.RankDown, (byte)RankType.Spin, 0, 22]);
        news.Add_String_含長度("月下狐仙");
        news.Add_Bytes([0, 0, 2, (byte)RankMessageType.RankUp, (byte)RankType.TopWin, 0, 3, 12]);
        Tell(news);
    }

    private static void Tell(Communication.封包解析 news)
    {
        // A variable is needed because the parser takes the bytes by reference.
        var payload = news.ToByteArray();
        LobbyObject.Feature<RankPacketParse>().ReceiveRankData(ref payload);
    }

    /// <summary>Without the question before the download.</summary>
    private static void OpenAlbum(RealGame game)
    {
        var album = LobbyObject.Feature<CollectionBookPacketParser>();
        Public.AssetMgr.Instance.LoadFile(
            "CollectionBook",
            album.OnCollectionBookMgrCreate,
            parent: LobbyObject.functionPanel
        );
        // A window that is there but counts as closed is not enough; the scene is ready only when
        // one is open.
        game.Until(() =>
            LobbyObject.functionPanel.GetBelow<CollectionBookMgr>().Any(window => !window.IsCloseCollectionBook)
        );
    }

    private static void Collect(Account account) => account.Keep(CardCollection.Kept, SomeCards());

    private static CardCollection SomeCards()
    {
        // The fixed seed draws the same cards in each run, so that pictures of the album can be
        // compared.
        var (cards, luck) = (new CardCollection { HasHadTutorial = true }, new Random(1));
        for (var i = 0; i < 45; i++)
            cards.Draw(luck);
        // Leaves only the last three as unseen: of 20, the first 17 go. There must be at least
        // three, or the count would be negative and RemoveRange would throw.
        cards.Unseen.RemoveRange(0, cards.Unseen.Count - 3);
        return cards;
    }

    private static void DropCard(RealGame game)
    {
        game.EnterGame(240);
        Reveal(game, ECardRarity.R, Package[^1]);
    }

    private static void Reveal(RealGame game, ECardRarity package, params CardData[] cards)
    {
        // The reply is built as the server would send it and goes through the parser, which must
        // have received the cards before ShowGetCard is called.
        var (album, reply) = (LobbyObject.Feature<CollectionBookPacketParser>(), AlbumMessages.Cards(package, cards));
        album.RecvCollectionBookPacket(ref reply);
        album.ShowGetCard(null);
        game.Until(() => LobbyObject.functionPanel.GetBelow<GetCardMgr>().Any());
    }

    private static void OpenPig(RealGame game) => LobbyObject.g_TopBar!.OnPressDownPiggyBank();

    private static void BreakPig(RealGame game)
    {
        OpenPig(game);
        // The window may come some time after the press, so the pig is broken only once the panel
        // exists and says that it is open.
        game.Until(() => Panel() is { IsOpen: true });
        Panel()!.BreakPig(1_200_000);

        // Searches afresh at each call, as the panel is not there at first; null until then.
        static Lobby.PiggyBank.PiggyBankMgr? Panel() =>
            LobbyObject.functionPanel.GetBelow<Lobby.PiggyBank.PiggyBankMgr>().FirstOrDefault();
    }

    private static void OpenEnvelopes(RealGame game)
    {
        var button = LobbyObject.g_TopBar!.m_hundredfoldActivityLobbyBtn;
        // The button gets its handler later than the guest reaches the hall, and a click before
        // that would have nothing to call.
        game.Until(() => button.m_dOnClickBtn != null);
        button.OnClickBtn();
    }

    private static void AddRankTester(Node root)
    {
        var window = RankMgr.Build();
        window.Parent = root;
        // The fake server needs the window to send to, so the window is built first and handed
        // over here.
        var fake = root.Add<Rank.FakeServer>(server => server.rankMgr = window);
        GuiColumn.On(
            root,
            "Rank.FakeServer",
            column =>
            {
                // Toggle is given the present value and returns the one to keep, so the result has
                // to be written back.
                fake.IsRankingEnd = column.Toggle(nameof(fake.IsRankingEnd), fake.IsRankingEnd);
                column.Button("A: a period", fake.SendRankData);
                column.Button("S: the last results", fake.SendLastRankEndData);
                var (parser, boards) = (fake.rankPacketParse, window.Need<RankMgr>());
                column.Button("Results that wait", parser.ShowEndRankResult);
                column.Button("Results are seen", parser.ShowRankEndHint);
                column.Button("Update now", () => boards.SetUpdateTime(Lobby.ServerClock.BestKnownTime));
                column.Button("Final lists", boards.OpenEndRank);
                column.Label($"ended {parser.IsRankEnd}, new {parser.NeedShowOpen}");
                // No lucky type leaves the rest of the line empty instead of failing.
                column.Label($"first: {parser.GetLuckyRankType()?.TargetPlayerRank(1)}");
                column.Label($"moved: {parser.GetRankChangeType()}");
            }
        );
        // Put off with a delay of zero, not called while the scene is still being built.
        fake.Later(0, fake.SendRankData);
    }

    private static void AddAlbumTester(Node root)
    {
        var (cards, album) = (SomeCards(), new CollectionBookPacketParser());
        // The parser and the scene share this one fake server, so what the column sets on it also
        // holds for what the parser asks of it. Its book is pages 1 to 3 of the drawn cards.
        var fake = album.TestFakeserver = root.Add<CollectionBook.FakeServer>();
        (fake.bookDatas, fake.LastGetCard) = ([cards.Page(1), cards.Page(2), cards.Page(3)], ["101"]);
        (fake.GetCard, fake.GetSpinCard) = (Package, Package[2]);
        var window = CollectionBookMgr.Build();
        window.Parent = root;
        // Both windows are handed to the parser by hand, through the methods that otherwise serve
        // as callbacks of a load.
        album.OnGetCardPackageMgrCreate(GetCardMgr.Build(root));
        album.OnCollectionBookMgrCreate(window);
        GuiColumn.On(
            root,
            "CollectionBook.FakeServer",
            column =>
            {
                fake.bNeedTutorial = column.Toggle(nameof(fake.bNeedTutorial), fake.bNeedTutorial);
                fake.eCardPackage = column.Choice(nameof(fake.eCardPackage), fake.eCardPackage);
                column.Button("Open", album.OpenCollectionBook);
                column.Button("Package", () => Show(fake.GetGetCardPackage()));
                column.Button("Card of a spin", () => Show(fake.GetSpinCardData()));
            }
        );

        // Takes the same way as Reveal, through the parser, but does not wait for the window,
        // which was built above.
        void Show(byte[] reply)
        {
            album.RecvCollectionBookPacket(ref reply);
            album.ShowGetCard(null);
        }
    }
}
