using Engine;
using Utility;

/// <summary>A coin (or another icon) and a number that stay centred together, and shrink to fit their width.</summary>
public sealed class Amount
{
    private readonly Sprite icon;

    public Amount(Node parent, float x, float y, int size = 30, int width = 300, string icon = "icon_coin")
    {
        var side = size * 4 / 3;
        Node = parent.AddNode(nameof(Amount), x, y);
        this.icon = Node.AddSprite(icon, 0, 0, side, side);
        Label = Node.AddLabel("", side / 2, 0, size, TextStyle.Amount, width - side);
        Value = 0;
    }

    public Node Node { get; }

    public Label Label { get; }

    public long Value
    {
        get;
        set
        {
            field = value;
            Show(ZibUtility.GetNumberWithComma(value));
        }
    }

    /// <summary>For an amount that is written otherwise, such as "1.5M".</summary>
    public void Show(string text)
    {
        Label.Text = text;
        icon.Node.LocalPosition = new(-Label.PrintedSize.X / 2 - 3, 0, 0);
    }
}
