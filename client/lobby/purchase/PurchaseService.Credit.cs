using Utility;

namespace Lobby;

/// <summary>Shows what a purchase has brought: the coins fly, the extras are shown, and a message sums it up.</summary>
public sealed partial class PurchaseService
{
    private const int BoughtText = 25599;
    private const int BoughtWithDaysText = 25605;

    /// <summary>Purchases whose coins have arrived and whose message is still to come, as <see cref="Unconfirmed"/> writes them.</summary>
    private readonly Queue<string> untold = [];

    /// <summary>The coins of a purchase are on their way.</summary>
    private bool isPaying;

    /// <summary>The steps between the coins and the message. Key 0 shows an event's items; 1 is kept for new cards.</summary>
    public EventChainMgr m_buySuccessEventMgr { get; } = new();

    private static Settings LocalSetting => XMain.instance!.localSetting;

    /// <summary>
    /// Purchases whose message has not been answered with OK, the oldest first: coins, a comma, and the days of extra coins.
    /// They outlive the program's end.
    /// </summary>
    private static string[] Unconfirmed
    {
        get => LocalSetting.LogBuySuccessMsg.Split(';', StringSplitOptions.RemoveEmptyEntries);
        set
        {
            LocalSetting.LogBuySuccessMsg = string.Join(';', value);
            LocalSetting.Save();
        }
    }

    /// <summary>Repeats the messages of purchases that the player has never confirmed.</summary>
    public void CheckAndShowBuySuccessMsg() => Array.ForEach(Unconfirmed, ShowBuyCoinSuccessMessage);

    private static void ShowBuyCoinSuccessMessage(string purchase)
    {
        if (
            purchase.Split(',') is [var coins, var days]
            && long.TryParse(coins, out var added)
            && int.TryParse(days, out var extraCoinDays)
        )
            UIMsgBox.Show(
                EMessageType.NORMAL,
                ZibUtility.GetSystemMsg(
                    extraCoinDays < 1 ? BoughtText : BoughtWithDaysText,
                    ZibUtility.GetNumberWithComma(added),
                    extraCoinDays
                ),
                _ => Confirm(purchase)
            );
        else
            Confirm(purchase);
    }

    private static void Confirm(string purchase)
    {
        var left = Unconfirmed.ToList();
        left.Remove(purchase);
        Unconfirmed = [.. left];
    }

    private void BuySuccess(long added, long playerMoney, int extraCoinDays)
    {
        HasBoughtSinceEnterShop = true;
        var purchase = $"{added},{extraCoinDays}";
        Unconfirmed = [.. Unconfirmed, purchase];
        var lobby = XMain.instance!.lobby!;
        LocalSetting.LatestOfferDay = lobby.Clock.Today;
        lobby.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Gift,
            () =>
            {
                isPaying = false;
                untold.Enqueue(purchase);
                TellNext();
            },
            BasicInfo.PromiseUpTo(playerMoney).Redeem
        );
        // after the start: it ends the flight of an earlier purchase
        isPaying = lobby.CoinInjectionMgr != null;
    }

    /// <summary>While the goods of one purchase are being shown, the next one waits for their end.</summary>
    private void TellNext()
    {
        if (untold.Count > 0)
            m_buySuccessEventMgr.StartEvent(() =>
            {
                ShowBuyCoinSuccessMessage(untold.Dequeue());
                TellNext();
            });
    }

    private void ShowActivityItems()
    {
        XMain.instance!.lobby!.Discount.CheckBetCostOff();
        if (activityItemHandler is { } handler)
            handler.Show(m_buySuccessEventMgr.OnEventEnd);
        else
            m_buySuccessEventMgr.OnEventEnd();
    }
}
