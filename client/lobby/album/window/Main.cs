/*
 * Init fills the shelf and may run again with more or fewer books. The first Open after a Close
 * drops the books in and sets a timer; a later one, on the way back from a book, only allows
 * clicks again. While the books arrive, m_bCanClick blocks them and the collect button is hidden.
 * LetClick ends both, and is also where the reward state stored by Init reaches the button.
 */
using Engine;
using Utility;

namespace CollectionBook;

/// <summary>The album's first view: the reward for all books, and the shelf on which they stand.</summary>
internal sealed class Main : Component
{
    private const int ShelfWidth = 1040;
    private const int ShelfHeight = 250;
    private const int m_fMoveX = 190;
    /// <summary>
    /// Just outlasts the slowest arrival: from the seventh book on, the delay is 0.15 + 6 * 0.06 =
    /// 0.51 s and the drop 0.35 s, 0.86 s in all.
    /// </summary>
    private const float OpeningSeconds = 0.9f;

    private readonly List<BookItem> m_bookItem = [];
    private ScrollView shelf = null!;
    private Label m_coinText = null!;
    private Button m_collectBtn = null!;
    private Action<int> onClickBook = null!;
    private Action m_onAniEnd = null!;
    private ERewardState m_eRewardState;

    /// <summary>The books have arrived on the shelf since the album was last closed.</summary>
    private bool m_bOpen;
    private bool m_bCanClick;

    public Node Reward { get; private set; } = null!;

    public Node? FirstBook => m_bookItem.FirstOrDefault()?.Cover;

    public static Main Build(Node parent, Action<int> onClickBook, Action onCollect, Action onAniEnd)
    {
        var view = parent.AddNode("Main");
        var main = view.Add<Main>();
        (main.onClickBook, main.m_onAniEnd) = (onClickBook, onAniEnd);
        view.AddGlints(0, 130, 1040, 220, 6);
        view.AddReward("prize_chest", -370, 136, 220).Node.Bobbing(6, 1.6f);
        main.Reward = view.AddCard(126, 130, 780, 156, Tone.Red).Node;
        main.Reward.AddLabel("集滿所有卡冊，獨得", -122, 38, 28, TextStyle.Outlined);
        main.m_coinText = main.Reward.AddLabel("", -122, -20, 62, TextStyle.Amount, 480);
        main.m_collectBtn = view.AddTextButton("green", "領取大獎", 384, 130, onCollect, 220, 84);
        // Stops a second request; the button keeps this state until LetClick next sets it from
        // m_eRewardState.
        main.m_collectBtn.Click.Add(() => main.m_collectBtn.Interactable = false);
        main.shelf = view.AddScrollArea(0, -104, ShelfWidth, ShelfHeight, Movement.Horizontal);
        return main;
    }

    public void Init(TitleBookData album)
    {
        (m_coinText.Text, m_eRewardState) = (
            "$" + ZibUtility.GetNumberWithComma(album.g_lReward),
            album.g_eRewardState
        );
        var books = album.g_arrBookData;
        // Items are added but not removed. When a later album has fewer books, the loop below
        // passes null to the surplus ones, which hides them.
        while (m_bookItem.Count < books.Length)
        {
            // Books stand 190 apart, counted from the shelf's left edge at -520: the first at
            // -425, the second at -235.
            var item = new BookItem(shelf.Node, (m_bookItem.Count + 0.5f) * m_fMoveX - ShelfWidth / 2f, 14);
            item.Cover.Add<DragScroll>();
            // The handler holds the item and not a number, so an item refilled with another book
            // reports that book.
            item.Cover.Add<Button>().Click.Add(() => OnClick(item));
            m_bookItem.Add(item);
        }
        foreach (var (index, item) in m_bookItem.Index())
            item.SetData(books.ElementAtOrDefault(index));
        // The content is at least as wide as the shelf: five books need 950 and get 1040, six get
        // 1140 and can scroll.
        var width = Math.Max(ShelfWidth, books.Length * m_fMoveX);
        shelf.WholeContent = new Rect(-ShelfWidth / 2f, -ShelfHeight / 2f, width, ShelfHeight);
    }

    /// <summary>
    /// Compares the numbers given by Init, so Init has to come first. Books not listed lose their
    /// badge.
    /// </summary>
    public void SetHasNewBook(int[] books) =>
        m_bookItem.ForEach(item => item.m_gobHasNew.Active = books.Contains(item.m_iBookNumber));

    public void Open()
    {
        Node.Active = true;
        if (m_bOpen)
        {
            LetClick();
            return;
        }
        (m_bOpen, m_bCanClick, m_collectBtn.Node.Active) = (true, false, false);
        shelf.ResetPosition();
        foreach (var (index, item) in m_bookItem.Index())
            item.Arrive(0.15f + Math.Min(index, 6) * 0.06f);
        Later(OpeningSeconds, OnAnimationEnd);
    }

    public void Close()
    {
        // Without this, a window closed during the arrival would still start the tutorial and
        // allow clicks when the timer ran out.
        CancelLater();
        m_bOpen = Node.Active = false;
    }

    private void OnAnimationEnd()
    {
        // The tutorial gets its chance to start before the books accept clicks.
        m_onAniEnd();
        LetClick();
    }

    private void LetClick()
    {
        m_bCanClick = true;
        CollectionBookMgr.SetCollectBtnState(m_collectBtn, m_eRewardState);
    }

    private void OnClick(BookItem item)
    {
        if (!m_bCanClick)
            return;
        ClickSound.Play();
        onClickBook(item.m_iBookNumber);
    }
}
