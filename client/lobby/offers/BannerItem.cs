/*
 * Fills one button of a banner and carries out its click. SetData picks the product and action by
 * GroupIndex, then sets the amount, the marks and the caption. A press runs DoClickAction, which
 * sets the flags on Model and checks the time left before it hands over to Act, which a subclass
 * can replace. The close callback leads back to BannerPanel.CloseBanner, which reads those flags,
 * so they must be set first.
 */
using Engine;
using Lobby.DailyBonus;
using Utility;
using static BannerData;

namespace Lobby.Banner;

/// <summary>One button of a banner, with what it says of its product.</summary>
public class BannerItem : Component
{
    private const int PriceText = 520059;
    private const int GoText = 520066;

    private BannerData m_BannerData = new();
    private ProductData? m_ProductData;

    /// <summary>Its place in its layout, which picks its product and its action from the banner's lists.</summary>
    public int GroupIndex { get; set; }

    public BannerMessageMgr Model { get; set; } = null!;

    // set by the panel's scene

    public PurchaseService m_PurchaseService { get; set; } = null!;

    public Button m_btnButton { get; set; } = null!;

    public Label m_lblButtonText { get; set; } = null!;

    /// <summary>What the product brings.</summary>
    public Amount coins { get; set; } = null!;

    public Node m_goRemainAmountGroup { get; set; } = null!;

    public Label m_lblRemainAmount { get; set; } = null!;

    public Node m_goLock { get; set; } = null!;

    public Node m_goComplete { get; set; } = null!;

    public bool HasProductData => m_ProductData != null;

    /// <summary>
    /// A product under 期間內停售 counts as ending at DateTime.MaxValue, so the time left stays positive
    /// and DoClickAction doesn't refuse it on its dates.
    /// </summary>
    public TimeSpan TimeLeft => End - m_PurchaseService.NowTime;

    /// <summary>
    /// Does nothing until SetData stores the panel's callback.
    /// </summary>
    protected Action m_onCloseEvent { get; private set; } = () => { };

    protected EClickAction ClickAction { get; private set; }

    /// <summary>The dates of a product that only rests for a while are not those of its sale.</summary>
    private DateTime End =>
        m_ProductData switch
        {
            null => m_BannerData.dateEnd,
            { dateLimitType: ProductData.DateLimitType.期間內停售 } => DateTime.MaxValue,
            var product => product.EndDate,
        };

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>A place that the banner's lists don't reach stays empty.</summary>
    public virtual void SetData(BannerData banner, Action close)
    {
        (m_BannerData, m_onCloseEvent) = (banner, close);
        m_ProductData = m_PurchaseService.GetProductData(banner.sProductID.ElementAtOrDefault(GroupIndex) ?? "");
        ClickAction = banner.eClickAction.ElementAtOrDefault(GroupIndex);
        // After this, Buy implies that there is a product. ShowButton and Act rely on it where
        // they use m_ProductData without a null check.
        if (ClickAction == EClickAction.Buy && !HasProductData)
        {
            Log.Error(banner.sDownloadImageName + "商品ID設定錯誤");
            ClickAction = EClickAction.None;
        }
        // The paid wheel has no fixed prize, so the smallest of its amounts is shown. No product
        // gives 0, which hides the amount.
        coins.Value =
            m_ProductData?.id == PayRouletteMgr.PRODUCT_ID
                ? DailyPrize.Amounts(ZibUtility.GetSystemMsg(DailyPrize.PaidWheelText)).Min()
                : m_ProductData?.NowCoinAmount ?? 0;
        coins.Node.Active = coins.Value > 0;
        ShowButton();
        ShowRemaining();
    }

