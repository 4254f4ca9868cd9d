/*
 * Builds the hall anew for the scene it is given, and a lobby only if XMain has none yet. The
 * lobby hangs on the persistent stage instead of the scene, and registers itself with XMain when
 * created, so later visits to the hall reuse it.
 */
using Engine;

namespace Lobby;

/// <summary>The hall. The lobby that it creates outlives it.</summary>
public static class LobbyScene
{
    private const string Art = "lobby";

    public static void Build(Node scene)
    {
        var hall = scene.AddNode("LobbyGameSelect");
        hall.Add<Panel>();
        hall.AddSprite("sky", atlas: Art).AnchorTo(null, 0, 0, 0, 0);
        hall.AddButton("btn_red", "登出", 0, -240, 200, 64).Click.Add(() => XMain.instance!.OnClickLogout());
        // The pattern also fails when XMain itself is missing, and then no lobby is made.
        if (XMain.instance is { lobby: null })
            CreateLobby();
    }

    private static void CreateLobby()
    {
        var node = new Node(nameof(Lobby));
        node.Add<Panel>(panel => panel.Depth = 10);
        node.AddSprite("panel_gold", 0, 30, 520, 260);
        var player = node.Add<BasicInfo>();
        player.PlayerLevel = node.AddLabel("", 0, 80, 34, TextStyle.Gold, 440);
        node.AddSprite("icon_coin", -120, 0);
        player.m_lblPlayerCoins = node.AddLabel("", 30, 0, 34, TextStyle.Amount, 260);
        node.Add<Lobby>(lobby => lobby.basicInfo = player);
        // Attached last, when the labels and basicInfo are already in place.
        node.Parent = Stage.Persistent;
    }
}
