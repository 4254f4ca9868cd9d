/*
 * Joins the hall's lower bar to the features behind it. A click goes through m_Lobby to the
 * feature that owns the panel and also folds the top bar's list by way of CloseMenu. In the other
 * direction, callers push counts, ranks and times in through the setters, which write them
 * straight to labels and nodes and keep no copy. Free coins, inbox and events are handed on to
 * m_makeUpCoins, inboxBottomBarMgr and m_ActivityMgr, which hold their own state. The scene's
 * references must be set before OnCreated, since it already writes through them.
 */
using System.Globalization;
using Engine;
using Jux;
using Lobby.Inbox;

namespace Lobby;

/// <summary>The lower bar of the hall: a button for each feature, the free coins, and the event that runs.</summary>
public sealed class BottomBar : Component
{
    /// <summary>
    /// Shown from 100 messages on; the label has to understand the [sup] markup, or the tags would
    /// be read as text.
    /// </summary>
    private const string hundredAndAboveText = "99[sup]+[/sup]";
    private const string TutorialMissionEventName = "Guide_01_07";

    public delegate void OpenActivityEvent();

    /// <summary>Told when an event's page covers the game.</summary>
    public OpenActivityEvent? OnOpenActivity { get; set; }

    // set by the bar's scene

    public Lobby m_Lobby { get; set; } = null!;

    /// <summary>Holds everything that games hide.</summary>
    public Node m_goBg { get; set; } = null!;

    public MakeUpCoin m_makeUpCoins { get; set; } = null!;

    public ActivityMgr m_ActivityMgr { get; set; } = null!;

    /// <summary>Lights the ranking's button up.</summary>
    public Node m_gobRankingEffect { get; set; } = null!;

    public Node m_gobRankEndTime { get; set; } = null!;

    public Label m_uilRank { get; set; } = null!;

    public Label m_uilRankEndTime { get; set; } = null!;

    public Node m_goFriendRedPoint { get; set; } = null!;

    public Label newFriendMessageCountLabel { get; set; } = null!;

    public InboxBottomBarMgr inboxBottomBarMgr { get; set; } = null!;

    /// <summary>Marks new cards.</summary>
    public Node m_gobCollectionBookPoint { get; set; } = null!;

    /// <summary>
    /// Switches m_goBg alone, so numbers that arrive while the bar is hidden are still written and
    /// are there when it returns.
    /// </summary>
    public void setActive(bool shown) => m_goBg.Active = shown;

    /// <summary>
    /// Opens the missions at any time; within a tutorial the same click also counts as the step
    /// that the tutorial waits for.
    /// </summary>
    public void OnClickMission()
    {
        m_Lobby.g_Mission.OpenMissionPanel();
        CloseMenu();
        // What follows belongs to a tutorial: it moves on, the flag for old players is cleared,
        // and the step is logged. An ordinary click must not reach it.
        if (!m_Lobby.Tutorials.InTutorial)
            return;
        m_Lobby.Tutorials.ContinueTutorial();
        m_Lobby.Tutorials.DoingOldPlayerTutorial = false;
        LogEventMgr.instance?.TrackerLogEvent(TutorialMissionEventName);
    }

    public void OnClickCharts()
    {
        // A pending automatic entry into a game is called off first, as it would take the player
        // away from the ranking just opened.
        GameSelectHandler.cancelAutoGoToGame();
        m_Lobby.Feature<Rank.RankPacketParse>().OpenRankPanel();
        CloseMenu();
    }

    public void OnClickFriends()
    {
        m_Lobby.Feature<FriendController>().OpenFriendsPanel();
        CloseMenu();
    }

    public void OnPressDownInBox()
    {
        m_Lobby.g_InBoxPacketParse.OpenInBox();
        CloseMenu();
    }

