using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>Gifts from friends, and asking for help both ways. They lie in the store of gifts, with the friend's id as content.</summary>
[LobbyFeature(0, (byte)EMainCommand.InBox)]
internal sealed class FriendHelp : HouseService
{
    private const int MostADay = 3;
    private const int DailyGift = 3_000;
    private const int AskedGift = 5_000;

    /// <summary>Fifty friends would otherwise bring twice as much as all else in a day.</summary>
    private const int MostHelpersADay = 5;

    /// <summary>They come by the day, and would pile up.</summary>
    private static readonly TimeSpan Lasts = TimeSpan.FromDays(7);

    /// <summary>Those that the friends' window has listed: it waits for an answer even where the gift is gone.</summary>
    private readonly HashSet<long> told = [];

    private Ties Ties => Account.Ties;

    private Friendships Friendships => Find<Friendships>()!;

    /// <summary>Whether collecting this key is answered here, and not by the inbox.</summary>
    public bool Answers(long key) => told.Contains(key);

    public override void Received(byte[] payload)
    {
        if (payload is not [_, _, var kind and (32 or 33 or 34 or 36), ..])
            return;
        var text = new 封包解析(payload, 3).Get_String();
        if (kind == 36)
            Ask(text.Split(';'));
        else if (!long.TryParse(text, out var key) || !Answers(key))
            return;
        else if (kind == 34)
            Deliver(key);
        else
            AnswerAsk(key, helps: kind == 32);
    }

    public void BeginDay()
    {
        Ties.Asked.Clear();
        foreach (var friend in Friendships.Friends.Shuffled(Random).Take(Random.Next(1, MostADay + 1)))
            Give(new(EGiftIndex.FriendGiveHelp, Account.Scaled(DailyGift)) { Content = friend.UserId }, Lasts);
        foreach (var friend in Friendships.Friends.Shuffled(Random).Take(Random.Next(1, MostADay + 1)))
            Give(new(EGiftIndex.FriendAskHelp, 0) { Content = friend.UserId }, Lasts);
    }

    public void DeliverDue()
    {
        foreach (var id in Ties.Helping.TakeDue(Clock.UtcNow, Ties.LongestWait))
        {
            var key = Give(new(EGiftIndex.FriendGiveHelp, Account.Scaled(AskedGift)) { Content = id }, Lasts);
            var news = new 封包解析();
            news.Add_Bytes([0, 6, 7]);
            Write(news, Account.Gifts.Find(key, Clock.UtcNow)!);
            Send(news);
        }
    }

    public void WriteWaiting(封包解析 list)
    {
        var waiting = Account
            .Gifts.Waiting(Clock.UtcNow)
            .Where(gift => gift.Kind is EGiftIndex.FriendGiveHelp or EGiftIndex.FriendAskHelp)
            .Take(byte.MaxValue)
            .ToList();
        list.Add_Byte((byte)waiting.Count);
        waiting.ForEach(gift => Write(list, gift));
    }

    private void Write(封包解析 to, Gift gift)
    {
        told.Add(gift.Key);
        to.Add_Byte((byte)(gift.Kind == EGiftIndex.FriendAskHelp ? RequestData.Type.Ask : RequestData.Type.Gift));
        to.Add_ULong_6(gift.Key);
        var sender = People.Find(gift.Content) is { } friend ? Profile.Of(friend, Today) : FriendRecord.Guide;
        FriendRecord.WriteRequest(to, sender, gift.End);
    }

    /// <summary>Each can be asked once a day. The guide always helps, of the others most, and all within a minute.</summary>
    private void Ask(string[] ids)
    {
        foreach (var id in ids.Except(Ties.Asked).ToArray())
        {
            var isGuide = id == FriendRecord.Guide.UserId;
            if (!isGuide && !Account.Friends.Contains(id))
                continue;
            Ties.Asked.Add(id);
            CountForMissions();
            if (isGuide || Random.Next(5) > 0 && CountToday("friends.helpers") <= MostHelpersADay)
                Ties.Helping[id] = Clock.UtcNow.AddSeconds(isGuide ? 3 : Random.Next(5, 60));
        }
    }

    private void AnswerAsk(long key, bool helps)
    {
        if (Account.Gifts.Find(key, Clock.UtcNow) is not { Kind: EGiftIndex.FriendAskHelp })
            return;
        Account.Gifts.Take(key, Clock.UtcNow);
        if (helps)
            CountForMissions();
    }

    private void CountForMissions() => Find<DailyMissions>()?.Count(Lobby.DailyMissionType.Friend);

    private void Deliver(long key)
    {
        Collect(key);
        Send([0, 6, 5, .. 封包解析.數值轉byte_6(key), .. 封包解析.數值轉byte_6(Account.Coins.ToTell)]);
    }
}
