using System.Globalization;
using Communication;
using Engine;

/// <summary>Knows every product, and which of them the player may buy now.</summary>
public sealed class ProductDataManager
{
    private const int FirstField = 2;
    private static readonly TimeSpan LongWithoutBuying = TimeSpan.FromDays(30);
    private List<ProductData> m_listAllProductData = [];
    private DateTime nowDate = DateTime.Now;

    /// <summary>The server's time while there is a lobby that knows it; screens that run without one set their own.</summary>
    public DateTime NowTime
    {
        get => ServerTime?.Invoke() ?? nowDate;
        set => nowDate = value;
    }

    /// <summary>Set by the lobby.</summary>
    public Func<DateTime?>? ServerTime { get; set; }

    /// <summary>None for a player who has never bought anything.</summary>
    public DateTime? LastBoughtTime { get; set; }

    public float MaxEverBuyPrice { get; set; }

    public bool IsEverBought => LastBoughtTime != null;

    public void SetAllProductListData(AllProductList products) => m_listAllProductData = products.ProductDatas;

    public void InitializeIAP() => InAppPurchase._instance.InitializePurchasing(GetAllProductID());

    public List<string> GetAllProductID() => [.. m_listAllProductData.Select(product => product.id)];

    public ProductData? GetProductData(string id) => m_listAllProductData.Find(product => product.id == id);

    public bool IsProductCanBuy(string id) => IsProductCanBuy(GetProductData(id));

    public bool IsProductCanBuy(ProductData? product) =>
        product != null && IsProductAvailableByAmount(product) && IsAvailableByTime(product) && IsMeant(product);

    public bool IsProductAvailableByAmount(ProductData product) =>
        product.amountLimitType == ProductData.AmountLimitType.不限 || product.RemainAmount > 0;

    public bool IsProductHaveDailyFreeCoin(string id) =>
        GetProductData(id)?.specialFeature == ProductData.SpecialFeature.額外金幣7天;

    public List<ProductData> GetAllInShopProductData() => m_listAllProductData.FindAll(product => product.ifShowInShop);

    public List<ProductData> GetPigProductDatas() =>
        m_listAllProductData.FindAll(product => product.productType == ProductData.ProductType.小豬撲滿);

    public List<ProductData> GetAllIninBoxProductData() =>
        m_listAllProductData.FindAll(product =>
            product.ifShowInInbox && IsProductCanBuy(product) && IsDayOpen(product)
        );

    /// <summary>An offer that the player has declined stays away for the rest of that day.</summary>
    public bool IsDayOpen(ProductData product)
    {
        if (!Preferences.Has(product.id))
            return true;
        var declined = Preferences.GetString(product.id);
        if (
            DateTime.TryParseExact(declined, "M/d/yyyy", CultureInfo.InvariantCulture, default, out var day)
            && NowTime.Date <= day
        )
            return false;
        Preferences.Delete(product.id);
        return true;
    }

    /// <summary>Takes the server's count of what is left of the limited products.</summary>
    public void RcvProductRemainCount(byte[] payload)
    {
        var packet = new 封包解析(payload, FirstField);
        for (var count = packet.Get_Byte(); count > 0; count--)
        {
            var id = packet.Get_String_含長度();
            var remaining = packet.Get_UShort_2();
            if (GetProductData(id) is { } product)
                product.RemainAmount = remaining;
            else
                Log.Warn($"本地沒有商品{id}的資料");
        }
    }

    private bool IsAvailableByTime(ProductData product)
    {
        var within = product.StartDate <= NowTime && NowTime < product.EndDate;
        return product.dateLimitType switch
        {
            ProductData.DateLimitType.期間內販售 => within,
            ProductData.DateLimitType.期間內停售 => !within,
            _ => true,
        };
    }

    private bool IsMeant(ProductData product) =>
        product.limitCondition switch
        {
            ProductData.LimitCondition.無限制 => true,
            ProductData.LimitCondition.曾消費過 => IsEverBought,
            ProductData.LimitCondition.沒消費過 => !IsEverBought,
            ProductData.LimitCondition.三十天沒消費過 => LastBoughtTime is not { } last
                || NowTime - last >= LongWithoutBuying,
            // the last two days of a month and the first of the next
            ProductData.LimitCondition.月末月初 => NowTime.AddDays(2).Day < 4,
            _ => false,
        };
}
