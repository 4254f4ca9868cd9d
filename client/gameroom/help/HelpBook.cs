using Engine;

namespace Public;

/// <summary>
/// The help pages of a game: tabs, arrows that wrap around at the ends, and pages that are pulled aside.
/// </summary>
public abstract class HelpBook : Component
{
    private const string originalTabSpriteName = "tab00";
    private const string highlightTabSpriteName = "tab01";

    private static HelpBook? opened;

    /// <summary>A game's help lies over its scene: what hangs above the game keeps out of sight.</summary>
    public static bool IsOpen => opened is { Running: true };

    // set by the scene

    public CenterOnChild centerOnChild { get; set; } = null!;

    public List<Node> pageItems { get; set; } = [];

    /// <summary>One a page.</summary>
    public Sprite[] tabs { get; set; } = [];

    public Button btnLeft { get; set; } = null!;

    public Button btnRight { get; set; } = null!;

    public Button btnClose { get; set; } = null!;

    public Sound? switchSound { get; set; }

    public Sound? closeSound { get; set; }

    /// <summary>The page in the middle.</summary>
    public int currentIndex { get; private set; }

    public int PageCount => pageItems.Count;

    protected virtual bool CanTurn => PageCount > 0;

    public void OnClickLeft() => Turn(-1);

    public void OnClickRight() => Turn(1);

    /// <summary>The close button.</summary>
    public void clickClose()
    {
        OptionalSound.Play(closeSound);
        Close();
    }

    public abstract void Close();

    protected override void OnCreated()
    {
        Node.Add<Overlay>(overlay => overlay.Back = Close);
        centerOnChild.Changed = OnCenterPage;
        btnLeft.Click.Add(OnClickLeft);
        btnRight.Click.Add(OnClickRight);
        btnClose.Click.Add(clickClose);
        for (var i = 0; i < tabs.Length; i++)
        {
            var page = i;
            tabs[i].SpriteName = originalTabSpriteName;
            Touch
                .On(tabs[i].Node)
                .Press.Add(press =>
                {
                    if (press.Down)
                        centerOnChild.CenterOn(pageItems[page]);
                });
        }
    }

    protected override void OnEnabled() => opened = this;

    protected override void OnStart()
    {
        if (PageCount > 0)
            centerOnChild.CenterOn(pageItems[0]);
    }

    protected virtual void OnPage(int index) { }

    private void Turn(int by)
    {
        if (!CanTurn)
            return;
        centerOnChild.CenterOn(pageItems[(currentIndex + by + PageCount) % PageCount]);
        OptionalSound.Play(switchSound);
    }

    private void OnCenterPage(Node page)
    {
        var index = pageItems.IndexOf(page);
        if (index < 0)
            return;
        tabs[currentIndex].SpriteName = originalTabSpriteName;
        currentIndex = index;
        tabs[index].SpriteName = highlightTabSpriteName;
        OnPage(index);
    }
}
