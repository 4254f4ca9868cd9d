using static ProductData;

namespace House;

/// <summary>The products that make bets cheaper or experience double for some hours.</summary>
[LobbyFeature]
internal sealed class Boosts : Goods
{
    /// <summary>Without a percentage to pay, it is experience that doubles.</summary>
    private static readonly Dictionary<SpecialFeature, (int Hours, byte? Percent)> Kinds = new()
    {
        [SpecialFeature.押注5折12小時] = (12, 50),
        [SpecialFeature.押注8折20小時] = (20, 80),
        [SpecialFeature.押注8折12小時] = (12, 80),
        [SpecialFeature.經驗加倍8小時] = (8, null),
        [SpecialFeature.經驗加倍24小時] = (24, null),
    };

    public override bool Sells(ProductData product) => Kinds.ContainsKey(product.specialFeature);

    public override void Deliver(ProductData product)
    {
        var (hours, percent) = Kinds[product.specialFeature];
        if (percent is { } paid)
            Account.GrantDiscount(paid, hours * 60, Clock.UtcNow);
        else
            Account.DoubleExperience(TimeSpan.FromHours(hours), Clock.UtcNow);
    }
}
