using System.Numerics;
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

        loading.mask = page.AddSprite("white", width: 1, height: 1);
        loading.mask.Color = Color.Black;
        Cover(loading.mask);
        loading.loadingCircle = page.AddSprite("circle", atlas: Art).Node;
        Turn(loading.loadingCircle, 1.4f, -360);

        loading.BuildBackground(page.AddNode("Background"));
        loading.BuildProgress(page.AddNode("Progress", 0, -140));
        loading.m_lbMsg = page.AddLabel("", 0, -186, 22, TextStyle.Outlined);

        page.Parent = parent;
        return loading;
    }

    private void BuildBackground(Node ground)
    {
        m_goBG = ground;
        background = ground.AddSprite(normalBackgroundName, atlas: Art);
        Cover(background);

        var rays = ground.AddSprite("rays", 0, 60, 1700, 1700);
        (rays.Color, rays.Material) = (Color.FromHex("#ffe9b030"), Material.Additive);
        Turn(rays.Node, 180, 360);
        ground
            .AddNode("Sparks")
            .Add<Particles>(sparks =>
            {
                (sparks.Atlas, sparks.SpriteNames) = (Atlas.Find("ui"), ["sparkle"]);
                (sparks.Rate, sparks.Life, sparks.Speed, sparks.Direction) = (7, (2, 5), (10, 40), (70, 110));
                (sparks.Size, sparks.Spread) = ((0.15f, 0.5f), new(1500, 700));
                sparks.Tints = [Color.FromHex("#ffe9a8"), Color.FromHex("#ffc4ee")];
                sparks.AlphaOverLife = new Curve(new(0, 0), new(0.3f, 1), new(1, 0));
                (sparks.Material, sparks.IgnoreTimeScale) = (Material.Additive, true);
                sparks.Prewarm(4);
            });

        var skyline = ground.AddSprite("skyline", atlas: Art);
        skyline.Kind = SpriteKind.Tiled;
        skyline.AnchorTo(left: 0, right: 0, bottom: 0);

        welcome = ground.AddNode("Welcome", 0, 84);
        var title = welcome.AddSprite("title", atlas: Art);
        title.Node.Add<TweenScale>(breath =>
        {
            (breath.From, breath.To, breath.Duration) = (Vector3.One, new(1.04f, 1.04f, 1), 1.6f);
            (breath.Curve, breath.Style) = (Curve.Of(Ease.InOutSine), TweenStyle.PingPong);
        });
    }

    private void BuildProgress(Node bar)
    {
        m_goProgressBg = bar;
        bar.AddSprite("progress_back", 0, 0, progressFullWidth + 14, 34);
        m_spProgress = bar.AddSprite("progress_gold", -progressFullWidth / 2f, 0, 1, 24);
        m_spProgress.Pivot = Pivot.Left;
        icons.Add(bar.AddSprite("runner", 0, 4, 46, 46, Art).Node);
        m_lbProgressText = bar.AddLabel("", progressFullWidth / 2f + 24, 0, 22, TextStyle.Gold, align: Align.Left);
    }

    /// <summary>Fills the window, and keeps the pointer from what lies behind.</summary>
    private static void Cover(Widget widget)
    {
        widget.AnchorTo(left: 0, right: 0, bottom: 0, top: 0);
        widget.Node.Add<HitArea>();
    }

    private static void Turn(Node node, float seconds, float degrees) =>
        node.Add<TweenRotation>(turn =>
        {
            (turn.To, turn.Duration) = (new(0, 0, degrees), seconds);
            (turn.Style, turn.IgnoreTimeScale) = (TweenStyle.Loop, true);
        });
}
