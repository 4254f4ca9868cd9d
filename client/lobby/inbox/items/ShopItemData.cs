/*
 * Makes an inbox entry of a shop's product. GenerateData copies the amount and the content from
 * the product, and the product's icon picks picture and reward type from productSets. Accepting
 * the entry hands the product's id to the shop service, while refusing it stores the server's day
 * under that id.
 */
using System.Globalization;
using Engine;
using static ProductData;

namespace Lobby.Inbox;

/// <summary>An offer of the shop, which the player may buy, or send away for the day.</summary>
public sealed class ShopItemData(ProductData product) : ItemData
{
    /// <summary>
    /// Picture and GenerateData index this directly, so a product whose icon has no entry throws; a
    /// new icon needs its line here first.
    /// </summary>
    private static readonly Dictionary<IconForInbox, (string Picture, ERewardType Reward)> productSets = new()
    {
        [IconForInbox.double_XP_24hr] = ("buy_24hr", ERewardType.None),
        [IconForInbox.double_XP_8hr] = ("buy_8hr", ERewardType.None),
        [IconForInbox.Bet_50_12hr] = ("buy_discount00", ERewardType.Exp),
        [IconForInbox.Bet_20_20hr] = ("buy_discount01", ERewardType.Coin),
        [IconForInbox.StartMonth_EndMonth] = ("buy_month", ERewardType.Coin),
        [IconForInbox.Bet_20_12hr] = ("buy_discount01_2", ERewardType.Coin),
        [IconForInbox.Bet_50_30m] = ("buy_discount01_3", ERewardType.Bet),
        [IconForInbox.Bonus_Coin_7Days] = ("bonus_coins_7days", ERewardType.Coin),
        [IconForInbox.Bonus_Coin_5Days] = ("bonus_coins_5days", ERewardType.Coin),
    };

    public string Picture => productSets[product.iconForInbox].Picture;

    /// <summary>What its information button tells; none without such a button.</summary>
    public string? ShopItemInfo => product.NeedInboxShowInfo ? product.InboxShopItemInfo : null;

    public override ESortingType sortingType => ESortingType.Shop;

    public override UIArranger viewArranger => UIArranger.Shop;

    public override string RewardSprite =>
        rewardType switch
        {
            ERewardType.None => "",
            ERewardType.Exp => "reward_exp",
            ERewardType.Bet => "icon_bet",
            _ => base.RewardSprite,
        };

    /// <summary>
    /// Fills the entry without calling the base. DiscountPersen is turned round: 80 becomes 20.
    /// </summary>
    public override void GenerateData()
    {
        (giftId, coin, infoContent) = (EGiftIndex.ShopCommodity, product.NowCoinAmount, product.stInBoxContent);
        (rewardType, discoundPersen) = (productSets[product.iconForInbox].Reward, 100 - product.DiscountPersen);
    }

    protected override void DoOnChosen(bool accepted)
    {
        // The day is written in the invariant culture, so that its text does not change with the
        // device's language.
        if (accepted)
            Inbox.shopService.Buy(product.id);
        else
            Preferences.SetString(product.id, Inbox.ServerTime.ToString("M/d/yyyy", CultureInfo.InvariantCulture));
    }
}
