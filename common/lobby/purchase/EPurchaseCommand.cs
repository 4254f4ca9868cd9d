public static class PurchaseChannel
{
    /// <summary>The first byte of a payload on the purchase channel.</summary>
    public const byte Number = 2;
}

/// <summary>The second byte.</summary>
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
