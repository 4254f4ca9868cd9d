using Engine;

namespace Game28;

/// <summary>
/// Words or figures that come as two copies, one from the left and one from the right. Where they meet, a light flares up
/// and they are one.
/// </summary>
public sealed class SlidingWord
{
    private const float Way = 900;
    private const float SlideSeconds = 0.22f;
    private const float FlareSeconds = 0.35f;

    private readonly Node place;
    private readonly Node[] copies;
    private readonly Sprite flare;

    /// <param name="build">Makes a copy below a node.</param>
    public SlidingWord(Node parent, float x, float y, Action<Node> build)
    {
        place = parent.AddNode(nameof(SlidingWord), x, y);
        flare = place.AddLight("flare", 0, 0, 0, "#fff0c0");
        copies = [place.AddNode("FromLeft"), place.AddNode("FromRight")];
        Array.ForEach(copies, build);
        place.Active = false;
    }

    /// <param name="ticks">Before it starts.</param>
    public void Show(int ticks = 0)
    {
        place.Active = true;
        Move(1);
        Flare(0);
        Tween
            .Sequence()
            .Wait(ticks * Ticks.Seconds)
            .Then(1, 0, SlideSeconds, Move)
            .Then(1, 0, FlareSeconds, Flare)
            .Bind(flare);
    }

    public void Hide() => place.Active = false;

    private void Move(float share)
    {
        copies[0].LocalPosition = new(-Way * share, 0, 0);
        copies[1].LocalPosition = new(Way * share, 0, 0);
        copies[1].Active = share > 0;
    }

    private void Flare(float share)
    {
        flare.Alpha = share;
        flare.SetSize((int)(900 - 300 * share), 300);
        var size = 1 + 0.2f * share;
        copies[0].LocalScale = new(size, size, 1);
    }
}
