/*
 * Carries fourteen cards round an ellipse, in depth order. Create adds the sprites once and they
 * never swap places, so each is a drawing slot and not a card. On each update the shared turn
 * advances, the cards are ranked by nearness, and Show dresses each slot as the card that now
 * holds its rank.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>Giant cards that circle behind the board all through the bonus game.</summary>
public sealed class CardRing : Component
{
    private const int Cards = 14;
    private const float TurnSeconds = 16;

    private static readonly Ellipse Way = new(560, 130);
    private static readonly Color Far = Color.FromHex("#6060a0");
    private static readonly string[] Names = [.. Enumerable.Range(0, Plate.Kinds).Select(kind => $"card_{kind}")];

    /// <summary>From the farthest to the nearest, as they are drawn.</summary>
    private readonly Sprite[] sprites = new Sprite[Cards];

    private readonly int[] cards = [.. Enumerable.Range(0, Cards)];
    private readonly float[] nearness = new float[Cards];
    private float turned;

    public static CardRing Create(SlotScene kit, World world) =>
        world
            .Node.AddNode(nameof(CardRing), 0, 20)
            .Add<CardRing>(ring =>
            {
                for (var card = 0; card < Cards; card++)
                    ring.sprites[card] = ring.Node.AddSprite("card_0", 0, 0, atlas: kit.Bundle);
            });

    protected override void OnUpdate()
    {
        turned += Time.Delta / TurnSeconds;
        for (var i = 0; i < Cards; i++)
            nearness[i] = Way.NearnessOf(PlaceOf(cards[i]));
        // Sorts both arrays by nearness, so one index still means one card in both. Ascending
        // order puts the farthest card into the first sprite.
        Array.Sort(nearness, cards);
        for (var i = 0; i < Cards; i++)
            Show(sprites[i], cards[i], nearness[i]);
    }

    /// <summary>
    /// Cards are spaced a fourteenth of a turn apart; without the cast, the integer division would
    /// put them all at one point.
    /// </summary>
    private Vector2 PlaceOf(int card) => Way.At(turned + (float)card / Cards);

    private void Show(Sprite sprite, int card, float near)
    {
        // A nearness of 0 gives a size of 0.7, and 1 gives 1.45.
        var (place, size) = (PlaceOf(card), 0.7f + 0.75f * near);
        sprite.SpriteName = Names[card % Names.Length];
        sprite.Color = Color.Lerp(Far, Color.White, near);
        sprite.Node.LocalPosition = new(place.X, place.Y + 30 * MathF.Sin(turned * 30 + card * 2), 0);
        // each card turns over as it flies
        sprite.Node.LocalScale = new(size * MathF.Cos(turned * 26 + card), size, 1);
        sprite.Node.LocalAngle = 8 * MathF.Sin(turned * 20 + card);
    }
}
