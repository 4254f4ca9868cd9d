namespace Games.Kit;

/// <summary>A cell of a board: its column from the left and its row from the top, both from 0.</summary>
public readonly record struct Place(int Column, int Row)
{
    /// <summary>Above, below, to the left and to the right.</summary>
    public Place[] Beside => [new(Column, Row - 1), new(Column, Row + 1), new(Column - 1, Row), new(Column + 1, Row)];
}
