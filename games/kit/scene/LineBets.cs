using Engine;

namespace Games.Kit;

/// <summary>
/// Buttons, the theme's "bet", at the ends of the eight lines of a board of three by three: each says how many units are
/// bet on its line.
/// </summary>
public sealed class LineBets
{
    private readonly Label[] labels;

    /// <param name="margin">From the board's edge.</param>
    /// <param name="isAbove">Columns and diagonals have theirs over the board, and not under it.</param>
    public LineBets(SlotScene kit, float margin, bool isAbove = false)
    {
        var cells = kit.Shape.Cells;
        var (left, edge) = (-kit.Shape.Size.X / 2 - margin, (isAbove ? 1 : -1) * (kit.Shape.Size.Y / 2 + margin));
        var layer = SlotScene.AddLayer(kit.Board, "Bets", 4);
        (float X, float Y)[] places =
        [
            .. Enumerable.Range(0, 3).Select(row => (left, cells[3 * row].Y)),
            .. Enumerable.Range(0, 3).Select(column => (cells[column].X, edge)),
            (-left, edge),
            (left, edge),
        ];
        labels =
        [
            .. places.Select(place =>
                layer
                    .AddSprite("bet", place.X, place.Y, atlas: kit.Bundle)
                    .Node.AddLabel("", 0, 0, 20, TextStyle.Title, 30)
            ),
        ];
        foreach (var label in labels)
            label.MaxLines = 1;
    }

    public void Show(int units)
    {
        foreach (var label in labels)
            label.Text = units > 0 ? $"{units}" : "";
    }
}
