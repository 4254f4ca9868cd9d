/*
 * Runs the shop's window from opening to closing. OpenShop subscribes to changes of the purchase
 * data and starts Open, which waits for the service, creates the cards once, fills them through
 * Refresh and slides the row in. While the window is up, each change of the data runs Refresh
 * again, and OnDisabled ends the subscription. SetPurchaseService must come before OpenShop,
 * because the service supplies products, time and bonus alike.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Utility;
using static Public.LoadingMgr;

namespace Lobby;

/// <summary>The shop's window: a row of the products that can be bought now, and the shop's free bonus.</summary>
public sealed class ShopPanel : Component
{
    private const string defaultBackgroundName = "buy_bg";
    private const string defaultBonusImageName = "daily_gift00";
    private const string normalTitleSpriteName = "buyI_tital00";
    private const string specialTitleSpriteName = "buyI_tital02";
    private const int showSpecialTitleIfExtraCoinProductOverCount = 3;

    private IPurchaseService purchaseService = null!;

    /// <summary>None until the service is ready.</summary>
    private ProductItem[]? productItems;

    // set by the window's scene

    public Sprite background { get; set; } = null!;

    public Sprite title { get; set; } = null!;

    public Sprite giftIcon { get; set; } = null!;

    public Node m_goLoadingMask { get; set; } = null!;

    public Node canNotClickMask { get; set; } = null!;

    public ScrollView m_ScrollView { get; set; } = null!;

    public Grid m_gridProduct { get; set; } = null!;

    public Template m_goCoinProductItemTemplate { get; set; } = null!;

    public Label m_lblErrorMessage { get; set; } = null!;

    public Label collectBonusAmount { get; set; } = null!;

    public TweenPosition titleEnterAnimation { get; set; } = null!;

    public TweenPosition bonusEnterAnimation { get; set; } = null!;

    public ShopStyleSetting styleSetting { get; set; } = new();

    /// <summary>The share of the cards' way over the seconds.</summary>
    public Curve animationCurve { get; set; } = null!;

    public Action? OnAllEnterAnimationFinish { get; set; }

    private DateTime NowTime => purchaseService.NowTime;

    public void SetPurchaseService(IPurchaseService service) => purchaseService = service;

    public void OpenShop()
    {
        // Starts a new visit, so a purchase from an earlier one no longer counts.
        purchaseService.HasBoughtSinceEnterShop = false;
        purchaseService.OnPurchaseInfoChanged.Add(Refresh);
        Node.Active = true;
        Run(Open());
    }

    public void Refresh()
    {
        // The data can change while Open still waits for the service; there is nothing to fill
        // yet, and Open calls this itself later.
        if (productItems == null)
            return;
        var products = purchaseService.GetAllCanBuyInShopProductData();
        foreach (var (place, card) in productItems.Index())
        {
            // There is a card for each product in the shop, but only those that can be bought now
            // are shown. With 5 cards and 3 products, the last two are hidden.
            card.Node.Active = place < products.Count;
            if (card.Node.Active)
                card.SetData(products[place], NowTime);
        }
        m_gridProduct.Reposition();
        m_ScrollView.InvalidateBounds();
        // The title depends on how many products carry extra coins, so it is chosen again with
        // each refresh.
        ShowStyle(products.Count(product => product.extraCoin != ProductData.ExtraCoin.無));
    }

    public void OnClickCollectBonus()
    {
        XMain.instance?.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SERVER);
        purchaseService.AskForBonusFromServer(OnGetBonus);
    }

    /// <summary>
    /// Despite the event's name, this reports the end of the title's animation and doesn't wait for
    /// the row of cards.
    /// </summary>
    public void OnTitleEnterFinish() => OnAllEnterAnimationFinish?.Invoke();

    /// <summary>
    /// The window may be disabled before it was given a service, hence the null check.
    /// </summary>
    protected override void OnDisabled() => purchaseService?.OnPurchaseInfoChanged.Remove(Refresh);

    private IEnumerator Open()
    {
        // The products aren't known yet, so the window starts without the sale title.
        ShowStyle(productsWithExtra: 0);
        Rewind(titleEnterAnimation);
        HideBonus();
        // Also clears what an earlier opening may have left: an error text, or the mask of a slide
        // that was cut short.
        m_lblErrorMessage.Node.Active = canNotClickMask.Active = false;
        // The assignment is the condition as well, so the test that ends the waiting also takes
        // the loading mask away.
        while (m_goLoadingMask.Active = purchaseService.Status == IPurchaseService.EState.Initialing)
            yield return null;
        // Any state but Ready shows its error and ends here. Cards not created by now are tried
        // again at the next opening.
        if (purchaseService.Status != IPurchaseService.EState.Ready)
        {
            m_lblErrorMessage.Text = PurchaseService.ErrorText(purchaseService.Status);
            m_lblErrorMessage.Node.Active = true;
            yield break;
        }
        // Made from all the shop's products, not just those on sale now, so that Refresh has cards
        // to spare when more become available.
        productItems ??= [.. purchaseService.GetAllInShopProductData().Select(_ => CreateCard())];
        Refresh();
        titleEnterAnimation.PlayForward();
        OfferBonus();
        yield return SlideIn();
    }

    private ProductItem CreateCard()
    {
        var card = m_goCoinProductItemTemplate.Create<ProductItem>(m_gridProduct.Node);
        card.SetBuyCallback(purchaseService.Buy);
        return card;
    }

    private void ShowStyle(int productsWithExtra)
    {
        var style = styleSetting.TryGetNowFitStyle(NowTime);
        // More than 3 means that the sale title needs at least four such products. A title from
        // the current style goes before both.
        var isSale = productsWithExtra > showSpecialTitleIfExtraCoinProductOverCount;
        background.SpriteName = style?.BackgroundName ?? defaultBackgroundName;
        giftIcon.SpriteName = style?.BonusImageName ?? defaultBonusImageName;
        title.SpriteName = style?.TitleName ?? (isSale ? specialTitleSpriteName : normalTitleSpriteName);
        title.MakePixelPerfect();
    }

    /// <summary>The whole row passes from the left, from its last card on, and stops at its first card.</summary>
    private IEnumerator SlideIn()
    {
        var window = m_ScrollView.Panel;
        var length = m_gridProduct.CellWidth * m_gridProduct.Cells().Count * m_gridProduct.Node.LocalScale.X;
        // Takes the row as centred on its position. For a row of 2000 in a window of 1000 the
        // start is -1500, where its right end touches the window's left edge. The end is 500,
        // where its left end lies on that same edge.
        var startEnterX = (length + window.Width) * -0.5f;
        var endEnterX = -startEnterX - window.Width;
        canNotClickMask.Active = true;
        // The last frame rarely falls on the curve's end, so the row is put exactly in its place
        // after the loop.
        for (var enteredTime = 0f; enteredTime < animationCurve.LastTime; enteredTime += Time.Delta)
        {
            Place(float.Lerp(startEnterX, endEnterX, animationCurve.At(enteredTime)));
            yield return null;
        }
        Place(endEnterX);
        canNotClickMask.Active = false;

        void Place(float x)
        {
            // Only the row moves. The view's own offset, momentum and spring are cleared in each
            // frame, so that scrolling doesn't add to the slide.
            m_gridProduct.Node.LocalPosition = new(x, 0, 0);
            (m_ScrollView.Node.LocalPosition, window.ClipOffset) = (Vector3.Zero, Vector2.Zero);
            m_ScrollView.Momentum = Vector2.Zero;
            m_ScrollView.DisableSpring();
            m_ScrollView.InvalidateBounds();
        }
    }

    private void OfferBonus()
    {
        // Open has already hidden the bonus, so leaving here keeps it hidden.
        if (!purchaseService.CanCollectBouns)
            return;
        collectBonusAmount.Text = ZibUtility.GetNumberWithComma(purchaseService.ShopBonusAmount);
        bonusEnterAnimation.Node.Active = true;
        bonusEnterAnimation.PlayForward();
    }

    private void OnGetBonus(long playerMoney)
    {
        HideBonus();
        // Needs both the program's root and its lobby; without them the new amount is only logged.
        if (XMain.instance is not { lobby: { } lobby } root)
        {
            Log.Info($"播放金幣增加為{playerMoney}的動畫");
            return;
        }
        lobby.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Lobby,
            onTouch: BasicInfo.PromiseUpTo(playerMoney).Redeem
        );
        root.loadingMgr.EndWaitForServer();
    }

    private void HideBonus()
    {
        Rewind(bonusEnterAnimation);
        bonusEnterAnimation.Node.Active = false;
    }

    private static void Rewind(WidgetTween tween)
    {
        // Stopped first, so that the tween doesn't run on from its beginning before PlayForward is
        // called.
        tween.Enabled = false;
        tween.ResetToBeginning();
    }
}
