using Games.Kit;

namespace Game23;

/// <summary>
/// The lines of a board, from the left. Wilds pay by themselves: a line that begins with two or more of them pays for
/// them or for the symbol behind them, whichever is more.
/// </summary>
public static class PayLines
{
    private static readonly List<int[]> Pays = Tables.Load<int>(23, "pays.txt");

    public static IReadOnlyList<int[]> Lines { get; } =
        Tables
            .Load<int>(23, "lines.txt")
            .ConvertAll(rows => rows.Select((row, column) => Icons.Form.NumberOf(new(column, row))).ToArray());

    /// <summary>In hundredths of the total bet.</summary>
    public static int PayOf(int icon, int length) => icon < Pays.Count && length > 1 ? Pays[icon][length - 2] : 0;

    /// <summary>The lines that win, with their pays in hundredths of the total bet.</summary>
    public static LineData[] Find(int[] icons)
    {
        var won = new List<LineData>();
        for (var line = 0; line < Lines.Count; line++)
        {
            var cells = Lines[line];
            var (icon, length) = Judge(icons, cells);
            if (PayOf(icon, length) is > 0 and var pay)
                won.Add(new(line, icon, pay, cells[..length]));
        }
        return [.. won];
    }

    private static (int Icon, int Length) Judge(int[] icons, int[] cells)
    {
        var wilds = 0;
        while (wilds < cells.Length && icons[cells[wilds]] == Icons.Wild)
            wilds++;
        if (wilds == cells.Length)
            return (Icons.Wild, wilds);
        var icon = icons[cells[wilds]];
        var length = wilds + 1;
        while (length < cells.Length && (icons[cells[length]] == icon || icons[cells[length]] == Icons.Wild))
            length++;
        return wilds > 1 && PayOf(Icons.Wild, wilds) >= PayOf(icon, length) ? (Icons.Wild, wilds) : (icon, length);
    }
}
