/*
 * Checks when ProductDataManager lets a product be bought and how ProductData adds bonus coins.
 * The date tests set NowTime themselves, so the outcome does not hang on the clock. Products are
 * passed in directly, or registered through SetAllProductListData and then asked for by id, which
 * the stock test needs because the remaining counts arrive by id.
 */
using static ProductData;

namespace Tests.Client;

public class ProductTests
{
    private readonly ProductDataManager products = new();

    /// <summary>
    /// Fractions of a coin are dropped: 1234 with 20 percent more is 1480.8 and gives 1480.
    /// </summary>
    [Theory]
    [InlineData(ExtraCoin.無, 999, 999)]
    [InlineData(ExtraCoin.增量百分之20, 1234, 1480)]
    [InlineData(ExtraCoin.增量百分之80, 999, 1798)]
    [InlineData(ExtraCoin.增量百分之200, 999, 2997)]
    public void Bonus_coins_are_counted_exactly(ExtraCoin bonus, int coins, int total) =>
        Assert.Equal(total, new ProductData { extraCoin = bonus, originCoinAmount = coins }.NowCoinAmount);

    /// <summary>
    /// The three days are the last two of a month and the first of the next, here 29 and 30 April
    /// and 1 May.
    /// </summary>
    [Theory]
    [InlineData("2026-04-28", false)]
    [InlineData("2026-04-29", true)]
    [InlineData("2026-05-01", true)]
    [InlineData("2026-05-02", false)]
    public void The_turn_of_the_month_is_three_days_long(string day, bool isOnSale)
    {
        products.NowTime = DateTime.Parse(day);
        Assert.Equal(isOnSale, products.IsProductCanBuy(new ProductData { limitCondition = LimitCondition.月末月初 }));
    }

    [Fact]
    public void What_is_sold_depends_on_time_stock_and_past_purchases()
    {
        var window = new ProductData { startDateText = "2026/05/01", endDateText = "2026/05/08" };
        // This is exactly the end date, which no longer belongs to the period: what is sold within
        // it is over, and what is withheld within it is on sale again.
        products.NowTime = new(2026, 5, 8);
        window.dateLimitType = DateLimitType.期間內販售;
        Assert.False(products.IsProductCanBuy(window));
        window.dateLimitType = DateLimitType.期間內停售;
        Assert.True(products.IsProductCanBuy(window));

        var returning = new ProductData { limitCondition = LimitCondition.三十天沒消費過 };
        Assert.True(products.IsProductCanBuy(returning));
        // The last purchase is 29 days and 23 hours ago, one hour short of the thirty days.
        products.LastBoughtTime = products.NowTime - TimeSpan.FromDays(30) + TimeSpan.FromHours(1);
        Assert.False(products.IsProductCanBuy(returning));

        products.SetAllProductListData(
            new() { ProductDatas = [new() { id = "rare", amountLimitType = AmountLimitType.個人限量 }] }
        );
        // A personally limited product cannot be bought before its remaining count has arrived.
        Assert.False(products.IsProductCanBuy("rare"));
        // Each product is a length in bytes, the name in UTF-16 with the low byte first, and a
        // count; length and count have the high byte first. So 0, 8 announces the four letters of
        // "rare" and 0, 3 leaves three to buy. The unregistered x before it must be passed over
        // without losing the place.
        products.RcvProductRemainCount([
            2,
            0,
            2,
            0,
            2,
            (byte)'x',
            0,
            0,
            9,
            0,
            8,
            .. "rare"u8.ToArray().SelectMany(c => new byte[] { c, 0 }),
            0,
            3,
        ]);
        Assert.True(products.IsProductCanBuy("rare"));
    }
}
