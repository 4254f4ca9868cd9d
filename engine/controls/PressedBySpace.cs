using System.Numerics;

namespace Engine;

/// <summary>
/// The space bar presses this object as a finger would, for as long as it is held. An object that something covers is
/// out of reach; of several within reach the topmost is meant.
/// </summary>
public sealed class PressedBySpace : Component
{
    private static readonly List<PressedBySpace> All = [];

    private double cameAt;
    private bool isDown;
    private bool wasOn;

    /// <summary>In seconds: it may come up under a player who presses the key for what was there before.</summary>
    public float Delay { get; set; }

    private bool IsInReach =>
        Node.Get<HitArea>() is { } area
        && HitTest.Top(Vector2.Transform(area.Center, Node.World)) == Node
        && Node.Get<Touch>() is { Running: true };

    protected override void OnEnabled()
    {
        All.Add(this);
        cameAt = Time.UnscaledNow;
    }

    protected override void OnUpdate()
    {
        if (
            Input.GetKeyDown(Key.Space)
            && Input.Typist == null
            && Time.UnscaledNow - cameAt >= Delay
            && HitTest.Topmost(InReach()) == Node
        )
        {
            // a button that is switched on before the key comes up was not meant
            (isDown, wasOn) = (true, Node.Get<Button>() is not { Interactable: false });
            Node.Need<Touch>().Press.Call((Node, true));
        }
        if (!isDown || Input.GetKey(Key.Space))
            return;
        // when the window loses its focus the key is let go, but not released
        var released = Input.GetKeyUp(Key.Space);
        EndPress(lost: !released);
        if (released && wasOn && IsInReach)
            Node.Need<Touch>().Click.Call(Node);
    }

    protected override void OnDisabled()
    {
        All.Remove(this);
        if (isDown)
            EndPress(lost: true);
    }

    private static IEnumerable<Node> InReach() => All.Where(it => it.IsInReach).Select(it => it.Node);

    private void EndPress(bool lost)
    {
        isDown = false;
        Node.Get<Touch>()?.EndPress(lost);
    }
}
