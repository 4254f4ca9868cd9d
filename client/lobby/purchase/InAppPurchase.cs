/*
 * Holds the purchases that the store has delivered and the server has not yet settled, and links
 * the store's callbacks to the purchase service. InitializePurchasing starts the store,
 * OnInitialized or OnInitializeFailed ends that phase, and only success lets Buy through. A
 * delivery enters by ProcessPurchase, which lists it and passes it to the verify callback; it
 * leaves by ConfirmPendingPurchase when the service has the server's answer. The single instance
 * outlives a login, so the service sets its callbacks when it is ready and clears them when it is
 * destroyed, while the list stays.
 */
using Engine;
using Utility;
using static Public.LoadingMgr;
using static Store;

/// <summary>
/// The connection to the store. What the store delivers stays pending here until the game server has credited it: only
/// then is the store's transaction completed.
/// </summary>
public sealed class InAppPurchase
{
    private const string PurchaseEvent = "QV_Purchase";
    private const int FailedText = 102014;
    private const int StillPendingText = 25259;

    /// <summary>
    /// In order of arrival, so the first entry is the oldest one still open.
    /// </summary>
    private readonly List<StorePurchase> m_listPendingProduct = [];
    /// <summary>
    /// Null while no service is ready for receipts; a delivery is then only kept in the list.
    /// </summary>
    private Action<StorePurchase>? m_delegateVerifyPurchase;
    private Action<string>? m_delegateCheckPendingPurchaseHasFinished;
    private Action<EInitialState>? m_delegateOnIAPInitialFinished;

    /// <summary>
    /// The store gets this object because it reports back by calling the public On... methods and
    /// ProcessPurchase.
    /// </summary>
    private InAppPurchase() => m_StoreController = new(this);

    public enum EInitialState
    {
        /// <summary>
        /// The value before InitializePurchasing has run, being the enum's zero.
        /// </summary>
        NotInitialized,
        Initialing,
        Success,
        AppNotKnown,
        PurchasingUnavailable,
        NoProductsAvailable,
    }

    public static InAppPurchase _instance { get; } = new();

    public EInitialState _eInitialState { get; private set; }

    public Store m_StoreController { get; }

    /// <summary>
    /// The state is set before the store is called, so that a result reported from within
    /// Initialize is not overwritten by Initialing.
    /// </summary>
    public void InitializePurchasing(IReadOnlyList<string> productIds)
    {
        m_listPendingProduct.Clear();
        _eInitialState = EInitialState.Initialing;
        m_StoreController.Initialize(productIds);
    }

    /// <summary>
    /// Called only for a result that is still to come. Whoever registers must read _eInitialState
    /// first, since a finished initialisation is not reported again.
    /// </summary>
    public void SetInitialFinishCallback(Action<EInitialState>? finished) => m_delegateOnIAPInitialFinished = finished;

    /// <param name="verify">Sends a receipt to the server.</param>
    /// <param name="check">Asks the server whether it has credited a transaction.</param>
    public void SetVerifyPurchaseCallback(Action<StorePurchase>? verify, Action<string>? check) =>
        (m_delegateVerifyPurchase, m_delegateCheckPendingPurchaseHasFinished) = (verify, check);

