/*
 * Handles the album's replies, which RecvCollectionBookPacket tells apart by their third byte.
 * Main data fills the list of books; on the first opening it also queues them, and each book's
 * reply then asks for the next until the window can open. Later, a book's reply opens its page
 * instead. Arriving cards wait in prepared until ShowGetCard reveals them. The flags are shared
 * with the methods that send the requests, and they decide what a reply leads to.
 */
using Communication;
using Engine;
using Lobby;

namespace CollectionBook;

/// <summary>What the server says about the album.</summary>
public sealed partial class CollectionBookPacketParser
{
    /// <summary>The first opening reads every book, to learn which of them the new cards belong to.</summary>
    private readonly Queue<int> m_iWaitGetBookData = [];
    /// <summary>
    /// Card numbers by book, filled only during the first opening; the books keep the order in
    /// which they were read.
    /// </summary>
    private readonly OrderedDictionary<int, string[]> m_dicBookHasCardData = [];
    private bool m_bFirstOpen = true;

    private Dictionary<int, BookData> m_bookData = [];
    private string[] m_lastGetCard = [];
    private bool m_bNeedTutorial;

    /// <summary>Only the package that the tutorial asked for ends it, and not one that was bought meanwhile.</summary>
    private bool awaitsTutorialPackage;

    /// <summary>The next main data follows the tutorial's package, and must not open the window anew.</summary>
    private bool m_bTutorialEnd;

    /// <summary>Cards that have come and have not been shown: packages, and at most one card of a spin.</summary>
    private readonly List<(ECardRarity Package, CardData[] Cards)> prepared = [];

    /// <summary>
    /// Returns true even for a reply that could not be read: the error is logged and goes no
    /// further.
    /// </summary>
    public bool RecvCollectionBookPacket(ref byte[] payload)
    {
        try
        {
            var data = new 封包解析(payload, 3);
            switch ((EAlbumCommand)payload[2])
            {
                // Once the watchdog has given up, needOpenMain is false and late main data is
                // ignored.
                case EAlbumCommand.MainData when needOpenMain:
                    ProcessMainBookData(data);
                    break;
                case EAlbumCommand.Book:
                    ProcessBookData(data);
                    break;
                case EAlbumCommand.HasNew:
                    var hasNew = data.Get_Byte() == 1;
                    Log.Info($"HasNew_{hasNew}");
                    SetHasNew(hasNew);
                    break;
                case EAlbumCommand.Reward:
                    ProcessGetReward(data.Get_Long(6));
                    break;
                case EAlbumCommand.GetCard:
                    ProcessGetCardData(data);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, "A reply about the album");
        }
        return true;
    }

    private static void ProcessGetReward(long coins)
    {
        Log.Info($"CollectionBookGetReward_{coins}");
        if (coins > 0 && LobbyObject is { } lobby)
            lobby.CoinInjectionMgr?.play(
                CoinInjectionMgr.ECoinInjection.Gift,
                onTouch: BasicInfo.Promise(coins).Redeem
            );
    }

    private static bool IsCardOfSpin((ECardRarity Package, CardData[] Cards) cards) => cards.Cards.Length == 1;

    /// <summary>
    /// "12,1,1" gives card 12 of rarity 1, new. A rarity that is no byte becomes R, and fewer than
    /// three fields throw.
    /// </summary>
    private static CardData ParseCard(string entry)
    {
        var fields = entry.Split(',');
        var rarity = byte.TryParse(fields[1], out var number) ? (ECardRarity)number : ECardRarity.R;
        return new(fields[0], rarity, fields[2] == "1" ? ECardState.New : ECardState.Noraml);
    }

    /// <summary>
    /// The reads have to keep this order, as each takes up where the last one ended. A repeated
    /// book number throws in ToDictionary.
    /// </summary>
    private void ProcessMainBookData(封包解析 data)
    {
        m_bNeedTutorial = !data.Get_Bool();
        var (reward, state) = (data.Get_Long(6), (ERewardState)data.Get_Byte());
        var books = new BookData[data.Get_Byte()];
        for (var i = 0; i < books.Length; i++)
            books[i] = new(data.Get_int_4(), data.Get_Byte(), data.Get_Byte());
        m_bookData = books.ToDictionary(book => book.g_iNumber);
        m_lastGetCard = data.Get_Bool() ? data.Get_String().Split(',') : [];
        m_bookMgr!.SetMainData(new(reward, state, books));
        // a first opening that lost a page begins afresh
        m_iWaitGetBookData.Clear();
        if (m_bFirstOpen)
            foreach (var book in books)
                m_iWaitGetBookData.Enqueue(book.g_iNumber);
        ReadNextBookOrOpen();
    }

