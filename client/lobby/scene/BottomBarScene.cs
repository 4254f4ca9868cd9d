/*
 * Builds the visible bar under one node, "BottomBar", and puts the BottomBar component on a second
 * one, "Buttons". The component gets the first node as m_goBg, so the whole bar can be switched
 * without touching the component's own node. Three edge nodes hold the content: free coins at the
 * left, five buttons in the middle and the event at the right. Each part is built by a helper,
 * whose marks and labels are then stored in the component's fields.
 */
using Engine;
using Lobby.Inbox;

namespace Lobby;

/// <summary>The bar along the lower edge of the hall: free coins, a button for each feature, and the event that runs.</summary>
internal static class BottomBarScene
{
    private const int Height = 87;

    /// <summary>The middle of the icons, from the lower edge.</summary>
    private const int Middle = 53;

    public static BottomBar Build(Node bars, Lobby lobby)
    {
        var holder = bars.AddNode("BottomBar");
        // With its centre at -317 and a height of 87, the picture ends at about -360; the anchors
        // then tie it to the left, right and lower edges.
        var back = holder.AddSprite("bar_bottom", 0, -317, 1280, Height);
        back.AnchorTo(null, left: 0, right: 0, bottom: 0);
        back.Node.Add<HitArea>();
        var edge = holder.AddEdge("Middle", bottom: 0);
        return bars.AddNode("Buttons")
            .Add<BottomBar>(bar =>
            {
                (bar.m_Lobby, bar.m_goBg) = (lobby, holder);
                bar.m_makeUpCoins = FreeCoinsScene.Build(holder.AddEdge("Left", left: 0, bottom: 0));
                // The five buttons stand 132 apart, from -264 to 264. HintScene repeats the places
                // of the missions and the ranking, so move them together.
                var friends = AddButton(edge, "menu_friends", "好友", -264, bar.OnClickFriends);
                (bar.m_goFriendRedPoint, bar.newFriendMessageCountLabel) = friends.AddRedPoint();
                BuildRank(bar, edge);
                AddButton(edge, "menu_mission", "任務", 0, bar.OnClickMission);
                // The only button here that gets no ClickSound; its handler is left to see to the
                // sound.
                var cards = AddButton(
                    edge,
                    "menu_album",
                    "卡冊",
                    132,
                    bar.OnPressDownCollectionBookBtn,
                    hasOwnSound: true
                );
                bar.m_gobCollectionBookPoint = cards.AddRedPoint().Point;
                bar.inboxBottomBarMgr = BuildInbox(AddButton(edge, "menu_mail", "信箱", 264, bar.OnPressDownInBox));
                bar.m_ActivityMgr = EventButtonScene.Build(holder.AddEdge("Right", right: 0, bottom: 0));
            });
    }

    private static Node AddButton(
        Node edge,
        string icon,
        string name,
        float x,
        Action onClick,
        bool hasOwnSound = false
    )
    {
        // The name hangs 34 below the icon, which puts it 19 above the lower edge. What callers
        // add to the returned node, such as a red point, moves with the button.
        var button = edge.AddSprite(icon, x, Middle, atlas: LobbyScene.Art).Node.Add<Button>();
        button.Node.AddLabel(name, 0, -34, 20, TextStyle.Amount);
        if (!hasOwnSound)
            button.Click.Add(() => ClickSound.Play());
        // Added after the sound, so that the click is the first handler in the list and the action
        // follows it.
        button.Click.Add(onClick);
        return button.Node;
    }

    /// <summary>
    /// Builds its mark by hand because the manager needs the sprite as well as the node, and
    /// AddRedPoint returns no sprite. The number is a child of the beating node and so grows and
    /// shrinks with it.
    /// </summary>
    private static InboxBottomBarMgr BuildInbox(Node button)
    {
        var point = button.AddSprite("amount", 24, 20, atlas: LobbyScene.Art);
        var number = point.Node.Beating().AddLabel("", 0, 1, 16, TextStyle.Outlined, 40);
        var special = button.AddSprite("icon_LookAD", -24, 20, atlas: LobbyScene.Art);
        var expires = button.AddSprite("icon_clock", 26, -14, 26, 26).Node.Beating();
        return button.Add<InboxBottomBarMgr>(inbox =>
        {
            (inbox.m_goInBoxRedPoint, inbox.inboxPointIcon) = (point.Node, point);
            (inbox.newInBoxMessageCountLabel, inbox.inboxIcon) = (number, special);
            inbox.inboxHasExpireMessage = expires;
        });
    }

    private static void BuildRank(BottomBar bar, Node edge)
    {
        const int x = -132;
        // The glow is a child of the edge and not of the button, so that it can beat while the
        // button keeps its size. Both take their place from x and Middle.
        var light = edge.AddSprite("glow", x, Middle, 150, 130);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex("#ffc84a"));
        bar.m_gobRankingEffect = light.Node.Beating();
        var button = AddButton(edge, "menu_rank", "排行", x, bar.OnClickCharts);
        bar.m_uilRank = button.AddLabel("", 66, 14, 17, TextStyle.Outlined, 54);
        var end = button.AddSprite("panel_tip", 0, 46, 96, 30).Node;
        (bar.m_gobRankEndTime, bar.m_uilRankEndTime) = (end, end.AddLabel("", 0, 2, 16, TextStyle.Ink));
    }
}
