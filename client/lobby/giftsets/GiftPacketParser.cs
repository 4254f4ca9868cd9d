/*
 * Talks to the server for one gift event and passes the replies on to the event's page and to the
 * collector in the hall. Requests go out through RequestState and the two SendAsk methods; Receive
 * takes the answers and updates progress and completedStockingCount, which decide whether the
 * collector is shown and whether the event is over. Page and collector may each be absent when a
 * reply comes, so these values are kept here.
 */
using Communication;
using Engine;
using Utility;

namespace Lobby.GiftSets;

public sealed class GiftPacketParser(GiftSkin skin) : BoardGameParser<GiftEventRoot>(skin.Id)
{
    private const int AllDoneText = 12225;

    private GiftCollector? Collector;
    /// <summary>
    /// From 0 to 1, read as a percentage byte; 100 / 100f is exactly 1, so IsCollectorFull may
    /// compare with ==.
    /// </summary>
    private float progress;
    /// <summary>
    /// Sets whose prize has been collected; a full one still waiting is not counted.
    /// </summary>
    private int completedStockingCount;

    public override bool OpensAfterSpin => needShowCollector && IsCollectorFull && Collector != null && skin.NeedHintGo;

    private bool isGameCompleted => completedStockingCount == GiftMessages.stockingCount;

    private bool IsCollectorFull => progress == 1;

    public override void RequestState() => Send((byte)EGiftAction.State);

    /// <summary>
    /// Gifts count from 1 on the wire and from 0 here; ReadIndex takes the 1 off again.
    /// </summary>
    public void SendAskOpenGiftPacket(int index) => Play((byte)EGiftAction.Open, (byte)(index + 1));

    public void SendAskCollectPrizePacket() => Play((byte)EGiftAction.Collect);

    public override void RegisterActivity(Node page)
    {
        if (!isGameCompleted)
        {
            base.RegisterActivity(page);
            return;
        }
        page.Destroy();
        TellAllDone();
    }

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        Collector = collector.Need<GiftCollector>();
        // Shows the last known progress until the reply to RequestState brings the current one.
        Collector.SetProgressWithoutAnimation(progress);
        ShowOrCloseCollector();
        RequestState();
    }

    public override void OnGameScoreRunEndCall()
    {
        if (OpensAfterSpin)
            Collector!.ShowHintGoPanel();
        else
            SpinEndStep.End();
    }

    protected override void Bind(GiftEventRoot page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch ((EGiftAction)kind)
        {
            case EGiftAction.State:
                ParseInitialData(data);
                break;
            case EGiftAction.Open:
                var (index, prize) = (ReadIndex(data), data.Get_int_4());
                if (TakesMove())
                    Page!.OpenGift(index, prize);
                break;
            case EGiftAction.Collect:
                ParsePrizeData(data.Get_Long(6));
                break;
            case EGiftAction.Progress:
                progress = data.Get_Byte() / 100f;
                Collector?.SetProgress(progress);
                break;
        }
    }

    protected override void ShowOrCloseCollector()
    {
        needShowCollector = HasPlaceForCollector && !isGameCompleted;
        if (!needShowCollector)
        {
            Collector?.Close();
            return;
        }
        Collector?.Show();
        if (skin.IsEaster && IsCollectorFull)
            Collector?.ShowProcessIsFullHint();
    }

    private static void TellAllDone() => UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(AllDoneText));

    /// <summary>
    /// A byte of 0, or one above giftCount, throws, so it never reaches the gift arrays as an
    /// index.
    /// </summary>
    private static int ReadIndex(封包解析 data) =>
        data.Get_Byte() - 1 is >= 0 and < GiftMessages.giftCount and var index
            ? index
            : throw new InvalidDataException("There is no such gift.");

    private void ParseInitialData(封包解析 data)
    {
        var sets = data.Get_Byte();
        progress = data.Get_Byte() / 100f;
        // The count received includes a full set not yet collected: 3 sets at 100 percent make 2
        // completed, 3 sets at 40 percent make 3.
        completedStockingCount = sets - (IsCollectorFull ? 1 : 0);
        if (isGameCompleted)
        {
            ShowOrCloseCollector();
            if (Page != null)
                TellAllDone();
            Page?.DestroyGame();
            return;
        }
        Collector?.SetProgress(progress);
        if (Page == null)
            return;
        if (IsCollectorFull)
        {
            // Read in this order: how many may still be opened, how many are open, then an index
            // and a prize for each open one. Gifts not named stay null, which means closed.
            var (mayOpen, giftList) = (data.Get_Byte(), new int?[GiftMessages.giftCount]);
            for (int opened = data.Get_Byte(); opened > 0; opened--)
                giftList[ReadIndex(data)] = data.Get_int_3();
            Page.InitAndShowCanCollectGift(sets, giftList, mayOpen);
        }
        else
            Page.InitAndShowCanNotCollectGift(progress, sets, data.Get_Byte());
        Watchdog.Stop();
    }

    /// <summary>
    /// The set is counted before ShowOrCloseCollector runs, since that reads isGameCompleted; after
    /// the last set the collector closes. When TakesMove refuses, the prize is redeemed at once
    /// instead of being shown.
    /// </summary>
    private void ParsePrizeData(long money)
    {
        (progress, completedStockingCount) = (0, completedStockingCount + 1);
        Collector?.SetProgressWithoutAnimation(0);
        ShowOrCloseCollector();
        var prize = BasicInfo.PromiseUpTo(money);
        if (TakesMove())
            Page!.ShowGetPrize(prize);
        else
            prize.Redeem();
    }
}
