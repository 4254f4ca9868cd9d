using Communication;

namespace House;

/// <summary>How the lists of friends, requests and suggestions describe somebody.</summary>
internal static class FriendRecord
{
    /// <summary>Everybody's first friend: always there, always helpful, and without a profile.</summary>
    public static readonly Profile Guide = new(IFriendData.fakeFriendUserID, "小幫手", 99, 7, 0, 1004, new());

    /// <param name="may">Whether he can be asked for help, or be invited.</param>
    /// <param name="isUpdate">The record of somebody whom the client knows has no social id.</param>
    public static void WritePresence(封包解析 to, Profile who, TimeSpan offline, bool may, bool isUpdate = false) =>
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

    public static void WriteRequest(封包解析 to, Profile who, DateTime end) =>
        Write(to, who, isUpdate: false, () => to.Add_DateTime(end.ToLocalTime()));

    /// <summary>Zero while he is online; else to the nearest few minutes.</summary>
    public static TimeSpan OfflineFor(Person person, DateTime now)
    {
        var time = TimeSpan.Zero;
        while (!person.IsOnlineAt(now - time))
            time += TimeSpan.FromMinutes(time.TotalHours < 1 ? 7 : 60);
        return time;
    }

    private static void Write(封包解析 to, Profile who, bool isUpdate, Action writeOwnFields)
    {
        to.Add_String_含長度(who.UserId);
        to.Add_String_含長度(who.UserId);
        if (!isUpdate)
            to.Add_String_含長度(who.SocialId);
        to.Add_int_3(who.Level);
        to.Add_int_3(who.Badge);
        writeOwnFields();
        to.Add_Byte((byte)who.Image);
        to.Add_String_含長度(who.Name);
    }
}
