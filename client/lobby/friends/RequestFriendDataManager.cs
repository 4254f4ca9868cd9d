/*
 * Holds the open requests as one list sorted by type, and drops them by sender, by key or by time.
 * InitDatas does the sorting for AddData too, and puts a new list in place of the old, so a
 * reference kept from before goes stale.
 */
using Engine;

namespace Lobby;

/// <summary>What other players have sent, and the player has not answered yet.</summary>
internal sealed class RequestFriendDataManager
{
    /// <summary>Invitations first, then asks, then gifts.</summary>
    public List<RequestData> DataList { get; private set; } = [];

    /// <summary>
    /// OrderBy is stable, so requests of one type keep their order and a new one goes behind its
    /// like.
    /// </summary>
    public void InitDatas(IEnumerable<RequestData> all) => DataList = [.. all.OrderBy(one => one.type)];

    public void AddData(RequestData request) => InitDatas(DataList.Append(request));

    public void UpdateData(RequestData news)
    {
        var his = DataList.FindAll(one => one.UserID == news.UserID);
        his.ForEach(one => one.Update(news));
        if (his.Count == 0)
            Log.Warn("收到Request的userID:" + news.UserID + "更新資料，但此玩家不在request列表");
    }

    public void RemoveDataByUserID(string userID) => DataList.RemoveAll(one => one.UserID == userID);

    public void RemoveDataByKey(long key) => DataList.RemoveAll(one => one.key == key);

    public void RemoveExpireData() => DataList.RemoveAll(one => one.expireDate <= ServerClock.BestKnownTime);
}