    public void DoClickAction()
    {
        // Makes the next CloseBanner end the row instead of moving on to the banner that follows.
        Model.NeedShowNextBanner = false;
        if (TimeLeft <= TimeSpan.Zero)
        {
            PurchaseService.TellNotForSale();
            return;
        }
        // Must precede Act, which may close the panel at once. After the login, true lets
        // ClosePanel go on to the tips and the callback, while false makes it end the greetings
        // because the player is led elsewhere.
        Model.NeedHintSomethingAfterAction = ClickAction == EClickAction.Buy;
        Act();
    }

    /// <summary>
    /// SendUserMail has no case here; BannerItemEndGame handles it in its override.
    /// </summary>
    protected virtual void Act()
    {
        switch (ClickAction)
        {
            case EClickAction.GoToShop:
                m_onCloseEvent();
                LobbyObject.OpenShopPanel();
                break;
            case EClickAction.GoToGame:
                // Entering the game may already close the panel, in which case the callback after
                // it finds the panel inactive and does nothing.
                GameSelectHandler.changeToGameHall(m_BannerData.iGameID, askBeforeDownload: true);
                m_onCloseEvent();
                break;
            case EClickAction.Buy:
                m_PurchaseService.Buy(m_ProductData!.id);
                m_onCloseEvent();
                break;
            case EClickAction.GoToActivity:
                m_onCloseEvent();
                LobbyObject.g_BottomBar?.gotoActivityPage();
                new TrackerEvent("Banner開啟活動", false, false).Send();
                break;
            case EClickAction.GoToRanking:
                m_onCloseEvent();
                LobbyObject.g_BottomBar?.OnClickCharts();
                break;
            case EClickAction.GoToCollectionBook:
                m_onCloseEvent();
                LobbyObject.g_BottomBar?.OnPressDownCollectionBookBtn();
                break;
        }
    }

    /// <summary>
    /// Paired with OnDisabled, so that a hidden button doesn't stay subscribed to the purchase
    /// service.
    /// </summary>
    protected override void OnEnabled() => m_PurchaseService.OnPurchaseInfoChanged.Add(ShowRemaining);

    protected override void OnDisabled() => m_PurchaseService.OnPurchaseInfoChanged.Remove(ShowRemaining);

    private void ShowButton()
    {
        var isBuy = ClickAction == EClickAction.Buy;
        // The check mark stands for a product that can't be bought now. It rules out the lock, so
        // the two never show together.
        m_goComplete.Active = isBuy && !m_PurchaseService.IsProductCanBuy(m_ProductData!.id);
        m_goLock.Active = isBuy && !m_goComplete.Active && WaitsForCheaperPack();
        m_btnButton.Node.Active = ClickAction != EClickAction.None;
        // A way into a game works only from the lobby. The other actions need both marks to be
        // off, which is always so unless the action is Buy.
        m_btnButton.Interactable =
            ClickAction == EClickAction.GoToGame ? XMain.instance!.IsInLobby : !m_goComplete.Active && !m_goLock.Active;
        m_lblButtonText.Text =
            m_ProductData != null ? ZibUtility.GetSystemMsg(PriceText, m_ProductData.PriceText)
            : ClickAction == EClickAction.SendUserMail ? "Send"
            : ZibUtility.GetSystemMsg(GoText);
    }

    /// <summary>
    /// In an ascending banner place 2 is locked while the product of place 1 can still be bought,
    /// and place 1 while that of place 0 can. Place 0 has nothing before it, hence the test that
    /// keeps the index from becoming -1.
    /// </summary>
    private bool WaitsForCheaperPack() =>
        m_BannerData.bHasUseAscending
        && GroupIndex > 0
        && m_PurchaseService.IsProductCanBuy(m_BannerData.sProductID[GroupIndex - 1]);

    private void ShowRemaining()
    {
        // A missing product fails the pattern too, so the half-empty text set below stays hidden.
        m_goRemainAmountGroup.Active = m_ProductData is { amountLimitType: not ProductData.AmountLimitType.不限 };
        m_lblRemainAmount.Text = $"{m_ProductData?.RemainAmount} / {m_ProductData?.totalAmount}";
    }
}
