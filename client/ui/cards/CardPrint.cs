using System.Numerics;
using Engine;

/// <summary>One picture of the atlas "cards" on a card's face.</summary>
/// <param name="Area">In shares of the card, from its lower left corner.</param>
public readonly record struct CardMark(string Sprite, Rect Area, bool UpsideDown, Color Ink);

/// <summary>What is printed on a card.</summary>
public static class CardPrint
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

    /// <summary>The blank card, then its pips or its court picture.</summary>
    public static IEnumerable<CardMark> Picture(this CardFace face)
    {
        yield return new("paper", Rect.One, UpsideDown: false, Color.White);
        if (!face.IsCourt)
        {
            foreach (var place in Pips[face.Rank - 1])
                yield return Mark(PipOf(face), place, new(face.Rank == 1 ? 40 : 22));
            yield break;
        }
        yield return Mark($"court_{face.Rank}_{(face.IsRed ? "red" : "black")}", Vector2.Zero, new(64, 112));
    }

    /// <summary>Rank and suit in two corners.</summary>
    public static IEnumerable<CardMark> Indices(this CardFace face)
    {
        var ink = Color.FromHex(face.IsRed ? "#d0142c" : "#16141e");
        foreach (var side in (int[])[1, -1])
        {
            yield return Mark($"rank_{face.Rank}", new Vector2(-40, 56) * side, new(16, 22)) with
            {
                Ink = ink,
            };
            yield return Mark(PipOf(face), new Vector2(-40.5f, 38) * side, new(12));
        }
    }

    private static string PipOf(CardFace face) => face.Suit.ToString().ToLowerInvariant();

    private static CardMark Mark(string sprite, Vector2 place, Vector2 size)
    {
        var card = new Vector2(Width, Height);
        return new(sprite, Rect.Around(place / card + new Vector2(0.5f), size / card), place.Y < 0, Color.White);
    }
}
