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
        IFriendData.WritePresence(to, DataOf(who), offline, may, isUpdate);

    public static void WriteRequest(封包解析 to, Profile who, DateTime end) =>
        IFriendData.WriteRequest(to, DataOf(who), end.ToLocalTime());

    private static Public.PlayerData DataOf(Profile who) =>
        new()
        {
            QueryName = who.UserId,
            UserID = who.UserId,
            FacebookID = who.SocialId,
            Level = who.Level,
            AchievementID = who.Badge,
            ImageIndex = (byte)who.Image,
            DisplayName = who.Name,
        };
}
