using Engine;

namespace Game79;

/// <summary>The place of a small game in the field of its card, whose middle is 0,0.</summary>
/// <param name="Columns">Of its cells.</param>
public sealed record GamePlace(Rect Area, int Columns, eGameType Shows = eGameType.Num);

/// <summary>Where each card has its small games.</summary>
public static class CardLayout
{
    private const int Width = 836;
    private const int Height = 318;

    private static readonly GamePlace[][] Places =
    [
        [Place(0, 0, Width, Height, 3, eGameType.Sign)],
        [Place(0, 0, Width, Height, 3)],
        [Place(0, 0, 520, Height, 2), Place(530, 0, 306, Height, 1)],
        [
            Place(0, 0, Width, 106, 6, eGameType.Sign),
            Place(0, 106, Width, 106, 6, eGameType.Sign),
            Place(0, 212, 556, 106, 4, eGameType.Sign),
            Place(560, 212, 276, 106, 2, eGameType.Sign),
        ],
        [Place(280, 0, 556, Height, 2, eGameType.Sign), Place(0, 0, 270, Height, 1, eGameType.Sign)],
        [Place(0, 0, 540, Height, 3), Place(550, 0, 286, Height, 1)],
        [Place(0, 0, 450, Height, 3, eGameType.Sign), Place(460, 0, 376, Height, 2)],
        [Place(0, 0, 410, Height, 3, eGameType.Sign), Place(420, 0, 200, Height, 1), Place(630, 0, 206, Height, 1)],
    ];

    /// <summary>A card that this program doesn't know has its small games side by side.</summary>
    public static IReadOnlyList<GamePlace> Of(ScratchCardData card)
    {
        var count = card.iArrSmallGameIndex.Length;
        return Places.ElementAtOrDefault(card.iClientTypeNum) is { } known && known.Length == count
            ? known
            : [.. Enumerable.Range(0, count).Select(i => Place(i * Width / count, 0, Width / count - 8, Height, 2))];
    }

    /// <param name="left">From the field's left edge.</param>
    /// <param name="top">From its upper edge.</param>
    private static GamePlace Place(int left, int top, int width, int height, int columns, eGameType shows = default) =>
        new(new(left - Width / 2, Height / 2 - top - height, width, height), columns, shows);
}
