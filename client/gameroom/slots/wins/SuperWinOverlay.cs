using Engine;

namespace Public;

/// <summary>Lets the overlay of great wins leave after its last level, and begin each show without old coins.</summary>
internal sealed class SuperWinOverlay : Component
{
    private static SuperWinOverlay? shown;

    /// <summary>The amount runs over the control panel: what an event hangs there keeps out of sight.</summary>
    public static bool IsShown => shown is { Running: true, Panel.Alpha: > 0 };

    public ASuperWinControl Control { get; set; } = null!;

    public Animator Animator { get; set; } = null!;

    /// <summary>Faded out between the shows.</summary>
    public Panel Panel { get; set; } = null!;

    /// <summary>A level is over: does nothing while a higher one is to come, or where the other kind of play goes on.</summary>
    public void EndLevel(ASuperWinControl.EWinType level, bool autoPlay)
    {
        if (Control.nowWinType == level && Control.IsAutoGame == autoPlay)
            Animator.SetTrigger(ASuperWinControl.GetEndTriggerParameters(level));
    }

    protected override void OnEnabled()
    {
        shown = this;
        foreach (var coins in Node.GetBelow<Particles>())
            coins.Clear();
    }
}
