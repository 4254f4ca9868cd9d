using Communication;
using Engine;

namespace Lobby.Inbox;

/// <summary>Makes and keeps the inbox's entries: the server's gifts, and before them the advert and the shop's offers.</summary>
public sealed class DataFactory(InBoxPacketParse inbox)
{
    private const int OneDaySeconds = 86400;

    /// <summary>Before that level the player finds nothing but gifts.</summary>
    private const int OffersFrom = 3;

    private readonly List<ItemData> extraDataList = [];
    private List<ItemData> itemDataList = [];

    /// <summary>The last page of gifts announced another one.</summary>
    private bool hasNext;

    /// <summary>What the window shows.</summary>
    public IReadOnlyList<ItemData> totalDataList { get; private set; } = [];

    public IReadOnlyList<ItemData> Gifts => itemDataList;

    /// <summary>The gifts that were asked for and are not confirmed yet.</summary>
    public HashSet<long> itemsToRemove { get; } = [];

    public AdItemData adItem => field ??= Generated(new AdItemData());

    /// <summary>The server also tells it by itself, without the gifts.</summary>
    public int TotalGiftQuantity { get; set; }

    public int GetQuantity() => extraDataList.Sum(item => item.GetQuantity()) + TotalGiftQuantity;

    /// <summary>Reads a page of gifts. True when it was the last.</summary>
    public bool ParseGiftData(byte[] payload)
    {
        if (!hasNext)
        {
            itemDataList.Clear();
            RefreshExtraItem();
        }
        var data = new 封包解析(payload, 4);
        for (int left = data.Get_Byte(); left > 0; left--)
            ReadGift(data);
        hasNext = data.Get_Bool();
        if (hasNext)
            return false;
        itemDataList = [.. itemDataList.OrderBy(gift => gift.sortingType)];
        RefreshTotalList();
        return true;
    }

    /// <summary>Takes a gift off the list, and returns it if it was there.</summary>
    public ItemData? Remove(long id)
    {
        if (itemDataList.Find(gift => gift.idNumber == id) is not { } gift)
            return null;
        itemDataList.Remove(gift);
        RefreshTotalList();
        return gift;
    }

    public void ClearData()
    {
        extraDataList.Clear();
        itemDataList.Clear();
        totalDataList = [];
    }

    public void ClearNormalItem()
    {
        itemDataList.Clear();
        RefreshTotalList();
    }

    /// <summary>The kind of the last of the client's own entries that can be chosen now, or "".</summary>
    public string GetFirstExtraName()
    {
        RefreshExtraItem();
        return extraDataList.FindLast(item => item.EndTime < inbox.ServerTime)?.giftId.ToString() ?? "";
    }

    /// <summary>Whether a gift ends within a day, and in how many seconds that has to be asked again.</summary>
    public (bool hasUnderOneDay, int nextRefreshTime) GetNextRefreshData()
    {
        int[] left = [.. itemDataList.Select(gift => inbox.SecondsUntil(gift.EndTime)).Order()];
        return left is [< OneDaySeconds, ..] ? (true, left[0]) : (false, left.LastOrDefault() - OneDaySeconds);
    }

    private void ReadGift(封包解析 data)
    {
        try
        {
            var (id, kind) = (data.Get_Long(6), (EGiftIndex)data.Get_Byte());
            var (value, content) = (data.Get_String_含長度(), data.Get_String_含長度());
            var (end, game) = (data.Get_DateTime(), data.Get_int_2());
            var gift = ProduceItemData(kind) ?? throw new FormatException($"Type of Gift Not Found: {id}/ {kind}");
            (gift.idNumber, gift.giftId, gift.giftText, gift.infoContent) = (id, kind, value, content);
            (gift.EndTime, gift.daysLeft, gift.gameId) = (end, (end - inbox.ServerTime).Days, game);
            itemDataList.Add(Generated(gift));
        }
        catch (Exception error)
        {
            Log.Error("Inbox解析錯誤:" + error.Message);
        }
    }

    private static ItemData? ProduceItemData(EGiftIndex kind) =>
        kind switch
        {
            EGiftIndex.Mission or EGiftIndex.GameMission => new MissionItemData(),
            EGiftIndex.ExtraDayCoin => new ExtraDayCoinItemData(),
            EGiftIndex.MothersDayFoodIngredient => new MothersDayFoodItemData(),
            EGiftIndex.BetDiscount or EGiftIndex.FrameEffect => new RankItemData(),
            EGiftIndex.RankingPrize or EGiftIndex.FreeSpinTime or EGiftIndex.FrameReward => new RankItemData(),
            _ => GeneralTaskItemData.Covers(kind) ? new GeneralTaskItemData() : null,
        };

    private T Generated<T>(T item)
        where T : ItemData
    {
        item.Inbox = inbox;
        item.GenerateData();
        return item;
    }

    private void RefreshExtraItem()
    {
        extraDataList.Clear();
        if (BasicInfo.Level < OffersFrom)
            return;
        if (adItem.show)
            extraDataList.Add(adItem);
        foreach (var product in inbox.shopService.GetAllIninBoxProduct())
            extraDataList.Add(Generated(new ShopItemData(product)));
    }

    private void RefreshTotalList() =>
        (totalDataList, TotalGiftQuantity) = ([.. extraDataList, .. itemDataList], itemDataList.Count);
}
