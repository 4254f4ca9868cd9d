/*
 * Keeps the friend list and ages the offline times in it without further news. An offlineTime of
 * zero means online and does not grow; any other value grows when DataList is read, by the time
 * since the last read. Find reads DataList, so lookups age the list too.
 */
using Engine;

namespace Lobby;

/// <summary>The player's friends. The times for which they have been offline grow by the device's clock.</summary>
public sealed class MyFriendDataManager
{
    private List<MyFriendData> m_listFriendData = [];
    private DateTime m_dateLastUpdateFriendOfflineTime;

    /// <summary>
    /// A friend at 5 minutes who is read 2 minutes later is at 7; a second read at once adds next
    /// to nothing, as the mark has moved.
    /// </summary>
    public List<MyFriendData> DataList
    {
        get
        {
            var now = Stage.Clock.UtcNow;
            // a clock that was set back brings nobody online
            if (now > m_dateLastUpdateFriendOfflineTime)
                foreach (var friend in m_listFriendData.Where(friend => friend.offlineTime != TimeSpan.Zero))
                    friend.offlineTime += now - m_dateLastUpdateFriendOfflineTime;
            // Moved even if the clock was set back, or no time would be added until it had passed
            // the old mark.
            m_dateLastUpdateFriendOfflineTime = now;
            return m_listFriendData;
        }
    }

    public void UpdateFriendData(List<MyFriendData> all) =>
        (m_listFriendData, m_dateLastUpdateFriendOfflineTime) = (all, Stage.Clock.UtcNow);

    public void UpdateFriendData(MyFriendData news)
    {
        if (Find(news.UserID) is { } friend)
            friend.Update(news);
        else
            Log.Warn("收到好友userID:" + news.UserID + "更新資料，但此玩家不在好友列表");
    }

    public void RemoveFriendData(string userID)
    {
        if (m_listFriendData.RemoveAll(friend => friend.UserID == userID) == 0)
            Log.Error("移除好友失敗，此人不存在於好友清單");
    }

    /// <summary>False for a stranger.</summary>
    public bool SetFriendOnline(string userID, string name)
    {
        if (FindForNotice(userID, "上線") is not { } friend)
            return false;
        (friend.DisplayName, friend.offlineTime) = (name, TimeSpan.Zero);
        return true;
    }

    /// <summary>
    /// One tick is the least that is not zero: enough to count as offline and to start growing.
    /// </summary>
    public void SetFriendOffline(string userID) => FindForNotice(userID, "下線")?.offlineTime = TimeSpan.FromTicks(1);

    public MyFriendData? Find(string userID) => DataList.Find(friend => friend.UserID == userID);

    private MyFriendData? FindForNotice(string userID, string notice)
    {
        var friend = Find(userID);
        if (friend == null)
            Log.Error($"收到好友{notice}通知，但此人不在好友清單中，此時好友數量：{m_listFriendData.Count}");
        return friend;
    }
}
