/*
 * Holds three card sprites for one side and the hand they stand for. The cards are created once
 * and used again: Hand is set first, Open then copies a face from it, and reset blanks them for
 * the next deal. Whether a card has a face is what tells that it is up.
 */
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>The three places of one side's cards on the table.</summary>
public sealed class CardsInfo
{
    public const int CardWidth = 78;
    public const int Y = 42;

    private const int Apart = 84;

    private readonly float middle;

    public CardsInfo(Node table, Side side)
    {
        middle = side == Side.Player ? -250 : 250;
        Cards = [.. Enumerable.Range(0, 3).Select(_ => PlayingCard.Create(table, middle, Y, CardWidth))];
        foreach (var card in Cards)
            card.Back = Art.CardBack;
        reset();
    }

    public PlayingCard[] Cards { get; }

    /// <summary>What the cards show when they are turned up.</summary>
    public Hand Hand { get; set; }

    public bool IsPairUp => Cards[0].Face != null && Cards[1].Face != null;

    public bool stepToThirdCard => Cards[2].Face != null;

    /// <summary>The third card counts once it is up.</summary>
    public int point => stepToThirdCard ? Hand.Point : Hand.FirstPoint;

    /// <summary>
    /// Centres the row on the side's middle: for the player, two cards lie at -292 and -208, three
    /// at -334, -250 and -166.
    /// </summary>
    public Vector3 PlaceOf(int index, int ofSoMany) => new(middle + (index - (ofSoMany - 1) / 2f) * Apart, Y, 0);

    public void Open(int index) => Cards[index].Face = Hand.FaceOf(Hand.Codes[index]);

    public void Hide(params int[] indices)
    {
        foreach (var index in indices)
            TweenAlpha.Begin(Cards[index].Node, 1 / 6f, 0);
    }

    public void reset()
    {
        foreach (var card in Cards)
        {
            // Tweens still running would overwrite the alpha and size set below.
            foreach (var tween in card.Node.GetBelow<WidgetTween>(inactiveToo: true))
                tween.Enabled = false;
            (card.Face, card.Alpha) = (null, 0);
            // Turning and collecting change the width and height, so both are restored.
            card.SetSize(CardWidth, CardWidth * CardPrint.Height / CardPrint.Width);
        }
    }
}
