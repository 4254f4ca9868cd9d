using System.Numerics;
using Engine;

namespace Public;

/// <summary>Each time its node shows, the children fly from the middle to their places.</summary>
internal sealed class FanOut : Component
{
    private const float Seconds = 0.32f;
    private readonly Dictionary<Node, Vector3> places = [];

    protected override void OnCreated()
    {
        foreach (var child in Node.Children)
            places[child] = child.LocalPosition;
    }

    protected override void OnEnabled() => Tween.Value(0.2f, 1, Seconds, Spread).Ease(Ease.OutBack).Bind(this);

    private void Spread(float share)
    {
        foreach (var (child, place) in places)
            child.LocalPosition = place * share;
    }
}
