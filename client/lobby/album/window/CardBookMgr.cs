/*
 * Build lays the view out once, and SetCardData refills it for each page that arrives. Open plays
 * the opening clip and sets a timer that enables m_coinText and calls onOpened, so
 * m_coinText.Enabled also tells whether the opening is over. Turn asks for a neighbouring page
 * through onClickBook and sets m_bWaitServer, which blocks further turns until SetCardData clears
 * it or the owner does. The order of pages comes from m_ilistBookNumber, which has to be filled
 * before SetCardData looks a page up in it.
 */
using Engine;
using Lobby;
using Utility;

namespace CollectionBook;

/// <summary>An open book: on the right its cards, on the left the chosen one enlarged, and the book's reward.</summary>
internal sealed class CardBookMgr : Component
{
    private const int Columns = 3;

    /// <summary>
    /// The whole book grows for 0.3 s, while the left half stays nearly edge-on until 0.2 s and
    /// then swings open until 0.6 s.
    /// </summary>
    private static readonly Clip Opening = new Clip()
        .Scale((0, 0.6f), (0.3f, 1, Ease.OutBack))
        .On("Left")
        .ScaleX((0, 0.02f), (0.2f, 0.02f), (0.6f, 1, Ease.OutQuad));

    private static readonly Clip Turning = new Clip().On("Right").ScaleX((0, 0.02f), (0.25f, 1, Ease.OutQuad));

    private readonly List<CardItem> m_cardItem = [];
    private Sprite[] m_uisBook = [];
    private CardMgr m_selectCard = null!;
    private Label invitation = null!;
    private BookItem m_title = null!;
    private Label m_coinText = null!;
    private Label collected = null!;
    private Button m_btnLeft = null!;
    private Button m_btnRight = null!;
    private Button m_btnCollect = null!;
    private Action<int> onClickBook = null!;
    private Action onOpened = null!;
    /// <summary>
    /// Place of the shown page in m_ilistBookNumber, or -1 when its number is not there.
    /// </summary>
    private int m_iIndex;

    public List<int> m_ilistBookNumber { get; set; } = [];

    /// <summary>A page was turned, and the next has not arrived.</summary>
    public bool m_bWaitServer { get; set; }

    public Button m_btnHowToGet { get; private set; } = null!;

    public Node m_gobHowGet { get; private set; } = null!;

    public Node Cards { get; private set; } = null!;

    public bool IsOpen => Node.Active;

    public static CardBookMgr Build(
        Node parent,
        Action<int> onClickBook,
        Action<int> onCollect,
        Action closeAll,
        Action onOpened
    )
    {
        var view = parent.AddNode("CardBook", 0, -8);
        view.Active = false;
        var book = view.Add<CardBookMgr>();
        (book.onClickBook, book.onOpened) = (onClickBook, onOpened);
        var (right, left) = (AddHalf(view.AddNode("Right"), 1), AddHalf(view.AddNode("Left"), -1));
        book.m_uisBook = [left, right];
        book.LayCards(right.Node.AddNode("Cards", -4, -6));
        book.LayReward(left.Node, onCollect);
        book.m_btnLeft = view.AddRoundButton("gold", "left", -520, 0, 64, () => book.Turn(-1));
        book.m_btnRight = view.AddRoundButton("gold", "right", 520, 0, 64, () => book.Turn(1));
        book.LayHowToGet(view.AddNode("HowToGet"), closeAll);
        return book;
    }

    public void Open()
    {
        // An open book stays as it is, so a turned page neither replays the opening nor calls
        // onOpened again.
        if (IsOpen)
            return;
        (Node.Active, m_coinText.Enabled) = (true, false);
        Node.GetOrAdd<ClipPlayer>().Play(Opening);
        Later(Opening.Duration, OnOpenBookAniEnd);
    }

    public void Close()
    {
        // Drops the timer set by Open, so a book closed while still opening does not call
        // onOpened.
        CancelLater();
        Node.Active = false;
    }

    public void SetCardData(CardBookData page, bool inTutorial)
    {
        var number = page.g_bookData.g_iNumber;
        // Only a page asked for by Turn, with the opening over, gets the turning clip; the opening
        // clip uses the same player. The test has to come before m_bWaitServer is cleared below.
        if (m_bWaitServer && m_coinText.Enabled)
            Node.Need<ClipPlayer>().Play(Turning);
        (m_gobHowGet.Active, m_btnHowToGet.Interactable, m_bWaitServer) = (false, inTutorial, false);
        // Each new page starts with no card chosen: a card back and the invitation in place of the
        // last choice.
        m_selectCard.Show(CardMgr.BackOf(ECardRarity.R), ECardRarity.R);
        invitation.Enabled = true;
        m_iIndex = m_ilistBookNumber.IndexOf(number);
        Array.ForEach(m_uisBook, half => half.SpriteName = $"lv_{number}_book");
        CollectionBookMgr.SetCollectBtnState(m_btnCollect, page.g_eRewardState);
        // The label takes the button's place, which SetCollectBtnState empties only for
        // AlreadyGet.
        collected.Enabled = !m_btnCollect.Node.Active;
        m_coinText.Text = "$" + ZibUtility.ConvertNumberToShortString(page.g_lReward, false);
        m_title.SetData(page.g_bookData);
        // Places beyond the page's cards get null and hide; cards beyond the ninth are not shown.
        foreach (var (index, item) in m_cardItem.Index())
            item.SetCard(page.g_arrCardData.ElementAtOrDefault(index));
        // Hiding the arrows at both ends is what keeps the index in Turn within the list.
        m_btnLeft.Node.Active = m_iIndex > 0;
        // With one book and an index of -1, the second test alone would pass (-1 < 0); the count
        // test hides the arrow there.
        m_btnRight.Node.Active = m_ilistBookNumber.Count != 1 && m_iIndex < m_ilistBookNumber.Count - 1;
    }

