using Engine;

namespace Lobby;

/// <summary>
/// What a collector looks like: the event's emblem with the number of tokens, a bar and the time left.
/// </summary>
public sealed class CollectorView
{
    private readonly string art;
    private readonly Sprite light;

    /// <param name="art">The collector's bundle; its sprite "logo" is the emblem, about 110 by 100.</param>
    public CollectorView(Node root, string art, Action onClick)
    {
        this.art = art;
        Node = AddPlace(root).AddNode("Collector");
        light = Node.AddLight("rays", 0, 0, 220);
        light.Alpha = 0;
        Emblem = Node.AddSprite("logo", atlas: art).Node;
        Emblem.Name = "EventLogo";
        Emblem.Add<Button>().Click.Add(onClick);
        Node.AddGlints(0, 0, 90, 80, rate: 1);
        var foot = CollectorPlace.AddFoot(Node);
        Bar = ProgressAniMgr.Build(foot, 0, -58, 108);
        Count = Node.AddSprite("badge_red", 38, 34, 36, 36).Node.AddLabel("", 0, 1, 19, TextStyle.Outlined, 28);
        Time = TimerTick.Build(foot, 0, -83, CollectorPlace.FontSize);
    }

    public Node Node { get; }

    public Node Emblem { get; }

    public ProgressAniMgr Bar { get; }

    /// <summary>Its parent is the badge.</summary>
    public Label Count { get; }

    public TimerTick Time { get; }

    /// <summary>The middle of the emblem, for a collector with a look of its own: 60 units to each side are free, 95 below.</summary>
    public static Node AddPlace(Node root) => CollectorPlace.Build(root);

    /// <summary>Unless a round is under way.</summary>
    public static void OpenPage()
    {
        if (!BasicInfo.BackEnabled)
            return;
        ClickSound.Play();
        XMain.instance?.lobby?.g_BottomBar?.gotoActivityPage();
    }

    /// <summary>The badge is hidden at 0.</summary>
    public void ShowCount(int count) => (Count.Text, Count.Node.Parent!.Active) = ($"{count}", count > 0);

    /// <summary>A hidden bubble by the collector, no wider than it.</summary>
    public Sprite AddTip(string sprite)
    {
        var tip = CollectorPlace.AddBubble(Node, -134, 76).AddSprite(sprite, atlas: art);
        tip.Node.SpringingUp().Active = false;
        return tip;
    }

    /// <summary>The bubbles "tip_1" or "tip_2", and then "tip_go".</summary>
    public CollectorTips AddTips() =>
        Node.Add<CollectorTips>(tips => (tips.m_spTips, tips.m_spTips2) = (AddTip("tip_1"), AddTip("tip_go")));

    /// <summary>Rays flare up behind the emblem.</summary>
    public void Flash() =>
        Tween
            .Value(0, 1, 0.9f, t => (light.Alpha, light.Node.LocalAngle) = (MathF.Sin(t * MathF.PI), t * 70))
            .Bind(light);
}