    /// <summary>
    /// With books 1, 2 and 3 queued, three calls ask for one each and the fourth opens the window.
    /// They go one at a time because a reply is matched to m_iSelectData. On later openings the
    /// queue is empty and the first call opens.
    /// </summary>
    private void ReadNextBookOrOpen()
    {
        if (m_iWaitGetBookData.TryDequeue(out var book))
        {
            RequestCollectCardData(book);
            return;
        }
        m_bFirstOpen = false;
        // False when the watchdog ran out during the reading; what was read is kept, but no window
        // opens.
        if (needOpenMain)
        {
            watchdog.Stop();
            needOpenMain = false;
            var withNewCards = m_dicBookHasCardData.Where(page => page.Value.Intersect(m_lastGetCard).Any());
            m_bookMgr!.OpenCollectionBook([.. withNewCards.Select(page => page.Key)], m_bNeedTutorial, !m_bTutorialEnd);
        }
        m_bTutorialEnd = false;
    }

    private void ProcessBookData(封包解析 data)
    {
        var page = new CardBookData(data.Get_Long(6), (ERewardState)data.Get_Byte(), m_bookData[m_iSelectData], []);
        var cards = page.g_arrCardData;
        for (int left = data.Get_Byte(); left > 0; left--)
        {
            var (number, rarity) = (data.Get_String_含長度(), (ECardRarity)data.Get_Byte());
            cards.Add(
                new(number, rarity, GetCardState(number, data.Get_Byte() == 1), data.Get_int_4(), data.Get_Byte() == 1)
            );
        }
        if (m_bFirstOpen)
        {
            m_dicBookHasCardData[m_iSelectData] = [.. cards.Select(card => card.g_sNumber)];
            ReadNextBookOrOpen();
            return;
        }
        // The watchdog serves the main data too, so it is stopped here only when a clicked book
        // was awaited.
        if (m_bWaitServer)
            watchdog.Stop();
        m_bWaitServer = false;
        if (cards.Find(card => card.g_bIsLimited) is { } limited)
        {
            cards.Remove(limited);
            cards.Add(limited);
        }
        m_bookMgr!.OpenCardBook(page);
    }

    /// <summary>
    /// A friend's card is shown as such even when its number is among the last cards.
    /// </summary>
    private ECardState GetCardState(string number, bool isFromFriend) =>
        isFromFriend ? ECardState.Friend
        : m_lastGetCard.Contains(number) ? ECardState.New
        : ECardState.Noraml;

    /// <summary>
    /// A reply without cards uses up awaitsTutorialPackage as well, since the flag is cleared
    /// before the check.
    /// </summary>
    private void ProcessGetCardData(封包解析 data)
    {
        var (package, hasCards) = ((ECardRarity)data.Get_Byte(), data.Get_Bool());
        (var endsTutorial, awaitsTutorialPackage) = (awaitsTutorialPackage, false);
        SetHasNew(hasCards);
        if (!hasCards)
            return;
        CardData[] cards = [.. data.Get_String().Split(';').Select(ParseCard)];
        if (cards.Length == 1)
            prepared.RemoveAll(IsCardOfSpin);
        prepared.Add((package, cards));
        if (endsTutorial)
        {
            (m_bNeedTutorial, m_bTutorialEnd) = (false, true);
            // The flags have to be set before this: a fake server answers inside the call, and
            // m_bTutorialEnd is then read at once.
            OpenCollectionBook();
            ShowGetCard(m_bookMgr!.OpenTutorialUI);
        }
        (var listeners, g_dOnProcessGetCardData) = (g_dOnProcessGetCardData, null);
        // The event was emptied first, so a handler that subscribes during the call waits for the
        // next cards.
        listeners?.Invoke(true);
    }
}
