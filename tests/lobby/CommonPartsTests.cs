/*
 * Runs the house and the client together through Guest and checks what several features rely on: a
 * command with more than one listener, timed coins, a discount and the calendar of events. A test
 * furnishes the house before the guest signs in, acts as the player, then compares the house's
 * balance or the diary with what the client shows. Prize and Noted are services planted in the
 * house to pay, answer or take notes. The lobby and the client are reached through statics, so the
 * assembly's tests must not run in parallel.
 */
using House;
using Lobby;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests.Features;

/// <summary>What all features stand on, from the real house to the real client.</summary>
public sealed class CommonPartsTests
{
    private readonly List<string> diary = [];

    private static EActivity Running => Guest.LobbyObject.g_activityFramework!.GetNowAcitvity();

    [Fact]
    public void Features_share_a_command_and_a_prize_that_its_page_adds_is_shown_once()
    {
        using var guest = new Guest
        {
            Furnish = house =>
            {
                // The odd 7 shows that the prepared account is the one in use: 1,000,000 to start
                // with + 7 + 500 from the prize = 1,000,507.
                house.Accounts.Prepare = account => account.Coins.Pay(7);
                house.AddToLobby(() => new Prize(), 15);
            },
        };
        guest.SignIn(); // which takes the answers of the command's other owners
        // AddPrize joins the command's other listeners and returns true for their packets too,
        // touching money only when the third byte is Prize.Kind. The 500 is promised at once and
        // redeemed later, so the two seconds' wait below must outlast that delay.
        Guest.LobbyObject.Hear(EMainCommand.PlayerDetail, AddPrize);
        XMain.instance!.send([0, 15, Prize.Kind]);
        guest.Until(() => guest.Account.Coins.Balance == 1_000_507, "the prize");
        guest.Seconds(2);
        guest.AssertBarShowsBalance();
        guest.Restart(away: TimeSpan.FromDays(3));
        Assert.Equal(1_000_507, BasicInfo.Money);
        Assert.Empty(guest.Errors);

        static bool AddPrize(ref byte[] payload)
        {
            if (payload[2] == Prize.Kind)
                Guest.LobbyObject.Later(1, BasicInfo.Promise(500).Redeem);
            return true;
        }
    }

    [Fact]
    public void Free_coins_grow_with_the_level_and_their_wait_outlasts_a_restart()
    {
        using var guest = new Guest { Furnish = house => house.Accounts.Prepare = account => account.Level = 25 };
        guest.SignIn();
        guest.Press("領取");
        guest.Until(() => guest.Account.Coins.Balance == 1_039_900, "twice a beginner's coins");
        guest.AssertBarShowsBalance();
        guest.Restart(away: TimeSpan.FromMinutes(10));
        guest.Seconds(1);
        // twenty minutes, less what the start has taken
        Assert.StartsWith("00:1", Guest.LobbyObject.g_BottomBar!.m_makeUpCoins.m_lbTime.Text);
        guest.PassMidnight();
        XMain.instance!.send([0, 33, 2]); // as the bar does when it has counted down
        guest.Press("領取");
        guest.Until(() => guest.Account.Coins.Balance == 1_079_800, "the next ones");
    }

    [Fact]
    public void A_discount_reaches_the_machine_which_charges_what_the_house_does()
    {
        using var guest = new Guest();
        guest.Enter();
        guest.Account.GrantDiscount(70, 30, guest.Now);
        guest.Until(() => guest.Panel.BetCostValue < guest.Panel.TotalBetValue, "the discount");
        // Worked out before the spin from the price the client shows. The client must reach this
        // sum once it has staked and the house once the round has ended, so the plain round may
        // win nothing.
        var due = Economy.StartCoins - guest.Panel.BetCostValue;
        guest.Spin("plain");
        Assert.Equal(due, BasicInfo.Money);
        guest.UntilRoundEnds();
        Assert.Equal(due, guest.Account.Coins.Balance);
    }

    [Fact]
    public void Events_take_turns_under_the_players_eyes_and_each_run_begins_and_finishes_once()
    {
        EActivity[] built = [EActivity.Bingo, EActivity.Christmas];
        using var guest = new Guest
        {
            Furnish = house =>
            {
                foreach (var id in built)
                    house.Calendar.Add(() => new Noted(id, diary), id);
                house.Calendar.Run([EActivity.ComingSoon, .. built]); // the first has no rules
            },
        };
        guest.Enter();
        var first = Running;
        // Which event the calendar starts with is left open; the test takes the running one as
        // first and the other as second.
        var second = built.Single(id => id != first);
        // Asked while it is not running, the second event must leave no line in the diary; the
        // same request to the first must leave one.
        Request(second);
        Request(first);
        guest.Spin("plain");
        // The line is cut in mid-round, yet the diary may show the round fed once and no second
        // beginning after the reconnection.
        guest.CutLine();
        guest.UntilRoundEnds();
        guest.Restart();
        guest.Until(() => Running == first, "the same run");
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.Until(() => Running == second, "the next event");
        guest.Restart(away: TimeSpan.FromDays(4));
        guest.Until(() => Running == second, "its next run");
        Assert.Equal(
            [
                $"{first} begins",
                $"{first} is asked",
                $"{first} is fed",
                $"{first} finishes",
                $"{second} begins",
                $"{second} finishes",
                $"{second} begins",
            ],
            diary
        );

        void Request(EActivity id)
        {
            Guest.LobbyObject.g_activityFramework!.SendRequestToServer([0, 147, (byte)id, 200]);
            guest.Frames(10);
        }
    }

    private sealed class Prize : HouseService
    {
        public const byte Kind = 200;

        public override void Received(byte[] payload)
        {
            if (payload[2] != Kind)
                return;
            Account.Coins.Pay(500);
            Send(0, 15, Kind);
        }
    }

    private sealed class Noted(EActivity id, List<string> diary) : EventService
    {
        public override void Begin() => diary.Add($"{id} begins");

        public override void Finish(EventRun run) => diary.Add($"{id} finishes");

        public override void Feed(SettledRound round) => diary.Add($"{id} is fed");

        /// <summary>
        /// The id in the packet is not compared here, so a request handed to the wrong event would
        /// appear in the diary under that event's name.
        /// </summary>
        public override void Received(byte[] payload)
        {
            if (payload[3] == 200)
                diary.Add($"{id} is asked");
        }
    }
}
