using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>Where the cells of a board lie around its middle. Columns of unequal height share one middle line.</summary>
/// <param name="CellWidth">From one reel to the next.</param>
/// <param name="CellHeight">From one row to the next.</param>
public sealed record BoardShape(int Columns, int Rows, float CellWidth, float CellHeight)
{
    /// <summary>Columns of their own heights.</summary>
    public BoardShape(BoardForm form, float cellWidth, float cellHeight)
        : this(form.Columns, form.Rows, cellWidth, cellHeight) => Form = form;

    public BoardForm Form { get; init; } = BoardForm.Even(Columns, Rows);

    /// <summary>
    /// The game counts its cells row by row, and not column by column: in the older ones messages, tables of lines and rules
    /// all do.
    /// </summary>
    public bool ByRows { get; init; }

    /// <summary>All cells, each at the number that it has in the game.</summary>
    public Place[] Places => ByRows ? Form.PlacesByRows : Form.Places;

    /// <summary>Every column fills the whole height, so that the fewer cells it has, the larger they are.</summary>
    public bool FillsColumns { get; init; }

    /// <summary>For columns that hang lower than round the middle: by how many cells each one does.</summary>
    public float[] Lowered { get; init; } = new float[Columns];

    public Vector2 Size => new(Columns * CellWidth, Rows * CellHeight);

    /// <summary>
    /// The middles of all cells, row by row from the top left. Take these where a game counts its cells like this, for one
    /// thing over each reel (the first ones lie in the top row), and for grids of buttons or pictures.
    /// </summary>
    public Vector3[] Cells => Array.ConvertAll(Form.PlacesByRows, MiddleOf);

    public Rect Area => Rect.Around(Vector2.Zero, Size);

    /// <summary>What the cells cover: a rectangle for each column if their heights differ.</summary>
    public Rect[] Ground =>
        FillsColumns || Form.Heights.Distinct().Count() == 1
            ? [Area]
            :
            [
                .. Form.Heights.Select(
                    (height, column) =>
                    {
                        var middle = MiddleOfColumn(column);
                        return Rect.Around(new(middle.X, middle.Y), new(CellWidth, height * CellHeight));
                    }
                ),
            ];

    /// <summary>
    /// The middles of all cells, column by column from the top left. Take these where a game counts its cells like this.
    /// </summary>
    public Vector3[] CellsByColumns => Array.ConvertAll(Form.Places, MiddleOf);

    public Vector3 MiddleOf(Place place) =>
        MiddleOfColumn(place.Column)
        + new Vector3(0, StepOf(place.Column) * ((Form.Heights[place.Column] - 1) / 2f - place.Row), 0);

    /// <summary>Of a whole column.</summary>
    public Vector3 MiddleOfColumn(int column) =>
        new(CellWidth * (column - (Columns - 1) / 2f), -CellHeight * Lowered[column], 0);

    /// <summary>From one row of a column to the next.</summary>
    public float StepOf(int column) => FillsColumns ? Size.Y / Form.Heights[column] : CellHeight;

    /// <summary>The largest square that a cell of this column holds, against that of a usual cell.</summary>
    public float ScaleOf(int column) => MathF.Min(CellWidth, StepOf(column)) / MathF.Min(CellWidth, CellHeight);

    /// <summary>Turns a board that counts row by row into one that counts column by column.</summary>
    public T[] ToColumns<T>(T[] byRows)
    {
        var byColumns = new T[Columns * Rows];
        for (var cell = 0; cell < byColumns.Length; cell++)
            byColumns[cell] = byRows[ToRows(cell)];
        return byColumns;
    }

    /// <summary>The number that a cell counted column by column has when counted row by row.</summary>
    public int ToRows(int cell) => cell % Rows * Columns + cell / Rows;
}
