using Engine;

/// <summary>The red point at a corner that counts what waits; hidden at 0.</summary>
public sealed class Badge
{
    private const int Most = 99;

    public Badge(Node parent, float x, float y)
    {
        Node = parent.AddSprite("badge_red", x, y, 34, 34).Node.Beating();
        Label = Node.AddLabel("", 0, 1, 17, TextStyle.Outlined, 26);
        Count = 0;
    }

    public Node Node { get; }

    public Label Label { get; }

    public int Count
    {
        get;
        set => (field, Node.Active, Label.Text) = (value, value > 0, value > Most ? $"{Most}+" : $"{value}");
    }
}
