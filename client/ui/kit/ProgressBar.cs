using Engine;
using Utility;

/// <summary>How much of something is done, with a text on it.</summary>
public sealed class ProgressBar
{
    private readonly Sprite fill;

    /// <param name="color">green, gold, blue or red.</param>
    public ProgressBar(Node parent, float x, float y, int width, int height = 30, string color = "green")
    {
        Node = parent.AddSprite("progress_back", x, y, width, height).Node;
        fill = Node.AddSprite($"progress_{color}", 0, 0, width - 2, height - 2);
        Label = Node.AddLabel("", 0, 1, height * 3 / 5, TextStyle.Outlined, width - 20);
        Value = 0;
    }

    public Node Node { get; }

    public Label Label { get; }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            fill.Enabled = field > 0;
            // the round ends need their room, however little is done
            fill.DrawnPart = Rect.Between(0, 0, float.Lerp((float)fill.Height / fill.Width, 1, field), 1);
        }
    }

    /// <summary>Fills it and writes "3 / 10".</summary>
    public void Show(long done, long goal)
    {
        Value = goal > 0 ? (float)((double)done / goal) : 1;
        Label.Text = $"{ZibUtility.GetNumberWithComma(Math.Min(done, goal))} / {ZibUtility.GetNumberWithComma(goal)}";
    }
}
