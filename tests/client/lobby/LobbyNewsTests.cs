/*
 * Feeds hand-made messages to the wallet, clock and discount parts of a running lobby and checks
 * what they store, show and tell their listeners. Tell and Discount pack the fields in the order
 * in which they are read and call the receiving method directly, so the effect is there when the
 * helper returns. Steps is needed just where time itself has to act, as when the clock runs on or
 * a discount ends.
 */
using Communication;
using Engine;
using Lobby;

namespace Tests.Client;

/// <summary>What the server tells the lobby: wallet, clock, discounts.</summary>
public sealed class LobbyNewsTests : GameRoomStage
{
    private readonly global::Lobby.Lobby lobby;

    public LobbyNewsTests() => lobby = StartShell();

    private BasicInfo Player => lobby.basicInfo!;

    [Fact]
    public void Amounts_are_counted_up_only_after_a_reward_was_asked_for()
    {
        var money = new Node("Money", Player.Node);
        Player.m_lblPlayerCoins = money.AddLabel("");
        var running = Player.Node.AddNode("Running");
        Player.m_aniCoin = running.Add<BasicInfoMoneyAni>(animation =>
            (animation.m_lbMoney, animation.m_goSelf) = (running.AddLabel(""), running.AddNode("Shown"))
        );

        // This permits one count-up. The new amount is stored at once while the label gives way to
        // the running one; the later message comes without a permit, so the label stays.
        lobby.Wallet.setCanCoinAni();
        Tell(33, 5, 2_000_000);
        Assert.Equal((2_000_000, false), (Player.getCoins(), Player.m_lblPlayerCoins.Node.Active));
        Player.StopAddCoinAnimation();
        Player.m_lblPlayerCoins.Node.Active = true;
        Tell(33, 0, 3_000_000);
        Assert.Equal((3_000_000, true), (Player.getCoins(), Player.m_lblPlayerCoins.Node.Active));

        // Kind 1 goes to the bills and leaves the coins alone; kind 10, below, changes no coins
        // either.
        Tell(33, 1, 50);
        Assert.Equal((3_000_000, 50), (Player.getCoins(), Player.getBills()));
        Tell(33, 10, 1);
        Assert.Equal(3_000_000, Player.getCoins());
    }

    [Fact]
    public void The_clock_runs_on_and_tells_of_each_new_day_once()
    {
        var (days, answers) = (0, 0);
        lobby.Clock.subTimeToUpdate(() => days++);
        // two methods of one object, and the same one twice
        lobby.Clock.SubSecondTimeToUpdate(CountOne);
        lobby.Clock.SubSecondTimeToUpdate(CountTen);
        lobby.Clock.SubSecondTimeToUpdate(CountTen);
        // The saved date is the day before the one received, so the first message already counts
        // as a new day.
        XMain.instance!.localSetting.LobbySaveDate = "2024/01/04";

        // The year arrives as 113 and is read as 2024, an offset of 1911.
        byte[] time = [0, 99, 113, 1, 5, 9, 3, 7];
        lobby.Clock.RecvTime(ref time);
        Assert.Equal(new DateTime(2024, 1, 5, 9, 3, 7), lobby.Clock.g_dateServerTime);
        lobby.Clock.RecvTime(ref time);
        // Two messages make 2 x (1 + 10) = 22, so the listener added twice is called once per
        // message. The second message brings no new day.
        Assert.Equal((1, 22), (days, answers));
        Steps(61);
        Assert.Equal(8, lobby.Clock.g_dateServerTime.Second);

        // One removal is enough for the listener that was added twice. The count then goes from 22
        // to 23, which also shows that the seconds run by Steps called no listener.
        lobby.Clock.CanelSecondTSubTimeToUpdate(CountTen);
        SetTime(lobby, new(2024, 1, 6));
        Assert.Equal((2, 23), (days, answers));
        // Month 13 makes no date, so the message is dropped and the clock keeps its day.
        byte[] nonsense = [0, 99, 113, 13, 5, 9, 3, 7];
        lobby.Clock.RecvTime(ref nonsense);
        Assert.Equal(new DateTime(2024, 1, 6), lobby.Clock.g_dateServerTime.Date);

        // a clock that was ahead doesn't hold the days back that follow
        foreach (
            var (date, count) in (ReadOnlySpan<(DateTime, int)>)
                [(new(2025, 1, 6), 3), (new(2024, 1, 6), 3), (new(2024, 1, 7), 4)]
        )
        {
            // Going back to 2024/01/06 counts nothing, but the day after it counts as the fourth,
            // though 2025 was seen before.
            SetTime(lobby, date);
            Assert.Equal(count, days);
        }

        void CountOne() => answers++;
        void CountTen() => answers += 10;
    }

