using Engine;

namespace Games.Kit;

/// <summary>Two thickets that close in from the sides of the window, stay as long as they are wanted, and part again.</summary>
public sealed class Wings
{
    private const float Outside = 1100;

    private readonly Sprite whole;
    private readonly Node[] sides;
    private float closed;
    private Tween? move;

    /// <param name="plant">Fills the right wing, from x = 0 to 900; the left one is its mirror image.</param>
    public Wings(SlotScene kit, Action<Node> plant)
    {
        whole = kit.Notices.AddNode(nameof(Wings)).Add<Sprite>();
        sides = [whole.Node.AddNode("Right"), whole.Node.AddNode("Left")];
        sides[1].LocalScale = new(-1, 1, 1);
        Array.ForEach(sides, plant);
        // under the shade of the notices
        foreach (var widget in whole.Node.GetBelow<Widget>(inactiveToo: true))
            widget.Depth = -3;
        Place(0);
        whole.Node.Active = false;
    }

    public void Close(int frames) => Move(1, frames, Ease.OutCubic);

    public void Part(int frames) => Move(0, frames, Ease.InCubic);

    private void Move(float to, int frames, Ease ease)
    {
        move?.Kill();
        whole.Node.Active = true;
        move = Tween
            .Value(closed, to, (float)frames / Time.Rate, Place)
            .Ease(ease)
            .OnDone(() => whole.Node.Active = to > 0)
            .Bind(whole);
    }

    private void Place(float share)
    {
        closed = share;
        sides[0].LocalPosition = new(Outside * (1 - share), 0, 0);
        sides[1].LocalPosition = -sides[0].LocalPosition;
    }
}
