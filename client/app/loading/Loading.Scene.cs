/*
 * Builds the loading page and stores the parts that change while it is shown. Build puts together
 * a black mask, a turning circle, the scenery with its title, the progress bar and a message line,
 * and attaches the inactive page to its parent last. AddValley and AddWelcome are static and keep
 * nothing, so that another scene can build the same pictures from them.
 */
using Engine;

namespace Public;

public sealed partial class Loading
{
    /// <summary>Above every screen, below the message boxes.</summary>
    private const int PanelDepth = 900;
    private const string Art = "loading";

    private readonly List<Node> icons = [];
    private Node m_goBG = null!;
    private Node loadingCircle = null!;
    private Node m_goProgressBg = null!;
    private Sprite mask = null!;
    private Sprite background = null!;
    private Sprite m_spProgress = null!;
    private Label m_lbProgressText = null!;
    private Label m_lbMsg = null!;
    private Node welcome = null!;

    /// <summary>Builds the page, closed, out of the pictures that ship with the program.</summary>
    public static Loading Build(Node parent)
    {
        ToGameLoadingGroup.Register();
        var page = new Node("Loading") { Active = false };
        page.Add<Panel>(panel => panel.Depth = PanelDepth);
        var loading = page.Add<Loading>();

        // The size of 1 by 1 doesn't matter, since Cover anchors the sprite to all four edges. The
        // white picture is there to be tinted.
        loading.mask = page.AddSprite("white", width: 1, height: 1);
        loading.mask.Color = Color.Black;
        Cover(loading.mask);
        loading.loadingCircle = page.AddNode("Circle");
        Turn(loading.loadingCircle.AddSprite("circle", atlas: Art).Node, 1.4f, -360);
        // Added to the circle's parent node and not to the turning sprite, so it sways without
        // going round.
        loading.loadingCircle.AddSprite("waiting", 0, 14, atlas: Art).Node.Swaying(4, 0.9f);

        loading.BuildBackground(page.AddNode("Background"));
        loading.BuildProgress(page.AddNode("Progress", 0, -262));
        loading.m_lbMsg = page.AddLabel("", 0, AtFoot, 22, TextStyle.Outlined);

        page.Parent = parent;
        return loading;
    }

    /// <summary>The login scene shows the same, so that it follows the first loading without a jump.</summary>
    public static Sprite AddValley(Node parent) => parent.AddScenery(normalBackgroundName, Art);

    /// <summary>The title between two golden statues.</summary>
    public static Node AddWelcome(Node parent)
    {
        // Statues at -450 and 450 stand at equal distances from the title in the middle.
        var welcome = parent.AddNode("Welcome");
        AddStatue(welcome, "statue_left", -450);
        AddStatue(welcome, "statue_right", 450);
        AddTitle(welcome);
        return welcome;
    }

    private static void AddStatue(Node parent, string name, float x) =>
        parent.AddSprite(name, x, -132, 336, 420, Art).Node.AddGlints(0, 60, 220, 260, rate: 1.2f);

    private static void AddTitle(Node parent)
    {
        var title = parent.AddSprite("title", 0, 180, 810, 279, Art).Node;
        // The glints belong to the same node that bobs.
        title.AddGlintsRound(760, 230);
        title.Bobbing(6, 2.4f);
    }

    private void BuildBackground(Node ground)
    {
        m_goBG = ground;
        background = AddValley(ground);
        // The hit area is added here and not in AddValley, so whoever else uses the valley doesn't
        // get one that catches the pointer.
        background.Node.Add<HitArea>();
        welcome = AddWelcome(ground);
    }

    private void BuildProgress(Node bar)
    {
        m_goProgressBg = bar;
        bar.AddSprite("window_wing", -progressFullWidth / 2 - 36, 8, 84, 78).Flip = Flip.Horizontal;
        bar.AddSprite("window_wing", progressFullWidth / 2 + 36, 8, 84, 78);
        // The bar is 16 wider than the full progress, which leaves a rim of 8 at each end of the
        // filling.
        bar.AddSprite("bar_money", 0, 0, progressFullWidth + 16, 46);
        // With its pivot on the left, the filling grows only to the right when it is widened. If
        // the full width were 600, it would start at -300 and end at 300.
        m_spProgress = bar.AddSprite("progress_gold", -progressFullWidth / 2f, 0, 1, 34);
        m_spProgress.Pivot = Pivot.Left;
        icons.Add(bar.AddSprite("runner", 0, 0, 62, 62, Art).Node);
        m_lbProgressText = bar.AddLabel("", 0, 42, 22, TextStyle.Gold);
    }

    /// <summary>Fills the window, and keeps the pointer from what lies behind.</summary>
    private static void Cover(Widget widget)
    {
        widget.AnchorTo(left: 0, right: 0, bottom: 0, top: 0);
        widget.Node.Add<HitArea>();
    }

    /// <summary>
    /// Degrees should be a multiple of 360, as the -360 of the circle is: each round then ends at
    /// the angle where the next begins, and the loop shows no jump. Ignoring the time scale keeps
    /// the node turning while game time is slowed or stopped.
    /// </summary>
    private static void Turn(Node node, float seconds, float degrees) =>
        node.Add<TweenRotation>(turn =>
        {
            (turn.To, turn.Duration) = (new(0, 0, degrees), seconds);
            (turn.Style, turn.IgnoreTimeScale) = (TweenStyle.Loop, true);
        });
}
