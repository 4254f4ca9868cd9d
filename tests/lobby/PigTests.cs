/*
 * Follows the piggy bank from filling by play to the purchase that breaks it, also when the panel
 * is closed, the line is silent or the game is restarted in between. The house credits a pig's
 * coins at the purchase, but the bar holds them back until the pig has been seen to break. The
 * tests therefore compare both sums at different moments. Buy covers the steps of an ordinary
 * purchase and leaves the waiting to its caller.
 */
using House;

namespace Tests.Features;

public sealed class PigTests
{
    [Fact]
    public void The_pig_fills_by_play_greets_when_full_and_pays_once_even_if_closed_while_it_breaks()
    {
        using var guest = new Guest();
        guest.Enter();
        // Ten coins short of 720,000, so a single round fills it. Full, it is worth twice that,
        // the 1,440,000 that greets him after the restart.
        guest.Account.Keep(Pig.Kept, new Pig(0, 719_990));
        guest.Spin();
        guest.UntilRoundEnds();
        guest.Restart();
        guest.Until(() => Seen.Text("1,440,000") && Seen.Text("小豬撲滿"), "the full pig");
        var before = guest.Account.Coins.Balance;
        Buy(guest, "$1.99");
        guest.Until(() => Seen.Text("+1,440,000"), "the breaking");
        guest.Until(() => Seen.Text("2,592,000") && Guest.FindButton("$4.99") != null, "the next pig");
        guest.AssertBarShowsBalance();

        Buy(guest, "$4.99");
        guest.Until(() => Guest.FindButton("$4.99") == null, "the second breaking");
        // Closes the panel while the second pig is still breaking; its coins must reach the bar
        // all the same.
        ScreenMgr.DoScreenEvent();
        guest.AssertBarShowsBalance();
        // 1,440,000 for the first pig and 2,592,000 for the second, each paid once.
        Assert.Equal(before + 4_032_000, guest.Account.Coins.Balance);
        Assert.False(XMain.instance!.IsComeFromLogin);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_pig_that_is_delivered_at_the_next_start_breaks_though_nothing_greets_the_player_any_more()
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.FillPurse();
        Guest.LobbyObject.requestPurchase("pig_199");
        // The order matters: the purchase is requested first, then the line falls silent, and only
        // then does he pay. So the payment goes through and the delivery is left to the next
        // start.
        guest.SilenceLine();
        Shopping.Purchases.CancelLater(); // no reply is read any more
        guest.Press("付款");
        guest.Restart();
        guest.Seconds(5);
        guest.Confirm("還沒有完成");
        guest.Until(() => Seen.Text("+720,000"), "the breaking");
        guest.Until(() => Guest.FindButton("$4.99") != null, "the next pig");
        ScreenMgr.DoScreenEvent();
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_pig_bought_behind_a_closed_panel_breaks_later_and_its_coins_can_be_played_with_before()
    {
        using var guest = new Guest();
        guest.SignInToBuy();
        guest.Enter();
        var before = guest.Account.Coins.Balance;
        guest.FillPurse();
        Guest.LobbyObject.requestPurchase("pig_199");
        guest.Press("付款");
        guest.Until(() => guest.Account.Coins.Balance > before, "the purchase");
        guest.Seconds(1);
        XMain.instance!.send([0, 20, 2]);
        // The balance already holds the pig's coins, but the bar shows only the 5,000 of the
        // envelope until the pig breaks.
        guest.Until(() => Lobby.BasicInfo.Money == before + 5000, "the envelope's coins");
        guest.Spin("plain");
        guest.UntilRoundEnds();
        guest.AssertMoney("a round, which one can play with the pig's coins");

        // Opening the pig is what sets off the delayed breaking.
        Guest.LobbyObject.Feature<Lobby.PiggyBankPacketParse>().OnClickPig();
        guest.Until(() => Seen.Text("+720,000"), "the breaking");
        guest.Until(() => Guest.FindButton("$4.99") != null, "the next pig");
        ScreenMgr.DoScreenEvent();
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Only_a_pig_that_has_long_been_full_can_be_changed_for_a_cheaper_one()
    {
        using var guest = new Guest();
        guest.SignIn();
        // Full only since this moment, so the request for a smaller pig must be refused and the
        // size stays 2.
        guest.Account.Keep(Pig.Kept, new Pig(2, 8_000_000, guest.Now));
        XMain.instance!.send([0, 37, 2, 0]);
        guest.Seconds(1);
        Assert.Equal(2, guest.Account.Recall<Pig>(Pig.Kept)!.Size);

        guest.Restart(away: TimeSpan.FromDays(3));
        guest.Press("$1.99");
        guest.Press("換這隻");
        // The offer to change must be gone as well, since the smallest pig can't be changed for a
        // cheaper one.
        guest.Until(() => Seen.Text("1,440,000") && !Seen.Text("換這隻"), "the smallest pig, full");
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// Returns as soon as he has paid; the caller waits for the coins or the breaking.
    /// </summary>
    private static void Buy(Guest guest, string price)
    {
        guest.SignInToBuy();
        guest.FillPurse();
        guest.Press(price);
        guest.Press("付款");
    }
}
