namespace Lobby;

/// <summary>Opens the page of an event.</summary>
public sealed class ActivityPageCreator
{
    private static Lobby? LobbyObject => XMain.instance?.lobby;

    public void CreatePage(EActivity activity)
    {
        CancelAutoGotoGame(activity);
        if (LobbyObject is not { } lobby)
            return;
        switch (activity)
        {
            case EActivity.ChristmasCompetition:
                lobby.g_Creator.LoadCompetitionPage();
                break;
            case not EActivity.ComingSoon when Enum.IsDefined(activity):
                lobby.g_Creator.DownloadActivity(activity);
                break;
        }
    }

    public static void CancelAutoGotoGame(EActivity activity)
    {
        if (activity != EActivity.ComingSoon)
            GameSelectHandler.cancelAutoGoToGame();
    }
}
