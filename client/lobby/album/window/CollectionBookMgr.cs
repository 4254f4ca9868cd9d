/*
 * Joins the shelf, the open book and the tutorial in one popup, and passes the player's requests
 * to an IPackageParse. After Build, Init has to supply that parser before a click needs it, and
 * SetMainData has to create the books before OpenCollectionBook can mark them. A click on a book
 * only sends a request; the book opens when OpenCardBook is called with its page. m_bNeedTutorial
 * is set at each opening and cleared once the tutorial ends or is stopped, and it decides both
 * whether the guide appears and how a page is set up.
 */
using Engine;
using Lobby;

namespace CollectionBook;

/// <summary>The album's window: the shelf of books, one open book, and the guide who shows a newcomer round.</summary>
public sealed class CollectionBookMgr : Component
{
    internal const string Art = "collectionbook";

    private readonly EventSounds sounds = new(Art);
    private Popup window = null!;
    private Main m_main = null!;
    private CardBookMgr m_cardBookMgr = null!;
    private TutorialMgr m_tutorialMgr = null!;
    private IPackageParse m_packageParse = null!;
    private bool m_bNeedTutorial;
    private int m_iLogOpenBook;

    public bool IsCloseCollectionBook => !window.IsOpen;

    public static Node Build()
    {
        var root = new Node("CollectionBook");
        root.Add<CollectionBookMgr>().Lay();
        return root;
    }

    /// <summary>Grey until its reward is earned, and gone once that is collected.</summary>
    internal static void SetCollectBtnState(Button button, ERewardState state) =>
        (button.Node.Active, button.Interactable) = (state != ERewardState.AlreadyGet, state == ERewardState.CanGet);

    public void Init(IPackageParse parser) => m_packageParse = parser;

    public void SetMainData(TitleBookData album)
    {
        m_main.Init(album);
        m_cardBookMgr.m_ilistBookNumber = [.. album.g_arrBookData.Select(book => book.g_iNumber)];
    }

    /// <param name="opens">False only marks the books.</param>
    public void OpenCollectionBook(int[] booksWithNewCards, bool needsTutorial, bool opens)
    {
        // Runs before the early return, so the badges are updated even when the window is not to
        // open.
        m_main.SetHasNewBook(booksWithNewCards);
        if (!opens)
            return;
        m_bNeedTutorial = needsTutorial;
        window.Open();
        m_cardBookMgr.Close();
        m_main.Open();
        sounds.playBGM(window.Node);
        sounds.playSound("album");
    }

    public void OpenCardBook(CardBookData page)
    {
        // A page that arrives after the player closed the window is dropped.
        if (!window.IsOpen)
            return;
        // Asked before Open changes the answer, so turning to another page does not play the book
        // sound.
        if (!m_cardBookMgr.IsOpen)
            sounds.playSound("book");
        m_iLogOpenBook = page.g_bookData.g_iNumber;
        // Hides only the node. Main.Close would also reset m_bOpen, and the books would then drop
        // in again on the way back.
        m_main.Node.Active = false;
        // Has to precede SetCardData: opening disables the reward text, which keeps the turning
        // clip from replacing the opening one.
        m_cardBookMgr.Open();
        m_cardBookMgr.SetCardData(page, m_bNeedTutorial);
    }

    /// <summary>The book that was asked for did not come.</summary>
    public void OnBookLost()
    {
        // Without this the arrows would stay blocked, as only an arriving page clears the flag
        // otherwise.
        m_cardBookMgr.m_bWaitServer = false;
        StopTutorial();
    }

    /// <summary>
    /// Also called when the book has finished opening, to bring back the guide that OnClickBookItem
    /// hid during the wait.
    /// </summary>
    public void OpenTutorialUI() => m_tutorialMgr.Node.Active = m_bNeedTutorial;

    /// <summary>
    /// The parser is null if the window is destroyed before Init.
    /// </summary>
    protected override void OnDestroyed() => m_packageParse?.OnDestory();

    private void Lay()
    {
        window = Node.AddPopup("卡冊", 1180, 620);
        window.CloseButton.Click.Set(OnBack);
        window.Closed.Add(OnClosed);
        var room = window.Body.AddSprite("scenery", atlas: Art).Node;
        room.SiblingIndex = 1;
        // The parser is not set yet when this runs, so the handlers below look it up at the click
        // instead of taking it now.
        m_main = Main.Build(
            room,
            OnClickBookItem,
            () => m_packageParse.OnClickCollectAllBookReward(),
            OnMainStartAniEnd
        );
        m_cardBookMgr = CardBookMgr.Build(
            room,
            OnClickBookItem,
            book => m_packageParse.OnClickCollectBookReward(book),
            window.Close,
            OpenTutorialUI
        );
        m_tutorialMgr = TutorialMgr.Build(window.Body);
    }

    private void OnMainStartAniEnd()
    {
        // With no book on the shelf there is nothing to point at, and the tutorial does not start.
        if (m_bNeedTutorial && m_main.FirstBook is { } book)
            m_tutorialMgr.StartTutorial(
                TutorialSteps.Of(m_main, book, m_cardBookMgr),
                OnTutorialEnd,
                OnTurtorialGetPackage
            );
    }

    private void OnClickBookItem(int book)
    {
        m_tutorialMgr.Node.Active = false;
        m_packageParse.OnClickBook(book);
    }

    private void OnTurtorialGetPackage()
    {
        m_cardBookMgr.m_btnHowToGet.Interactable = false;
        m_packageParse.OnTurtorialGetPackage();
    }

    private void OnTutorialEnd()
    {
        // Cleared before the current book is asked for again, so its page comes back set up for
        // normal use, with the how-to-get button disabled until a card is chosen.
        m_bNeedTutorial = false;
        OnClickBookItem(m_iLogOpenBook);
    }

    /// <summary>It begins again at the next opening, unless its package has been taken.</summary>
    private void StopTutorial()
    {
        m_bNeedTutorial = false;
        m_tutorialMgr.Stop();
    }

    /// <summary>From a book to the shelf, and from there out.</summary>
    private void OnBack()
    {
        if (!m_cardBookMgr.IsOpen)
        {
            window.Close();
            return;
        }
        // Leaving the book ends the tutorial for this opening, since its flag is cleared too.
        StopTutorial();
        ClickSound.Play("back");
        m_cardBookMgr.Close();
        m_main.Open();
    }

    private void OnClosed()
    {
        StopTutorial();
        ClickSound.Play("back");
        // Closing both views cancels their timers and resets the shelf, so the next opening plays
        // the arrival from the start.
        m_cardBookMgr.Close();
        m_main.Close();
    }
}
