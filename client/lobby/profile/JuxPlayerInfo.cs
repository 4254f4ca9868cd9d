/*
 * Routes one player's record to whichever of two tabs is in front. Build puts the component on a
 * popup and wires it; Show stores the record and the game to focus on, and the first Show also
 * picks the tab. Switch and a tab change signalled by the tabs both end in OnTabShown, which
 * redraws and then drives the tutorial. Redraw fills the visible panel alone, so the other one
 * catches up when its tab is shown. A player must have been shown before OpenEditProfile or
 * OnCollected runs.
 */
using Engine;

namespace Lobby;

/// <summary>The window that shows a player: who he is on one tab, his achievements on the other.</summary>
public sealed class JuxPlayerInfo : Component
{
    internal const string Art = "juxplayerinfo";

    private const string TutorialOpenBasicinfoEventName = "Guide_01_10";
    private const string TutorialOpenAchievementEventName = "Guide_01_11";

    private Tabs tabs = null!;
    private Badge newInfo = null!;
    private JuxPlayerInfoBasicInfoPanel basicInfo = null!;
    private JuxPlayerInfoAchievementPanel achievements = null!;
    /// <summary>
    /// Read in the first Show alone, where true makes the window start on the achievements.
    /// </summary>
    private bool bAchievementLogoClick;

    /// <summary>The game that the achievements' tab jumps to, once.</summary>
    private int? m_iAchievementFocusGameNumber;

    /// <summary>
    /// The values serve as tab indexes, so their order must match the captions given to Tabs in
    /// Build.
    /// </summary>
    public enum EState
    {
        BASICINFO,
        ACHIEVEMENT,
    }

    /// <summary>None until <see cref="Show"/>.</summary>
    public JuxPlayerInfoBasicInfoData? Player { get; private set; }

    public EState m_eNowState => (EState)tabs.Selected;

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>All that is left of the tutorial is its reward.</summary>
    private static bool IsAtCollectStep =>
        XMain.instance!.localSetting.TutorialStep == (int)NewPlayerStep.TapAchievement;

    public static Node Build()
    {
        var popup = Popup.Build(nameof(JuxPlayerInfo), "玩家資訊", 1120, 620);
        return popup
            .Node.Add<JuxPlayerInfo>(window =>
            {
                var tabs = window.tabs = new Tabs(popup.Body, 0, 226, 220, "基本資料", "成就");
                tabs.Tab((int)EState.ACHIEVEMENT).Name = "AchievementTab";
                tabs.Changed.Add(_ => window.OnTabShown());
                window.newInfo = new Badge(tabs.Tab((int)EState.ACHIEVEMENT), 98, 18);
                window.basicInfo = new(tabs.Page((int)EState.BASICINFO), popup.Node);
                window.achievements = new(tabs.Page((int)EState.ACHIEVEMENT), window.OnCollected);
            })
            .Node;
    }

    public void Show(JuxPlayerInfoBasicInfoData player, int focusGame)
    {
        // Taken before Player is assigned, because afterwards it would be false on the first call
        // too.
        var isFirst = Player == null;
        (Player, m_iAchievementFocusGameNumber) = (player, focusGame);
        // A later Show keeps the tab that the player is on and only redraws it.
        if (!isFirst)
            Redraw();
        else
            Switch(
                bAchievementLogoClick || LobbyObject.Tutorials.DoingNewPlayerTutorial && IsAtCollectStep
                    ? EState.ACHIEVEMENT
                    : EState.BASICINFO
            );
    }

    public void Switch(EState state)
    {
        tabs.Show((int)state);
        OnTabShown();
    }

    /// <param name="isLogoClick">Takes effect when the window first shows a player; otherwise now, except in a game.</param>
    public void OpenAchievementInfo(bool isLogoClick)
    {
        bAchievementLogoClick = isLogoClick;
        if (!isLogoClick && !XMain.instance!.IsInGame)
            Switch(EState.ACHIEVEMENT);
    }

    public void OpenEditProfile()
    {
        tabs.Show((int)EState.BASICINFO);
        // Has to come before the profile page opens: the panel gets its player from this redraw
        // and reads it there.
        Redraw();
        basicInfo.onClickProfileSetting(afterTutorial: true);
    }

    public void updateFBBindingBtnEnable() => basicInfo.UpdateFBBindingBtnEnable();

    public void Redraw()
    {
        if (Player is not { } player)
            return;
        // For somebody else the count is 0, so the tab announces nothing but one's own waiting
        // coins.
        newInfo.Count = player.IsSelf ? player.CoinAchievementCount : 0;
        if (m_eNowState == EState.BASICINFO)
        {
            basicInfo.UpdateBasicInfo(player);
            return;
        }
        achievements.Show(player, m_iAchievementFocusGameNumber);
        // Cleared once used, so that a redraw after collecting doesn't jump again. While the first
        // tab is in front, the number stays pending.
        m_iAchievementFocusGameNumber = null;
    }

    private void OnTabShown()
    {
        Redraw();
        if (LobbyObject.Tutorials.NeedTutorialEvent)
            LogEventMgr.instance?.TrackerLogEvent(
                m_eNowState == EState.ACHIEVEMENT ? TutorialOpenAchievementEventName : TutorialOpenBasicinfoEventName
            );
        if (LobbyObject.Tutorials.DoingNewPlayerTutorial || IsAtCollectStep)
            LobbyObject.Tutorials.ContinueTutorial();
    }

    /// <summary>Written into the record, which in a game stays the latest until the next round.</summary>
    private void OnCollected(int id)
    {
        var progress = Player!.Progress;
        var place = progress.FindIndex(ratio => ratio.g_iAchievementID == id);
        // The entry is immutable, so a copy without coins takes its place in the list. The id must
        // be in Progress, as FindIndex would otherwise give -1.
        progress[place] = progress[place] with { g_lCoin = 0 };
        Player.CoinAchievementCount--;
        Redraw();
    }
}
