using Engine;

/// <summary>
/// The page of an outside service, such as the store, played by the program itself: a booth of the fair with a bill of
/// paper. Its sign and its stamp say that it is not the real one. It covers everything but the message box.
/// </summary>
public sealed class StandInSheet : Component
{
    private const int Depth = 950;
    private static StandInSheet? latest;
    private Action onBack = () => { };

    /// <summary>The sheet on screen, if there is one.</summary>
    public static StandInSheet? Current => latest.IsAlive() ? latest : null;

    /// <summary>The colour of a booth's awning, and what hangs behind its clerk.</summary>
    public enum Booth
    {
        Shop,
        Club,

        /// <summary>Has no clerk: the film takes all the room.</summary>
        Cinema,
    }

    /// <summary>The service hangs its own content here, around the middle of what the sheet leaves free.</summary>
    public Node Page { get; private set; } = null!;

    /// <param name="onBack">The player has left by the cross or the back key.</param>
    public static StandInSheet Open(Booth booth, string title, Action onBack, int width = 860, int height = 470)
    {
        Current?.Back();
        var root = new Node(nameof(StandInSheet));
        root.Add<Panel>(panel => panel.Depth = Depth);
        UITextureWithBlackBG.Create(root).SetMaskAlphaValue(200);
        var sheet = latest = root.Add<StandInSheet>();
        sheet.onBack = onBack;
        var paper = DrawPaper(root, width, height);
        var hasClerk = booth != Booth.Cinema;
        if (hasClerk)
            AddClerk(paper.AddNode("Clerk", 158 - width / 2, -height / 2), booth);
        else
            paper.AddSprite("standin_stamp", width / 2 - 62, 44 - height / 2, 76, 76);
        AddAwning(paper, booth, title, width, height);
        paper.AddRoundButton("red", "close", width / 2 + 22, height / 2 + 26, 64, sheet.Back);
        sheet.Page = paper.AddNode("Page", hasClerk ? 156 : 0);
        root.Parent = Stage.Persistent;
        return sheet;
    }

    public Label AddText(string text, float x, float y, int size = 24, int width = 520) =>
        Page.AddLabel(text, x, y, size, TextStyle.Ink, width);

    /// <summary>A button that closes the sheet and then acts.</summary>
    public void AddChoice(string sprite, string caption, float x, float y, Action chosen) =>
        Page.AddButton(sprite, caption, x, y, 200, 62).Click.Add(() => Close(chosen));

    public void Back() => Close(onBack);

    /// <summary>Only the first way out counts.</summary>
    public void Close(Action then)
    {
        if (latest != this)
            return;
        latest = null;
        Node.Active = false;
        Node.Destroy();
        then();
    }

    private static Node DrawPaper(Node root, int width, int height)
    {
        var paper = root.AddNode("Paper");
        paper.Add<ClipPlayer>(opening =>
        {
            opening.Add(new Clip("rise").Y((0, -60), (0.22f, 0, Ease.OutCubic)));
            opening.PlayWhenEnabled = true;
        });
        paper.AddSprite("standin_page", 0, 0, width + 40, height + 40);
        return paper;
    }

    /// <summary>The rabbit serves behind his counter.</summary>
    private static void AddClerk(Node place, Booth booth)
    {
        place.AddSprite($"standin_wall_{booth}".ToLowerInvariant(), 0, 206);
        Rabbit.Create(place, 0, 44, 316, pointing: true);
        place.AddSprite("standin_counter", 0, 66);
    }

    private static void AddAwning(Node paper, Booth booth, string title, int width, int height)
    {
        paper.AddSprite($"standin_awning_{booth}".ToLowerInvariant(), 0, height / 2 - 20, width + 80, 110);
        var sign = paper.AddSprite("standin_sign", 0, height / 2 + 34).Node;
        sign.AddLabel(title, 0, 1, 32, TextStyle.Title, 300);
    }
}
