using Engine;

/// <summary>Through which shop, inbox and piggy bank buy; screens that run without a server put their own in its place.</summary>
public abstract class IPurchaseService : Component
{
    public enum EState
    {
        Initialing,
        Ready,
        GoogleNotLoginError,
        IAPError,
    }

    /// <summary>What the player has bought so far, or what is left of a limited product, has changed.</summary>
    public Signal OnPurchaseInfoChanged { get; } = new();

    public bool HasBoughtSinceEnterShop { get; set; }

    /// <summary>In the server's time; never until it has told.</summary>
    public DateTime ShopBonusCanCollectTime { get; protected set; } = DateTime.MaxValue;

    public int ShopBonusAmount { get; protected set; }

    public bool CanCollectBouns
    {
        get
        {
            if (ShopBonusCanCollectTime == DateTime.MaxValue)
                Log.Warn("沒有設定可以領金幣時間");
            return NowTime >= ShopBonusCanCollectTime;
        }
    }

    public abstract EState Status { get; set; }

    public abstract DateTime NowTime { get; }

    /// <summary>Shows the items of an event that come with a purchase.</summary>
    protected Lobby.AbstractActivityItemHandler? activityItemHandler { get; private set; }

    public abstract List<ProductData> GetPigProductDatas();

    public abstract List<ProductData> GetAllIninBoxProduct();

    public abstract List<ProductData> GetAllInShopProductData();

    public abstract List<ProductData> GetAllCanBuyInShopProductData();

    public abstract void Buy(string productId);

    /// <param name="onBonus">Told the player's new total.</param>
    public abstract void AskForBonusFromServer(Action<long> onBonus);

    public virtual void RegisterActivityItemHandler(Lobby.AbstractActivityItemHandler? handler) =>
        activityItemHandler = handler;
}
