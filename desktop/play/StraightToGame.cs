using Engine;

namespace Desktop;

/// <summary>Signs in as a guest and enters a game without being asked. Standard output tells when he sits there.</summary>
internal sealed class StraightToGame : Component
{
    private bool hasLoggedIn;
    private bool hasAskedForGame;

    public int Game { get; set; }

    protected override void OnUpdate()
    {
        var root = XMain.instance!;
        if (root.lobby is { } lobby)
        {
            lobby.SkipOffers();
            lobby.SkipReminders();
            lobby.Tutorials.IsPutOff = true;
        }
        if (root.loadingMgr.IsLoading)
            return;
        // a login that has a question is one already
        if (root.login.IsAlive() && !hasLoggedIn && !UIMsgBox.HasNext)
        {
            hasLoggedIn = true;
            root.login.OnClickInstantLoginButton();
        }
        else if (hasAskedForGame && GameFramework.isChangedToGame)
        {
            Enabled = false;
            Terminal.Print($"Playing game {Game}.");
        }
        else if (root.IsInLobby && !hasAskedForGame)
        {
            hasAskedForGame = true;
            // as from the hall: the cover stays until the machine has let the player in
            root.loadingMgr.addLoadingEvent(
                Public.LoadingMgr.ELoadingType.LOBBY_TO_GAME,
                hideBackground: false,
                hideFromGameBackground: true
            );
            root.LoadSceneWithLoading($"Game{Game:00}");
        }
    }
}