    /// <summary>
    /// Returns before the purchase is decided. The result comes through ProcessPurchase or
    /// OnPurchaseFailed, and both take back the two things done here: the WAIT_FOR_SDK cover and
    /// setPassCorrectTime. The early return comes before them, so it leaves nothing to undo.
    /// </summary>
    public void Buy(string productId)
    {
        if (_eInitialState != EInitialState.Success)
        {
            Log.Error("IAP初始化失敗，無法購買。");
            return;
        }
        XMain.instance?.setPassCorrectTime();
        XMain.instance?.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SDK, showProgress: false);
        m_StoreController.InitiatePurchase(productId);
    }

    /// <summary>
    /// Completes the transaction at the store first and forgets it afterwards; if the store call
    /// throws, the entry is still listed. An unknown ID is logged and the store is not called.
    /// </summary>
    public void ConfirmPendingPurchase(string transactionId)
    {
        if (Find(transactionId, $"欲完成訂單ID【{transactionId}】，但客戶端不存在此Pending訂單資訊") is not { } done)
            return;
        m_StoreController.ConfirmPendingPurchase(done);
        m_listPendingProduct.Remove(done);
    }

    /// <summary>
    /// Null when nothing is pending, which ends the service's round through unfinished purchases.
    /// </summary>
    public StorePurchase? GetFirstPendingProduct() => m_listPendingProduct.FirstOrDefault();

    public StorePurchase? GetPendingProduct(string transactionId) =>
        Find(transactionId, $"取得訂單失敗，不記得此訂單【{transactionId}】的存在");

    /// <summary>
    /// Empty when the transaction is not listed; ConfirmCredited then leaves out its message.
    /// </summary>
    public string GetPendingProductTitle(string transactionId) =>
        Find(transactionId, $"取得商品標題失敗，不記得此訂單【{transactionId}】的存在")?.Title ?? "";

    // called by the store

    public void OnInitialized() => EndInitialisation(EInitialState.Success);

    /// <summary>
    /// Each reason becomes the state of the same name. The service later turns
    /// PurchasingUnavailable into GoogleNotLoginError and the other two into IAPError.
    /// </summary>
    public void OnInitializeFailed(InitializationFailure reason)
    {
        switch (reason)
        {
            case InitializationFailure.PurchasingUnavailable:
                EndInitialisation(EInitialState.PurchasingUnavailable);
                break;
            case InitializationFailure.NoProductsAvailable:
                Log.Error("沒有可購買的商品！可能是後台設定或商品資料有誤");
                EndInitialisation(EInitialState.NoProductsAvailable);
                break;
            case InitializationFailure.AppNotKnown:
                Log.Error("App沒有正確上傳到商店後台？");
                EndInitialisation(EInitialState.AppNotKnown);
                break;
        }
    }

    public void ProcessPurchase(StorePurchase purchase)
    {
        // Must come before verify: the server's answer carries only the transaction's ID, and the
        // service finds the purchase again through this list.
        m_listPendingProduct.Add(purchase);
        // also when the player was logged out while the store's page was open
        XMain.instance?.loadingMgr.EndWait(ELoadingType.WAIT_FOR_SDK);
        if (m_delegateVerifyPurchase is { } verify)
            verify(purchase);
        else
            Log.Info($"IAP發現有卡單的收據【{purchase.TransactionId}】需要重新驗證");
        // Ends what Buy began with setPassCorrectTime.
        XMain.instance?.setNotPassCorrectTime();
        LogEventMgr.instance?.AttributionSendEvent(
            PurchaseEvent,
            new Dictionary<string, string>
            {
                ["revenue"] = purchase.PriceText,
                ["content_type"] = purchase.Title,
                ["content_id"] = purchase.ProductId,
                ["currency"] = StorePurchase.Currency,
            }
        );
    }

    /// <param name="earlier">The transaction that stands in the way, if that is the reason.</param>
    public void OnPurchaseFailed(StorePurchase? earlier, PurchaseFailure reason)
    {
        XMain.instance?.loadingMgr.EndWait(ELoadingType.WAIT_FOR_SDK);
        // A duplicate whose earlier transaction is known is taken up again instead of being
        // reported as a failure. A duplicate without one gets the general failure text, and a
        // cancelled purchase gets no message.
        if (reason == PurchaseFailure.DuplicateTransaction && earlier != null)
            Resume(earlier);
        else if (reason != PurchaseFailure.UserCancelled)
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(FailedText) + Explain(reason));
        XMain.instance?.setNotPassCorrectTime();
    }

    /// <summary>
    /// Empty for a reason without its own line, so the player then sees the system text alone.
    /// </summary>
    private static string Explain(PurchaseFailure reason) =>
        reason switch
        {
            PurchaseFailure.PurchasingUnavailable => "\nPurchasing Unavailable",
            PurchaseFailure.ExistingPurchasePending => "\nExisting Purchase Pending",
            PurchaseFailure.ProductUnavailable => "\nProduct Unavailable",
            PurchaseFailure.SignatureInvalid => "\nSignature Invalid",
            PurchaseFailure.PaymentDeclined => "\nPayment Declined",
            _ => "",
        };

    private void Resume(StorePurchase earlier)
    {
        // Not listed means nothing is left to ask the server about, so only the store's completion
        // is repeated. A listed one goes to the server, whose answer decides whether it is
        // confirmed or its receipt sent again.
        if (!m_listPendingProduct.Contains(earlier))
        {
            Log.Info($"AppStore以為【{earlier.TransactionId}】還在Pending，嚐試再次完成它");
            m_StoreController.ConfirmPendingPurchase(earlier);
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(StillPendingText));
        }
        else if (m_delegateCheckPendingPurchaseHasFinished is { } check)
            check(earlier.TransactionId);
        else
            Log.Error("沒有設定詢問訂單是否已驗證的回呼");
    }

    /// <summary>
    /// The state is kept even when there is no lobby to tell; a service that starts later reads it
    /// in its OnStart.
    /// </summary>
    private void EndInitialisation(EInitialState state)
    {
        _eInitialState = state;
        if (XMain.instance?.lobby != null)
            m_delegateOnIAPInitialFinished?.Invoke(state);
    }

    /// <summary>
    /// The caller words the error, so the log shows which operation missed the transaction.
    /// </summary>
    private StorePurchase? Find(string transactionId, string errorIfMissing)
    {
        var purchase = m_listPendingProduct.Find(pending => pending.TransactionId == transactionId);
        if (purchase == null)
            Log.Error(errorIfMissing);
        return purchase;
    }
}