    public void OnPressDownCollectionBookBtn()
    {
        CloseMenu();
        m_Lobby.sounds?.Play(SoundsLoader.ESound.LobbyButton);
        GameSelectHandler.cancelAutoGoToGame();
        m_Lobby.Feature<CollectionBook.CollectionBookPacketParser>().OpenCollectionBook();
    }

    /// <summary>
    /// Zero hides the red point. 99 is written as it is on a width of 30, while 100 and more become
    /// 99 with a raised plus on a width of 44.
    /// </summary>
    public void SetFriendCountHintPoint(int count)
    {
        m_goFriendRedPoint.Active = count > 0;
        newFriendMessageCountLabel.Text =
            count < 100 ? count.ToString(CultureInfo.InvariantCulture) : hundredAndAboveText;
        // an oval where the text is longer
        m_goFriendRedPoint.Need<Sprite>().Width = count < 100 ? 30 : 44;
    }

    public void SetInBoxInfo(int count, string iconName) => inboxBottomBarMgr.SetInBoxInfo(count, iconName);

    public void SetInboxExpiredMessage(bool shown, int nextRefreshSeconds) =>
        inboxBottomBarMgr.SetInboxExpiredMessage(shown, nextRefreshSeconds);

    public void SetInboxTimeOutCallback(Action callback) => inboxBottomBarMgr.SetTimeOutDelegate(callback);

    public void SetRankingEffect(bool shown) => m_gobRankingEffect.Active = shown;

    /// <summary>
    /// Ranks begin at 1, so 0 stands for no rank and hides the label; its text is still written,
    /// but not seen.
    /// </summary>
    public void SetRankText(int rank)
    {
        m_uilRank.Node.Active = rank > 0;
        m_uilRank.Text = $"第{rank}名";
    }

    /// <summary>
    /// Shows the value once and does not count down, so the caller has to call again as time
    /// passes. 125 gives "02M05S"; minutes are not carried into hours, so 3600 gives "60M00S". Zero
    /// or less hides the node.
    /// </summary>
    public void SetRankEndTime(int seconds)
    {
        m_gobRankEndTime.Active = seconds > 0;
        m_uilRankEndTime.Text = $"{seconds / 60:D2}M{seconds % 60:D2}S";
    }

    /// <summary>The free coins: how long until they can be taken, and how many.</summary>
    public void SetMakeUpCoinSecond(int secondsLeft, int totalSeconds, int coins) =>
        m_makeUpCoins.SetViewInfo(secondsLeft, totalSeconds, coins);

    public void onMakUpCoinSuccess() => m_makeUpCoins.sureGetCoinFromServer();

    public void ShowCollectionBookPoint(bool shown) => m_gobCollectionBookPoint.Active = shown;

    /// <param name="showMessage">Shows the event's tip for a while.</param>
    public void changeActivity(EActivity activity, DateTime now, DateTime end, bool showMessage) =>
        m_ActivityMgr.changeActivity(activity, now, end, showMessage);

    /// <summary>Opens the page of the event that runs.</summary>
    public void gotoActivityPage()
    {
        // The page is created before the listeners hear of it, so they can rely on this call
        // having been made.
        m_ActivityMgr.createActivityPage();
        OnOpenActivity?.Invoke();
    }

    /// <summary>Opens the event's page if it is the one that runs.</summary>
    public void gotoActivityPage(EActivity activity) => m_ActivityMgr.openActivityPage(activity);

    public void requestActivityTimeData() => m_ActivityMgr.requestActivityTimePacket();

    /// <summary>
    /// Starts with nothing to report: a zero hides the friends' point, the rank and its time until
    /// real numbers are set.
    /// </summary>
    protected override void OnCreated()
    {
        SetFriendCountHintPoint(0);
        SetRankingEffect(false);
        SetRankText(0);
        SetRankEndTime(0);
        ShowCollectionBookPoint(false);
    }

    /// <summary>
    /// Does nothing while the lobby has no top bar.
    /// </summary>
    private void CloseMenu() => m_Lobby.g_TopBar?.CloseMoreDownList();
}
