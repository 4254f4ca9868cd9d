using Engine;

namespace Game43;

/// <summary>A sheet with a heading and rows of texts. Its rows are built only while somebody looks at it.</summary>
public sealed class ListSheet : Component
{
    private const int RowHeight = 36;

    private readonly List<Label[]> cells = [];
    private ScrollList list = null!;
    private int width;
    private bool isStale;
    private bool isBuiltWithOwn;

    public IReadOnlyList<string[]> Rows
    {
        get;
        set => (field, isStale) = (value, true);
    } = [];

    /// <summary>The first row is the player's own.</summary>
    public bool BeginsWithOwn { get; set; }

    /// <param name="edge">The window's right edge, where its button stands at <paramref name="y"/>.</param>
    public static ListSheet Create(Node edge, string button, float y, int width, int rows, params string[] heading)
    {
        var height = rows * RowHeight;
        var sheet = SwitchPosition.Create(edge, button, y, width + 110, height + 120).Sheet;
        sheet.AddNode("Heading", -14).AddCells(height / 2f + 6, width, heading, TextStyle.Gold);
        return sheet.Add<ListSheet>(it => (it.list, it.width) = (new(sheet, -14, -16, width, height), width));
    }

    protected override void OnUpdate()
    {
        if (!isStale)
            return;
        isStale = false;
        // at a full table several bets come each second: too many to build a hundred rows anew for each
        if (cells.Count != Rows.Count || isBuiltWithOwn != BeginsWithOwn)
        {
            cells.Clear();
            isBuiltWithOwn = BeginsWithOwn;
            list.Fill(Rows, RowHeight, AddRow);
        }
        foreach (var (labels, row) in cells.Zip(Rows))
        foreach (var (label, text) in labels.Zip(row))
            label.Text = text;
    }

    private void AddRow(Node cell, string[] row) =>
        cells.Add(cell.AddRow(width, RowHeight - 2, BeginsWithOwn && cells.Count == 0).Node.AddCells(0, width, row));
}
