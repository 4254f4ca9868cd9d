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
    private const float TipSeconds = 4;

    private readonly Queue<AchievementMessage> m_QuqueMessage = [];
    private AchievementPopup popup = null!;
    private Node m_goTip = null!;
    private bool bFirstEnterLobby = true;
    private bool HaveReward;

    public bool IsShowing { get; private set; }

    private static bool CanCheckNextPopup => !XMain.instance!.IsInGame || BasicInfo.BackEnabled;

    public static AchievementPopupMgr Build(Node bars, Lobby lobby) =>
        bars.AddNode("Achievements")
            .Add<AchievementPopupMgr>(manager =>
            {
                manager.popup = new(manager.Node.AddEdge("Popup", left: 0, top: 0));
                var tip = manager.Node.AddEdge("Tip", left: 0, top: 0).AddSprite("panel_dark", 150, -106, 280, 64).Node;
                tip.AddSprite("icon_medal", -106, 0, 44, 44).Node.Beating();
                tip.AddLabel("有成就獎勵可以領取！", 24, 0, 20, TextStyle.Gold, 200);
                (manager.m_goTip, tip.Active) = (tip, false);
                // a guest is first invited to bind his account, at the same place
                if (MainService.loginType == MainService.LoginType.LoginByInstantPlay)
                    lobby.g_TopBar?.AddFBBindingTipFinished(manager.ShowTip);
                else
                    lobby.g_dOnStartHintEvent.Add(manager.ShowTip);
            });

    /// <param name="count">Achievements whose coins wait.</param>
    public void SetFirstInLobby(int count)
    {
        HaveReward |= bFirstEnterLobby && count > 0;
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
        while (!IsShowing && m_QuqueMessage.TryDequeue(out var message))
        {
            if (message.IsFlaunt)
                Run(Show(popup.Flaunt(message)));
            else if (!XMain.instance!.IsInLobby)
                Run(Show(popup.Complete(message.AchievementID)));
        }
    }

    private IEnumerator Show(IEnumerator pages)
    {
        IsShowing = true;
        yield return pages;
        IsShowing = false;
    }

    private void ShowTip()
    {
        if (!HaveReward)
            return;
        (HaveReward, m_goTip.Active) = (false, true);
        Later(TipSeconds, () => m_goTip.Active = false);
    }

    public sealed class AchievementMessage : PlayerData
    {
        /// <summary>Of somebody who is named, and not the player's own reward.</summary>
        public bool IsFlaunt { get; init; }

        public byte GameNO { get; init; }
    }
}
