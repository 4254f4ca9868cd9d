using Engine;
using Games.Kit;

namespace Game27;

/// <summary>A page of the own-bet panel. One that is wider than the felt is pulled aside, or moved by its arrows.</summary>
public sealed class MyBetAreaUnit : Component
{
    /// <summary>How far it moves to either side.</summary>
    private const float m_fLimitWidth = 153;

    private ScrollView? m_ScrollView;
    private Button m_btnMoreL = null!;
    private Button m_btnMoreR = null!;

    public Node Content { get; private set; } = null!;

    public float Width => Felt.PageWidth + (m_ScrollView == null ? 0 : 2 * m_fLimitWidth);

    public static MyBetAreaUnit Create(Node parent, int depth, bool scrolls)
    {
        var node = new Node("Page", parent) { Active = false };
        var page = node.Add<MyBetAreaUnit>(it => it.Content = SlotScene.AddLayer(node, "Content", depth));
        if (scrolls)
            page.AddScrolling(SlotScene.AddLayer(node, "Arrows", depth + 1));
        return page;
    }

    /// <param name="position">0 to 2: its left, middle or right. None leaves it where it was.</param>
    public void open(int? position)
    {
        Node.Active = true;
        if (position != null && m_ScrollView != null)
            move((1 - position.Value) * m_fLimitWidth);
    }

    public void close() => Node.Active = false;

    protected override void OnUpdate()
    {
        if (m_ScrollView == null)
            return;
        var (shift, isResting) = (m_ScrollView.Panel.ClipOffset.X, !m_ScrollView.IsDragging);
        // a spring ends a little short of its goal
        m_btnMoreL.Interactable = isResting && shift > 1 - m_fLimitWidth;
        m_btnMoreR.Interactable = isResting && shift < m_fLimitWidth - 1;
    }

    private void move(float x)
    {
        m_ScrollView!.DisableSpring();
        m_ScrollView.Momentum = default;
        (Content.LocalPosition, m_ScrollView.Panel.ClipOffset) = (new(x, 0, 0), new(-x, 0));
    }

    private void AddScrolling(Node arrows)
    {
        var window = Content.Need<Panel>();
        (window.Clipping, window.Softness) = (Clipping.Soft, new(4, 0));
        window.BaseClip = Rect.Around(default, new(Felt.PageWidth, Felt.PageHeight));
        m_ScrollView = Content.Add<ScrollView>(view => view.Movement = Movement.Horizontal);
        m_ScrollView.WholeContent = Rect.Around(default, new(Width, Felt.PageHeight));
        (m_btnMoreL, m_btnMoreR) = (AddArrow("left", -1), AddArrow("right", 1));

        Button AddArrow(string sign, int side)
        {
            var arrow = arrows.AddRoundButton("gold", sign, side * (Felt.PageWidth / 2 + 22), 0, 68);
            arrow.Click.Add(() => SpringPanel.Begin(Content, new(-side * m_fLimitWidth, 0, 0), 12));
            return arrow;
        }
    }
}
