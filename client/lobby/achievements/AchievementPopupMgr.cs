using System.Collections;
using Communication;
using Engine;
using Public;

namespace Lobby;

/// <summary>
/// Tells of achievements, one at a time: the player's own between the rounds of a game, those of others anywhere, and after
/// the login that coins wait.
/// </summary>
public sealed class AchievementPopupMgr : Component
{
    private const int PACKAGE_START_POINT = 3;

    private readonly Queue<AchievementMessage> m_QuqueMessage = [];
    private AchievementPopup m_AchievementPopup = null!;
    private AchievementFlaunt m_AchievementFlaunt = null!;
    private AchievementTip m_AchievementTip = null!;
    private bool bFirstEnterLobby = true;

    public bool IsShowing { get; private set; }

    private static bool CanCheckNextPopup => !XMain.instance!.IsInGame || BasicInfo.BackEnabled;

    public static AchievementPopupMgr Build(Node bars, Lobby lobby) =>
        bars.AddNode("Achievements")
            .Add<AchievementPopupMgr>(manager =>
            {
                // above the collectors of events, which stand in the same corner
                manager.Node.Add<Panel>(panel => panel.Depth = ActivityGameRoot.Depth - 2);
                var corner = manager.Node.AddEdge("Corner", left: 0, top: 0);
                (manager.m_AchievementPopup, manager.m_AchievementFlaunt) = (new(corner), new(corner));
                manager.m_AchievementTip = AchievementTip.Build(corner, lobby);
            });

    /// <param name="count">Achievements whose coins wait.</param>
    public void SetFirstInLobby(int count)
    {
        m_AchievementTip.HaveReward |= bFirstEnterLobby && count > 0;
        bFirstEnterLobby = false;
    }

    /// <summary>Somebody has reached an achievement.</summary>
    public void RcvSelfCompletedAchievementPacket(byte[] payload)
    {
        var data = new 封包解析(payload, PACKAGE_START_POINT);
        var message = new AchievementMessage
        {
            IsFlaunt = true,
            FacebookID = data.Get_String_含長度(),
            DisplayName = data.Get_String_含長度(),
            GameNO = data.Get_Byte(),
            AchievementID = data.Get_int_4(),
            ImageIndex = data.Get_Byte(),
        };
        Log.Info($"取得_名稱 : {message.DisplayName},成就編號 : {message.AchievementID},遊戲館編號 : {message.GameNO}");
        m_QuqueMessage.Enqueue(message);
    }

    /// <summary>The player has reached one.</summary>
    public void RcvPlayerCompletedAchievementPacket(byte[] payload) =>
        m_QuqueMessage.Enqueue(new() { AchievementID = new 封包解析(payload, PACKAGE_START_POINT).Get_int_3() });

    /// <summary>Auto play never allows going back, so its popups begin here.</summary>
    public void OnGameScoreRunEndCall() => CheckNextPopup();

    protected override void OnUpdate()
    {
        if (m_QuqueMessage.Count > 0 && CanCheckNextPopup)
            CheckNextPopup();
    }

    private void CheckNextPopup()
    {
        if (
            XMain.instance!.lobby is { IsGreatWinShowing: true }
            || GameFramework.SecondsInGame < GameFramework.SecondsToSettle
        )
            return;
        while (!IsShowing && m_QuqueMessage.TryDequeue(out var message))
        {
            if (message.IsFlaunt)
                Run(Show(m_AchievementFlaunt.SetContent(message)));
            else if (!XMain.instance!.IsInLobby)
                Run(Show(m_AchievementPopup.SetCompleteContent(message.AchievementID)));
        }
    }

    private IEnumerator Show(IEnumerator pages)
    {
        IsShowing = true;
        yield return pages;
        IsShowing = false;
    }

    public sealed class AchievementMessage : PlayerData
    {
        /// <summary>Of somebody who is named, and not the player's own reward.</summary>
        public bool IsFlaunt { get; init; }

        public byte GameNO { get; init; }
    }
}
