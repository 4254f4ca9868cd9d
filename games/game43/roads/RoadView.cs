/*
 * Draws a ruled sheet of six rows once, and on it marks that can be replaced. The marks hang on a
 * node of their own, so Redraw can remove them without touching the ruling; it then asks its
 * callback to draw each cell again. Both draw methods put a mark in the cell and name it after its
 * column and row, which is how the indexer finds it.
 */
using System.Numerics;
using Engine;

namespace Game43;

/// <summary>The ruled cells of one road.</summary>
public sealed class RoadView
{
    public const int Rows = RoadGrid<RoadMark>.Rows;

    private readonly Node marks;
    private readonly Vector2 cell;

    /// <param name="left">With <paramref name="top"/>, the corner of its first cell.</param>
    public RoadView(Node panel, float left, float top, int columns, float cellWidth, float cellHeight)
    {
        (Columns, cell) = (columns, new(cellWidth, cellHeight));
        var size = cell * new Vector2(columns, Rows);
        var sheet = panel.AddNode("Road", left, top);
        sheet.Add<MeshWidget>(ruling =>
        {
            var ink = Color.FromHex("#c4b896");
            // The paper is a single line as thick as the sheet is high, added before the ruling
            // that goes over it.
            ruling.AddLine([new(0, -size.Y / 2), new(size.X, -size.Y / 2)], size.Y, Color.FromHex("#fbf6e6"));
            // One line more than there are columns, to close the right edge; likewise for the
            // rows.
            for (var i = 0; i <= columns; i++)
                ruling.AddLine([new(i * cell.X, 0), new(i * cell.X, -size.Y)], 1, ink);
            for (var i = 0; i <= Rows; i++)
                ruling.AddLine([new(0, -i * cell.Y), new(size.X, -i * cell.Y)], 1, ink);
        });
        marks = sheet.AddNode("Marks");
    }

    public int Columns { get; }

    /// <summary>The mark in a cell; none if it is empty.</summary>
    public Sprite? this[int column, int row] => marks.Find($"{column}_{row}")?.Get<Sprite>();

    /// <param name="drawCell">Is given each column and row.</param>
    public void Redraw(Action<int, int> drawCell)
    {
        // Copied first, because destroying a mark changes the children. The old ones must be gone
        // before new marks take the same names.
        foreach (var old in marks.Children.ToArray())
            old.DestroyNow();
        for (var i = 0; i < Columns * Rows; i++)
            drawCell(i / Rows, i % Rows);
    }

    public void draw(int column, int row, RoadMark hand)
    {
        var bead = draw(column, row, $"r{(int)hand.ResultType + 1}");
        bead.AddLabel($"{hand.WinPoint}", 0, 0, 15, TextStyle.Outlined);
        if (hand.PairType.HasFlag(ePairType.eBanker))
            bead.AddArt("pair_banker", -7, 7);
        if (hand.PairType.HasFlag(ePairType.ePlayer))
            bead.AddArt("pair_player", 7, -7);
    }

    public Node draw(int column, int row, string sprite)
    {
        var size = (int)cell.Y - 1;
        // Centres the mark in its cell, with y falling as rows go down: column 2, row 1 of 23 by
        // 23 cells gives (57.5, -34.5) and a size of 22.
        var mark = marks.AddArt(sprite, (column + 0.5f) * cell.X, -(row + 0.5f) * cell.Y, size, size).Node;
        mark.Name = $"{column}_{row}";
        return mark;
    }
}
