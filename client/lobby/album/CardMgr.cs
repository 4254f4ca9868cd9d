using Engine;

namespace CollectionBook;

/// <summary>A card, face up or face down: in a book, enlarged beside it, or out of a package.</summary>
internal sealed class CardMgr
{
    public const string Art = "card";

    private readonly Sprite picture;
    private readonly Sprite frame;
    private readonly Node m_gobHasNew;

    public CardMgr(Node parent, float x, float y, float scale)
    {
        Node = parent.AddNode("Card", x, y);
        Body = Node.AddNode("Body");
        Body.LocalScale = new(scale, scale, 1);
        Body.AddSprite("cardframe_shadow", 3, -5, atlas: Art);
        picture = Body.AddSprite("bg_1", atlas: Art);
        frame = Body.AddSprite("cardframe_R", atlas: Art);
        m_gobHasNew = Body.AddSprite("badge_new", -40, 48, 68, 30).Node.Beating();
        m_gobHasNew.Active = false;
    }

    /// <summary>To be moved and scaled.</summary>
    public Node Node { get; }

    /// <summary>Marks hang here, in the units of a card of 120 by 160.</summary>
    public Node Body { get; }

    public Node Face => picture.Node;

    public static string BackOf(ECardRarity rarity) => $"bg_{(int)rarity + 1}";

    /// <param name="rarity">None shows no frame.</param>
    public void Show(string sprite, ECardRarity? rarity = null, bool isNew = false)
    {
        picture.SpriteName = sprite;
        frame.SpriteName = rarity is { } known && Enum.IsDefined(known) ? $"cardframe_{known}" : "";
        m_gobHasNew.Active = isNew;
    }
}
