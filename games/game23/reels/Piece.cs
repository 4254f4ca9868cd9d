namespace Game23;

/// <summary>What one cell shows: a symbol, or a part of a giant that covers several cells.</summary>
/// <param name="Size">The giant's width and height in cells; 1 for a symbol of its own.</param>
/// <param name="Column">Of the part, from the giant's left.</param>
/// <param name="Row">Of the part, from the giant's top.</param>
public readonly record struct Piece(int Icon, int Size = 1, int Column = 0, int Row = 0)
{
    public bool IsGiant => Size > 1;

    public int RowsAbove => Row;

    public int RowsBelow => Size - 1 - Row;

    public bool IsFirst => Column == 0 && Row == 0;

    /// <summary>The part of the same giant that lies so many rows further down, or up.</summary>
    public Piece Below(int rows) => this with { Row = Row + rows };
}
