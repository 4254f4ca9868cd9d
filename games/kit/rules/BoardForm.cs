namespace Games.Kit;

/// <summary>
/// How many cells each column of a board has. Where cells have numbers, they count column by column from the top left; a
/// message that sends them in another order is put right by its reader.
/// </summary>
/// <param name="heights">From the left.</param>
public sealed class BoardForm(params int[] heights)
{
    public IReadOnlyList<int> Heights => heights;

    public int Columns => heights.Length;

    /// <summary>Of the highest column.</summary>
    public int Rows { get; } = heights.Max();

    public int Count { get; } = heights.Sum();

    /// <summary>All cells, each at its number.</summary>
    public Place[] Places =>
        [.. heights.SelectMany((height, column) => Enumerable.Range(0, height).Select(row => new Place(column, row)))];

    /// <summary>The numbers of each column's cells, from the top.</summary>
    public int[][] Reels =>
        [.. heights.Select((height, column) => Enumerable.Range(NumberOf(new(column, 0)), height).ToArray())];

    /// <summary>The numbers of the cells beside each one.</summary>
    public int[][] Neighbours => [.. Places.Select(place => place.Beside.Where(Has).Select(NumberOf).ToArray())];

    /// <summary>For boards that count row by row, as the older games' do.</summary>
    public Place[] PlacesByRows => [.. Places.OrderBy(place => place.Row)];

    /// <summary>Every column as high as the others.</summary>
    public static BoardForm Even(int columns, int rows) => new([.. Enumerable.Repeat(rows, columns)]);

    public bool Has(Place place) =>
        place.Column >= 0 && place.Column < Columns && place.Row >= 0 && place.Row < heights[place.Column];

    public int NumberOf(Place place)
    {
        var number = place.Row;
        for (var column = 0; column < place.Column; column++)
            number += heights[column];
        return number;
    }

    /// <summary>The part of a board that one column holds.</summary>
    public T[] Column<T>(T[] board, int column)
    {
        var first = NumberOf(new(column, 0));
        return board[first..(first + heights[column])];
    }

    /// <summary>The columns that may bring the last one of so many cells: for a near win their reels are held back.</summary>
    public int[] Awaiting(bool[] cells, int needed) =>
        [
            .. Enumerable
                .Range(0, Columns)
                .Where(column => cells.Take(NumberOf(new(column, 0))).Count(isThere => isThere) == needed - 1),
        ];

    /// <summary>Marks some cells of a board.</summary>
    public bool[] Mark(IEnumerable<Place> places)
    {
        var marks = new bool[Count];
        foreach (var place in places)
            marks[NumberOf(place)] = true;
        return marks;
    }
}
