/*
 * Builds the requests that the purchase service sends and hands them to XMain as bytes. All but
 * the login go through Send, which puts the channel number and the command before the body. A
 * receipt is JSON whose Store member chooses the command and layout, and the returned bool tells
 * VerifyPurchase whether an answer can be waited for.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Communication;
using Engine;

/// <summary>Writes the requests of the purchase channel.</summary>
public static class PurchasePacketSender
{
    /// <summary>
    /// Bypasses Send because its layout differs: the main command stands in front and the channel
    /// number follows as its argument.
    /// </summary>
    public static void LoginPurchaseServer() =>
        XMain.instance?.send([0, (byte)EMainCommand.LoginPurchaseServer, PurchaseChannel.Number]);

    public static void AskForBonusFromServer() => Send(EPurchaseCommand.ShopBonus, request => request.Add_Byte(1));

    public static void AskServerIfThePurchaseHasVerified(string transactionId) =>
        Send(EPurchaseCommand.PendingPurchaseHasFinished, request => request.Add_String(transactionId));

    /// <summary>False when the receipt holds nothing that the server could check.</summary>
    public static bool SendReceiptToServer(StorePurchase purchase)
    {
        // Unreadable JSON gives two empty strings, so a broken receipt ends at the payload check
        // below.
        var (store, payload) = (Member(purchase.Receipt, "Store"), Member(purchase.Receipt, "Payload"));
        if (payload == "")
        {
            LogEventMgr.instance?.TrackerLogEvent("PurchasePayloadInvalid", [new("UserID", Lobby.BasicInfo.UserID)]);
            Log.Error($"訂單【{purchase.TransactionId}】沒有可供驗證的資料");
            return false;
        }
        switch (store)
        {
            case "AppleAppStore":
                return SendAppleReceiptToServer(Member(purchase.Receipt, "TransactionID"), payload);
            case "GooglePlay":
                // Google's payload is itself JSON text and is parsed a second time for its two
                // members.
                SendGoogleReceiptToServer(Member(payload, "json"), Member(payload, "signature"));
                return true;
            case "fake":
                Send(EPurchaseCommand.FakeReceipt, request => request.Add_String_含長度(purchase.ProductId));
                return true;
            default:
                Log.Error($"沒有定義【{store}】商店的收據如何打包送給伺服器驗證");
                return false;
        }
    }

    private static void SendGoogleReceiptToServer(string json, string signature) =>
        Send(
            EPurchaseCommand.GoogleReceipt,
            request =>
            {
                request.Add_String_含長度(json);
                request.Add_String_含長度(signature);
            }
        );

    private static bool SendAppleReceiptToServer(string transactionId, string payload)
    {
        // The buffer sets the limit: decoding fails for invalid Base64 and for a receipt above
        // 65,535 bytes.
        var receipt = new byte[ushort.MaxValue];
        if (!Convert.TryFromBase64String(payload, receipt, out var length))
        {
            Log.Error($"The receipt of {transactionId} is damaged, or too long to be sent");
            return false;
        }
        Send(
            EPurchaseCommand.AppleReceipt,
            request =>
            {
                request.Add_String_含長度(transactionId);
                // Only the decoded bytes; the rest of the buffer is still zeros.
                request.Add_Bytes_含長度(receipt[..length]);
            }
        );
        return true;
    }

    /// <summary>
    /// Empty for invalid JSON, for JSON that is not an object, and for a missing or null member.
    /// From {"Store":"fake"} the name Store gives fake, without quotes.
    /// </summary>
    private static string Member(string json, string name)
    {
        try
        {
            return (JsonNode.Parse(json) as JsonObject)?[name]?.ToString() ?? "";
        }
        catch (JsonException)
        {
            return "";
        }
    }

    /// <summary>
    /// The two header bytes go in first, so write only appends the body.
    /// </summary>
    private static void Send(EPurchaseCommand command, Action<封包解析> write)
    {
        var request = new 封包解析();
        request.Add_Bytes([PurchaseChannel.Number, (byte)command]);
        write(request);
        XMain.instance?.send(request.ToByteArray());
    }
}
