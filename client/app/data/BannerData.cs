using Engine;

/// <summary>A promotional banner of the lobby or the shop.</summary>
public sealed class BannerData
{
    /// <summary>What the player must have bought, or not, to see the banner.</summary>
    public enum EConditionToShow
    {
        HasBoughtSinceLastEnterShop,
        NotBoughtSinceLastEnterShop,
        CanNotBuy2Point99PromotionProduct,
        PriceOverMaxEverBought,
        ThreeGridPanelAscending,
    }

    /// <summary>The moments at which banners are shown.</summary>
    public enum EOpportunity
    {
        AfterLogin = 0,
        ExitShop = 1,
        ClickDealButton = 3,
        ClickScrollLogo = 4,
        None = 5,
    }

    public enum EClickAction
    {
        None,
        GoToShop,
        GoToGame,
        Buy,
        GoToActivity,
        GoToRanking,
        GoToCollectionBook,
        SendUserMail,
    }

    /// <summary>The products that it sells.</summary>
    public List<string> sProductID { get; init; } = [];

    public DateTime dateStart { get; init; } = DateTime.MinValue;

    public DateTime dateEnd { get; init; } = DateTime.MaxValue;

    /// <summary>Counts down to <see cref="dateEnd"/>.</summary>
    public bool bIfShowCountDownTime { get; init; }

    /// <summary>The game it leads to.</summary>
    public int iGameID { get; init; }

    public List<EConditionToShow> eListConditionToShow { get; init; } = [];

    public List<EOpportunity> eListOpportunity { get; init; } = [];

    public List<EClickAction> eClickAction { get; init; } = [];

    public string sDownloadImageName { get; init; } = "";

    /// <summary>The picture, once whoever shows the banner has loaded it.</summary>
    public Texture? ttImage { get; set; }

    /// <summary>Which layout it has.</summary>
    public int iModelID { get; init; }

    public bool bIfUseAnimatedButton { get; init; } = true;

    public bool bHasUseAscending => eListConditionToShow.Contains(EConditionToShow.ThreeGridPanelAscending);
}
