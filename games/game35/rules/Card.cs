using Games.Kit;

namespace Game35;

/// <summary>
/// The cards by their numbers: thirteen ranks from the ace on, once in hearts and, from 14 on, once in spades. Each set
/// ends with a bouquet, which brings free games.
/// </summary>
public static class Card
{
    public const int Ranks = 13;

    /// <summary>Opens the wedding.</summary>
    public const int Ring = 28;

    public const int Back = 29;

    /// <summary>So many rings open the wedding.</summary>
    public const int RingsNeeded = 4;

    /// <summary>So many bouquets bring free games.</summary>
    public const int BouquetsNeeded = 3;

    private const int SetSize = 14;
    private const int SecondSet = 27;

    public static BoardForm Form { get; } = BoardForm.Even(columns: 5, rows: 3);

    public static bool IsBouquet(int card) => card is Ranks or SecondSet;

    /// <summary>0 for the ace to 12 for the king, alike in both sets.</summary>
    public static int RankOf(int card) => card % SetSize;

    /// <param name="isSecondSet">In spades.</param>
    public static int Of(int rank, bool isSecondSet) => isSecondSet ? rank + SetSize : rank;

    /// <summary>What a couple is worth for this card.</summary>
    public static int ValueOf(int card) =>
        IsBouquet(card) ? 0
        : RankOf(card) is var rank and > 0 ? Math.Min(rank + 1, 10)
        : 11;
}
