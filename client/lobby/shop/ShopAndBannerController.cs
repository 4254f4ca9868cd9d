using Engine;

namespace Lobby;

/// <summary>Owns the shop's window, which is fetched when it is first opened, and lets the banners follow it.</summary>
public sealed class ShopAndBannerController : Component
{
    /// <summary>The player has stayed until the window stood.</summary>
    private bool needOpenBannerWhenExitShop;

    public PurchaseService purchaseService { get; set; } = null!;

    /// <summary>None before it has been opened.</summary>
    public ShopPanel? shopPanel { get; private set; }

    public void OpenShop()
    {
        if (shopPanel == null)
            XMain.instance!.lobby!.g_Creator.DownloadShopPanel(Node, OnShopLoaded);
        else if (!shopPanel.Node.Active)
            ShowShop(shopPanel);
    }

    private void OnShopLoaded(Node window)
    {
        shopPanel = window.Need<ShopPanel>();
        window.Need<Popup>().CloseButton.Click.Set(ExitShop);
        shopPanel.SetPurchaseService(purchaseService);
        shopPanel.OnAllEnterAnimationFinish = () => needOpenBannerWhenExitShop = true;
        ShowShop(shopPanel);
    }

    private void ShowShop(ShopPanel shop)
    {
        shop.OpenShop();
        needOpenBannerWhenExitShop = false;
    }

    private void ExitShop()
    {
        shopPanel!.Node.Active = false;
        if (needOpenBannerWhenExitShop)
            OffersFeature.OfferUnasked(XMain.instance!.lobby!, BannerData.EOpportunity.ExitShop);
    }
}
