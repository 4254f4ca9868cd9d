using System.Text;
using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>Lists the player's gifts and hands them over, and pays for an advert each hour.</summary>
[LobbyFeature(0, Command)]
internal sealed class Inbox : HouseService
{
    private const byte Command = (byte)EMainCommand.InBox;
    private const byte Page = 31;
    private const byte Collected = 33;
    private const byte CollectOne = 34;
    private const byte AllCollected = 38;
    private const byte CollectAll = 41;
    private const byte Advert = 100;
    private const int PageSize = 50;
    private const string AdvertWait = "inbox.advert";
    private const string WelcomeWait = "inbox.welcome";
    private const int WelcomeText = 520197;
    private const long WelcomeCoins = 10_000;

    private static readonly TimeSpan AdvertPeriod = TimeSpan.FromHours(1);
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(36500);

    private int toldCount;

    private IEnumerable<Gift> Listed => Account.Gifts.Waiting(Clock.UtcNow).Where(gift => !IsOfFriend(gift));

    private int AdvertCoins => (int)Account.Scaled(5_000);

    /// <summary>The first count comes with the list that the client asks for.</summary>
    public override void Joined()
    {
        if (Account.TutorialStep == (int)NewPlayerStep.Default && TryStartWait(WelcomeWait, Lifetime))
            Give(new Gift(EGiftIndex.Other, WelcomeCoins) { Content = $"{WelcomeText}" });
        toldCount = Listed.Count();
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [_, _, Page, ..]:
                TellGifts();
                break;
            case [_, _, CollectOne, .. var digits]:
                HandOver(long.TryParse(Encoding.Unicode.GetString(digits), out var key) ? key : 0);
                break;
            case [_, _, CollectAll, ..]:
                HandOverAll();
                break;
            case [_, _, Advert, 1, ..]:
                TellAdvert();
                break;
            case [_, _, Advert, 2, ..] when TryStartWait(AdvertWait, AdvertPeriod):
                Account.Coins.Pay(AdvertCoins);
                break;
        }
    }

    /// <summary>Gifts come from everywhere, and expire by themselves.</summary>
    public override void Tick()
    {
        var count = Listed.Count();
        if (count == toldCount)
            return;
        toldCount = count;
        var news = new 封包解析();
        news.Add_Bytes([0, 10, 30]);
        news.Add_UShort_2((ushort)Math.Min(count, ushort.MaxValue));
        SendHeld(news);
    }

    /// <summary>These are shown and collected in the friends' window.</summary>
    private static bool IsOfFriend(Gift gift) => gift.Kind is EGiftIndex.FriendGiveHelp or EGiftIndex.FriendAskHelp;

    /// <summary>A gift that is gone is confirmed all the same: the client waits for its key.</summary>
    private void HandOver(long key)
    {
        if (Find<FriendHelp>()?.Answers(key) == true)
            return;
        Collect(key);
        var reply = ReplyWithMoney(Collected);
        reply.Add_String($"{key}");
        Send(reply);
        TellMoney(); // the client counts the next news of its wallet up, and must not take a later one for it
    }

    /// <summary>A discount begins to run when it is collected, so the player has to choose it by itself.</summary>
    private void HandOverAll()
    {
        foreach (var gift in Listed.Where(gift => gift.Kind != EGiftIndex.BetDiscount).ToArray())
            Collect(gift.Key);
        Send(ReplyWithMoney(AllCollected));
    }

    private 封包解析 ReplyWithMoney(byte kind)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, Command, kind]);
        reply.Add_ULong_6(Account.Coins.ToTell);
        return reply;
    }

    private void TellGifts()
    {
        var pages = Listed.Reverse().Chunk(PageSize).DefaultIfEmpty([]).ToArray();
        foreach (var gifts in pages)
        {
            var page = new 封包解析();
            page.Add_Bytes([0, Command, Page, 2, (byte)gifts.Length]);
            foreach (var gift in gifts)
            {
                page.Add_ULong_6(gift.Key);
                page.Add_Byte((byte)gift.Kind);
                page.Add_String_含長度(gift.Detail is { } detail ? $"{detail},{gift.Amount}" : $"{gift.Amount}");
                page.Add_String_含長度(gift.Content);
                page.Add_DateTime(gift.End.ToLocalTime());
                page.Add_UShort_2((ushort)gift.Game);
            }
            page.Add_Bool(gifts != pages[^1]);
            Send(page);
        }
    }

    private void TellAdvert()
    {
        var left = WaitLeft(AdvertWait, AdvertPeriod);
        var state = new 封包解析();
        state.Add_Bytes([0, Command, Advert, 1]);
        // the client's clock is a little behind, so "now" would still be a wait
        state.Add_DateTime((Clock.UtcNow + (left > TimeSpan.Zero ? left : -AdvertPeriod)).ToLocalTime());
        state.Add_int_3(AdvertCoins);
        Send(state);
    }
}