    [Fact]
    public void A_discount_runs_out_by_itself()
    {
        var told = new List<(float, string)>();
        lobby.Discount.g_OnBetCostRatioChanged += (ratio, length, _) => told.Add((ratio, length));
        Utility.ZibUtility.initJuxSystem("520105\t{0}h{1}\n520106\t{0}m\n520069\t{0}h\n");
        Discount(80, 90, TimeSpan.FromSeconds(0.5));
        Assert.Equal(0.8f, lobby.Discount.BetCostRatio);
        // Forty steps outlast the half second, and the ratio returns to 1 by itself. The end is
        // told with the length of the discount that ended, hence "1h30" twice.
        Steps(40);
        Discount(70, 45, TimeSpan.FromHours(1));
        Discount(100, 0, TimeSpan.Zero);
        // The second end in a row changes nothing and is not told.
        Discount(100, 0, TimeSpan.Zero);
        Discount(50, 60, TimeSpan.Zero); // refused: it would be over already
        Assert.Equal([(0.8f, "1h30"), (1, "1h30"), (0.7f, "45m"), (1, "45m")], told);
    }

    [Fact]
    public void A_discount_tells_once_that_it_spares_free_spins()
    {
        (byte Percentage, int Hours, bool Tells)[] news =
        [
            (80, 4, true),
            (80, 4, false), // at a return to the hall
            (99, 3, false), // at a table
            (80, 3, false),
            (50, 5, true), // another one on top
            (100, 0, false),
            (80, 1, true),
        ];
        XMain.instance!.changeSceneInWhere(XMain.EWhere.Lobby);
        lobby.g_ExtraSpinPacketParse.SetExtraSpin(3);
        foreach (var (percentage, hours, tells) in news)
        {
            Discount(percentage, 60, TimeSpan.FromHours(hours));
            // Percentage and hours are compared with themselves so that a failure names its row.
            Assert.Equal((percentage, hours, tells), (percentage, hours, UIMsgBox.IsShow));
            // The box must be closed here, or it would still be open when the next row is checked.
            if (tells)
                PressOk();
        }
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, 1)]
    [InlineData(49, 1)]
    [InlineData(50, 2)]
    [InlineData(19999, 6)]
    [InlineData(50000, 8)]
    public void Levels_belong_to_ranks(int level, int rank) => Assert.Equal(rank, global::Lobby.Lobby.GetRankLv(level));

    private void Tell(byte command, byte kind, long amount)
    {
        var news = new 封包解析();
        news.Add_Bytes([0, command, kind]);
        news.Add_ULong_6(amount);
        news.Add_DateTime(default);
        var payload = news.ToByteArray();
        lobby.Wallet.RcvUpdateCoin(ref payload);
    }

    /// <summary>
    /// The minutes are the length told to the player, the remaining time decides when the discount
    /// ends; the two need not agree.
    /// </summary>
    private void Discount(byte percentage, ushort minutes, TimeSpan remaining)
    {
        var news = new 封包解析();
        news.Add_Bytes([0, 50, 1, percentage]);
        news.Add_UShort_2(minutes);
        news.Add_TimeSpan(remaining);
        var payload = news.ToByteArray();
        lobby.Discount.RcvBetCostOff(ref payload);
    }
}
