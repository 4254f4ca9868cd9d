using Engine;

/// <summary>
/// Marks what lies over a scene while its node is shown: a window, a menu, a page. The back key is for it and not for what
/// lies beneath, and it goes with its scene.
/// </summary>
public sealed class Overlay : Component
{
    private static readonly List<Overlay> Shown = [];

    public static bool IsWindowShown => Shown.Exists(overlay => !overlay.IsMenu);

    /// <summary>It hides so little that the player may go on beside it.</summary>
    public bool IsMenu { get; set; }

    /// <summary>What the back key does. What is still shown after it takes the next one too.</summary>
    public Action Back { get; set; } = null!;

    /// <summary>What happens when the scene goes; by default the node is hidden.</summary>
    public Action? Close { get; set; }

    /// <summary>False for what a running round or turn keeps open.</summary>
    public bool IgnoresLock { get; set; } = true;

    /// <summary>Whether one of them takes the presses that are meant for this node, other than the one that it stands in.</summary>
    public static bool Covers(Node node) =>
        Shown.Count > 0
        && HitTest.Top(new(node.Position.X, node.Position.Y))?.GetAbove<Overlay>() is { } top
        && top != node.GetAbove<Overlay>();

    /// <summary>Closes all that is shown, the uppermost first, whether the player could close it or not.</summary>
    public static void CloseAll()
    {
        while (Shown.Count > 0)
        {
            var top = Shown[^1];
            Shown.RemoveAt(Shown.Count - 1);
            ScreenMgr.Close(top.CloseWithScene);
        }
    }

    protected override void OnEnabled()
    {
        Shown.Add(this);
        AwaitBackKey();
    }

    protected override void OnDisabled()
    {
        Shown.Remove(this);
        ScreenMgr.CancelScreenEvent(OnBack);
    }

    private void CloseWithScene()
    {
        if (Close != null)
            Close();
        else
            Node.Active = false;
    }

    private void AwaitBackKey() => ScreenMgr.AddScreenEvent(false, false, IgnoresLock, Node, null, OnBack);

    private void OnBack()
    {
        // first, so that what the key opens lies above
        AwaitBackKey();
        Back();
    }
}
