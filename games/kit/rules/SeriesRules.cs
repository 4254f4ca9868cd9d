namespace Games.Kit;

/// <summary>The lines and pays of a game whose boards travel row by row and are counted column by column.</summary>
/// <param name="lines">The cells of each line.</param>
/// <param name="pays">A row for each icon: times the bet of a line, for a whole line first, then for ever shorter runs.</param>
public abstract class SeriesRules<TRound>(BoardShape shape, IReadOnlyList<int[]> lines, IReadOnlyList<int[]> pays)
    where TRound : SeriesRound
{
    public BoardShape Shape => shape;

    public int CellCount => shape.Columns * shape.Rows;

    public IReadOnlyList<int[]> m_listLines => lines;

    /// <summary>The middles of all cells.</summary>
    public System.Numerics.Vector3[] Coordinates => shape.CellsByColumns;

    /// <param name="board">As the server sends it.</param>
    public abstract TRound createRoundData(byte[] board, int totalBet);

    /// <summary>Times the bet of a line.</summary>
    protected float PayOf(int icon, int length) => pays[icon][shape.Columns - length];
}
