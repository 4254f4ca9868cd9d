using Communication;
using Engine;
using Lobby;

namespace CollectionBook;

/// <summary>The album of cards: fetches its window, asks for what that shows, and reveals the cards that arrive.</summary>
public sealed partial class CollectionBookPacketParser : LobbyFeature, IPackageParse
{
    private const string TemplateName = "CollectionBook";
    private const int PurchaseKey = 1;

    private readonly EventWatchdog watchdog = new();
    private CollectionBookMgr? m_bookMgr;
    private GetCardMgr? m_getCardPackageMgr;

    /// <summary>The main data has been asked for, and is to open the window.</summary>
    private bool needOpenMain;

    /// <summary>New cards are on the screen, or their pictures are being loaded.</summary>
    private bool isRevealing;

    private Action? onAllShown;

    /// <summary>A book that the player clicked has not arrived yet.</summary>
    private bool m_bWaitServer;

    /// <summary>Replies don't name their book: it is the one that was asked for last.</summary>
    private int m_iSelectData;

    /// <summary>Answers in place of the server, when set.</summary>
    public FakeServer? TestFakeserver { get; set; }

    /// <summary>Told once, of the next cards that arrive.</summary>
    public event Action<bool>? g_dOnProcessGetCardData;

    private static Lobby.Lobby? LobbyObject => XMain.isDestroy ? null : XMain.instance?.lobby;

    public override void Register() => Template.Register(TemplateName, CollectionBookMgr.Build);

    public override void Attach(Lobby.Lobby lobby)
    {
        lobby.Hear(EMainCommand.CollectionBook, RecvCollectionBookPacket);
        var afterPurchase = lobby.m_PurchaseService.m_buySuccessEventMgr;
        afterPurchase.RegisterEvent(PurchaseKey, () => ShowGetCard(afterPurchase.OnEventEnd));
    }

    public void OnGetCardPackageMgrCreate(GetCardMgr reveal) => m_getCardPackageMgr = reveal;

    public void OpenCollectionBook()
    {
        if (m_bookMgr != null)
        {
            SetHasNew(false);
            RequestAllBookData();
            return;
        }
        Public.AssetMgr.Instance.LoadFile(
            TemplateName,
            OnCollectionBookMgrCreate,
            showLoading: true,
            showProgress: true,
            askBeforeDownload: true,
            parent: LobbyObject?.functionPanel
        );
    }

    public void OnCollectionBookMgrCreate(Node window)
    {
        m_bookMgr = window.Need<CollectionBookMgr>();
        m_bookMgr.Init(this);
        // a spin's card was not announced until now, and the album shows it; a package that was just bought is still to open
        prepared.RemoveAll(IsCardOfSpin);
        if (LobbyObject is { } lobby)
        {
            lobby.g_beforeAutoBetEventMgr.RegisterEvent(RoundEndSteps.NewCards, ShowCardsOfSpin);
            lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.NewCards, CheckHasNew);
        }
        OpenCollectionBook();
    }

    /// <summary>Shows the cards that have come and have not been shown, one package after the other.</summary>
    public void ShowGetCard(Action? onEnd)
    {
        onAllShown += onEnd;
        if (!isRevealing)
            ShowNextCards();
    }

    public void OnClickBook(int book)
    {
        if (m_bWaitServer)
            return;
        m_bWaitServer = true;
        watchdog.Start(() =>
        {
            m_bWaitServer = false;
            m_bookMgr?.OnBookLost();
        });
        RequestCollectCardData(book);
    }

    public void OnClickCollectBookReward(int book)
    {
        Request(EAlbumCommand.BookReward, book: book);
        OnClickBook(book);
    }

    public void OnClickCollectAllBookReward()
    {
        Request(EAlbumCommand.Reward);
        RequestAllBookData();
    }

    public void OnTurtorialGetPackage()
    {
        awaitsTutorialPackage = true;
        Request(EAlbumCommand.CompleteTutorial, TestFakeserver?.GetGetCardPackage());
    }

    public void OnDestory()
    {
        m_bookMgr = null;
        LobbyObject?.g_beforeAutoBetEventMgr.UnRegisterEvent(RoundEndSteps.NewCards);
        LobbyObject?.g_lobbyReadyServerEventMgr.UnRegisterEvent(Greetings.NewCards);
    }

    private void ShowNextCards()
    {
        isRevealing = prepared.Count > 0;
        if (!isRevealing)
        {
            (var end, onAllShown) = (onAllShown, null);
            end?.Invoke();
            return;
        }
        var (package, cards) = prepared[0];
        prepared.RemoveAt(0);
        if (m_getCardPackageMgr != null)
            m_getCardPackageMgr.OpenGetCard(package, cards, ShowNextCards);
        else
            // the cards' pictures take much memory, so they are loaded only for a player who gets to see them
            Public.AssetMgr.Instance.GetAssetBundle<Atlas>(
                CardMgr.Art,
                _ =>
                {
                    // he may have logged out meanwhile
                    if (LobbyObject is { } lobby)
                        (m_getCardPackageMgr = GetCardMgr.Build(lobby.functionPanel)).OpenGetCard(
                            package,
                            cards,
                            ShowNextCards
                        );
                }
            );
    }

    private void ShowCardsOfSpin()
    {
        if (prepared.Count == 0 || LobbyObject is { IsFeatureOpen: true })
            End();
        else
            Lobby.Lobby.AfterGreatWin(() => ShowGetCard(End));

        static void End() => LobbyObject?.g_beforeAutoBetEventMgr.EndStep(RoundEndSteps.NewCards);
    }

    private void RequestAllBookData()
    {
        needOpenMain = true;
        watchdog.Start(() => needOpenMain = m_bTutorialEnd = false);
        Request(EAlbumCommand.MainData, TestFakeserver?.GetMainData());
    }

    private void RequestCollectCardData(int book)
    {
        m_iSelectData = book;
        Request(EAlbumCommand.Book, TestFakeserver?.GetCardBookData(book), book);
    }

    private void CheckHasNew()
    {
        Request(EAlbumCommand.HasNew, TestFakeserver?.GetHasNew());
        LobbyObject?.g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    private void Request(EAlbumCommand command, byte[]? fakeReply = null, int? book = null)
    {
        byte[] head = [0, (byte)EMainCommand.CollectionBook, (byte)command];
        if (fakeReply != null)
            RecvCollectionBookPacket(ref fakeReply);
        else
            XMain.instance?.send(book is { } number ? [.. head, .. 封包解析.數值轉byte_4(number)] : head);
    }

    private void SetHasNew(bool hasNew) =>
        LobbyObject?.g_BottomBar?.ShowCollectionBookPoint(hasNew && m_bookMgr?.IsCloseCollectionBook != false);
}
