/*
 * Sends receipts to the server and acts on its answers, which RcvPacket passes to RcvVerdict or
 * RcvPendingAnswer. A credited transaction is confirmed at the store, and then the server is asked
 * about the next pending one, so the list is worked off answer by answer. For a refused or
 * unfinished one the player is offered to send the receipt again. isWaiting keeps the waiting
 * cover in step with this: raised once, taken down once.
 */
using Engine;
using Utility;
using static Public.LoadingMgr;

namespace Lobby;

/// <summary>The server alone judges a receipt. Purchases that an earlier run left unfinished are taken up one at a time.</summary>
public sealed partial class PurchaseService
{
    private const int AlreadyCreditedText = 102162;
    private const int UnfinishedText = 21168;
    private const int RefusedText = 25065;

    /// <summary>The waiting cover is up for a receipt of ours.</summary>
    private bool isWaiting;

    private enum Verdict
    {
        /// <summary>
        /// Changes nothing beyond ending the wait; the purchase stays pending.
        /// </summary>
        Unknown,
        Credited,
        AlreadyCredited,
        Refused,
    }

    /// <summary>
    /// The two stores number their results differently: 1 means credited here but refused in
    /// JudgeApple.
    /// </summary>
    private static Verdict JudgeGoogle(byte result) =>
        result switch
        {
            1 => Verdict.Credited,
            2 => Verdict.AlreadyCredited,
            3 or 4 => Verdict.Refused,
            _ => Verdict.Unknown,
        };

    private static Verdict JudgeApple(byte result) =>
        result switch
        {
            0 => Verdict.Credited,
            10 => Verdict.AlreadyCredited,
            1 or 2 or 4 => Verdict.Refused,
            _ => Verdict.Unknown,
        };

    /// <summary>
    /// "T1, tab, Ann" gives T1 and Ann. Without a tab the whole text is the transaction and the
    /// player is empty; further tabs stay in the player's part.
    /// </summary>
    private static (string Transaction, string Player) Split(string text) =>
        text.Split('\t', 2) is [var transaction, var player] ? (transaction, player) : (text, "");

    /// <summary>
    /// The receipt is sent even while another is waited for; only a second cover is avoided. If
    /// nothing could be sent, no cover goes up, because no answer would take it down.
    /// </summary>
    private void VerifyPurchase(StorePurchase purchase)
    {
        if (!PurchasePacketSender.SendReceiptToServer(purchase) || isWaiting)
            return;
        isWaiting = true;
        XMain.instance?.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SERVER, showProgress: false);
    }

    /// <summary>
    /// May be called twice for one purchase, by the arriving coins and by the verdict; the second
    /// call finds isWaiting false and does nothing.
    /// </summary>
    private void StopWaiting()
    {
        if (isWaiting)
            XMain.instance?.loadingMgr.cancelLoadingEvent(ELoadingType.WAIT_FOR_SERVER);
        isWaiting = false;
    }

    private void RcvVerdict(Verdict verdict, string text)
    {
        StopWaiting();
        var (transaction, player) = Split(text);
        switch (verdict)
        {
            case Verdict.Credited:
                ConfirmPendingPurchase(transaction);
                break;
            case Verdict.AlreadyCredited:
                Log.Warn("驗證收據結果為【已經配過點】。沒有先向Server確認是否配過點就驗證嗎？");
                ConfirmCredited(transaction, player);
                break;
            case Verdict.Refused:
                OfferToSend(EMessageType.ERROR, ZibUtility.GetSystemMsg(RefusedText), transaction);
                break;
        }
    }

    /// <summary>
    /// An unfinished transaction must still be listed here, as its title is needed for the question
    /// and its receipt for sending.
    /// </summary>
    private void RcvPendingAnswer(bool isFinished, string text)
    {
        var (transaction, player) = Split(text);
        if (isFinished)
            ConfirmCredited(transaction, player);
        else if (m_InAppPurchase.GetPendingProduct(transaction) is { } purchase)
            OfferToSend(
                EMessageType.NORMAL,
                ZibUtility.GetSystemMsg(UnfinishedText, purchase.Title, BasicInfo.playerName),
                transaction
            );
    }

    private void OfferToSend(EMessageType type, string question, string transaction) =>
        UIMsgBox.Show(type, question, _ => ReVerifyPurchase(transaction), buttons: MsgBoxType.MsgBoxType_OK_CANCEL);

    private void ReVerifyPurchase(string transaction)
    {
        if (m_InAppPurchase.GetPendingProduct(transaction) is { } purchase)
            VerifyPurchase(purchase);
        else
            Log.Error($"嚐試驗證收據【{transaction}】卻找不到此收據的紀錄");
    }

    private void ConfirmCredited(string transaction, string player)
    {
        // The title must be read before the confirmation, which removes the purchase from the
        // list.
        if (m_InAppPurchase.GetPendingProductTitle(transaction) is not "" and var title)
            Tell(ZibUtility.GetSystemMsg(AlreadyCreditedText, title, player));
        ConfirmPendingPurchase(transaction);
    }

    /// <summary>
    /// The removal comes first; otherwise the next question would be about the same transaction
    /// again.
    /// </summary>
    private void ConfirmPendingPurchase(string transaction)
    {
        m_InAppPurchase.ConfirmPendingPurchase(transaction);
        CheckNextPendingPurchase();
    }

    /// <summary>
    /// Asks about one purchase only. The answer leads back here through ConfirmCredited until the
    /// list is empty.
    /// </summary>
    private void CheckNextPendingPurchase()
    {
        if (m_InAppPurchase.GetFirstPendingProduct() is { } next)
            PurchasePacketSender.AskServerIfThePurchaseHasVerified(next.TransactionId);
    }
}
