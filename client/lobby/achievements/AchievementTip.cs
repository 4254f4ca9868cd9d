using Engine;

namespace Lobby;

/// <summary>Tells the player after the login that the coins of an achievement wait.</summary>
internal sealed class AchievementTip : Component
{
    private const float DisplayTime = 4;

    private Node m_goTip = null!;

    public bool HaveReward { get; set; }

    public static AchievementTip Build(Node corner, Lobby lobby) =>
        corner.Add<AchievementTip>(tip =>
        {
            var bubble = corner.AddSprite("panel_dark", 150, -106, 280, 64).Node;
            bubble.AddSprite("icon_medal", -106, 0, 44, 44).Node.Beating();
            bubble.AddLabel("有成就獎勵可以領取！", 24, 0, 20, TextStyle.Gold, 200);
            (tip.m_goTip, bubble.Active) = (bubble, false);
            // a guest is first invited to bind his account, at the same place
            if (MainService.loginType == MainService.LoginType.LoginByInstantPlay)
                lobby.g_TopBar?.AddFBBindingTipFinished(tip.Show);
            else
                lobby.g_dOnStartHintEvent.Add(tip.Show);
        });

    private void Show()
    {
        if (!HaveReward)
            return;
        (HaveReward, m_goTip.Active) = (false, true);
        Later(DisplayTime, () => m_goTip.Active = false);
    }
}
