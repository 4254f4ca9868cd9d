/*
 * Plays games through a Guest, who signs in, spins, loses the line and starts the program anew,
 * and compares the money that the client shows with the balance that the house holds. Numbers
 * feeds the theories that run over the whole book, while the other tests pick fixed games. The
 * usual path is Enter, Spin, UntilRoundEnds, AssertMoney and a look at Errors. Client state such
 * as BasicInfo.Money, XMain.instance and UIMsgBox is static, so guests playing at once would share
 * it; the tests must run one after another.
 */
using Engine;
using Games.Kit;
using Lobby;
using Public;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Tests.Games;

/// <summary>
/// What every game must do, whatever it is about. The games may be spread over processes: "GAMES=1/4" plays every fourth,
/// from the second on.
/// </summary>
[Trait("Category", "EveryGame")]
public sealed class EveryGameTests
{
    /// <summary>
    /// Paid in before the run through the deals, so that no bet is refused halfway for want of
    /// coins.
    /// </summary>
    private const long Plenty = 1_000_000_000;

    public static TheoryData<int> Numbers
    {
        get
        {
            // GAMES counts places in GameBook.All, not game numbers: 1/4 takes places 1, 5, 9 and
            // so on, and 0/4 to 3/4 together take each game once. Unset it is 0/1, which takes
            // them all, as i % 1 is 0. The first number must lie between 0 and one below the
            // second, or nothing is chosen.
            var part = (Environment.GetEnvironmentVariable("GAMES") ?? "0/1").Split('/').Select(int.Parse).ToArray();
            return new(GameBook.All.Where((_, i) => i % part[1] == part[0]).Select(game => game.Number));
        }
    }

