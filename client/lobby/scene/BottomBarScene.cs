using Engine;

namespace Lobby;

/// <summary>The bar along the lower edge of the hall, with a button for each feature.</summary>
internal static class BottomBarScene
{
    private const int Height = 87;

    public static BottomBar Build(Node bars, Lobby lobby)
    {
        var holder = bars.AddNode("BottomBar");
        var back = holder.AddSprite("bar_bottom", 0, -317, 1280, Height);
        back.AnchorTo(null, left: 0, right: 0, bottom: 0);
        back.Node.Add<HitArea>();
        var bar = bars.AddNode("Buttons").Add<BottomBar>(buttons => buttons.m_goBg = holder);
        AddButton(back.Node, "icon_friends", "好友", -440, lobby.ShowSoon);
        AddButton(back.Node, "icon_rank", "排行", -310, bar.OnClickCharts);
        AddButton(back.Node, "icon_mission", "任務", -180, () => lobby.g_Mission.OpenMissionPanel(MissionType.Daily));
        AddButton(back.Node, "icon_album", "卡冊", -50, lobby.ShowSoon);
        AddButton(back.Node, "icon_pig", "小豬", 80, lobby.ShowSoon);
        AddButton(back.Node, "icon_calendar", "簽到", 210, lobby.ShowSoon);
        var activity = back.Node.AddSprite("btn_comingsoon", 520, 22, atlas: LobbyScene.Art).Node.Add<Button>();
        activity.Click.Add(() => bar.gotoActivityPage(default));
        return bar;
    }

    private static void AddButton(Node bar, string icon, string name, float x, Action onClick)
    {
        var button = bar.AddSprite(icon, x, 10, 56, 56).Node.Add<Button>();
        button.Node.AddLabel(name, 0, -38, 18, TextStyle.Outlined);
        button.Click.Add(() =>
        {
            ClickSound.Play();
            onClick();
        });
    }
}
