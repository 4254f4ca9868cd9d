/*
 * Plays rounds with a simulated guest and checks what the daily missions and the chains of game
 * missions make of them, in the client and in the house's inbox. A test first furnishes the
 * account with a known chain or goal, because the house would otherwise choose for itself. It then
 * signs in or enters a game, plays, opens the mission panel by way of Open and compares the parsed
 * missions with the expected figures. The properties below read the current lobby object on each
 * access, so they can be used again after a restart.
 */
using Engine;
using Games.Kit;
using House;
using Lobby;
using Lobby.Inbox;
using Kind = Lobby.DailyMissionType;

namespace Tests.Features;

public sealed class MissionTests
{
    private static MissionPacketParse Missions => Guest.LobbyObject.g_Mission;

    /// <summary>
    /// Single throws while the list is empty, so the missions must have arrived before this is
    /// read; Open waits for that.
    /// </summary>
    private static DailyItemData Spins => Missions.DailyMissions.Single(mission => mission.g_iIconType == Kind.GetSpin);

    /// <summary>
    /// In the order of the steps: index 0 is the first mission of the chain, and the next index
    /// holds the one that follows it.
    /// </summary>
    private static GameItemData[] Chain => ChainOn(223);

    [Fact]
    public void Spins_move_the_missions_their_rewards_reach_the_inbox_and_midnight_brings_new_ones()
    {
        using var guest = WithChainOnHisGame();
        // 36 hours after the start of today is twelve hours into tomorrow, so the day can't change
        // by itself during the fifty rounds, whatever the hour at which the test starts.
        guest.Now = Days.StartOf(Days.Of(guest.Now)).AddHours(36);
        guest.Enter();
        Open(guest);
        // Read now, while the first step is still open, to be compared later with the amount of
        // the gift.
        var award = Chain[0].g_lAward;
        Assert.Equal((6, 100), (Missions.DailyMissions.Count, Missions.DailyMissions.Sum(mission => mission.g_iAward)));
        guest.Spin("plain");
        guest.Frames(10);
        Assert.Equal(0, Spins.currentProgressValue); // not before the reels have stopped
        guest.UntilRoundEnds();
        // One spin counts for two missions at once, the daily one and the chain's first step.
        guest.Until(() => (Spins.currentProgressValue, Chain[0].currentProgressValue) == (1, 1), "the progress");

        guest.Restart();
        guest.Enter();
        // Starts at 1 because the spin before the restart must still count: 1 + 49 makes the fifty
        // that complete both missions.
        for (var spin = 1; spin < 50; spin++)
        {
            guest.Spin("plain");
            guest.HurryToRoundEnd();
        }
        Open(guest);
        // The first step is done, the second has taken its place and the third waits for its turn.
        Assert.Equal(
            [(true, false), (false, true), (false, false)],
            Chain.Select(m => (m.isComplete, m.isProgressing))
        );
        Assert.Equal(0, Chain[1].currentProgressValue); // it asks for wins, and there were none
        Assert.True(Spins.g_bIsComplete);
        // A lookup yields an empty sequence for a kind that is absent, so a missing gift fails in
        // the assertions below and not here.
        var gifts = guest.Account.Gifts.Waiting(guest.Now).ToLookup(gift => gift.Kind);
        Assert.Equal((award, 223), gifts[EGiftIndex.GameMission].Select(gift => (gift.Amount, gift.Game)).Single());
        // One gift is due for each threshold that the points have reached. The number is worked
        // out from the client's own table, so it holds for whichever other missions the fifty
        // rounds happened to fulfil.
        Assert.Equal(
            Missions.DailyAwards.Count(threshold => threshold.g_iPoint <= Missions.g_lUserPoint),
            gifts[EGiftIndex.Mission].Count()
        );

        guest.PassMidnight();
        guest.Until(() => Spins.currentProgressValue == 0, "the new day's missions");
        guest.Seconds(1);
        Assert.Equal(0, Missions.g_lUserPoint);
        Assert.True(Chain[0].isComplete); // a chain that is under way outlasts the day
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Opened_in_mid_round_the_window_gives_nothing_of_it_away_and_takes_the_back_key()
    {
        using var guest = WithChainOnHisGame();
        guest.Enter();
        guest.Spin("free games");
        guest.Seconds(0.5);
        Open(guest);
        // Does what the back key does: the panel must be gone before it is opened a second time.
        ScreenMgr.DoScreenEvent();
        Assert.Empty(Stage.Persistent.GetBelow<Mission>());
        Open(guest);
        // The zeros below prove something only while the round is still running, hence the check
        // of IsPlaying.
        Assert.True(guest.IsPlaying && Chain[0].isProgressing);
        Assert.All(Missions.DailyMissions, mission => Assert.Equal(0, mission.currentProgressValue));
        Assert.Equal(0, Chain[0].currentProgressValue);
        guest.UntilRoundEnds();
        guest.Until(() => (Spins.currentProgressValue, Chain[0].currentProgressValue) == (1, 1), "the progress");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void What_is_asked_for_while_a_round_ends_is_true_before_the_next()
    {
        using var guest = WithChainOnHisGame();
        guest.Enter();
        // These steps run between the end of one round and the next bet. The one registered here
        // asks for the missions at just that moment, and it must report its end, or the queue
        // would wait for it.
        var steps = Guest.LobbyObject.g_beforeAutoBetEventMgr;
        steps.RegisterEvent(
            0,
            () =>
            {
                Missions.OpenMissionPanel();
                steps.OnEventEnd();
            }
        );
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.Seconds(0.5);
        // Exactly one: the round may be neither missing from the answer nor added to it a second
        // time.
        Assert.Equal((1, 1), (Spins.currentProgressValue, Chain[0].currentProgressValue));
    }

    [Fact]
    public void Who_leaves_in_mid_round_finds_that_round_counted_in_the_next_game()
    {
        using var guest = WithChainOnHisGame();
        guest.Enter();
        guest.Spin("plain");
        guest.Leave();
        // Goes straight to the scene of game 223 after leaving, so that the count has to come from
        // the house and not from a round that was watched to its end.
        XMain.instance!.LoadSceneWithLoading(GameBook.SceneName(223));
        guest.UntilSeated();
        Open(guest);
        Assert.Equal((1, 1), (Spins.currentProgressValue, Chain[0].currentProgressValue));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_mission_leads_from_one_game_into_its_own()
    {
        using var guest = WithChainOnHisGame();
        guest.Enter();
        Open(guest);
        // He already sits in the chain's game, so none of its missions offers to take him there.
        Assert.DoesNotContain(Chain, mission => mission.g_bCanPressBtnGo);
        // The captions mean game missions, go and download; the other game has to be fetched
        // before it can be entered.
        guest.Press("遊戲任務");
        guest.Press("前往");
        guest.Press("下載");
        // Neither 0 nor the game he came from will do, so the wait ends only in a third one.
        guest.Until(() => XMain.instance!.GameID is not (0 or 223), "the other game");
        guest.UntilSeated();
        Assert.Empty(Stage.Persistent.GetBelow<Mission>());
    }

    [Theory]
    [InlineData(223, 10_000_000)] // fifty of the level's highest bets
    [InlineData(24, 1_500_000)] // it takes no more than 30,000
    public void A_mission_asks_for_no_higher_bets_than_its_game_takes(int game, long wins)
    {
        // The bet is 200,000 in both cases, and the target is fifty times what the game accepts of
        // it: 50 × 200,000 = 10,000,000 for game 223, but 50 × 30,000 = 1,500,000 for game 24.
        using var guest = WithChainOn(game, bet: 200_000);
        guest.SignIn();
        Open(guest);
        Assert.Equal(wins, ChainOn(game)[1].targetValue);
    }

    /// <param name="atMidnight">From then on it asks for the bets that he makes.</param>
    [Theory]
    [InlineData(2_000_000, false)]
    [InlineData(1_000_000, true)]
    public void Who_has_done_more_than_a_mission_asks_for_now_gets_its_reward_and_goes_on(long done, bool atMidnight)
    {
        // The chain stands at its second step. At this bet game 24 asks for 1,500,000, so
        // 2,000,000 is already enough after a restart, while 1,000,000 is enough only once
        // midnight has brought a lower target.
        using var guest = WithChainOn(24, bet: 200_000, reached: 1, done);
        guest.SignIn();
        if (atMidnight)
        {
            guest.PassMidnight();
            guest.Seconds(1);
        }
        else
            guest.Restart();
        Open(guest);
        // Just one gift: the first step was furnished as reached and must not be paid again.
        Assert.Single(guest.Account.Gifts.Waiting(guest.Now), gift => gift.Kind == EGiftIndex.GameMission);
        Assert.Equal(
            [(true, false), (true, false), (false, true)],
            ChainOn(24).Select(m => (m.isComplete, m.isProgressing))
        );
        Assert.Empty(guest.Errors);
    }

    /// <param name="done">By an older version, which didn't keep what it had paid: there, today's level counts.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_threshold_goes_on_showing_what_it_has_paid_when_the_level_rises(int done)
    {
        using var guest = new Guest
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    // One spin fulfils this goal, and its 20 points reach the first threshold. No
                    // record of payments is kept with it, which is what matters when Done is 1.
                    var spin = new
                    {
                        Kind = Kind.GetSpin,
                        Target = 1,
                        Points = 20,
                        Done = done,
                    };
                    account.Keep(
                        "missions.daily",
                        new
                        {
                            Date = Days.Of(house.Clock.UtcNow),
                            Goals = new[] { spin },
                            Played = Array.Empty<int>(),
                        }
                    );
                },
        };
        guest.Enter();
        guest.Spin("plain");
        guest.UntilRoundEnds();
        var account = guest.Account;
        // Raised after the round, so that a threshold paid at the old level can be told from one
        // reckoned at the new level.
        account.Level = 12;
        guest.Restart();
        Open(guest);
        // With done = 0 the first threshold was paid during this test and stays at 10,000. With
        // done = 1 nothing tells what was paid, so it is scaled to level 12 like the other two.
        Assert.Equal(
            [done == 0 ? 10_000 : account.Scaled(10_000), account.Scaled(25_000), account.Scaled(75_000)],
            Missions.DailyAwards.Select(threshold => threshold.g_lAward)
        );
    }

    [Fact]
    public void A_mission_that_is_told_twice_counts_once_and_empty_lists_are_shown()
    {
        using var guest = new Guest();
        guest.SignIn();
        Open(guest);
        // The mission's number is cast to one byte, so it must be below 256. The closing 9 is the
        // progress that is expected below.
        byte[] done = [0, 248, 2, 0, 0, (byte)Spins.g_iMissionNumber, 1, .. new byte[11], 9];
        Missions.recvDailyMissionData(ref done);
        Missions.recvDailyMissionData(ref done);
        // 10 points and not 20, although the same message came twice.
        Assert.Equal((10, 9), (Missions.g_lUserPoint, Spins.currentProgressValue));
        foreach (
            var empty in (byte[][])
                [
                    [0, 11, 0, 0],
                    [0, 11, 1, 0],
                    [0, 248, 1, .. new byte[10]],
                ]
        )
        {
            // A foreach variable can't be passed by ref, hence the copy. The second byte then
            // decides which of the two parsers gets the message: 11 for the game missions, 248 for
            // the daily ones.
            var payload = empty;
            _ =
                payload[1] == 11
                    ? Missions.RecvGameMissionData(ref payload)
                    : Missions.recvDailyMissionData(ref payload);
        }
        // Lets the emptied lists be drawn, since an error might come only then.
        guest.Frames(2);
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Only an argument that is exactly 1 turns to the singular, so 11 keeps its plural. A tab
    /// separates the arguments, thousands get a comma, and without arguments the format is left as
    /// it is.
    /// </summary>
    [Theory]
    [InlineData("Spin {0} times", "1", "Spin once")]
    [InlineData("Spin {0} times", "11", "Spin 11 times")]
    [InlineData("Get {0} spins in {1}", "1\tTroy", "Get 1 spin in Troy")]
    [InlineData("Spin {0} times", "1001", "Spin 1,001 times")]
    [InlineData("As {0} is", "", "As {0} is")]
    public void A_missions_text_takes_its_arguments(string format, string arguments, string text) =>
        Assert.Equal(text, DailyItemData.ContentOf(format, arguments));

    /// <summary>
    /// Gives an empty array if no chain belongs to the game, and then indexing into it throws.
    /// </summary>
    private static GameItemData[] ChainOn(int game) =>
        [.. Missions.OnRequestGameItemData().Where(mission => mission.g_iGameNumber == game)];

    private static Guest WithChainOnHisGame() => WithChainOn(223, bet: 5000);

    /// <summary>The house would draw its chains among all open games.</summary>
    private static Guest WithChainOn(int game, int bet, int reached = 0, long done = 0)
    {
        var chain = new
        {
            Game = game,
            Bet = bet,
            Reached = reached,
            Done = done,
        };
        // Kept before the guest signs in, and dated by the house's clock, which a test may move,
        // not by the machine's.
        return new()
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                    account.Keep(
                        "missions.games",
                        new { Date = Days.Of(house.Clock.UtcNow), Chains = new[] { chain } }
                    ),
        };
    }

    /// <summary>
    /// Needs a guest who is signed in. If the missions are still there from an earlier opening, the
    /// wait ends at once, and only the half second gives a new answer time to arrive.
    /// </summary>
    private static void Open(Guest guest)
    {
        Missions.OpenMissionPanel();
        guest.Until(() => Missions.DailyMissions.Count > 0, "the missions");
        guest.Seconds(0.5);
    }
}
