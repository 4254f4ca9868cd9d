/*
 * Links the server's messages about a scratch event with up to three views: the page, the
 * collector in the game hall and the panel of cards. Receive stores the main data and passes it on
 * to the views that exist. The cards are opened from the page or from a game; the panel is loaded,
 * asks for a card, reports the scratched win and waits for the server to confirm it. When it
 * closes, OnScratchPanelDestroyed resets the state so that it can be opened again.
 */
using Communication;
using Engine;

namespace Lobby.Scratch;

/// <summary>Keeps the state of a scratch event, and shows it on its page, its cards and its collector.</summary>
public sealed class ScratchPacketParser(ScratchSkin skin) : BoardGameParser<ScratchEventPage>(skin.Id)
{
    private ScratchCollector? collector;
    private ScratchCardPanel? scratchPanel;
    /// <summary>
    /// True from the moment loading starts, while scratchPanel is still null, so a second press
    /// cannot load a second panel.
    /// </summary>
    private bool isScratchPageActive;
    /// <summary>
    /// Set when the cards were opened from a game, whose spin end then waits for them to close.
    /// </summary>
    private bool needCallEventEnded;

    /// <summary>Of a card that is scratched; it is added to the coins shown when the server has confirmed it.</summary>
    private (long Win, ScratchCardPanel? Panel) awaited;

    /// <summary>
    /// Null until the first main data arrives; replaced as a whole and not changed in place.
    /// </summary>
    public MainData? mainData { get; private set; }

    /// <summary>Fetches the panel with the cards. A tester makes it himself.</summary>
    public Action<Action<Node>>? LoadScratchPanel { get; set; } =
        XMain.instance?.lobby?.g_Creator is not { } creator ? null
        : skin.IsNationalDay ? creator.DownLoadNationalDayScratchPanel
        : creator.DownLoadLuckyIrishScratchPanel;

    public override void RegisterGameObjectInGameHall(Node node)
    {
        collector = node.Need<ScratchCollector>();
        collector.InitAllComponents(this);
        ShowOrCloseCollector();
        RequestState();
    }

    /// <summary>
    /// The spin end step must be finished here when there is no collector; otherwise that is left
    /// to CheckShowMsg.
    /// </summary>
    public override void OnGameScoreRunEndCall()
    {
        if (collector == null)
            SpinEndStep.End();
        else
            collector.CheckShowMsg();
    }

    public override void OnActivityChange()
    {
        base.OnActivityChange();
        // an open page tells of the end itself
        if (Page != null)
            return;
        // Open cards are told at once; with just a collector the message waits for a pause between
        // spins, and with neither nothing is shown.
        if (scratchPanel != null)
            ShowActivityEndMessage(null);
        else if (collector != null)
            Lobby.BetweenSpins(() => ShowActivityEndMessage(null));
    }

    /// <summary>The cards stay in view until the player has read it.</summary>
    public override void ShowActivityEndMessage(Action? onOk) =>
        base.ShowActivityEndMessage(() =>
        {
            scratchPanel?.Close();
            onOk?.Invoke();
        });

    public void OnClickAdjustBet() => collector?.OnAdjustBetAmount();

    public void SendBarFull() => Send((byte)EScratchAction.BarFull);

    public void AccessScratchPanelInGame()
    {
        needCallEventEnded = true;
        CreateScratchPanelPage();
    }

    protected override void Bind(ScratchEventPage page) => page.Init(EndTime, CreateScratchPanelPage);

    protected override void Receive(byte kind, 封包解析 data)
    {
        switch ((EScratchAction)kind)
        {
            case EScratchAction.MainData:
                mainData = DataFactory.parseToMainPageViewData(data, skin.Id);
                // one that a spin has brought answers no request of the cards
                if (scratchPanel == null)
                    Watchdog.Stop();
                Page?.UpdatePage(mainData);
                ShowOrCloseCollector();
                collector?.UpdateView(mainData);
                break;
            case EScratchAction.Card:
                var card = DataFactory.parseToScratchCardData(data, skin.Id);
                Watchdog.Stop();
                scratchPanel?.UpdateView(card);
                break;
            // Before any main data there is no record to put the count into, so such an answer is
            // skipped.
            case EScratchAction.Completed when mainData != null:
                mainData = mainData with { scratchableCardsNumber = data.Get_Byte() };
                UpdateScratchableCardNumber(mainData.scratchableCardsNumber);
                break;
        }
    }

    /// <summary>
    /// Passing null hides the collector, which covers both a lack of room and data that has not
    /// come yet.
    /// </summary>
    protected override void ShowOrCloseCollector() => collector?.Show(HasPlaceForCollector ? mainData : null);

    private void UpdateScratchableCardNumber(int count)
    {
        collector?.UpdateRemainCardNumber(count);
        Page?.UpdateRemainCardNumber(count);
        // The panel that reported the win may be closed, or a new one opened, before the answer
        // comes. With a win of 500 the coins are then redeemed here without sound, and the
        // watchdog is left alone, as it may be guarding the new panel's request.
        if (scratchPanel == null || scratchPanel != awaited.Panel)
            BasicInfo.Promise(awaited.Win).Redeem(playSound: false);
        else
        {
            Watchdog.Stop();
            scratchPanel.OnCardPaid(awaited.Win, count);
        }
        // Cleared so that a further answer cannot pay the same win again.
        awaited = default;
    }

    private void CreateScratchPanelPage()
    {
        if (isScratchPageActive)
            return;
        isScratchPageActive = true;
        LoadScratchPanel?.Invoke(OnScratchPanelLoaded);
    }

    private void OnScratchPanelLoaded(Node node)
    {
        scratchPanel = node.Need<ScratchCardPanel>();
        scratchPanel.Init(
            RequestScratchCardDataPacket,
            SendScratchCardCompleted,
            OnScratchPanelDestroyed,
            Page != null
        );
        Page?.ShowHost(false);
        RequestScratchCardDataPacket();
    }

    private void RequestScratchCardDataPacket() => AskForPanel(EScratchAction.Card);

    private void SendScratchCardCompleted(long win)
    {
        // Remembers the panel along with the win, and before sending, so the answer can be matched
        // to it.
        awaited = (win, scratchPanel);
        AskForPanel(EScratchAction.Completed);
    }

    private void AskForPanel(EScratchAction action)
    {
        // If no answer comes in time the cards close, which leads through OnScratchPanelDestroyed
        // and frees the way for a new try.
        Watch(() => scratchPanel?.Close(), showsLoading: false);
        Send((byte)action);
    }

    /// <summary>
    /// Leaves awaited untouched, so a win still under way is paid by UpdateScratchableCardNumber
    /// later. Clearing the flag last makes sure that one opening from a game ends one spin step.
    /// </summary>
    private void OnScratchPanelDestroyed()
    {
        (scratchPanel, isScratchPageActive) = (null, false);
        Page?.ShowHost(true);
        Watchdog.Stop();
        RequestState();
        if (needCallEventEnded)
            SpinEndStep.End();
        needCallEventEnded = false;
    }
}
