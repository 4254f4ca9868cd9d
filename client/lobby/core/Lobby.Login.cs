/*
 * Takes in the player's own data at login and sends the lobby's requests about players.
 * RecvBasicInfo2 unpacks the login packet, fills BasicInfo and the bar, starts the Creator and
 * then asks for the further own data. That reply reaches RcvPlayerDetailData, which marks a second
 * step in LobbyReadyCheck and also handles wallet updates. The remaining methods build small
 * request packets, and SendText is the shared way to send a fixed head followed by text.
 */
using Communication;
using Engine;
using Utility;
using static MainService;

namespace Lobby;

/// <summary>Who the player is, and what the lobby asks the server about players.</summary>
public sealed partial class Lobby
{
    /// <summary>
    /// A longer list is split: 450 ids go out as 200, 200 and 50.
    /// </summary>
    private const int IdsInOnePacket = 200;

    private static readonly byte[] SEND_GET_COIN_PACKET = [0, (byte)EMainCommand.PlayerDetail, 22];

    /// <summary>Kinds of player details: others, the wallet, and the own data at the login.</summary>
    private enum EDetail : byte
    {
        /// <summary>
        /// These values are the third byte of a PlayerDetail packet, in requests and replies alike.
        /// </summary>
        Other = 13,
        Money = 14,
        OwnAtLogin = 17,
    }

    /// <summary>The list of players; opened by a button.</summary>
    public List<Node> playerListObjs { get; } = [];

    /// <summary>Opens the window of the player whom requests call by this name.</summary>
    public void OpenPlayerInfo(string queryName)
    {
        Log.Info("OpenPlayerInfo " + queryName);
        // a second click comes before the cover does
        if (queryName == "" || Root.ConnectionInterrupter.IsStart)
            return;
        // Starts the state that the guard above tests, so it has to come before the request.
        Root.ConnectionInterrupter.StartConnect(null, true, false, true, true, true);
        SendText([0, (byte)EMainCommand.PlayerDetail, (byte)EDetail.Other], queryName);
    }

    /// <summary>
    /// The id follows the fixed head as four bytes.
    /// </summary>
    public void SendGetAchievementCoin(int achievementID) =>
        Root.send([.. SEND_GET_COIN_PACKET, .. 封包解析.數值轉byte_4(achievementID)]);

    /// <summary>The player has shared something on the social network.</summary>
    public void SuccessfullyPosted(string postId)
    {
        // Sends nothing once XMain is being destroyed.
        if (!XMain.isDestroy)
            SendText([0, (byte)EMainCommand.FacebookPosted], "facebook\t" + postId);
    }

    /// <summary>Tells the running game whom the player has invited.</summary>
    public bool AskGiftAndInvit(byte command, string idList, byte source)
    {
        // Each packet repeats the command and source, so it can be read by itself. An empty list
        // still yields one packet, since splitting an empty string gives one empty entry.
        foreach (var ids in idList.Split(',').Chunk(IdsInOnePacket))
        {
            var request = new 封包解析();
            request.Add_Bytes([command, source]);
            request.Add_String(string.Join(',', ids));
            GameNetworkMgr.Current.send(request.ToByteArray());
        }
        return true;
    }

    public void OnClickPlayerList()
    {
        // Shows the list's parts at once, without waiting for the reply.
        playerListObjs.ForEach(part => part.Active = true);
        Root.send([0, (byte)EMainCommand.PlayerList]);
    }

