/*
 * Plays the friends' window against the house: invitations, suggestions, help and gifts, and who
 * is online. WithFriends prepares an account with a chosen number of friends and signs in; the
 * tests then press buttons and compare the client's lists in Friends with the account in the
 * house. Forge sends packets that the buttons would not, to show that the house checks for itself.
 * The client's list holds one fake friend more than the account, which explains the sums that
 * differ by one.
 */
using Engine;
using House;
using Lobby.Inbox;
using static Tests.Features.Socialising;

namespace Tests.Features;

public sealed class FriendTests
{
    [Fact]
    public void Invitations_are_accepted_or_rejected_and_a_friend_is_removed()
    {
        using var guest = WithFriends(0);
        guest.Press("好友");
        // The fake friend takes up a place, so an account without friends shows 1 of 50.
        guest.See("我的好友 1/50");
        Assert.True(Friends.MyFriendDataList[0].IsFakeFriend);
        guest.Press("請求");
        // Kept before the list changes: the first is accepted, the second rejected, and the third
        // must be the one left after the restart.
        var (first, third) = (Friends.RequestFriendDataList[0], Friends.RequestFriendDataList[2]);
        // the next row slides under the mouse
        guest.DoubleClick("接受");
        // Two and not three: the second click of the double click must not accept the row that has
        // moved up.
        guest.See("我的好友 2/50");
        guest.Press("Reject");
        // Tries to accept someone who has sent no invitation. The check after the restart finds
        // the first sender as sole friend, so the house must have refused.
        guest.Forge(
            [6, 4, 1],
            People
                .All.First(one => !guest.Account.Ties.Invitations.ContainsKey(one.UserId) && one.UserId != first.UserID)
                .UserId
        );
        guest.Restart();
        guest.Until(() => Friends.RequestFriendDataList.Count == 1, "the invitation that is left");
        Assert.Equal(third.UserID, Friends.RequestFriendDataList[0].UserID);
        Assert.Equal([first.UserID], guest.Account.Friends);

        guest.Press("好友");
        guest.Press("RemoveFriend");
        guest.Confirm(25214, first.DisplayName);
        guest.Until(() => guest.Account.Friends.Count == 0, "the removal");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Suggested_players_come_by_pages_and_most_accept_also_while_the_player_is_away()
    {
        using var guest = WithFriends(0);
        guest.Press("好友");
        guest.Press("推薦好友");
        guest.Until(() => Friends.SuggestFriendDataList.Count == 10, "a page");
        // A second without scrolling shows that the next page does not come by itself; dragging to
        // the end must fetch it.
        guest.Seconds(1);
        Assert.Equal(10, Friends.SuggestFriendDataList.Count);
        Stage.Persistent.GetBelow<ScrollView>().Single().SetDragAmount(0, 1, false);
        guest.Until(() => Friends.SuggestFriendDataList.Count == 20, "the next page");
        for (var i = 0; i < 20; i++)
            guest.Press("邀請");

        Type("99999999");
        guest.Press("搜尋");
        guest.Until(() => !Shows(Friends.SuggestFriendDataList[0].DisplayName), "nobody");
        guest.Forge([52], People.All[0].UserId);
        guest.See(People.All[0].Name);

        guest.Restart(away: TimeSpan.FromMinutes(3));
        guest.Until(() => guest.Account.Ties.Invited.Count == 0, "their answers");
        // Who accepts varies, so the test asks for a range: all twenty have answered, and at least
        // 7 with yes.
        Assert.InRange(guest.Account.Friends.Count, 7, 20);
        guest.Until(() => Friends.MyFriendDataList.Count == guest.Account.Friends.Count + 1, "the list");
        Assert.Contains(1007, guest.Account.Career.Reached);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Friends_help_once_a_day_and_each_gift_pays_once()
    {
        using var guest = WithFriends(12);
        guest.Press("好友");
        Assert.False(Shows("求助"));
        ScreenMgr.DoScreenEvent();
        Friends.OpenToAskForHelp();
        guest.Press("全部求助");
        Assert.False(Shows("求助"));
        // Repeats the request for the twelve friends and adds a stranger. The count of gifts below
        // would exceed its bound if the friends answered twice in full.
        guest.Forge([254, 36], string.Join(';', guest.Account.Friends.Append(People.All[50].UserId)));
        guest.Now += TimeSpan.FromMinutes(1);
        guest.Seconds(2);
        var gifts = guest
            .Account.Gifts.Waiting(guest.Now)
            .Where(gift => gift.Kind == EGiftIndex.FriendGiveHelp)
            .ToList();
        // Some of the twelve friends help, not all: two to six gifts of 5,000.
        Assert.InRange(gifts.Count(gift => gift.Amount == 5_000), 2, 6);

        guest.Press("請求");
        guest.Press("送禮");
        for (var left = gifts.Count; left > 0; left--)
        {
            Stage
                .Persistent.GetBelow<Button>()
                .Last(button => button.Node.Find("Label")?.Get<Label>()?.Text == "領取")
                .Click.Call();
            // Waits for the answer to one gift before the next is taken, so that the loop never
            // clicks a button whose claim is still under way.
            guest.Until(() => !XMain.instance!.loadingMgr.IsLoading, "the gift");
        }
        // Claims the first gift again by its key. The list was copied before the gifts were taken,
        // so its sum still tells what each should have paid once.
        guest.Forge([254, 34], $"{gifts[0].Key}");
        Assert.Equal(Economy.StartCoins + gifts.Sum(gift => gift.Amount), guest.Account.Coins.Balance);
        guest.AssertBarShowsBalance();

        guest.PassMidnight();
        guest.Until(() => Friends.IsCanAskForHelpFirendExist, "a new day");
        guest.Until(() => Friends.RequestFriendDataList.Exists(one => one.type == RequestData.Type.Gift), "its gifts");
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Who_has_no_room_for_another_friend_is_invited_no_more_and_can_refuse_the_last_who_did()
    {
        using var guest = WithFriends(48);
        guest.Press("好友");
        guest.Press("請求");
        guest.Press("接受");
        guest.See("我的好友 50/50");
        // The list is full with 49 friends and the fake one, so accepting a remaining invitation
        // by packet must change nothing.
        guest.Forge([6, 4, 1], Inviting()[0]);
        Assert.Equal(49, guest.Account.Friends.Count);

        var last = Inviting();
        guest.PassMidnight();
        guest.Until(() => guest.Account.Ties.Day == Days.Of(guest.Now), "the new day");
        guest.Seconds(1);
        // A new day normally brings invitations, but a full list must keep yesterday's as they
        // were, and they can still be refused.
        Assert.Equal(last, Inviting());
        guest.Press("Reject");
        guest.Press("Reject");
        guest.Until(() => guest.Account.Ties.Invitations.Count == 0, "the refusals");
        Assert.Empty(guest.Errors);

        static string[] Inviting() =>
            [
                .. Friends
                    .RequestFriendDataList.Where(one => one.type == RequestData.Type.Invite)
                    .Select(one => one.UserID),
            ];
    }

    [Fact]
    public void A_week_away_leaves_one_day_of_requests_and_friends_come_and_go_by_their_hours()
    {
        using var guest = WithFriends(48);
        guest.Restart(away: TimeSpan.FromDays(8));
        guest.Until(() => Friends.MyFriendDataList.Count == 49 && Friends.RequestFriendDataList.Count > 0, "the lists");
        // Eight days away must not pile up eight days' invitations.
        Assert.Single(Friends.RequestFriendDataList, one => one.type == RequestData.Type.Invite);

        guest.Press("好友");
        guest.Press("推薦好友");
        guest.Until(() => Friends.SuggestFriendDataList.Count == 10, "a page");
        guest.Now += TimeSpan.FromHours(3);
        // A default offlineTime stands for being online. The fake friend, first in the list, is
        // skipped because it has no entry to compare with among People.
        guest.Until(
            () =>
                Friends
                    .MyFriendDataList.Skip(1)
                    .Select(one => (one.UserID, one.offlineTime))
                    .Concat(Friends.SuggestFriendDataList.Select(one => (one.UserID, one.offlineTime)))
                    .All(one => People.Find(one.UserID)!.IsOnlineAt(guest.Now) == (one.offlineTime == default)),
            "who is online now"
        );
        var away = Friends.MyFriendDataList.Where(one => one.offlineTime != default).ToList();
        ((ManualClock)Stage.Clock).Advance(TimeSpan.FromDays(-2));
        // After the clock has gone back two days, a plain difference of times would be negative;
        // whoever was away must still have a time above zero, since zero would read as online.
        Assert.All(Friends.MyFriendDataList.Intersect(away), one => Assert.True(one.offlineTime > TimeSpan.Zero));
        (double Hours, string Text)[] ages =
        [
            (0.001, "1 分鐘前"),
            (0.99, "59 分鐘前"),
            (1.99, "1 小時前"),
            (167, "6 天前"),
            (13 * 24, "1 週前"),
            (30 * 24, "一個月前"),
        ];
        // Ages are rounded down but never below one minute: 0.99 hours is 59.4 minutes and gives
        // 59, 167 hours lack one hour to seven days and give 6.
        Assert.All(ages, age => Assert.Equal(age.Text, TimeUnitSingularMsgHelper.Ago(TimeSpan.FromHours(age.Hours))));
        (double Hours, string Text)[] ends =
        [
            (1, "一天內到期"),
            (24, "一天內到期"),
            (25, "2 天內到期"),
            (47, "2 天內到期"),
        ];
        // Time left is rounded up instead: 24 hours are still within one day, 25 already within
        // two.
        Assert.All(
            ends,
            end => Assert.Equal(end.Text, TimeUnitSingularMsgHelper.EndsWithin(TimeSpan.FromHours(end.Hours)))
        );
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void All_requests_of_a_player_go_when_the_server_takes_them_back()
    {
        using var guest = WithFriends(0);
        var senders = Friends.RequestFriendDataList.ConvertAll(one => one.UserID);
        // The packet is an 8 followed by the player's id in UTF-16. The ids were copied
        // beforehand, so the middle one can be missed from the list.
        Friends.RcvRequestOrTutorialData(new([8, .. System.Text.Encoding.Unicode.GetBytes(senders[1])]));
        Assert.Equal([senders[0], senders[2]], Friends.RequestFriendDataList.Select(one => one.UserID));
    }

    /// <summary>
    /// Starts at nine on the next morning, which leaves the tests hours before midnight, and
    /// returns once requests have arrived. The caller owns the guest and must dispose it.
    /// </summary>
    private static Guest WithFriends(int count)
    {
        var guest = new Guest
        {
            Furnish = house =>
                house.Accounts.Prepare = account =>
                {
                    account.Friends.AddRange(People.All.Take(count).Select(person => person.UserId));
                    account.Ties.KnowsTheWindow = true;
                },
        };
        guest.Now = Days.StartOf(Days.Of(guest.Now).AddDays(1)).AddHours(9);
        guest.SignIn();
        guest.Until(() => Friends.RequestFriendDataList.Count > 0, "the lists");
        return guest;
    }
}
