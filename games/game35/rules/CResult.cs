using Games.Kit;

namespace Game35;

/// <summary>Three or more touching cards of one rank. Both sets join.</summary>
public sealed record CResult(int Kind, int[] Cells)
{
    private const int Least = 3;

    /// <summary>In tenths of the bet, by rank and size.</summary>
    private static readonly List<int[]> Pays = Tables.Load<int>(35, "pays.txt");

    private static readonly int[][] Neighbours = Card.Form.Neighbours;

    public static CResult[] Find(int[] cards) =>
        [
            .. from cells in Groups.Find(cards, Neighbours, Joins, Least)
            select new CResult(Card.RankOf(cards[cells[0]]), [.. cells.Order()]),
        ];

    public static long PayOf(int kind, int cells, long bet) =>
        bet * Pays[kind][Math.Min(cells - Least, Pays[kind].Length - 1)] / 10;

    public long PayFor(long bet) => PayOf(Kind, Cells.Length, bet);

    public bool SameWith(CResult other) => Cells.SequenceEqual(other.Cells);

    private static bool Joins(int first, int card) =>
        !Card.IsBouquet(card) && card != Card.Ring && Card.RankOf(card) == Card.RankOf(first);
}
