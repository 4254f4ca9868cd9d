/*
 * Turns each CardData into a sprite name and a rarity and keeps both in fields. The click handler
 * is attached once, in the constructor, and reads those fields when clicked, so it reports the
 * card set last.
 */
using Engine;

namespace CollectionBook;

/// <summary>A card's place in a book: the card with its marks, or the back of one that is missing.</summary>
internal sealed class CardItem
{
    private readonly CardMgr card;
    private readonly Badge count;
    private readonly Node m_gobFriend;
    private string sprite = "";
    private ECardRarity m_eRarity;

    public CardItem(Node parent, float x, float y, Action<string, ECardRarity> onClick)
    {
        card = new(parent, x, y, 0.86f);
        count = new(card.Body, 50, 64);
        m_gobFriend = card.Body.AddSprite("icon_friends", -44, 64, 40, 40).Node;
        card.Face.Add<Button>(button => (button.HoverScale, button.PressedScale) = (1, 1))
            .Click.Add(() => onClick(sprite, m_eRarity));
    }

    /// <param name="data">None hides the place.</param>
    public void SetCard(CardData? data)
    {
        card.Node.Active = data != null;
        if (data == null)
            return;
        // A count of zero means the card is missing. Its place shows the back of its true rarity,
        // but a click reports R, so the enlarged view does not get the real one.
        var isOwned = data.g_iCount != 0;
        (sprite, m_eRarity) = isOwned
            ? (data.g_sNumber, data.g_eRarity)
            : (CardMgr.BackOf(data.g_eRarity), ECardRarity.R);
        // A missing card is drawn with a null rarity and without the new or friend mark, whatever
        // its state says.
        card.Show(sprite, isOwned ? m_eRarity : null, isOwned && data.g_eState == ECardState.New);
        (count.Count, m_gobFriend.Active) = (data.g_iCount, isOwned && data.g_eState == ECardState.Friend);
    }
}
