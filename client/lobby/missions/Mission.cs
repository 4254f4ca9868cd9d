/*
 * Holds the missions' window together: a popup with two tabs, whose pages DailyMission and
 * GameMission draw. Build creates the popup, sets the fields and only then calls BuildParts, which
 * needs them. MissionPacketParse supplies the data and receives the requests and the news that the
 * window has closed. The pages are drawn only while the window is open, and some taps also move
 * the new player's tutorial on.
 */
using Engine;

namespace Lobby;

/// <summary>The missions' window, with a tab for those of the day and one for those of the games.</summary>
public sealed class Mission : Component
{
    internal const string Art = "mission";

    private const string TutorialGameMissionEventName = "Guide_01_08";
    private const string TutorialCloseMissionEventName = "Guide_01_09";

    private Lobby lobby = null!;
    private MissionPacketParse missions = null!;
    private Popup frame = null!;
    private Tabs tabs = null!;
    private DailyMission m_DailyMission = null!;
    private GameMission m_GameMission = null!;
    private Node loadingPage = null!;

    public static Mission Build(Lobby lobby, MissionPacketParse missions)
    {
        var frame = lobby.functionPanel.AddPopup("任務", 1150, 620, Tone.Green);
        var window = frame.Node.Add<Mission>();
        (window.lobby, window.missions, window.frame) = (lobby, missions, frame);
        window.BuildParts(frame.Body);
        return window;
    }

    /// <summary>
    /// Without a tab the one chosen before stays. The popup opens first, since the update methods
    /// do nothing while it is closed.
    /// </summary>
    public void OpenPanel(MissionType? tab)
    {
        frame.Open();
        if (tab is { } chosen)
            tabs.Show((int)chosen);
    }

    public void Close() => frame.Close();

    /// <summary>
    /// An answer that comes after closing cannot bring up the cover, and hiding it works at any
    /// time.
    /// </summary>
    public void ShowLoading(bool shown) => loadingPage.Active = shown && frame.IsOpen;

    public void SetServerTime(DateTime time) => m_DailyMission.SetDailyServerTime(time);

    /// <summary>
    /// News for a closed window is not drawn, so the view has to be updated again once it is open.
    /// </summary>
    public void UpdateDailyMissionView()
    {
        if (frame.IsOpen)
            m_DailyMission.Show(missions);
    }

    public void UpdateGameMissionView()
    {
        if (frame.IsOpen)
            m_GameMission.Show(missions.OnRequestGameItemData(), hidesGo: lobby.Tutorials.NeedNewPlayerTutorial);
    }

    /// <summary>
    /// Paired with OnDisabled: without the removal there, every opening would add one more handler
    /// and so one more redraw.
    /// </summary>
    protected override void OnEnabled() => ScreenMgr.OnBackBtnValueChanged += OnBackBtnEnabled;

    protected override void OnDisabled() => ScreenMgr.OnBackBtnValueChanged -= OnBackBtnEnabled;

    /// <summary>Nobody goes to another game in the middle of a round.</summary>
    private void OnBackBtnEnabled(bool enabled) => UpdateGameMissionView();

    private void BuildParts(Node body)
    {
        // behind the page's upper edge
        Rabbit.Create(body, -462, 105, 205, pointing: true);
        // The names must stand in the order of MissionType, whose values serve as tab numbers.
        tabs = new(body, -170, 214, 230, "每日任務", "遊戲任務");
        tabs.Tab((int)MissionType.Game).Name = "GameMissionTab";
        frame.CloseButton.Node.Name = "CloseMission";
        m_DailyMission = new(tabs.Page((int)MissionType.Daily), missions.sendRequestInitialDailyMission);
        var games = tabs.Page((int)MissionType.Game);
        // the list's own ground would let the rabbit show through
        games.AddSprite("white", -14, -42, 1012, 448).Color = Color.FromHex("#0a4a2c");
        m_GameMission = new(games, onGoToGame);
        loadingPage = body.AddWaitCover(1090, 480);
        tabs.Changed.Add(tab =>
        {
            if (tab == (int)MissionType.Game)
                ContinueTutorial(TutorialGameMissionEventName);
        });
        // Closing in any way that raises Closed tells the missions, but only the button itself
        // moves the tutorial on.
        frame.Closed.Add(missions.OnMissionClose);
        frame.CloseButton.Click.Add(() => ContinueTutorial(TutorialCloseMissionEventName));
    }

    /// <summary>
    /// Does nothing outside the tutorial, so its callers can stay attached for good.
    /// </summary>
    private void ContinueTutorial(string eventName)
    {
        if (!lobby.Tutorials.DoingNewPlayerTutorial)
            return;
        lobby.Tutorials.ContinueTutorial();
        LogEventMgr.instance?.TrackerLogEvent(eventName);
    }

    /// <summary>
    /// Unlike the other taps, leaving for a game hides a running tutorial instead of continuing it.
    /// </summary>
    private void onGoToGame(int missionNumber)
    {
        missions.OnRequestGoToGame(missionNumber);
        if (lobby.Tutorials.DoingNewPlayerTutorial)
            lobby.Tutorials.HideTutorial();
    }
}
