using Engine;

namespace Lobby;

public sealed class TopBar : Component
{
    public void CloseMoreDownList() { }

    public void CloseFBBindingTips() { }
}
