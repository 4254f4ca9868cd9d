using Engine;

namespace Game43;

/// <summary>A sheet with a heading and rows of texts. Its rows are built only while somebody looks at it.</summary>
public sealed class ListSheet : Component
{
    private const int UsualHeight = 36;

    private readonly List<Label[]> cells = [];
    private ScrollList list = null!;
    private Label[] ownCells = [];
    private int width;
    private int rowHeight;
    private bool isStale;

    public IReadOnlyList<string[]> Rows
    {
        get;
        set => (field, isStale) = (value, true);
    } = [];

    /// <summary>The player's own row, above those that scroll.</summary>
    public string[] Own
    {
        get;
        set => (field, isStale) = (value, true);
    } = [];

    /// <param name="edge">The window's right edge, where its button stands at <paramref name="y"/>.</param>
    /// <param name="rows">So many are seen without scrolling.</param>
    public static ListSheet Create(
        Node edge,
        string button,
        float y,
        int width,
        int rows,
        string[] heading,
        int rowHeight = UsualHeight,
        bool hasOwn = false
    )
    {
        var (height, ownHeight) = (rows * rowHeight, hasOwn ? rowHeight : 0);
        var sheet = SwitchPosition.Create(edge, button, y, width + 110, height + ownHeight + 120).Sheet;
        var top = (height + ownHeight) / 2f - 16;
        sheet.AddNode("Heading", -14).AddCells(top + 22, width, heading, TextStyle.Gold);
        return sheet.Add<ListSheet>(it =>
        {
            (it.width, it.rowHeight) = (width, rowHeight);
            it.list = new(sheet, -14, -16 - ownHeight / 2f, width, height);
            if (hasOwn)
                it.ownCells = it.AddRow(
                    sheet.AddNode("Own", -14, top - rowHeight / 2f),
                    [.. heading.Select(_ => "")],
                    true
                );
        });
    }

    protected override void OnUpdate()
    {
        if (!isStale)
            return;
        isStale = false;
        // at a full table several bets come each second: too many to build a hundred rows anew for each
        if (cells.Count != Rows.Count)
        {
            cells.Clear();
            list.Fill(Rows, rowHeight, (cell, row) => cells.Add(AddRow(cell, row, false)));
        }
        foreach (var (labels, row) in cells.Zip(Rows))
        foreach (var (label, text) in labels.Zip(row))
            label.Text = text;
        foreach (var (column, label) in ownCells.Index())
            label.Text = Own.ElementAtOrDefault(column) ?? "";
    }

    private Label[] AddRow(Node cell, string[] row, bool isOwn) =>
        cell.AddRow(width, rowHeight - 2, isOwn).Node.AddCells(0, width, row, size: Math.Min(28, rowHeight / 2 + 1));
}
