/*
 * Decides whether a banner may be shown: its layout must exist, the occasion and the time must
 * fit, a product must be on sale if it names any, and its conditions must all hold. BannerPanel
 * asks this for each candidate while it makes up its row.
 */
using Engine;
using static BannerData;

namespace Lobby.Banner;

/// <summary>Whether a banner is meant for this player at this moment.</summary>
public sealed class BannerConditionToShow(PurchaseService m_PurchaseService)
{
    public bool IsTheBannerCanShow(BannerData banner, EOpportunity occasion, int modelCount)
    {
        // BannerPanel uses iModelID as an index into its layouts, so a number outside them must be
        // stopped here.
        if (banner.iModelID < 0 || banner.iModelID >= modelCount)
        {
            Log.Error(banner.sDownloadImageName + "版面ID超出陣列範圍");
            return false;
        }
        var now = m_PurchaseService.NowTime;
        // The start belongs to the period, the end does not. An empty product list passes, because
        // TrueForAll holds for it.
        return banner.eListOpportunity.Contains(occasion)
            && banner.dateStart <= now
            && now < banner.dateEnd
            && (
                banner.sProductID.TrueForAll(id => id == "")
                || banner.sProductID.Exists(m_PurchaseService.IsProductCanBuy)
            )
            && banner.eListConditionToShow.TrueForAll(condition => Holds(condition, banner));
    }

    /// <summary>
    /// A condition without a case here counts as unmet and hides the banner.
    /// </summary>
    private bool Holds(EConditionToShow condition, BannerData banner) =>
        condition switch
        {
            EConditionToShow.HasBoughtSinceLastEnterShop => m_PurchaseService.HasBoughtSinceEnterShop,
            EConditionToShow.NotBoughtSinceLastEnterShop => !m_PurchaseService.HasBoughtSinceEnterShop,
            EConditionToShow.CanNotBuy2Point99PromotionProduct => !m_PurchaseService.Is2Point99PromotionProductCanBuy,
            EConditionToShow.PriceOverMaxEverBought => banner.sProductID.TrueForAll(
                m_PurchaseService.IsProductCanBuyAndExpensiveThanEverBought
            ),
            EConditionToShow.ThreeGridPanelAscending => true,
            _ => false,
        };
}
