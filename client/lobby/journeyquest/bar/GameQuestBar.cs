/*
 * Shows one mission as a picture with its progress, or with a mark once it is done. Build creates
 * the row with its text closed, and UpdateProgress fills it whenever the bar has news. The text
 * opens and closes by clicks, by a timer, and when the row is disabled.
 */
using Engine;
using static Lobby.GameQuest.EMissionType;

namespace Lobby.GameQuest;

/// <summary>One mission on the unfolded bar. A click on its picture shows its text for a while.</summary>
public sealed class GameQuestBar : Component
{
    private const float TextSeconds = 4;

    private Sprite m_spMission = null!;
    private ProgressBar m_Progress = null!;
    private Node m_goDone = null!;
    private Node m_goMissionContent = null!;
    private Label m_lbMissionContent = null!;

    public static GameQuestBar Build(Node parent, float y) =>
        parent
            .AddNode("Mission", 0, y)
            .Add<GameQuestBar>(row =>
            {
                row.m_spMission = row.Node.AddSprite("type_win", 0, 8, atlas: GameQuestBarMgr.Art);
                row.m_spMission.Node.Add<Button>().Click.Add(row.ToggleText);
                row.m_Progress = new(row.Node, 0, -42, 118, 26);
                row.m_goDone = row.Node.AddSprite("done", 26, -20, 56, 56, Mission.Art).Node.SpringingUp();
                row.m_goMissionContent = row.Node.AddSprite("panel_dark", 240, 4, 340, 66).Node;
                row.m_lbMissionContent = row.m_goMissionContent.AddLabel("", 0, 1, 22, TextStyle.Outlined, 306);
                row.HideText();
            });

    /// <summary>
    /// Kinds without a picture of their own, such as BigWin, share the one for a win.
    /// </summary>
    public static string IconOf(MissionData mission) =>
        mission.eMissionType switch
        {
            Spin => "type_spin",
            WinMoney => "type_money",
            Bet => "type_bet",
            GetSpecial or SpecialWin or GetUnique => "type_feature",
            _ => "type_win",
        };

    public void UpdateProgress(MissionData mission)
    {
        (m_spMission.SpriteName, m_lbMissionContent.Text) = (
            IconOf(mission),
            mission.sMissionContent.Replace('\n', ' ')
        );
        (m_goDone.Active, m_Progress.Node.Active) = (mission.bComplete, !mission.bComplete);
        // The bar takes a share of 1: 45 percent becomes 0.45.
        m_Progress.Value = mission.lMissionProgressPercent / 100f;
        // Missions that count events show numbers such as 3/10; the others, such as money won,
        // show the percentage.
        m_Progress.Label.Text = mission.eMissionType is Win or Spin or GetSpecial or BigWin or GetUnique
            ? $"{mission.lMissionCurrent}/{mission.lMissionTarget}"
            : $"{mission.lMissionProgressPercent}%";
    }

    /// <summary>
    /// Closes the text along with the row, so that it is not still open when the bar unfolds again.
    /// </summary>
    protected override void OnDisabled() => HideText();

    private void ToggleText()
    {
        // Drops the timer of an earlier click. Otherwise a text opened at 0, closed at 1 and
        // opened again at 3 seconds would vanish at 4, after one second.
        CancelLater();
        m_goMissionContent.Active = !m_goMissionContent.Active;
        Later(TextSeconds, HideText);
    }

    private void HideText() => m_goMissionContent.Active = false;
}
