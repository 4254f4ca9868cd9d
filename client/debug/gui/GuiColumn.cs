using Engine;

/// <summary>A tester's window of plain rows, one below the other, for values and actions that have no place of their own.</summary>
public sealed class GuiColumn
{
    private const int RowHeight = 26;
    private const int Margin = 6;

    private Gui gui = null!;
    private Rect window;
    private bool isOpen = true;
    private int rows;

    /// <summary>Shows the window for as long as the node is active. Its first button folds it away.</summary>
    public static void On(Node node, string title, Action<GuiColumn> content, float x = 0, float y = 0, int width = 220)
    {
        var column = new GuiColumn { window = new(x, y, width, 0) };
        Gui.On(node, gui => column.Draw(gui, title, content));
    }

    public void Label(string text) => gui.Label(NextRow(), text);

    public void Button(string text, Action click)
    {
        if (gui.Button(NextRow(), text))
            click();
    }

    public bool Toggle(string text, bool value) => gui.Toggle(NextRow(), value, text);

    public int Number(string name, int value) => gui.NumberField(Named(name), value);

    public long Number(string name, long value) => gui.NumberField(Named(name), value);

    public string Text(string name, string value) => gui.TextField(Named(name), value);

    /// <summary>A click goes on to the next of the enumeration's values.</summary>
    public T Choice<T>(string name, T value)
        where T : struct, Enum
    {
        var all = Enum.GetValues<T>();
        return gui.Button(Named(name), $"{value}") ? all[(Array.IndexOf(all, value) + 1) % all.Length] : value;
    }

    private void Draw(Gui drawing, string title, Action<GuiColumn> content)
    {
        (gui, window) = (drawing, window with { Height = rows * RowHeight + Margin });
        window = gui.Window(
            window,
            title,
            () =>
            {
                rows = 1;
                isOpen ^= gui.Button(new(2, 2, 22, 22), isOpen ? "-" : "+");
                if (isOpen)
                    content(this);
            }
        );
    }

    private Rect NextRow() => new(Margin, rows++ * RowHeight, window.Width - 2 * Margin, RowHeight - 2);

    private Rect Named(string name)
    {
        var row = NextRow();
        gui.Label(row with { Width = row.Width * 0.45f }, name);
        return row.Inset(row.Width * 0.45f, 0, 0, 0);
    }
}
