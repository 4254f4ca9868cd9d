/*
 * Compares the coins on the bar with the house's balance while payments from several sources
 * overlap. Prizes holds one action for each way of being paid, and a theory runs them by name on a
 * guest whose account was furnished with what they need. The other tests take away the house's
 * news of coins, or let two count-ups overlap. All of them need a guest who has signed in, since
 * the actions work on the lobby.
 */
using House;
using Lobby;
using Lobby.Inbox;

namespace Tests.Features;

/// <summary>Whatever pays, and however its coins reach the bar, money from elsewhere may come meanwhile.</summary>
public sealed class MoneyTests
{
    private static readonly DateTime Later = new(2100, 1, 1);

    /// <summary>
    /// Each action only starts its payment and doesn't wait for the coins; that is left to the
    /// caller. The friend's gift and the achievement also need the entries that the theory puts
    /// into the account.
    /// </summary>
    private static readonly Dictionary<string, Action<Guest>> Prizes = new()
    {
        ["the shop's bonus"] = guest =>
        {
            Guest.LobbyObject.OpenShopPanel();
            guest.Press("免費領取");
        },
        ["a purchase"] = guest => guest.Buy("coins_199"),
        ["the survey"] = guest => guest.Forge([12, 1, 1]),
        ["an envelope"] = guest => guest.Forge([20, 2]),
        ["a friend's gift"] = guest => guest.Forge([254, 34], $"{guest.Account.Gifts.Waiting(guest.Now).Single().Key}"),
        ["a full book"] = guest =>
        {
            // One copy of each card of book 1 makes the book full, so that its reward can be
            // claimed.
            var book = CardCollection.CardsOf(1).ToDictionary(card => card, _ => 1);
            guest.Account.Keep(CardCollection.Kept, new CardCollection { Counts = book });
            guest.Forge([78, 4, 0, 0, 0, 1]);
        },
        ["an achievement"] = guest =>
        {
            guest.OpenProfile();
            guest.Press("AchievementTab");
            guest.Press("領取");
        },
        ["a gift in the inbox"] = guest =>
        {
            // Added behind the client's back, so the inbox has to be opened and the gift awaited
            // before it can be chosen.
            guest.Account.Gifts.Add(new Gift(EGiftIndex.Other, 5_000) { End = guest.Now.AddDays(7) }, guest.Now);
            var inbox = Guest.LobbyObject.g_InBoxPacketParse;
            inbox.OpenInBox();
            guest.Until(() => inbox.dataFactory.Gifts.Any(), "the gift");
            inbox.OnChooseItem(inbox.dataFactory.Gifts.First(), true);
        },
    };

    /// <summary>
    /// Strings instead of the actions themselves, so that each case has a readable name of its own.
    /// </summary>
    public static TheoryData<string> Names => [.. Prizes.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void The_bar_says_what_the_house_says_when_other_coins_come_with(string prize)
    {
        using var guest = new Guest
        {
            FindsCoins = true,
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    // In both lists: the achievement is reached, and its reward has not yet been
                    // collected.
                    account.Career.Reached.Add(223001);
                    account.Career.Waiting.Add(223001);
                    account.Gifts.Add(new Gift(EGiftIndex.FriendGiveHelp, 5_000) { End = Later }, DateTime.MinValue);
                },
        };
        guest.SignInToBuy();
        var before = guest.Account.Coins.Balance;
        Prizes[prize](guest);
        // A rise by a single coin is not taken for the prize.
        guest.Until(() => guest.Account.Coins.Balance > before + 1, prize);
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    /// <summary>Not every house tells the coins after a round, and not every result has a total.</summary>
    [Fact]
    public void A_prize_counts_alone_where_no_news_tells_of_the_rounds_before_it()
    {
        using var guest = new Guest();
        guest.Enter();
        // Without this handler the client isn't told its coins after a round and must get the
        // right sum from the results alone.
        XMain.instance!.delPacketProcessor((int)EMainCommand.UpdateCoin);
        foreach (var deal in new[] { "plain", "good win", "plain" })
        {
            guest.Spin(deal);
            guest.UntilRoundEnds();
        }
        guest.AssertMoney("the rounds");
        Prizes["the shop's bonus"](guest);
        // Waits for the reply and not for a balance, so that a wrong bar shows up in the
        // assertion.
        guest.Until(() => !XMain.instance.loadingMgr.IsLoading, "the reply");
        guest.AssertBarShowsBalance();
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void What_follows_a_count_up_comes_even_if_another_begins_meanwhile()
    {
        using var guest = new Guest();
        guest.SignIn();
        var followed = 0;
        BasicInfo.Promise(500).Redeem(playSound: true, () => followed++);
        guest.Seconds(1);
        // Begins one second after the first, and has nothing to follow it. The first one's
        // callback must still run, and the wait asks for exactly one call.
        BasicInfo.Promise(500).Redeem();
        guest.Until(() => followed == 1, "what follows the first");
    }
}
