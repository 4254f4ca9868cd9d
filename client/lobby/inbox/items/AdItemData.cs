using Utility;

namespace Lobby.Inbox;

/// <summary>Coins for watching an advert. Its end time is when the next one may be watched.</summary>
public sealed class AdItemData : ItemData
{
    private const int Watch_ad_content = 520107;

    public bool show { get; private set; }

    public override ESortingType sortingType => ESortingType.Ad;

    public override UIArranger viewArranger => UIArranger.Ad;

    public override void GenerateData()
    {
        (giftId, show) = (EGiftIndex.LookAD, ZibUtility.ADEnable);
        infoContent = ZibUtility.GetSystemMsg(Watch_ad_content);
    }

    public override int GetQuantity() => EndTime <= Inbox.ServerTime ? 1 : 0;

    protected override void DoOnChosen(bool accepted) => Inbox.OnChooseAd();
}
