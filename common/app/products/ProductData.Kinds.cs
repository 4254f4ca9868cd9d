public sealed partial class ProductData
{
    /// <summary>
    /// As in the other enums here, the first member has the value 0 and is what a new ProductData
    /// holds until something is set. Values follow the order of the lines, so a member put in
    /// between shifts the numbers after it.
    /// </summary>
    public enum ProductType
    {
        一般商品,
        小豬撲滿,
        付費輪盤,
    }

    public enum AmountLimitType
    {
        不限,
        個人限量,
        全服限量,
    }

    /// <summary>What the player must have bought before, or which days count.</summary>
    public enum LimitCondition
    {
        無限制,
        曾消費過,
        沒消費過,
        三十天沒消費過,
        月末月初,
    }

    /// <summary>
    /// Both kinds of period use the same start and end texts. The dates alone don't tell whether
    /// the product is on sale between them or withheld, so whoever reads them must look here too.
    /// </summary>
    public enum DateLimitType
    {
        不限,
        期間內販售,
        期間內停售,
    }

    /// <summary>
    /// The percentage is added to the original coins: with 增量百分之200, 1000 coins become 3000. A new
    /// member needs its own case in NowCoinAmount and in ExtraCoinTagName.
    /// </summary>
    public enum ExtraCoin
    {
        無,
        增量百分之20,
        增量百分之50,
        增量百分之80,
        增量百分之100,
        增量百分之200,
    }

    public enum PopularTag
    {
        沒有,
        BestValue,
        BestSales,
        Pop,
    }

    /// <summary>What comes with the product beside coins.</summary>
    public enum SpecialFeature
    {
        沒有,
        /// <summary>
        /// 折 counts the tenths still to be paid: 5折 is half the bet, 8折 is 80 percent of it.
        /// </summary>
        押注5折12小時,
        押注8折20小時,
        額外金幣7天,
        經驗加倍8小時,
        經驗加倍24小時,
        押注8折12小時,
        活動特殊品項1,
        活動特殊品項2,
        活動特殊品項3,
        活動特殊品項4,
        活動特殊品項5,
        活動特殊品項6,
        彩卡包,
        金卡包,
        白卡包,
    }

    /// <summary>The names are those of the sprites.</summary>
    public enum ActivityIconType
    {
        None,
        activity_icon_small,
        activity_icon_medium,
        activity_icon_large,
    }

    /// <summary>The names are those of the sprites.</summary>
    public enum IconForShop
    {
        buy_coins00,
        buy_coins01,
        buy_coins02,
        buy_coins03,
        buy_coins04,
        buy_coins05,
        buy_coins06,
        buy_discount00,
        buy_discount01,
        buy_limited,
        buy_7day,
        buy_8hr,
        buy_24hr,
        buy_month,
        specialsale_coins00,
        specialsale_coins01,
        specialsale_coins02,
        specialsale_coins03,
        specialsale_coins04,
        specialsale_coins05,
        specialsale_coins06,
        specialsale_limited,
        buy_discount00_2,
        buy_discount01_2,
        buy_slotcard_c,
        buy_slotcard_g,
        buy_slotcard_w,
    }

    /// <summary>
    /// DiscountPersen takes the discount from these members. The number in a bet's name is what is
    /// taken off, so Bet_20_20hr leaves 80 percent to pay.
    /// </summary>
    public enum IconForInbox
    {
        double_XP_24hr,
        double_XP_8hr,
        Bet_50_12hr,
        Bet_20_20hr,
        StartMonth_EndMonth,
        Bet_20_12hr,
        Bet_50_30m,
        Bonus_Coin_7Days,
        Bonus_Coin_5Days,
    }
}