    /// <summary>A half hangs on the spine, so that it can swing round it.</summary>
    private static Sprite AddHalf(Node spine, int side)
    {
        // The side is 1 or -1. The half's centre lies 242 from the spine, and its page is shifted
        // 7 back towards it.
        var cover = spine.AddSprite("lv_1_book", side * 242, 0, atlas: CollectionBookMgr.Art);
        cover.Node.AddSprite("page", -side * 7, 0, atlas: CollectionBookMgr.Art);
        return cover;
    }

    private void LayCards(Node page)
    {
        Cards = page;
        // Fills row by row from the top left: 0 stands at (-140, 150), 4 at (0, 0), 5 at (140, 0)
        // and 8 at (140, -150).
        for (var i = 0; i < Columns * Columns; i++)
            m_cardItem.Add(new(page, (i % Columns - 1) * 140, (1 - i / Columns) * 150, OnClickCard));
    }

    private void LayReward(Node page, Action<int> onCollect)
    {
        m_selectCard = new(page, 106, 74, 1.6f);
        invitation = m_selectCard.Body.AddLabel("點選卡片", 0, -56, 16, TextStyle.Gold);
        m_title = new(page, -110, 92);
        // The handler reads m_gobHowGet when clicked, so it does not matter that LayHowToGet
        // assigns it only later in Build.
        m_btnHowToGet = page.AddTextButton("blue", "如何取得", 106, -96, () => m_gobHowGet.Active = true, 180, 56);
        var plate = page.AddCard(6, -178, 424, 96, Tone.Red).Node;
        plate.AddLabel("集滿獎勵", -104, 24, 18, TextStyle.Outlined);
        m_coinText = plate.AddLabel("", -104, -12, 40, TextStyle.Amount, 180);
        collected = plate.AddLabel("已領取", 104, 0, 28, TextStyle.Gold);
        m_btnCollect = plate.AddTextButton("green", "領取", 104, 0, width: 170, height: 66);
        m_btnCollect.Click.Add(() =>
        {
            // Disabled before the request goes out, so a second click cannot repeat it. The next
            // SetCardData sets the button from the page's state.
            m_btnCollect.Interactable = false;
            onCollect(m_title.m_iBookNumber);
        });
    }

    private void LayHowToGet(Node sheet, Action closeAll)
    {
        m_gobHowGet = sheet.SpringingUp();
        // The close button below is given this same handler, so it and the back key both hide just
        // the sheet.
        var overlay = sheet.Add<Overlay>(overlay => overlay.Back = () => sheet.Active = false);
        sheet.AddFrame(700, 420, Tone.Blue).Node.Add<HitArea>();
        sheet.AddRoundButton("red", "close", 328, 188, 60, overlay.Back);
        sheet.AddSprite("prize_coins", -160, 70, 170, 170);
        sheet.AddSprite("package_SR", 160, 70, 126, 170, CardMgr.Art).Node.Swaying(4, 1.2f);
        sheet.AddLabel("玩老虎機，隨時掉卡片", -160, -44, 24, TextStyle.Outlined);
        sheet.AddLabel("商城卡包，一包五張", 160, -44, 24, TextStyle.Outlined);
        sheet.AddTextButton("green", "去轉轉", -160, -116, OnClickGoToSpin);
        sheet.AddTextButton("orange", "去商城", 160, -116, OnClickGoToShop);

        void OnClickGoToSpin()
        {
            closeAll();
            // Outside the lobby the album closes and nothing more happens, which leaves the player
            // in the current game.
            if (XMain.instance is { IsInLobby: true })
                GameSelectHandler.RandomChangeToGame();
        }

        void OnClickGoToShop()
        {
            closeAll();
            XMain.instance?.lobby?.OpenShopPanel();
        }
    }

    private void OnOpenBookAniEnd()
    {
        m_coinText.Enabled = true;
        onOpened();
    }

    private void OnClickCard(string sprite, ECardRarity rarity)
    {
        ClickSound.Play("card_flip");
        // SetCardData leaves this button disabled outside the tutorial, so choosing a card is what
        // unlocks it.
        m_btnHowToGet.Interactable = true;
        m_selectCard.Show(sprite, rarity);
        invitation.Enabled = false;
        m_selectCard.Node.GetOrAdd<ClipPlayer>().Play(new Clip().ScaleX((0, 0.02f), (0.2f, 1, Ease.OutBack)));
    }

    private void Turn(int by)
    {
        // A second click before the page arrives would count from the old index and ask for the
        // same book again.
        if (m_bWaitServer)
            return;
        m_bWaitServer = true;
        onClickBook(m_ilistBookNumber[m_iIndex + by]);
    }
}
