using static ProductData;

namespace House;

/// <summary>While the cooking event runs, a plain coin pack brings one to nine foods, by its price.</summary>
[LobbyFeature]
internal sealed class BoughtFoods : Goods
{
    private const int MostFoods = 9;

    public override bool Sells(ProductData product) =>
        product is { productType: ProductType.一般商品, specialFeature: SpecialFeature.沒有 }
        && Find<Cooking>() is { Run: not null };

    public override void Deliver(ProductData product)
    {
        var foods = Find<Cooking>()!
            .Grant(Math.Clamp((int)Math.Sqrt(product.price), 1, MostFoods))
            .CountBy(food => food)
            .ToArray();
        var news = Purchases.Reply(EPurchaseCommand.ActivityItemPurchased);
        news.Add_Byte((byte)foods.Length);
        foreach (var (food, quantity) in foods)
            news.Add_Bytes([(byte)food, (byte)quantity]);
        Send(news);
    }
}
