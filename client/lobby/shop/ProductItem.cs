/*
 * Shows one product on a shop card and passes on the wish to buy it. The card's scene fills the
 * properties once; SetBuyCallback and SetData must follow before a click can buy anything. SetData
 * may be called again with another product, so it sets each part anew, including those that have
 * to disappear. The "More" page is moved by the animator, which calls OnOpenMorePanel and
 * OnCloseMorePanel to change the button's picture.
 */
using Engine;
using Utility;
using static ProductData;

namespace Lobby;

/// <summary>One product's card in the shop.</summary>
public sealed class ProductItem : Component
{
    public const string resetTriggerName = "Reset";
    public const string switchTriggerName = "SwitchState";

    /// <summary>
    /// This icon name marks the limited offer, which has a beating picture of its own in place of
    /// the normal one.
    /// </summary>
    private const string limitedIconName = "buy_limited";
    private const int haveBetCostOffMsgID = 520077;
    private const int haveNotBetCostOffMsgID = 520076;

    private Action<string>? onBuy;

    /// <summary>
    /// Starts as an empty product, so it isn't null before the first SetData.
    /// </summary>
    public ProductData data { get; private set; } = new();

    // set by the card's scene

    public Sprite normalIcon { get; set; } = null!;

    public Node limitedIcon { get; set; } = null!;

    public Sprite activityIcon { get; set; } = null!;

    public Label remainAmount { get; set; } = null!;

    public Grid coinGrid { get; set; } = null!;

    public Label coinAmount { get; set; } = null!;

    public Label originCoinAmount { get; set; } = null!;

    public Sprite popularTag { get; set; } = null!;

    public Sprite moreTag { get; set; } = null!;

    /// <summary>One of them is shown, by chance.</summary>
    public Node[] buyButtons { get; set; } = [];

    public Label price { get; set; } = null!;

    public Button seeMoreButton { get; set; } = null!;

    /// <summary>Unfolds what comes with the coins.</summary>
    public Animator morePanelAnimation { get; set; } = null!;

    /// <summary>The page of each extra that has one of its own.</summary>
    public Dictionary<SpecialFeature, Node> contents { get; } = [];

    public Sprite activitySpecialSaleContent { get; set; } = null!;

    public Sprite cardPackContent { get; set; } = null!;

    public Node extraInfoBtn { get; set; } = null!;

    public Node extraInfoBox { get; set; } = null!;

    public Label extraInfoContent { get; set; } = null!;

    public SystemMsgBrigde systemMsgBrigde { get; set; } = new();

    public void SetBuyCallback(Action<string> buy) => onBuy = buy;

    public void SetData(ProductData product, DateTime now)
    {
        data = product;
        var icon = product.GetIconNameForShop(now);
        // Just one of the two pictures shows: for "buy_limited" the normal icon gets null, which
        // hides it.
        limitedIcon.Active = icon == limitedIconName;
        Show(normalIcon, limitedIcon.Active ? null : icon);
        // The enum member's name is also the sprite's name, so renaming a member would lose its
        // picture.
        Show(activityIcon, product.activityIcon == ActivityIconType.None ? null : product.activityIcon.ToString());
        // Only limited products show a count, what remains before the total, such as "3/10".
        remainAmount.Text =
            product.amountLimitType == AmountLimitType.不限 ? "" : $"{product.RemainAmount}/{product.totalAmount}";
        ShowCoins();
        Show(popularTag, product.popularTag == PopularTag.沒有 ? null : product.PopularTagName);
        var chosen = Maths.RandomInt(0, buyButtons.Length);
        // All places are compared with the same draw, so no two buttons show at once.
        foreach (var (place, button) in buyButtons.Index())
            button.Active = place == chosen;
        price.Text = product.PriceText;
        ShowExtra(product.specialFeature);
        (extraInfoBtn.Active, extraInfoBox.Active) = (product.hasExtraInfo, false);
        extraInfoContent.Text = product.extraInfoContent;
    }

    public void OnClickBuyButton()
    {
        ClickSound.Play();
        // Kept in a local because a refresh may give the card another product while the message
        // box is open; the purchase must be for the one that was clicked.
        var id = data.id;
        if (
            data.specialFeature
            is SpecialFeature.押注5折12小時
                or SpecialFeature.押注8折20小時
                or SpecialFeature.押注8折12小時
        )
            UIMsgBox.Show(
                EMessageType.NORMAL,
                systemMsgBrigde.GetSystemMsg(
                    XMain.instance?.lobby?.Discount.BetCostRatio < 1 ? haveBetCostOffMsgID : haveNotBetCostOffMsgID
                ),
                _ => onBuy?.Invoke(id),
                buttons: MsgBoxType.MsgBoxType_OK_CANCEL
            );
        else
            onBuy?.Invoke(id);
    }

    /// <summary>
    /// Only fires the trigger; whether the page opens or closes depends on the animator's present
    /// state.
    /// </summary>
    public void OnClickSeeMoreButton() => morePanelAnimation.SetTrigger(switchTriggerName);

    public void OnClickExtraInfoButton() => extraInfoBox.Active = !extraInfoBox.Active;

    public void OnOpenMorePanel() => seeMoreButton.SetSprites("see_less");

    public void OnCloseMorePanel() => seeMoreButton.SetSprites("see_more");

    private void ShowCoins()
    {
        var hasExtra = data.extraCoin != ExtraCoin.無;
        coinAmount.Text = ZibUtility.GetNumberWithComma(data.NowCoinAmount);
        originCoinAmount.Text = $"[s]WAS {ZibUtility.GetNumberWithComma(data.originCoinAmount)}[/s]";
        originCoinAmount.Node.Active = hasExtra;
        // Comes after the old amount was shown or hidden, so that the lines are laid out for what
        // is visible.
        coinGrid.Reposition();
        Show(moreTag, hasExtra ? data.ExtraCoinTagName : null);
    }

    private void ShowExtra(SpecialFeature extra)
    {
        seeMoreButton.Node.Active = extra != SpecialFeature.沒有;
        // A card without an extra has no button to close the page with, so the animator is sent
        // back to closed.
        if (extra == SpecialFeature.沒有)
            morePanelAnimation.SetTrigger(resetTriggerName);
        // An extra with no page in the dictionary hides them all, and one of the two sprites below
        // may show instead.
        foreach (var (feature, content) in contents)
            content.Active = feature == extra;
        // Counts from the first special item: that one gives 1 and "activityspecialsale1".
        // Anything outside 1 to 6 hides the sprite, so the six members must keep consecutive
        // values.
        var item = extra - SpecialFeature.活動特殊品項1 + 1;
        Show(activitySpecialSaleContent, item is >= 1 and <= 6 ? "activityspecialsale" + item : null);
        Show(
            cardPackContent,
            extra switch
            {
                SpecialFeature.彩卡包 => "buy_info_c",
                SpecialFeature.金卡包 => "buy_info_g",
                SpecialFeature.白卡包 => "buy_info_w",
                _ => null,
            }
        );
    }

    /// <param name="name">None hides the sprite.</param>
    private static void Show(Sprite sprite, string? name)
    {
        sprite.Node.Active = name != null;
        sprite.SpriteName = name ?? "";
        // Comes after the name, since the size is taken from the sprite that was just chosen.
        sprite.MakePixelPerfect();
    }
}
