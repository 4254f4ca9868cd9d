/*
 * Checks whether a product may be bought, starts the purchase at the store, and distributes the
 * replies of the purchase channel. OnStart begins polling, logs in to the purchase server and
 * picks up the store's state. Status turns Ready when both the past purchases and the store's
 * success are in, in either order; only then are receipts verified and pending purchases taken up.
 * Prices, limits and the clock come from the shared ProductDataManager, which RcvPacket also keeps
 * up to date.
 */
using System.Globalization;
using Communication;
using Engine;
using Public;
using Utility;

namespace Lobby;

/// <summary>
/// The one way to buy. This part knows what is for sale and hands a purchase to the store; the others have the server judge
/// the receipt, and show what it has credited.
/// </summary>
public sealed partial class PurchaseService : IPurchaseService
{
    private const string m_s2Point99ProductID = "monthly_299";
    private const int dontBuyTimeSystem = 25308;
    private const int NotForSaleText = 25215;
    private const int SalesEndedText = 25309;
    private const int InitialingText = 25610;
    private const float PollSeconds = 0.1f;

    private readonly InAppPurchase m_InAppPurchase = InAppPurchase._instance;
    private readonly ProductDataManager m_ProductDataManager = ZibUtility.m_ProductDataManager;
    /// <summary>
    /// The maximum means that sales do not end.
    /// </summary>
    private DateTime dontBuyTime = DateTime.MaxValue;
    private bool m_bIsIAPInitialSuccess;
    private Action<long>? OnGetBonus;

    public override EState Status { get; set; }

    public bool IsPastBuyKnown { get; private set; }

    public override DateTime NowTime => m_ProductDataManager.NowTime;

    /// <summary>
    /// False, with an error in the log, until the server has told of past purchases; false alone
    /// does not prove that the player never bought.
    /// </summary>
    public bool HasEverBought => KnowsPastBuys() && m_ProductDataManager.MaxEverBuyPrice > 0;

    /// <summary>
    /// A purchase exactly 30 days old no longer counts. Without a last purchase time the comparison
    /// with null is false.
    /// </summary>
    public bool HasBoughtIn30Days =>
        HasEverBought && NowTime - m_ProductDataManager.LastBoughtTime < TimeSpan.FromDays(30);

    public bool Is2Point99PromotionProductCanBuy => KnowsPastBuys() && IsProductCanBuy(m_s2Point99ProductID);

    /// <summary>What the player is told when the store could not start.</summary>
    public static string ErrorText(EState state) =>
        ZibUtility.GetSystemMsg(state == EState.GoogleNotLoginError ? 25261 : 25260);

    public static void TellNotForSale() => Tell(ZibUtility.GetSystemMsg(NotForSaleText));

    public bool IsProductCanBuy(string productId) => m_ProductDataManager.IsProductCanBuy(productId);

    public ProductData? GetProductData(string productId) => m_ProductDataManager.GetProductData(productId);

    /// <summary>
    /// The price must be strictly higher: with 299 as the highest so far, another product at 299
    /// gives false. GetProductData is read without a null check, so IsProductCanBuy may hold only
    /// for products that have data.
    /// </summary>
    public bool IsProductCanBuyAndExpensiveThanEverBought(string productId) =>
        IsProductCanBuy(productId) && GetProductData(productId)!.price > m_ProductDataManager.MaxEverBuyPrice;

    public override List<ProductData> GetPigProductDatas() => m_ProductDataManager.GetPigProductDatas();

    public override List<ProductData> GetAllIninBoxProduct() => m_ProductDataManager.GetAllIninBoxProductData();

    public override List<ProductData> GetAllInShopProductData() => m_ProductDataManager.GetAllInShopProductData();

    public override List<ProductData> GetAllCanBuyInShopProductData() =>
        GetAllInShopProductData().FindAll(m_ProductDataManager.IsProductCanBuy);

    /// <summary>
    /// Does nothing while the coins of a purchase fly. The shop lies open under them, and who goes on pressing where the
    /// store's button was would buy the next pack.
    /// </summary>
    public override void Buy(string productId)
    {
        if (isPaying)
            return;
        // Status is checked first, as the later checks use data that is complete only when Ready.
        // The end time itself already counts as ended.
        if (Status == EState.Initialing)
            Tell(ZibUtility.GetSystemMsg(InitialingText));
        else if (Status != EState.Ready)
            Tell(ErrorText(Status));
        else if (!IsProductCanBuy(productId))
            TellNotForSale();
        else if (NowTime >= dontBuyTime)
            Tell(ZibUtility.GetSystemMsg(SalesEndedText));
        else
            m_InAppPurchase.Buy(productId);
    }

    public override void AskForBonusFromServer(Action<long> onBonus)
    {
        // One callback is kept, so a second request before the reply replaces the first one's.
        OnGetBonus = onBonus;
        PurchasePacketSender.AskForBonusFromServer();
    }

    public void SetCanCollectBonusAmount(int amount, DateTime from) =>
        (ShopBonusAmount, ShopBonusCanCollectTime) = (amount, from);