    /// <summary>
    /// The reads below follow the packet's layout from byte 3, and each one moves the position on.
    /// Adding, dropping or reordering a read shifts all the fields after it, even where the value
    /// is used much later.
    /// </summary>
    public bool RecvBasicInfo2(ref byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        var bills = data.Get_int_4();
        BasicInfo.Level = data.Get_int_3();
        g_LevelUpPacketParse.InitCurrenLevel(BasicInfo.Level);
        // Up to three names separated by tabs; with "A\tB" the third becomes an empty string.
        var names = data.Get_String_含長度().Split('\t');
        (BasicInfo.SSName, BasicInfo.playerName, BasicInfo.FBID) = (
            names[0],
            names.ElementAtOrDefault(1) ?? "",
            names.ElementAtOrDefault(2) ?? ""
        );
        var coins = data.Get_Long(6);
        var (permille, requiredExp) = (data.Get_int_3(), data.Get_Long(6));
        var tutorialStep = data.Get_Byte();
        var secret = data.Get_String_含長度();
        BasicInfo.UserID = data.Get_String_含長度();
        InAppPurchase._instance.m_StoreController.OpenPurse();
        var achievement = data.Get_int_4();
        // Read and dropped, to bring the position to the image and country bytes.
        data.Get_Byte();
        (BasicInfo.ImageIndex, BasicInfo.CountryIndex) = (data.Get_Byte(), data.Get_Byte());

        Root.localSetting.TutorialStep = tutorialStep;
        SaveSecretKey(secret);
        if (basicInfo is { } bar)
        {
            bar.UpdateSelfPhoto();
            bar.setBills(bills);
            bar.SetToldCoins(coins);
            bar.SetExp(permille, requiredExp, false);
        }
        // Loads the achievement table, among others, before the achievement is set on the bar
        // below. Repeated packets get past it, as Init works once.
        g_Creator.Init();
        if (basicInfo != null)
            basicInfo.AchievementID = achievement;
        Root.send([0, (byte)EMainCommand.HundredfoldActivity]);
        Root.SendPushNotificationInfoToServer();
        LogEventMgr.instance?.AttributionSendEvent("QV_Login");
        Root.IPRegionChecker.GetRegionDataAsync(SendPlayerRegionToServer);
        // The answer sets the step PlayInfo17; BasicInfo is set below without waiting for it.
        Root.send([0, (byte)EMainCommand.PlayerDetail, (byte)EDetail.OwnAtLogin]);
        LobbyReadyCheck._Instance.Set(EReadyStep.BasicInfo);
        return true;
    }

    /// <summary>Keeps the secret with which the next login finds the same account.</summary>
    private static void SaveSecretKey(string secret)
    {
        // an account that is known by a secret would be lost with it
        if (secret == "")
            return;
        var settings = Root.localSetting;
        // Each of these login types has its own slot, so logging in another way does not overwrite
        // the secret of the first. Other types store none.
        switch (loginType)
        {
            case LoginType.LoginByFB:
                settings.FBLoginSecretKey = secret;
                break;
            case LoginType.LoginByInstantPlay:
                settings.InstantLoginSecretKey = secret;
                break;
            case LoginType.LoginByApple:
                settings.AppleLoginSecretKey = secret;
                break;
        }
        settings.Save();
    }

    private static void SendPlayerRegionToServer(IPRegionChecker.RegionData region)
    {
        // Without a country nothing is sent, even if the address is known.
        if (string.IsNullOrEmpty(region.country))
        {
            Log.Warn("無法傳送地區資料");
            return;
        }
        var request = new 封包解析();
        request.Add_Bytes([0, (byte)EMainCommand.PlayerRegion]);
        request.Add_String_含長度(region.ip);
        request.Add_String_含長度(region.country);
        // Goes last because it is written without a length, unlike the two strings before it.
        request.Add_String(region.region);
        Root.send(request.ToByteArray());
    }

    public bool RcvPlayerDetailData(ref byte[] payload)
    {
        // A payload shorter than three bytes gives 0 here, which matches no case and is ignored.
        switch ((EDetail)payload.ElementAtOrDefault(2))
        {
            case EDetail.Money:
                var wallet = new 封包解析(payload, 3);
                // A wallet that names another player must not change the own bar.
                if (wallet.Get_String_含長度() != BasicInfo.playerName)
                    break;
                // Bills come before coins, six bytes each. Without a bar neither is read, because
                // the ?. skips its arguments too.
                basicInfo?.setBills(wallet.Get_Long(6));
                basicInfo?.SetToldCoins(wallet.Get_Long(6));
                break;
            case EDetail.OwnAtLogin:
                // The arrival alone counts; nothing in the payload is read here.
                LobbyReadyCheck._Instance.Set(EReadyStep.PlayInfo17);
                break;
        }
        return true;
    }

    /// <summary>
    /// The text ends the packet and carries no length, so nothing may be added after it.
    /// </summary>
    private static void SendText(ReadOnlySpan<byte> head, string text)
    {
        var request = new 封包解析();
        request.Add_Bytes(head.ToArray());
        request.Add_String(text);
        Root.send(request.ToByteArray());
    }
}
