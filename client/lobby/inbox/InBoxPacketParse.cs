/*
 * Sends the inbox's requests, takes the answers, and passes the results to the item data, the
 * window and the lobby's button. Attach hooks it into a lobby, while Init serves where there is
 * none. A refetch draws an advert and a gift request on inboxBlackBoard, and InboxLoadCompled
 * repaints once both are answered. To collect a gift, OnChooseItem notes its id in itemsToRemove
 * and the item sends its request; OnCollected removes the entry when the server names that id.
 */
using System.Text;
using ADConnect;
using Communication;
using Engine;
using static Lobby.Inbox.InboxBlackboard;

namespace Lobby.Inbox;

/// <summary>Fetches and collects what waits in the inbox, and keeps its window and the lobby's button up to date.</summary>
public sealed class InBoxPacketParse : LobbyFeature
{
    /// <summary>
    /// These are the third byte of a packet: 31 and 100 are both sent and received, 34 and 41 only
    /// sent, 33 and 38 only received.
    /// </summary>
    private const byte GiftPage = 31;
    private const byte Collected = 33;
    private const byte CollectOne = 34;
    private const byte AllCollected = 38;
    private const byte CollectAll = 41;
    private const byte Advert = 100;

    private readonly InboxBlackboard inboxBlackBoard = new();

    /// <summary>Those who collect a gift without the window, by its key; each is told the player's coins.</summary>
    private readonly Dictionary<long, Action<long>> collectors = [];
    /// <summary>
    /// Code that must not build the window reads this field with a null check; Window builds it.
    /// </summary>
    private InBox? m_InBox;
    private Node windowParent = null!;
    private IPurchaseService? testService;

    /// <summary>The next state of the advert is to start it.</summary>
    private bool m_bAdPlay;
    private bool hasServerTime;

    /// <summary>The first fetch waits for the server's time.</summary>
    private bool noFirstGetData;

    public InBoxPacketParse() => dataFactory = new(this);

    public DataFactory dataFactory { get; }

    /// <summary>None under the tester.</summary>
    public Lobby? Owner { get; private set; }

    /// <summary>Built when it is first needed.</summary>
    public InBox Window => m_InBox ??= InBoxScene.Build(windowParent, this);

    /// <summary>Takes the requests in the server's place while it is set.</summary>
    public Action<byte[]>? TestServer { get; set; }

    /// <summary>
    /// Init with a service or Attach must have run before this is read.
    /// </summary>
    public IPurchaseService shopService => testService ?? Owner!.m_PurchaseService;

    public DateTime ServerTime => Owner?.Clock.g_dateServerTime ?? ServerClock.BestKnownTime;

    /// <summary>All that the window needs where there is no lobby.</summary>
    public void Init(Node parent, IPurchaseService service) => (windowParent, testService) = (parent, service);

    public override void Attach(Lobby lobby)
    {
        (Owner, windowParent) = (lobby, lobby.functionPanel);
        lobby.Hear(EMainCommand.InBox, RecvInBoxPacket);
        lobby.Hear(EMainCommand.LobbyFunctionData, RecvInBoxDataQuantity);
        lobby.g_dOnCheck.Add(FirstGetInboxData);
        lobby.Clock.SubSecondTimeToUpdate(OnServerTimeUpdate);
        lobby.g_BottomBar?.SetInboxTimeOutCallback(RefreshLobbyInboxStatu);
    }

    /// <summary>
    /// Fractions are cut off, so 1.9 seconds give 1, and a time that has passed gives a negative
    /// number. DateTime.MinValue lies over 60 billion seconds back and is held at int.MinValue.
    /// </summary>
    public int SecondsUntil(DateTime time) => (int)Math.Max(int.MinValue, (time - ServerTime).TotalSeconds);

    public void OpenInBox()
    {
        // Opening twice would add Refetch to the shop's callbacks a second time, while closing
        // removes it once.
        if (Window.IsOpen)
            return;
        shopService.OnPurchaseInfoChanged.Add(Refetch);
        dataFactory.ClearData();
        Window.OpenInBox();
        RefreshInboxFormServer(toTop: true);
    }

