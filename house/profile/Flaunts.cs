using Communication;

namespace House;

/// <summary>Every ten minutes a friend who is online shows off a badge of his.</summary>
[LobbyFeature]
internal sealed class Flaunts : HouseService
{
    private TimeSpan next;

    public override void Joined() => next = Clock.Elapsed + TimeSpan.FromMinutes(10);

    public override void Received(byte[] payload) { }

    public override void Tick()
    {
        if (Clock.Elapsed < next)
            return;
        Joined();
        // the client words any other number as "all achievements"
        var deeds =
            from friend in Find<Friendships>()!.Friends
            where friend.IsOnlineAt(Clock.UtcNow)
            from id in Profile.Of(friend, Today).Career.Reached
            where id % 5 == 0
            select (friend, id);
        if (deeds.Shuffled(Random) is not [var (who, badge), ..])
            return;
        var news = new 封包解析();
        news.Add_Bytes([0, 15, 18]);
        news.Add_String_含長度("");
        news.Add_String_含長度(who.Name);
        news.Add_Byte((byte)(badge / 1000));
        news.Add_int_4(badge);
        news.Add_Byte((byte)who.Image);
        Send(news);
    }
}
