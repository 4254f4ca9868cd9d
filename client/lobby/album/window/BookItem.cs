/*
 * Splits a book into two nodes: place holds the position on the shelf and is switched off when
 * there is no book, while the cover beneath it is what Arrive moves. The drop can therefore run
 * from 270 down to 0 whatever the shelf position. The progress bar and the badge hang on the cover
 * and fall with it.
 */
using Engine;

namespace CollectionBook;

/// <summary>A book's cover, and how many of its cards the player has.</summary>
internal sealed class BookItem
{
    private readonly Node place;
    private readonly Sprite m_uisImage;
    private readonly ProgressBar progress;

    public BookItem(Node parent, float x, float y)
    {
        place = parent.AddNode("Book", x, y);
        m_uisImage = place.AddSprite("lv_1", atlas: CollectionBookMgr.Art);
        progress = new(Cover, 2, -112, 150, 28, "blue");
        m_gobHasNew = Cover.AddSprite("badge_new", 52, -58).Node.Beating();
        m_gobHasNew.Active = false;
    }

    public Node Cover => m_uisImage.Node;

    public Node m_gobHasNew { get; }

    /// <summary>
    /// Keeps the last book's number while the item is hidden, as SetData returns before changing
    /// it.
    /// </summary>
    public int m_iBookNumber { get; private set; }

    /// <param name="book">None hides it.</param>
    public void SetData(BookData? book)
    {
        place.Active = book != null;
        if (book == null)
            return;
        (m_iBookNumber, m_uisImage.SpriteName) = (book.g_iNumber, $"lv_{book.g_iNumber}");
        progress.Show(book.g_iCollectCard, book.g_iTotalCard);
    }

    /// <summary>Drops onto the shelf.</summary>
    public void Arrive(float delay) =>
        Cover.GetOrAdd<ClipPlayer>().Play(new Clip().Y((0, 270), (delay, 270), (delay + 0.35f, 0, Ease.OutBack)));
}