    public void OnCloseInBox()
    {
        shopService.OnPurchaseInfoChanged.Remove(Refetch);
        // Forgets requests still under way, so that the next opening sends its own. A late answer
        // is still parsed but no longer completes a load.
        inboxBlackBoard.Clear();
        m_bAdPlay = false;
        RefreshLobbyInboxStatu();
    }

    public void Refetch() => RefreshInboxFormServer(toTop: false);

    public void OnChooseItem(ItemData item, bool accepted)
    {
        // An entry that waits for the server is chosen only if its id was not noted yet, so a
        // double click sends one request. Adverts and shop offers don't wait and pass each time.
        if (!item.needWaitServerResponse || dataFactory.itemsToRemove.Add(item.idNumber))
            item.OnChosen(accepted);
        Refetch();
    }

    /// <summary>Nothing was sent for it: it can be chosen again.</summary>
    public void OnChoseCancell(ItemData item)
    {
        dataFactory.itemsToRemove.Remove(item.idNumber);
        m_InBox?.SetLoadingActive(false);
    }

    /// <summary>
    /// Only sets the flag: the Refetch at the end of OnChooseItem asks for the advert's state, and
    /// SetAdState starts the advert when the answer allows it.
    /// </summary>
    public void OnChooseAd() => m_bAdPlay = true;

    /// <summary>
    /// The id travels as decimal digits in UTF-16, low byte first: 57 becomes 34, 53, 0, 55, 0.
    /// </summary>
    public void SendGetPrize(long id) => SendAndWait([CollectOne, .. Encoding.Unicode.GetBytes($"{id}")]);

    /// <summary>Collects a gift for another window, which shows the coins itself.</summary>
    /// <param name="collected">Told the player's coins, once.</param>
    public void SendGetReward(long giftKey, Action<long> collected)
    {
        // A second request for the same key replaces the earlier callback.
        collectors[giftKey] = collected;
        SendGetPrize(giftKey);
    }

    /// <summary>
    /// Needs no wait cover from the window, because ReceiveAllManager raises its own before it
    /// calls this.
    /// </summary>
    public void SendGetAll() => SendPacket(CollectAll);

