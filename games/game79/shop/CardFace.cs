using Engine;
using Utility;

namespace Game79;

/// <summary>The printed card: in the shop, on the page with its rules, and under the coin.</summary>
public static class CardFace
{
    public const int Width = 900;
    public const int Height = 510;

    /// <summary>Of the field with the small games, which the foil covers.</summary>
    public const float FieldY = -54;

    /// <summary>The card is hung up in its full size. Its node carries all that is on it.</summary>
    public static Node AddCard(this Node parent, ScratchCardData card)
    {
        var face = parent.AddSprite($"{card.iClientTypeNum}_cap2", atlas: Scene.Art).Node;
        face.AddLabel("頭獎", 80, 214, 30, TextStyle.Outlined, 100, Align.Left);
        face.AddLabel($"${ZibUtility.GetNumberWithComma(card.iFirstPrize)}", 240, 164, 58, TextStyle.Amount, 330);
        return face;
    }

    public static Sprite AddFoil(this Node face, ScratchCardData card) =>
        face.AddSprite($"scratch_{card.iClientTypeNum}", 0, FieldY, atlas: Scene.Art);
}
