using System.Numerics;
using Engine;

/// <summary>A ground with a text: whatever control of a <see cref="Gui"/> it has to be in this frame.</summary>
internal sealed class GuiCell
{
    private const int Margin = 3;

    private readonly Sprite ground;
    private readonly Label label;
    private readonly HitArea hitArea;
    private TextInput? input;
    private bool isClicked;
    private string? typed;

    public GuiCell(Node parent)
    {
        Node = parent.AddNode("Cell");
        // a sibling of the text, which a clear ground would hide if it hung below it
        ground = Node.AddSprite("white", width: 2, height: 2);
        label = Node.AddLabel("");
        (label.Encoded, label.Overflow, label.Align) = (false, Overflow.Clamp, Align.Automatic);
        label.OutlineColor = Color.Black;
        hitArea = Node.Add<HitArea>();
        Touch.On(Node).Click.Add(_ => isClicked = true);
    }

    public Node Node { get; }

    /// <param name="place">On the canvas.</param>
    /// <param name="fontSize">In pixels.</param>
    public void Show(
        Rect place,
        Color color,
        string text,
        int fontSize,
        Color ink,
        Pivot pivot,
        bool takesPointer = false
    )
    {
        Lay(place, color, fontSize, pivot);
        (label.Text, label.Color, hitArea.Enabled) = (text, ink, takesPointer);
    }

    public bool TakeClick()
    {
        (var wasClicked, isClicked) = (isClicked, false);
        return wasClicked;
    }

    /// <summary>While the field is chosen it keeps what is being typed, even if its owner has no use for that yet.</summary>
    public string Edit(Rect place, Color color, string text, int fontSize)
    {
        Lay(place, color, fontSize, Pivot.Left);
        if (input == null)
        {
            input = Node.Add<TextInput>(it => it.Label = label);
            input.Changed.Add(value => typed = value);
        }
        (text, typed) = (typed ?? text, null);
        if (!input.IsSelected && input.Value != text)
            input.SetWithoutNotice(text);
        return text;
    }

    private void Lay(Rect place, Color color, int fontSize, Pivot pivot)
    {
        Node.LocalPosition = new(place.Center, 0);
        ground.SetSize((int)place.Width, (int)place.Height);
        (ground.Color, hitArea.Size) = (color, place.Size);
        (label.FontSize, label.Pivot) = ((int)Math.Round(fontSize / Screen.Density), pivot);
        // a text without a ground stands on whatever the game shows
        label.Outline = color == Color.Clear ? label.FontSize / 10f : 0;
        // a line that is higher than its control is shown all the same
        label.SetSize((int)place.Width - 2 * Margin, Math.Max((int)place.Height, label.FontSize * 3 / 2));
        label.Node.LocalPosition = new(-label.LocalRect.Center - (pivot == Pivot.Top ? Margin : 0) * Vector2.UnitY, 0);
    }
}