    [Theory]
    [MemberData(nameof(Numbers))]
    public void Plays_every_deal_to_its_end_and_leaves_nothing_behind(int number)
    {
        var game = GameBook.Find(number)!;
        using var guest = new Guest(game);
        guest.Enter();
        guest.Account.Coins.Pay(Plenty);
        foreach (var deal in game.CreateCroupier().Deals)
        {
            guest.Spin(deal);
            guest.UntilRoundEnds();
            Assert.Null(guest.Deal);
            AssertMoney(guest, deal);
        }
        guest.PlayByItself(3, game.CreateCroupier().Deals.Last());
        AssertMoney(guest, "auto play");

        guest.Leave();
        guest.Frames(10);
        // Bundles are named with at least two digits, as in game05 or game223. Unloading may take
        // a few frames after leaving, but the bundle must be gone after ten.
        Assert.Null(AssetMgr.Instance.Bundles.Find($"game{number:00}"));
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [MemberData(nameof(Numbers))]
    public void A_round_survives_a_lost_line_and_a_new_start_of_the_program(int number)
    {
        var game = GameBook.Find(number)!;
        var feature = game.CreateCroupier().Deals.Last();
        using var guest = new Guest(game);
        guest.Enter();
        guest.Spin(feature);
        guest.CutLine();
        guest.UntilRoundEnds();
        AssertMoney(guest, "lost line");

        guest.Spin(feature);
        // The line is cut with the round under way: had it ended within these 120 frames,
        // IsPlaying would be false after the new start and the test would fail.
        guest.Frames(120);
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        Assert.True(guest.IsPlaying, "the rest of the round is shown");
        guest.UntilRoundEnds();
        AssertMoney(guest, "new start");

        // what has been seen is not shown again
        guest.CutLine();
        guest.StartProgram();
        guest.Enter();
        Assert.False(guest.IsPlaying);
        AssertMoney(guest, "second new start");
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [MemberData(nameof(Numbers))]
    public void Who_can_not_pay_does_not_play(int number)
    {
        using var guest = new Guest(GameBook.Find(number)!);
        guest.Enter();
        // the client does not know yet what the house knows
        Assert.True(guest.Account.Coins.TryCharge(guest.Account.Coins.Balance));
        // The coins were taken at the house only, so this is still the old sum. It must stay on
        // show until the refusal is confirmed, with no bet deducted.
        var before = BasicInfo.Money;
        guest.Spin();
        guest.Until(() => UIMsgBox.IsShow, "the refusal");
        Assert.Equal(before, BasicInfo.Money);
        Assert.Equal(0, guest.Account.Coins.Balance);

        // after the OK the player hears what he has, and can't spin for more
        guest.Frames(60);
        Guest.PressOk();
        guest.Until(() => BasicInfo.Money == 0, "the news about the money");
        guest.Frames(60);
        Assert.False(guest.Panel.IsCurrentBetValueAvailable);
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData(0, 8)]
    [InlineData(0, 14)]
    [InlineData(9, 5)]
    public void A_spin_outlives_a_line_that_is_dead_for_a_while(int secondsBeforeBet, int secondsAfterBet)
    {
        foreach (var game in GameBook.All.Where(game => game.Number is 223 or 240))
        {
            using var guest = new Guest(game);
            guest.Enter();
            guest.SilenceLine();
            // The bet goes out on a line that is already silent. With (9, 5) the silence lasts 14
            // seconds as with (0, 14), but the bet falls into its last five.
            guest.Frames(secondsBeforeBet * Time.Rate);
            guest.Spin("plain");
            guest.Frames(secondsAfterBet * Time.Rate);
            guest.CutLine();
            guest.UntilRoundEnds();
            Assert.Null(guest.Deal);
            AssertMoney(guest, "dead line");
            Assert.Empty(guest.Errors);
        }
    }

    [Fact]
    public void A_line_that_stays_dead_ends_the_game_and_the_player_is_back_with_all_his_money()
    {
        using var guest = new Guest(GameBook.All[0]);
        guest.Enter();
        guest.SilenceLine();
        guest.Spin("plain");
        guest.Until(() => !XMain.instance!.IsInGame, "the end of the game");
        Assert.True(UIMsgBox.IsShow);
        guest.CutLine();
        guest.SignIn();
        AssertMoney(guest, "dead line");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_new_level_is_greeted_as_soon_as_its_round_has_been_shown()
    {
        using var guest = new Guest(GameBook.All[0]);
        guest.Enter();
        guest.Spin();
        guest.Account.GainExperience(guest.Account.ExperienceOfLevel);
        guest.Frames(10);
        Assert.Equal("1", BarLevel());
        guest.UntilRoundEnds();
        guest.Until(() => BarLevel() == "2", "the new level");

        static string BarLevel() => XMain.instance!.lobby!.basicInfo!.PlayerLevel!.Text;
    }

    [Fact]
    public void Who_runs_out_of_money_is_helped_and_plays_on()
    {
        using var guest = new Guest(GameBook.All[0]);
        guest.Enter();
        // Leaves exactly one bet: with 10,000 coins and a bet of 1,000, 9,000 are taken. The plain
        // round must then end at 0.
        Assert.True(guest.Account.Coins.TryCharge(guest.Account.Coins.Balance - guest.Panel.TotalBetValue));
        guest.Spin("plain");
        guest.UntilRoundEnds();
        Assert.Equal(0, BasicInfo.Money);
        guest.Until(() => Offer is { banner.Active: true }, "the offer");
        for (var press = 0; press < 3; press++)
            Offer!.watchAD.Click.Call();
        guest.Until(() => BasicInfo.Money > 0, "the coins");
        AssertMoney(guest, "help");
        guest.Spin();
        guest.UntilRoundEnds();
        AssertMoney(guest, "the next spin");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_comes_without_money_is_helped_at_once()
    {
        using var guest = new Guest(GameBook.All[0]);
        guest.SignIn();
        Assert.True(guest.Account.Coins.TryCharge(guest.Account.Coins.Balance));
        guest.StartProgram();
        guest.Enter();
        guest.Until(() => Offer is { banner.Active: true }, "the offer");
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Null while no panel exists, so callers poll it anew; a second panel would make
    /// SingleOrDefault throw.
    /// </summary>
    private static BankruptPanel? Offer => Stage.Persistent.GetBelow<BankruptPanel>().SingleOrDefault();

    /// <summary>
    /// Both sides carry the label, so that a failure names the moment as well as the two sums.
    /// </summary>
    private static void AssertMoney(Guest guest, string after) =>
        Assert.Equal($"{after}: {guest.Account.Coins.Balance}", $"{after}: {BasicInfo.Money}");
}
