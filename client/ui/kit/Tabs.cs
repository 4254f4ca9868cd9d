using Engine;

/// <summary>A row of tabs of which one is lit, each with a page that shows only then.</summary>
public sealed class Tabs
{
    private const int Height = 56;

    private readonly Button[] buttons;
    private readonly Node[] pages;

    /// <summary>The row is centred on x; the pages lie at the parent's own origin.</summary>
    public Tabs(Node parent, float x, float y, int tabWidth, params string[] captions)
    {
        buttons = new Button[captions.Length];
        for (var i = 0; i < captions.Length; i++)
        {
            var index = i;
            var place = x + (i - (captions.Length - 1) / 2f) * (tabWidth + 4);
            var face = parent.AddSprite("tab", place, y, tabWidth, Height).Node;
            face.AddLabel(captions[i], 0, -1, 25, TextStyle.Outlined, tabWidth - 30);
            buttons[i] = face.Add<Button>(button => (button.HoverScale, button.PressedScale) = (1, 0.98f));
            buttons[i].Click.Add(() => OnClick(index));
        }
        pages = [.. captions.Select(caption => parent.AddNode(caption))];
        Show(0);
    }

    public int Selected { get; private set; }

    /// <summary>The player chose another tab.</summary>
    public Signal<int> Changed { get; } = new();

    public Node Page(int index) => pages[index];

    /// <summary>The tab itself, to hang a badge on.</summary>
    public Node Tab(int index) => buttons[index].Node;

    /// <summary>Lights a tab and shows its page, without <see cref="Changed"/>.</summary>
    public void Show(int index)
    {
        Selected = index;
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Normal = i == index ? "tab_on" : "tab";
            buttons[i].Caption().Alpha = i == index ? 1 : 0.7f;
            pages[i].Active = i == index;
        }
    }

    private void OnClick(int index)
    {
        if (index == Selected)
            return;
        ClickSound.Play("tab");
        Show(index);
        Changed.Call(index);
    }
}
