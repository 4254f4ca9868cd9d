using System.Numerics;
using Engine;

namespace Public;

public sealed partial class Loading
{
    /// <summary>Above every screen, below the message boxes.</summary>
    private const int PanelDepth = 900;

    private readonly List<Node> icons = [];
    private Node m_goBG = null!;
    private Node loadingCircle = null!;
    private Node m_goProgressBg = null!;
    private Sprite mask = null!;
    private Sprite background = null!;
    private Sprite m_spProgress = null!;
    private Label m_lbProgressText = null!;
    private Label m_lbMsg = null!;

    /// <summary>Builds the page, closed, out of the pictures that ship with the program.</summary>
    public static Loading Build(Node parent)
    {
        var ui = Atlas.Find("ui");
        var art = Atlas.Find("loading");
        var page = new Node("Loading") { Active = false };
        page.Add<Panel>(panel => panel.Depth = PanelDepth);
        var loading = page.Add<Loading>();

        loading.mask = Picture(page, "Mask", ui, "white", 0);
        loading.mask.Color = Color.Black;
        loading.mask.AnchorTo(null, 0, 0, 0, 0);

        loading.m_goBG = new Node("Background", page);
        loading.background = Picture(loading.m_goBG, "Sky", art, normalBackgroundName, 1);
        loading.background.AnchorTo(null, 0, 0, 0, 0);

        loading.loadingCircle = Picture(page, "Circle", ui, "ring", 10).Node;

        loading.m_goProgressBg = new Node("Progress", page) { LocalPosition = new(0, -260, 0) };
        var back = Picture(loading.m_goProgressBg, "Back", ui, "progress_back", 10);
        back.Kind = SpriteKind.Sliced;
        back.SetSize(progressFullWidth + 12, 32);
        loading.m_spProgress = Picture(loading.m_goProgressBg, "Bar", ui, "progress_gold", 11);
        loading.m_spProgress.Kind = SpriteKind.Sliced;
        loading.m_spProgress.Pivot = Pivot.Left;
        loading.m_spProgress.SetSize(0, 24);
        loading.m_spProgress.Node.LocalPosition = new(-progressFullWidth / 2f, 0, 0);
        loading.m_lbProgressText = Text(loading.m_goProgressBg, "Percent", Vector3.Zero, 18);
        loading.m_lbMsg = Text(page, "Message", new(0, -215, 0), 24);

        page.Parent = parent;
        return loading;
    }

    private static Sprite Picture(Node parent, string name, Atlas? atlas, string sprite, int depth) =>
        new Node(name, parent).Add<Sprite>(widget =>
        {
            widget.Atlas = atlas;
            widget.SpriteName = sprite;
            widget.Depth = depth;
            widget.MakePixelPerfect();
        });

    private static Label Text(Node parent, string name, Vector3 place, int size) =>
        new Node(name, parent) { LocalPosition = place }.Add<Label>(label =>
        {
            label.Style = TextStyle.Outlined;
            label.FontSize = size;
            label.SetSize(1000, size * 2);
            label.Depth = 12;
        });
}
