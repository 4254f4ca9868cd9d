using Communication;
using Public;

/// <summary>Somebody in one of the lists of the friends' window.</summary>
public abstract class IFriendData : PlayerData
{
    /// <summary>The friend whom the server gives everybody, and whom the tutorial points at.</summary>
    public const string fakeFriendUserID = "65842136";

    public bool IsFakeFriend => UserID == fakeFriendUserID;

    /// <summary>The record of a friend or a suggestion, as the house and the tester send it.</summary>
    public static void WritePresence(封包解析 to, PlayerData who, TimeSpan offline, bool may, bool isUpdate) =>
        Write(
            to,
            who,
            isUpdate,
            () =>
            {
                to.Add_TimeSpan(offline);
                to.Add_Bool(may);
            }
        );

    public static void WriteRequest(封包解析 to, PlayerData who, DateTime end) =>
        Write(to, who, isUpdate: false, () => to.Add_DateTime(end));

    public static void Write(封包解析 to, PlayerData who, bool isUpdate, Action writeOwnFields)
    {
        to.Add_String_含長度(who.QueryName);
        to.Add_String_含長度(who.UserID);
        if (!isUpdate)
            to.Add_String_含長度(who.FacebookID);
        to.Add_int_3(who.Level);
        to.Add_int_3(who.AchievementID);
        writeOwnFields();
        to.Add_Byte(who.ImageIndex);
        to.Add_String_含長度(who.DisplayName);
    }

    /// <param name="isUpdate">The record of somebody who is known already has no social id.</param>
    /// <param name="readOwnFields">Reads what stands between the badge and the picture.</param>
    protected void Read(封包解析 data, bool isUpdate, Action readOwnFields)
    {
        (QueryName, UserID) = (data.Get_String_含長度(), data.Get_String_含長度());
        if (!isUpdate)
            FacebookID = data.Get_String_含長度();
        (Level, AchievementID) = (data.Get_int_3(), data.Get_int_3());
        readOwnFields();
        (ImageIndex, DisplayName) = (data.Get_Byte(), data.Get_String_含長度());
    }

    protected void Take(IFriendData news) =>
        (DisplayName, Level, AchievementID) = (news.DisplayName, news.Level, news.AchievementID);
}

public sealed class MyFriendData : IFriendData
{
    public const int MAX_FRIEND_COUNT = 50;

    public MyFriendData(封包解析 data, bool isUpdate = false) =>
        Read(data, isUpdate, () => (offlineTime, canAskForHelp) = (data.Get_TimeSpan(), data.Get_Bool()));

    /// <summary>Zero while he is online.</summary>
    public TimeSpan offlineTime
    {
        get => IsFakeFriend ? TimeSpan.Zero : field;
        set;
    }

    public bool canAskForHelp { get; set; }

    public bool CanRemove => !IsFakeFriend;

    public void Update(MyFriendData news)
    {
        Take(news);
        (offlineTime, canAskForHelp, ImageIndex) = (news.offlineTime, news.canAskForHelp, news.ImageIndex);
    }
}

public sealed class SuggestData : IFriendData
{
    /// <summary>A page of suggestions with fewer is the last.</summary>
    public const int expectGetSuggestCount = 10;

    public SuggestData(封包解析 data, bool isUpdate = false) =>
        Read(data, isUpdate, () => (offlineTime, canAdd) = (data.Get_TimeSpan(), data.Get_Bool()));

    public TimeSpan offlineTime { get; private set; }

    public bool canAdd { get; set; }

    public void Update(SuggestData news)
    {
        Take(news);
        (offlineTime, canAdd) = (news.offlineTime, news.canAdd);
    }
}

/// <summary>What another player has sent.</summary>
public sealed class RequestData : IFriendData
{
    public enum Type : byte
    {
        Invite,

        /// <summary>He asks for help; the answer is a gift.</summary>
        Ask,
        Gift,
    }

    public Type type { get; private init; }

    /// <summary>0 for the invitations of a full list.</summary>
    public long key { get; private init; }

    public DateTime expireDate { get; private set; }

    public static RequestData ReadInvite(封包解析 data) => new RequestData().ReadRest(data);

    public static RequestData ReadTyped(封包解析 data) =>
        new RequestData { type = (Type)data.Get_Byte(), key = data.Get_Long(6) }.ReadRest(data);

    public static RequestData ReadUpdate(封包解析 data)
    {
        var news = new RequestData();
        news.Read(data, isUpdate: true, () => { });
        return news;
    }

    public void Update(RequestData news) => Take(news);

    private RequestData ReadRest(封包解析 data)
    {
        Read(data, isUpdate: false, () => expireDate = data.Get_DateTime());
        return this;
    }
}