    /// <summary>Takes the oldest reply of the purchase channel, if one waits.</summary>
    public void RcvPacket()
    {
        byte[] data = [];
        // The command is in the second byte, so a shorter packet cannot be dispatched.
        if (!ZibIOStream.read(ref data) || data.Length < 2)
            return;
        // Starts behind the channel number and the command. Past purchases and the shop bonus have
        // their values one byte further on and build their own reader from 3.
        var reply = new 封包解析(data, 2);
        switch ((EPurchaseCommand)data[1])
        {
            case EPurchaseCommand.PastBuyInformation:
                RcvPastBuys(new 封包解析(data, 3));
                break;
            case EPurchaseCommand.ShopBonus:
                OnGetBonus?.Invoke(new 封包解析(data, 3).Get_Long(6));
                break;
            case EPurchaseCommand.PurchasedCoin:
                // Each Get moves the reader on and C# evaluates arguments from left to right, so
                // their order is the packet's layout: coins added, new total, days of extra coins.
                BuySuccess(reply.Get_Long(6), reply.Get_Long(6), reply.Get_Byte());
                // The wait also ends here, as the coins show that the receipt was accepted,
                // whether or not the verdict is in yet.
                StopWaiting();
                break;
            case EPurchaseCommand.GoogleReceipt:
                RcvVerdict(JudgeGoogle(reply.Get_Byte()), reply.Get_String());
                break;
            case EPurchaseCommand.AppleReceipt:
                RcvVerdict(JudgeApple(reply.Get_Byte()), reply.Get_String());
                break;
            case EPurchaseCommand.PendingPurchaseHasFinished:
                RcvPendingAnswer(reply.Get_Bool(), reply.Get_String());
                break;
            case EPurchaseCommand.ActivityItemPurchased:
                // Gets the whole packet, header included; without a registered handler the items
                // are dropped.
                activityItemHandler?.ProcessItemsData(data);
                break;
            case EPurchaseCommand.LimitedProductCount:
                m_ProductDataManager.RcvProductRemainCount(data);
                OnPurchaseInfoChanged.Call();
                break;
        }
    }

    protected override void OnCreated()
    {
        // If the system text is no date, dontBuyTime keeps its maximum and sales stay open.
        if (DateTime.TryParse(ZibUtility.GetSystemMsg(dontBuyTimeSystem), CultureInfo.InvariantCulture, out var end))
            dontBuyTime = end;
    }

    protected override void OnStart()
    {
        if (XMain.instance == null)
            return;
        // Each poll takes one reply, so at 0.1 seconds ten queued replies need about a second.
        Later(PollSeconds, RcvPacket, PollSeconds);
        PurchasePacketSender.LoginPurchaseServer();
        m_buySuccessEventMgr.RegisterEvent(0, ShowActivityItems);
        // A store still starting reports later through the callback. One that has finished will
        // not report again, so its state is handled at once.
        if (m_InAppPurchase._eInitialState == InAppPurchase.EInitialState.Initialing)
            m_InAppPurchase.SetInitialFinishCallback(OnIAPInitialFinished);
        else
            OnIAPInitialFinished(m_InAppPurchase._eInitialState);
    }

    /// <summary>The store and the queue of replies outlive this login; the next one may be another player's.</summary>
    protected override void OnDestroyed()
    {
        // InAppPurchase is shared and would otherwise go on calling this destroyed service.
        // Purchases delivered from now on wait in its list for the next service.
        m_InAppPurchase.SetInitialFinishCallback(null);
        m_InAppPurchase.SetVerifyPurchaseCallback(null, null);
        ZibIOStream.Clear();
    }

    private static void Tell(string text) => UIMsgBox.Show(EMessageType.NORMAL, text);

    /// <summary>
    /// Logs a read that comes too early, because the caller gets the same false as for a player who
    /// has bought nothing.
    /// </summary>
    private bool KnowsPastBuys()
    {
        if (!IsPastBuyKnown)
            Log.Error("伺服器還沒告訴客戶端過去購買資訊，請先檢查_eStatus為Ready後再檢查此變數");
        return IsPastBuyKnown;
    }

    private void RcvPastBuys(封包解析 reply)
    {
        var highest = m_ProductDataManager.MaxEverBuyPrice = reply.Get_Float();
        // The date is read only when the highest price is above 0; otherwise the last purchase is
        // null.
        m_ProductDataManager.LastBoughtTime = highest > 0 ? reply.Get_DateTime() : null;
        // A later packet refreshes the figures, but only the first may move the status on; a
        // repeat would set the callbacks and question the pending purchases again.
        if (!IsPastBuyKnown)
        {
            IsPastBuyKnown = true;
            NextStatus();
        }
        OnPurchaseInfoChanged.Call();
    }

    private void OnIAPInitialFinished(InAppPurchase.EInitialState state)
    {
        switch (state)
        {
            case InAppPurchase.EInitialState.Success:
                m_bIsIAPInitialSuccess = true;
                NextStatus();
                break;
            case InAppPurchase.EInitialState.AppNotKnown or InAppPurchase.EInitialState.NoProductsAvailable:
                Status = EState.IAPError;
                break;
            case InAppPurchase.EInitialState.PurchasingUnavailable:
                Status = EState.GoogleNotLoginError;
                break;
            // Reached by NotInitialized, among others; Status keeps its value, so Buy goes on
            // answering with that state's text.
            default:
                Log.Error("購買服務初始化失敗，IAP初始化結果在預料之外：" + state);
                break;
        }
    }

    /// <summary>Ready takes both the store and the server.</summary>
    private void NextStatus()
    {
        // Called from both sides; the first caller returns here and the second goes through.
        if (!IsPastBuyKnown || !m_bIsIAPInitialSuccess)
            return;
        Status = EState.Ready;
        // Set before the pending check, so a new delivery is verified directly, while those that
        // came earlier are asked about one by one.
        m_InAppPurchase.SetVerifyPurchaseCallback(
            VerifyPurchase,
            PurchasePacketSender.AskServerIfThePurchaseHasVerified
        );
        CheckNextPendingPurchase();
    }
}
