using Engine;

/// <summary>The red point at a corner that counts what waits; hidden at 0.</summary>
public sealed class Badge
{
    private const int Most = 99;
    private const int Size = 34;

    private readonly Sprite disc;

    public Badge(Node parent, float x, float y)
    {
        disc = parent.AddSprite("badge_red", x, y, Size, Size);
        Node = disc.Node.Beating();
        Label = Node.AddLabel("", 0, 1, 17, TextStyle.Outlined, 34);
        Count = 0;
    }

    public Node Node { get; }

    public Label Label { get; }

    public int Count
    {
        get;
        set
        {
            (field, Node.Active, Label.Text) = (value, value > 0, value > Most ? $"{Most}+" : $"{value}");
            // three letters need an oval
            disc.Width = Label.Text.Length > 2 ? Size + 12 : Size;
        }
    }
}
