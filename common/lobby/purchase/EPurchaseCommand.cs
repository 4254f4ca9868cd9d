/// <summary>The second byte of a payload on the purchase channel, whose payloads begin with 2.</summary>
public enum EPurchaseCommand : byte
{
    PastBuyInformation = 15,
    ShopBonus = 30,
    PurchasedCoin = 40,
    GoogleReceipt = 52,
    AppleReceipt = 53,
    PendingPurchaseHasFinished = 56,
    ActivityItemPurchased = 147,
    FakeReceipt = 152,
    LimitedProductCount = 156,
}
