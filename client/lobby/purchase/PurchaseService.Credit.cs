using Utility;

namespace Lobby;

/// <summary>Shows what a purchase has brought: the coins fly, the extras are shown, and a message sums it up.</summary>
public sealed partial class PurchaseService
{
    private const int BoughtText = 25599;
    private const int BoughtWithDaysText = 25605;

    private long m_logSuccessAddCoin;
    private int m_logSuccessExtraCoinDay;

    /// <summary>The steps between the coins and the message. Key 0 shows an event's items; 1 is kept for new cards.</summary>
    public EventChainMgr m_buySuccessEventMgr { get; } = new();

    private static Settings LocalSetting => XMain.instance!.localSetting;

    /// <summary>Repeats the message of a purchase if the player has never confirmed it.</summary>
    public void CheckAndShowBuySuccessMsg()
    {
        if (
            LocalSetting.LogBuySuccessMsg.Split(',') is [var coins, var days]
            && long.TryParse(coins, out m_logSuccessAddCoin)
            && int.TryParse(days, out m_logSuccessExtraCoinDay)
        )
            ShowBuyCoinSuccessMessage();
        else
            LocalSetting.LogBuySuccessMsg = "";
    }

    private void BuySuccess(long added, long playerMoney, int extraCoinDays)
    {
        (m_logSuccessAddCoin, m_logSuccessExtraCoinDay, HasBoughtSinceEnterShop) = (added, extraCoinDays, true);
        Remember($"{added},{extraCoinDays}");
        var lobby = XMain.instance!.lobby!;
        LocalSetting.LatestOfferDay = lobby.Clock.Today;
        lobby.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Gift,
            () => m_buySuccessEventMgr.StartEvent(ShowBuyCoinSuccessMessage),
            BasicInfo.PromiseUpTo(playerMoney).Redeem
        );
    }

    private void ShowActivityItems()
    {
        XMain.instance!.lobby!.Discount.CheckBetCostOff();
        if (activityItemHandler is { } handler)
            handler.Show(m_buySuccessEventMgr.OnEventEnd);
        else
            m_buySuccessEventMgr.OnEventEnd();
    }

    private void ShowBuyCoinSuccessMessage() =>
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(
                m_logSuccessExtraCoinDay < 1 ? BoughtText : BoughtWithDaysText,
                ZibUtility.GetNumberWithComma(m_logSuccessAddCoin),
                m_logSuccessExtraCoinDay
            ),
            _ => Remember("")
        );

    private static void Remember(string message)
    {
        LocalSetting.LogBuySuccessMsg = message;
        LocalSetting.Save();
    }
}
