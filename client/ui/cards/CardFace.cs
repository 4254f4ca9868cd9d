using System.Numerics;
using Engine;

public enum Suit
{
    Spades,
    Clubs,
    Hearts,
    Diamonds,
}

/// <summary>One picture of the atlas "cards" on a card's face.</summary>
/// <param name="Area">In shares of the card, from its lower left corner.</param>
public readonly record struct CardMark(string Sprite, Rect Area, bool UpsideDown, Color Ink);

/// <summary>Which of the 52 cards, and what is printed on it.</summary>
/// <param name="Rank">1 is the ace, 11 to 13 are jack, queen and king.</param>
public readonly record struct CardFace(int Rank, Suit Suit)
{
    /// <summary>The bundle and its atlas. A recipe that shows cards lists it under "needs".</summary>
    public const string Art = "cards";

    public const int Width = 100;
    public const int Height = 140;

    private const float Side = 22;
    private const float End = 44;

    private static readonly Vector2[] Corners = [new(-Side, End), new(Side, End), new(-Side, -End), new(Side, -End)];
    private static readonly Vector2[] ThreeASide = [.. Corners, new(-Side, 0), new(Side, 0)];

    private static readonly Vector2[] FourASide = [.. Corners, .. Corners.Select(pip => pip with { Y = pip.Y / 3 })];

    /// <summary>Where the pips of the ace to the ten stand, from the card's middle.</summary>
    private static readonly Vector2[][] Pips =
    [
        [Vector2.Zero],
        [new(0, End), new(0, -End)],
        [new(0, End), Vector2.Zero, new(0, -End)],
        Corners,
        [.. Corners, Vector2.Zero],
        ThreeASide,
        [.. ThreeASide, new(0, End / 2)],
        [.. ThreeASide, new(0, End / 2), new(0, -End / 2)],
        [.. FourASide, Vector2.Zero],
        [.. FourASide, new(0, End * 2 / 3), new(0, -End * 2 / 3)],
    ];

    public bool IsCourt => Rank > 10;

    private bool IsRed => Suit >= Suit.Hearts;

    private string Pip => Suit.ToString().ToLowerInvariant();

    /// <summary>The blank card, then its pips or its court picture.</summary>
    public IEnumerable<CardMark> Picture()
    {
        yield return new("paper", Rect.One, UpsideDown: false, Color.White);
        if (!IsCourt)
        {
            foreach (var place in Pips[Rank - 1])
                yield return Mark(Pip, place, new(Rank == 1 ? 40 : 22));
            yield break;
        }
        yield return Mark($"court_{Rank}_{(IsRed ? "red" : "black")}", Vector2.Zero, new(64, 112));
    }

    /// <summary>Rank and suit in two corners.</summary>
    public IEnumerable<CardMark> Indices()
    {
        var ink = Color.FromHex(IsRed ? "#d0142c" : "#16141e");
        foreach (var side in (int[])[1, -1])
        {
            yield return Mark($"rank_{Rank}", new Vector2(-40, 56) * side, new(16, 22)) with
            {
                Ink = ink,
            };
            yield return Mark(Pip, new Vector2(-40.5f, 38) * side, new(12));
        }
    }

    private static CardMark Mark(string sprite, Vector2 place, Vector2 size)
    {
        var card = new Vector2(Width, Height);
        return new(sprite, Rect.Around(place / card + new Vector2(0.5f), size / card), place.Y < 0, Color.White);
    }
}
