/*
 * Holds one product as plain settable data and works out from it what is shown and granted: the
 * period, the price text, the coins with their bonus, the sprite names and the bet discount. These
 * values are computed anew at each read, so they follow every change of the data, and a bad date
 * or a missing sprite is logged again each time. Nothing here decides whether the product may be
 * bought; the limits and conditions are only carried.
 */
using System.Globalization;
using Engine;

/// <summary>Something that can be bought with real money.</summary>
public sealed partial class ProductData
{
    /// <summary>The store's name for it.</summary>
    public string id { get; set; } = "";

    public string name { get; set; } = "";

    /// <summary>The server's number of it.</summary>
    public string idForServer { get; set; } = "";

    public IconForShop iconForShop { get; set; }

    public PopularTag popularTag { get; set; }

    public ExtraCoin extraCoin { get; set; }

    /// <summary>Before the bonus of <see cref="extraCoin"/>.</summary>
    public int originCoinAmount { get; set; }

    /// <summary>
    /// With 不限 the two date texts below are not even parsed.
    /// </summary>
    public DateLimitType dateLimitType { get; set; }

    public string startDateText { get; set; } = "";

    public string endDateText { get; set; } = "";

    /// <summary>In US dollars.</summary>
    public float price { get; set; }

    public AmountLimitType amountLimitType { get; set; }

    public int totalAmount { get; set; }

    public LimitCondition limitCondition { get; set; }

    public bool ifShowInShop { get; set; }

    public bool ifShowInInbox { get; set; }

    /// <summary>
    /// More than a picture: DiscountPersen is worked out from it, so another icon can change the
    /// discount.
    /// </summary>
    public IconForInbox iconForInbox { get; set; }

    public string stInBoxContent { get; set; } = "";

    public SpecialFeature specialFeature { get; set; }

    public ProductType productType { get; set; }

    public bool hasIconWithLimitedTime { get; set; }

    /// <summary>
    /// Used only while hasIconWithLimitedTime is set; if it is null, the usual shop icon stays.
    /// </summary>
    public IconWithLimitedTime? iconWithLimitedTime { get; set; }

    public bool hasExtraInfo { get; set; }

    public string extraInfoContent { get; set; } = "";

    public ActivityIconType activityIcon { get; set; }

    public bool NeedInboxShowInfo { get; set; }

    public string InboxShopItemInfo { get; set; } = "";

    /// <summary>What is left of a limited product; nothing until the server has told.</summary>
    public int RemainAmount { get; set; }

    /// <summary>
    /// A text that can't be read leaves the period open at this end, as if it had begun long ago.
    /// </summary>
    public DateTime StartDate =>
        dateLimitType == DateLimitType.不限 ? DateTime.MinValue : DataRows.Date(startDateText, DateTime.MinValue);

    /// <summary>
    /// Unreadable text gives the latest possible date, so the period doesn't end.
    /// </summary>
    public DateTime EndDate =>
        dateLimitType == DateLimitType.不限 ? DateTime.MaxValue : DataRows.Date(endDateText, DateTime.MaxValue);

    /// <summary>
    /// The invariant culture keeps the comma and point the same on every device: 1234.5 becomes
    /// $1,234.50.
    /// </summary>
    public string PriceText => price.ToString("$#,0.00", CultureInfo.InvariantCulture);

    /// <summary>
    /// Decimal factors hold 1.2, 1.5 and 1.8 exactly, and the cast drops what is left of a coin:
    /// 1001 coins with 20 percent more are 1201.2 and give 1201.
    /// </summary>
    public int NowCoinAmount =>
        extraCoin switch
        {
            ExtraCoin.無 => originCoinAmount,
            ExtraCoin.增量百分之20 => (int)(originCoinAmount * 1.2m),
            ExtraCoin.增量百分之50 => (int)(originCoinAmount * 1.5m),
            ExtraCoin.增量百分之80 => (int)(originCoinAmount * 1.8m),
            ExtraCoin.增量百分之100 => originCoinAmount * 2,
            ExtraCoin.增量百分之200 => originCoinAmount * 3,
            _ => UnknownBonus(),
        };

    /// <summary>The sprite of the bonus tag.</summary>
    public string ExtraCoinTagName =>
        extraCoin switch
        {
            ExtraCoin.增量百分之20 => "buy_bs20%",
            ExtraCoin.增量百分之50 => "buy_bs50%",
            ExtraCoin.增量百分之80 => "buy_bs80%",
            ExtraCoin.增量百分之100 => "buy_bs100%",
            ExtraCoin.增量百分之200 => "buy_bs200%",
            _ => WithoutSprite(extraCoin),
        };

    /// <summary>The sprite of the corner tag.</summary>
    public string PopularTagName =>
        popularTag switch
        {
            PopularTag.BestValue => "buy_bv",
            PopularTag.BestSales => "buy_bs",
            PopularTag.Pop => "buy_p",
            _ => WithoutSprite(popularTag),
        };

    /// <summary>What is left to pay of a bet, in percent; 0 for offers without a discount.</summary>
    public int DiscountPersen =>
        iconForInbox switch
        {
            IconForInbox.Bet_50_12hr or IconForInbox.Bet_50_30m => 50,
            IconForInbox.Bet_20_20hr or IconForInbox.Bet_20_12hr => 80,
            _ => 0,
        };

    /// <summary>
    /// The start belongs to the period and the end doesn't: an icon that ends at 12:00 is already
    /// gone at 12:00 sharp. The caller passes the time, which has to be on the same clock as the
    /// date texts.
    /// </summary>
    public string GetIconNameForShop(DateTime now) =>
        hasIconWithLimitedTime && iconWithLimitedTime is { } icon && icon.StartTime <= now && now < icon.EndTime
            ? icon.iconForShop.ToString()
            : iconForShop.ToString();

    /// <summary>
    /// Reached by a value without a case above; the player then gets the coins without a bonus.
    /// </summary>
    private int UnknownBonus()
    {
        Log.Error($"沒有定義{extraCoin}是原本金幣的幾倍");
        return originCoinAmount;
    }

    /// <summary>
    /// The members for no bonus and no tag end up here as well, so reading the tag name of a plain
    /// product gives an empty name and a warning.
    /// </summary>
    private static string WithoutSprite(Enum value)
    {
        Log.Warn($"{value}沒有圖片名稱");
        return "";
    }

    /// <summary>Other icons for a while.</summary>
    public sealed class IconWithLimitedTime
    {
        public IconForShop iconForShop { get; set; }

        /// <summary>
        /// DiscountPersen doesn't look at this one, so a temporary icon leaves the discount as it
        /// was.
        /// </summary>
        public IconForInbox iconForInbox { get; set; }

        public string startDateText { get; set; } = "";

        public string endDateText { get; set; } = "";

        /// <summary>
        /// The fallbacks are the reverse of those of the product: an unreadable start lies at the
        /// end of time, so the temporary icon doesn't appear.
        /// </summary>
        public DateTime StartTime => DataRows.Date(startDateText, DateTime.MaxValue);

        /// <summary>
        /// An unreadable end is already past for any time, and the usual icon is kept.
        /// </summary>
        public DateTime EndTime => DataRows.Date(endDateText, DateTime.MinValue);
    }
}
