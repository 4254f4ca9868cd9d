/*
 * Sends the player's moves in the dragon gate game and passes the answers on to the game's page
 * and to the collector in the hall. Either may be absent, so calls to them are conditional, and
 * the number of plays is kept here for a collector that shows up later. Answers to both moves go
 * through Take, which updates coins and plays before the page is told.
 */
using Communication;
using Engine;

namespace Lobby.DragonGatePoker;

public sealed class DragonGatePokerPacketParser() : BoardGameParser<DragonGatePokerRoot>(GateMessages.Id)
{
    private DragonPokerGateCollector? Collector;
    private int canPlayCount;

    public override void RequestState() => Send((byte)EGateAction.Initial);

    public void SendAskDealSideCardsPacket() => Play((byte)EGateAction.SideCards);

    public void SendAskDealMiddleCardPacket(bool isDoubled) =>
        Play((byte)EGateAction.MiddleCard, isDoubled ? (byte)1 : (byte)0);

    public override void RegisterGameObjectInGameHall(Node collector)
    {
        Collector = collector.Need<DragonPokerGateCollector>();
        // Shows what is known already, then asks for the current state.
        ShowOrCloseCollector();
        RequestState();
    }

    protected override void Bind(DragonGatePokerRoot page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch ((EGateAction)kind)
        {
            case EGateAction.Initial:
                // Tuple elements are evaluated from left to right, so this is the order of the
                // values in the packet, with the flag below as the last. Swapping two reads would
                // garble both.
                var (bet, plays, party, percent) = (
                    data.Get_int_3(),
                    data.Get_Byte(),
                    data.Get_Byte(),
                    data.Get_Byte()
                );
                var sideCardsFollow = data.Get_Bool();
                Watchdog.Stop();
                Page?.SetInitialData(bet, plays, party, sideCardsFollow);
                SetProgress(percent, plays);
                break;
            case EGateAction.SideCards:
                // Take reads the outcome from the middle of the packet, after the cards and before
                // the flag. With no page, the call below is skipped together with its argument,
                // and the flag stays unread.
                var (left, right, side) = (new PokerData(data.Get_Byte()), new PokerData(data.Get_Byte()), Take(data));
                Page?.SetDataWithSideCards(left, right, side, data.Get_Bool());
                break;
            case EGateAction.MiddleCard:
                var (card, outcome) = (new PokerData(data.Get_Byte()), Take(data));
                Page?.DealMiddleCard(card, outcome);
                break;
            case EGateAction.Progress:
                // Here the percentage comes before the plays, the reverse of Initial.
                SetProgress(data.Get_Byte(), data.Get_Byte());
                break;
        }
    }

    protected override void ShowOrCloseCollector()
    {
        if (!HasPlaceForCollector)
        {
            Collector?.Close();
            return;
        }
        Collector?.Show();
        Collector?.SetCanPlayCount(canPlayCount);
        Collector?.SetRemainTime(EndTime);
    }

    private GateOutcome Take(封包解析 data)
    {
        var outcome = GateOutcome.Read(data);
        TakesMove();
        // without a page an open gate may be told again while a game's round has its win still to show
        if (Page != null || outcome.Win != 0)
            XMain.instance?.lobby?.basicInfo?.SetToldCoins(outcome.Money);
        canPlayCount = outcome.Plays;
        Collector?.SetCanPlayCount(canPlayCount);
        return outcome;
    }

    /// <summary>
    /// Turns the percentage into a share, 45 into 0.45. A full bar leaves the count to the first
    /// call alone; below 100 the count is also set directly.
    /// </summary>
    private void SetProgress(int percent, int plays)
    {
        canPlayCount = plays;
        Collector?.SetProgressAndCanPlayCount(percent / 100f, plays);
        if (percent < 100)
            Collector?.SetCanPlayCount(plays);
    }
}
