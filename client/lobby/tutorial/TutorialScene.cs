using System.Numerics;
using Engine;
using Utility;

/// <summary>What every tutorial shows: the mask, the guide and his bubble.</summary>
public sealed class TutorialScene
{
    public const string Art = "tutorial";

    private const int HintTextNumber = 520102;

    /// <summary>Above the windows that it explains, below the flying coins.</summary>
    private const int Depth = 156;

    /// <summary>Above the bars, below every window.</summary>
    private const int BarGuardDepth = 105;
    private const int BubbleWidth = 520;

    /// <summary>From the guide's middle to the bubble's.</summary>
    private const int BubbleDistance = 450;

    private static readonly TextStyle RedInk = new(
        FontWeight.Black,
        [Color.FromHex("#f0402a"), Color.FromHex("#a81420")]
    );

    private readonly Node catcher;
    private readonly Sprite m_spBubbleTail;
    private readonly Sprite icon;
    private readonly Sprite prize;
    private readonly Label headline;
    private readonly Label text;
    private Action? m_onFullScreenClicked;
    private Action? onIconClicked;

    public TutorialScene(Node parent)
    {
        Node = parent.AddNode("Tutorial");
        Node.Add<Panel>(panel => panel.Depth = Depth);
        Mask = MaskMgr.Build(Node);
        Guide = Node.AddNode("Guide");
        Guide.AddLight("glow", 0, 20, 460);
        Rabbit.Create(Guide, 0, -150, 330);
        Bubble = Node.AddNode("Bubble").SpringingUp();
        Bubble.AddSprite("speech", 0, 0, BubbleWidth, 196);
        m_spBubbleTail = Bubble.AddSprite("speech_tail");
        headline = Bubble.AddLabel("", 0, 46, 42, RedInk, BubbleWidth - 80);
        text = Bubble.AddLabel("", 0, -26, 28, TextStyle.Ink);
        prize = Bubble.AddSprite("prize_bag", -186, 0, 124, 124);
        icon = Bubble.AddSprite("icon_mail", 178, 44, 60, 60);
        icon.Node.Beating();
        Touch.On(icon.Node).Click.Add(_ => onIconClicked?.Invoke());
        HintText = Bubble
            .AddLabel(ZibUtility.GetSystemMsg(HintTextNumber), 0, -116, 22, TextStyle.Outlined)
            .Node.Beating(1.06f);
        catcher = Node.AddCover("Catcher", "#00000001").Node;
        Touch.On(catcher).Click.Add(_ => OnClick());
        catcher.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (OnClick, () => { }));
        BarGuard = BuildBarGuard();
        Reset();
    }

    public Node Node { get; }

    public MaskMgr Mask { get; }

    public Node Guide { get; }

    public Node Bubble { get; }

    /// <summary>Says that a click moves on.</summary>
    public Node HintText { get; }

    /// <summary>
    /// Keeps clicks off the bars between two steps. The middle stays free: a first spin may bring a notice that waits for
    /// its button, and the daily wheel opens there.
    /// </summary>
    public Node BarGuard { get; }

    /// <summary>Steps aside for a window that the player has opened before or that came late, until he has closed it.</summary>
    public bool GivesWayAt(Node? target)
    {
        var isCovered = target != null && !catcher.Active && Overlay.Covers(target);
        Node.Need<Panel>().Alpha = isCovered ? 0 : 1;
        return isCovered;
    }

    public void Reset()
    {
        Guide.Active = Bubble.Active = HintText.Active = icon.Node.Active = catcher.Active = BarGuard.Active = false;
        Mask.OpenMask();
        Mask.SetClickMaskEvent(null);
    }

    /// <summary>Shows the guide, and prepares his bubble.</summary>
    public void SetContent(TutorialData step)
    {
        var side = step.FacesLeft ? -1 : 1;
        (headline.Text, text.Text) = (step.Headline, step.Text);
        prize.Node.Active = step.Prize != null;
        prize.SpriteName = step.Prize ?? prize.SpriteName;
        foreach (var words in new[] { headline.Node, text.Node })
            words.LocalPosition = words.LocalPosition with { X = step.Prize == null ? 0 : 54 };
        (Guide.Active, Guide.LocalScale) = (true, new(side, 1, 1));
        Vector2 bubble = step.IsBubbleAbove ? new(side * 110, 290) : new(side * BubbleDistance, 20);
        Vector2 tail = step.IsBubbleAbove ? new(-side * 60, -104) : new(-side * (BubbleWidth / 2 + 6), -10);
        Bubble.LocalPosition = new(step.guideMoveTo + bubble, 0);
        (m_spBubbleTail.Node.LocalPosition, m_spBubbleTail.Node.LocalAngle) = (
            new(tail, 0),
            step.IsBubbleAbove ? side * 90 : 0
        );
        m_spBubbleTail.Flip = step.FacesLeft ? Flip.Horizontal : Flip.None;
    }

    /// <param name="onClick">For a picture that looks like a button.</param>
    public void ShowIcon(string sprite, string atlas, Action? onClick = null)
    {
        (icon.Atlas, icon.SpriteName, icon.Node.Active) = (Atlas.Find(atlas), sprite, true);
        onIconClicked = onClick;
        icon.Node.Need<HitArea>().Enabled = onClick != null;
    }

    /// <param name="onClick">None only keeps clicks away from the screen.</param>
    public void CatchClicks(Action? onClick) => (catcher.Active, m_onFullScreenClicked) = (true, onClick);

    private void OnClick() => m_onFullScreenClicked?.Invoke();

    private Node BuildBarGuard()
    {
        var guard = Node.AddNode(nameof(BarGuard));
        guard.Add<Panel>(panel => panel.Depth = BarGuardDepth);
        AddStrip(72).AnchorTo(null, left: 0, right: 0, top: 0);
        AddStrip(150).AnchorTo(null, left: 0, right: 0, bottom: 0);
        return guard;

        Sprite AddStrip(int height)
        {
            var strip = guard.AddSprite("white", 0, 0, 1280, height);
            strip.Color = Color.FromBytes(0, 0, 0, 1);
            strip.Node.Add<HitArea>();
            return strip;
        }
    }
}
