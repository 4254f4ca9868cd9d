using Engine;

namespace Lobby;

/// <summary>A button with two states, which shows some objects in one of them.</summary>
public sealed class StatusController : Component
{
    private bool mActive;
    private string mInactiveSpriteName = "";
    private string mActiveSpriteName = "";

    // set by the scene

    public Button toogleButton { get; set; } = null!;

    public Node[] ControlledObject { get; set; } = [];

    public bool activeStatus => mActive;

    public void toogleStatus() => toogle(!mActive);

    public void toogle(bool active)
    {
        mActive = active;
        toogleButton.Normal = active ? mActiveSpriteName : mInactiveSpriteName;
        foreach (var controlled in ControlledObject)
            controlled.Active = active;
    }

    /// <summary>Pressed is how the button looks while it is on.</summary>
    protected override void OnStart()
    {
        (mInactiveSpriteName, mActiveSpriteName) = (toogleButton.Normal, toogleButton.Pressed);
        toogleButton.Click.Add(toogleStatus);
        toogle(false);
    }
}
