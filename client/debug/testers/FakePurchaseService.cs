/*
 * Serves the shop from a product list held in memory and a date set by hand. The list goes to a
 * product data manager, which decides what is in the shop and what can be bought at that date, so
 * SetTime keeps the manager's clock and this service's own the same.
 */
using Engine;

/// <summary>Gives the shop its products at any date that a tester sets, and buys nothing.</summary>
public sealed class FakePurchaseService : IPurchaseService
{
    private readonly ProductDataManager productDataManager = new();
    private DateTime testTime;

    // set by the scene

    public AllProductList allProductList { get; set; } = new();

    public int bonusCoin { get; set; } = 200_000;

    public override EState Status { get; set; } = EState.Ready;

    public override DateTime NowTime => testTime;

    public void SetTime(DateTime time) => productDataManager.NowTime = testTime = time;

    public void SetIsEverBought(bool isEverBought) =>
        productDataManager.LastBoughtTime = isEverBought ? DateTime.Now : null;

    public override void Buy(string productId) => Log.Info($"購買{productId}");

    /// <summary>A limited product always shows its whole amount.</summary>
    public override List<ProductData> GetAllInShopProductData()
    {
        // The amounts are refilled before the manager gets the list, so that its answer is built
        // on full stock.
        allProductList.ProductDatas.ForEach(product => product.RemainAmount = product.totalAmount);
        productDataManager.SetAllProductListData(allProductList);
        return productDataManager.GetAllInShopProductData();
    }

    public override List<ProductData> GetAllCanBuyInShopProductData() =>
        GetAllInShopProductData().FindAll(productDataManager.IsProductCanBuy);

    /// <summary>
    /// Reads the list directly, so the date that was set plays no part here.
    /// </summary>
    public override List<ProductData> GetAllIninBoxProduct() =>
        allProductList.ProductDatas.FindAll(product => product.ifShowInInbox);

    public override List<ProductData> GetPigProductDatas() => productDataManager.GetPigProductDatas();

    /// <summary>
    /// Answers within the call, with the amount that OnCreated took from bonusCoin; changing
    /// bonusCoin later does not alter it.
    /// </summary>
    public override void AskForBonusFromServer(Action<long> onBonus) => onBonus(ShopBonusAmount);

    protected override void OnCreated()
    {
        productDataManager.SetAllProductListData(allProductList);
        (ShopBonusAmount, ShopBonusCanCollectTime) = (bonusCoin, DateTime.Now);
    }
}
