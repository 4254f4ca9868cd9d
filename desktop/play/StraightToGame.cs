using Engine;

namespace Desktop;

/// <summary>Signs in as a guest and enters a game without being asked.</summary>
internal sealed class StraightToGame : Component
{
    private bool hasLoggedIn;

    public int Game { get; set; }

    protected override void OnUpdate()
    {
        var root = XMain.instance!;
        if (root.loadingMgr.IsLoading)
            return;
        if (root.login.IsAlive() && !hasLoggedIn)
        {
            hasLoggedIn = true;
            root.login.OnClickInstantLoginButton();
        }
        else if (root.IsInLobby)
        {
            Enabled = false;
            root.LoadSceneWithLoading($"Game{Game:00}");
        }
    }
}
