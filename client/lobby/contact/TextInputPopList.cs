using Engine;

namespace Lobby;

/// <summary>A field with a list that drops down from it; a click on an entry puts its text into the field.</summary>
public sealed class TextInputPopList
{
    private const int EntryHeight = 50;

    private readonly Label shown;
    private readonly Node list;
    private readonly Sprite ground;
    private readonly int width;
    private readonly List<string> items = [];

    public TextInputPopList(Node parent, float x, float y, int width, int height)
    {
        this.width = width;
        var box = parent.AddSprite("field", x, y, width, height).Node;
        shown = box.AddLabel("", 25 - width / 2, 0, height * 2 / 5, null, width - 90, Align.Left);
        box.AddSprite("sign_down", width / 2 - 30, 0, 26, 26);
        box.Add<Button>(button => (button.HoverScale, button.PressedScale) = (1, 1)).Click.Add(Toggle);
        list = parent.AddNode("List", x, y - height / 2);
        list.Add<Panel>(panel => panel.Depth = (parent.GetAbove<Panel>()?.Depth ?? 0) + 2);
        list.Add<Overlay>(overlay => (overlay.Back, overlay.IsMenu) = (Toggle, true));
        ground = list.AddSprite("panel_dark", 0, 8, width + 20, 0);
        (ground.Pivot, list.Active) = (Pivot.Top, false);
    }

    public string Value
    {
        get => shown.Text;
        set => (shown.Text, list.Active) = (value, false);
    }

    /// <summary>The place of <see cref="Value"/> among the entries; -1 when it is none of them.</summary>
    public int Index => items.IndexOf(Value);

    /// <summary>A text that is there already is not added again.</summary>
    public void addItem(string text)
    {
        if (items.Contains(text))
            return;
        list.AddTextButton(
            "purple",
            text,
            0,
            -(items.Count + 0.5f) * EntryHeight,
            () => Value = text,
            width,
            EntryHeight + 4
        );
        items.Add(text);
        ground.Height = items.Count * EntryHeight + 18;
    }

    private void Toggle() => list.Active = !list.Active && items.Count > 0;
}
