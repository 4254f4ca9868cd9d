using Engine;

namespace Lobby;

/// <summary>A card with the number that the player has of it; grey and deaf while it can't be chosen.</summary>
public sealed class JuxPlayerInfoCardItem
{
    private readonly Sprite m_spCard;
    private readonly Label m_lbQunantity;
    private bool canClick = true;

    /// <param name="onClick">Told the card's index.</param>
    public JuxPlayerInfoCardItem(Node place, string atlas, int index, string sprite, Action<int> onClick)
    {
        getCardIndex = index;
        m_spCard = place.AddSprite(sprite, atlas: atlas);
        m_lbQunantity = m_spCard.Node.AddLabel("", 0, -m_spCard.Height / 2, 22, TextStyle.Outlined);
        Touch
            .On(m_spCard.Node)
            .Click.Add(_ =>
            {
                if (canClick)
                    onClick(index);
            });
    }

    public int getCardIndex { get; }

    public void changeState(bool canClick) =>
        (this.canClick, m_spCard.Color) = (canClick, canClick ? Color.White : Color.Gray);

    public void setQunantity(string quantity) => m_lbQunantity.Text = quantity;
}
