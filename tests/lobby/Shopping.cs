using Engine;
using Lobby;

namespace Tests.Features;

/// <summary>What a guest does in the store and in front of message boxes.</summary>
internal static class Shopping
{
    public static Store Till => InAppPurchase._instance.m_StoreController;

    public static PurchaseService Purchases => Guest.LobbyObject.m_PurchaseService;

    public static string Box =>
        UIMsgBox.IsShow
            ? string.Join('\n', XMain.instance!.m_UIMsgBox.Node.GetBelow<Label>().Select(label => label.Text))
            : "";

    /// <summary>No cover, box or sheet stands in the player's way.</summary>
    public static bool IsFree => !XMain.instance!.loadingMgr.IsLoading && Box == "" && StandInSheet.Current == null;

    public static void SignInToBuy(this Guest guest)
    {
        guest.SignIn();
        guest.Until(
            () => Purchases.Status != IPurchaseService.EState.Initialing && Purchases.NowTime != default,
            "the store"
        );
    }

    public static void Confirm(this Guest guest, string text, bool agrees = true)
    {
        guest.Until(() => Box.Contains(text), $"the box that says '{text}'");
        if (agrees)
            guest.Press("確定");
        else
            XMain
                .instance!.m_UIMsgBox.Node.GetBelow<Button>()
                .Single(button => button.Normal == "close_1")
                .Click.Call();
    }

    /// <summary>The store's, and the house's idea of it.</summary>
    public static void FillPurse(this Guest guest)
    {
        Till.Purse = new(100, DateOnly.FromDateTime(guest.Now.ToLocalTime()));
        guest.Account.Keep(PlayPurse.Kept, Till.Purse);
    }

    /// <summary>With enough in the purse, up to the message of success.</summary>
    public static void Buy(this Guest guest, string product)
    {
        guest.FillPurse();
        Purchases.Buy(product);
        guest.Press("付款");
        guest.Confirm("購買成功");
    }

    /// <summary>
    /// Past the service, which sells nothing while coins fly: purchases that an earlier run left unfinished may come so soon
    /// after each other.
    /// </summary>
    public static void BuyAtOnce(this Guest guest, string product)
    {
        InAppPurchase._instance.Buy(product);
        guest.Press("付款");
        guest.Until(() => IsFree && InAppPurchase._instance.GetFirstPendingProduct() == null, "the verdict");
    }
}
