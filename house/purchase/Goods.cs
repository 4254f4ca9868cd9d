namespace House;

/// <summary>
/// A feature of the lobby that hands over what a product brings besides the coins of its row: a discount, a turn of the
/// wheel, a pig, cards. A receipt for something that no feature delivers is refused.
/// </summary>
public abstract class Goods : HouseService
{
    public abstract bool Sells(ProductData product);

    /// <summary>Called once for each purchase, after the receipt's verdict and before the news of the coins.</summary>
    public abstract void Deliver(ProductData product);

    public override void Received(byte[] payload) { }
}