    /// <summary>Lets coins fly to the bar, which counts up when they arrive.</summary>
    public void FlyCoinsTo(long money)
    {
        // The parameter is the player's total after collecting, not the gift's amount; without
        // coins left to promise nothing flies.
        var prize = BasicInfo.PromiseUpTo(money);
        if (prize.Coins > 0)
            Owner?.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift, null, prize.Redeem);
    }

    public bool RecvInBoxPacket(ref byte[] payload)
    {
        var data = new 封包解析(payload, 3);
        // A payload without a third byte yields 0, which matches no case.
        switch (payload.ElementAtOrDefault(2))
        {
            // Until ParseGiftData returns true the gift request stays drawn, and the load is not
            // complete.
            case GiftPage when dataFactory.ParseGiftData(payload):
                inboxBlackBoard.Rub(PacketType.Item);
                break;
            case Collected:
                // Arguments are evaluated from left to right, so the coins are read before the
                // ids, as they lie in the packet.
                OnCollected(data.Get_Long(6), data.Get_String());
                break;
            case AllCollected:
                dataFactory.ClearNormalItem();
                Window.ReceiveAllFinish(data.Get_Long(6));
                RefreshInboxFormServer(toTop: true);
                break;
            case Advert:
                // Goes before Rub, which may repaint at once and should find the new end time and
                // coins.
                SetAdState(data);
                inboxBlackBoard.Rub(PacketType.AD);
                break;
        }
        return true;
    }

    private bool RecvInBoxDataQuantity(ref byte[] payload)
    {
        const byte giftCount = 30;
        if (payload is not [_, _, giftCount, ..])
            return true;
        var count = new 封包解析(payload, 3).Get_int_2();
        Log.Info($"Inbox:Server強改數量:{count},原數量為{dataFactory.GetQuantity()}");
        dataFactory.TotalGiftQuantity = count;
        RefreshLobbyInboxStatu();
        // a gift that arrives while the player looks
        if (m_InBox is { IsOpen: true } && count > dataFactory.Gifts.Count)
            Refetch();
        return true;
    }

    private void FirstGetInboxData()
    {
        // Without the server's time the fetch is only noted, and OnServerTimeUpdate makes up for
        // it.
        noFirstGetData = !hasServerTime;
        if (hasServerTime)
            Refetch();
    }

    private void OnServerTimeUpdate()
    {
        // One update is enough, so it takes itself off the clock.
        Owner?.Clock.CanelSecondTSubTimeToUpdate(OnServerTimeUpdate);
        hasServerTime = true;
        if (noFirstGetData)
            FirstGetInboxData();
    }

    private void RefreshInboxFormServer(bool toTop)
    {
        // Set before the draws, because the blackboard accepts no new callback once a request is
        // on its way.
        inboxBlackBoard.FinishedHandels = () => InboxLoadCompled(toTop);
        inboxBlackBoard.Draw(PacketType.AD, () => SendAndWait(Advert, 1));
        inboxBlackBoard.Draw(PacketType.Item, () => SendAndWait(GiftPage, 2));
    }

    private void InboxLoadCompled(bool toTop)
    {
        m_InBox?.RefreshInBoxItem(toTop);
        RefreshLobbyInboxStatu();
    }

    private void RefreshLobbyInboxStatu()
    {
        // Attach gives the bar this method as its time-out callback, so the marks are worked out
        // again when the time passed here is up.
        var (hasUnderOneDay, nextRefreshTime) = dataFactory.GetNextRefreshData();
        Owner?.g_BottomBar?.SetInboxExpiredMessage(hasUnderOneDay, nextRefreshTime);
        Owner?.g_BottomBar?.SetInBoxInfo(dataFactory.GetQuantity(), dataFactory.GetFirstExtraName());
    }

    /// <summary>Also with the window closed, or a gift would wait for ever.</summary>
    private void OnCollected(long money, string ids)
    {
        Log.Info($"Inbox: Rcv Update Money Data: From {BasicInfo.Money} To {money}");
        foreach (var piece in ids.Split(','))
        {
            if (!long.TryParse(piece, out var id))
                Log.Warn($"解析Long【{piece}】失敗");
            // Taken out of the waiting ids in either case. A collector goes first and replaces
            // OnRemove, so the coins don't fly here as well as in the other window.
            var wasWaiting = dataFactory.itemsToRemove.Remove(id);
            if (collectors.Remove(id, out var collector))
            {
                dataFactory.Remove(id);
                collector(money);
            }
            else if (wasWaiting)
                dataFactory.Remove(id)?.OnRemove(money);
            else
                Log.Error($"Inbox等待回應清單中沒有編號【{id}】物件資料");
        }
        m_InBox?.RefreshInBoxItem(toTop: false);
    }

    private void SetAdState(封包解析 data)
    {
        var state = data.Get_Byte();
        if (state == 0)
            Log.Error("伺服器時間未到");
        // Only state 1 is read further, as an end time followed by the coins; other states leave
        // adItem as it was.
        if (state != 1)
            return;
        (dataFactory.adItem.EndTime, dataFactory.adItem.coin) = (data.Get_DateTime(), data.Get_int_3());
        if (!m_bAdPlay)
            return;
        // Cleared before the advert starts, so the state that OpenAdPanel fetches afterwards
        // doesn't start another.
        m_bAdPlay = false;
        XMain.instance?.rewardedAdMgr?.showAd(AdMediationMgr.EAdType.IN_BOX, OpenAdPanel, cancel: null);
    }

    private void OpenAdPanel()
    {
        // The server hears of the watched advert before Refetch asks for the next state, and the
        // box reads the coins before that answer can overwrite them.
        SendPacket(Advert, 2);
        Window.m_AdBox.ShowAd(dataFactory.adItem.coin);
        Refetch();
    }

    private void SendAndWait(params ReadOnlySpan<byte> request)
    {
        // A fetch in the background must not build the window, hence the field. RefreshInBoxItem
        // takes the cover away again.
        m_InBox?.SetLoadingActive(true);
        SendPacket(request);
    }

    private void SendPacket(params ReadOnlySpan<byte> request)
    {
        // A zero, the command, then the request: asking for the advert's state gives 0, InBox,
        // 100, 1.
        byte[] payload = [0, (byte)EMainCommand.InBox, .. request];
        if (TestServer != null)
            TestServer(payload);
        else
            XMain.instance?.send(payload);
    }
}
