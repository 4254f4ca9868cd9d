/*
 * Registers the builders of the lobby and of its side frame under the names by which they are
 * asked for. Build makes three panels at depths 99, 100 and 101, so that windows cover the bars
 * and the bars cover the background. The Lobby component is added first and then passed to the
 * parts that need it, while its own fields are filled from what they return.
 */
using Engine;
using Public;

namespace Lobby;

/// <summary>
/// The template of the lobby: what stays on screen in the hall and in the games, and the places where windows hang.
/// </summary>
internal static class LobbyPanelScene
{
    /// <summary>Above the games, below notices and message boxes.</summary>
    private const int Depth = 100;

    public static void Register()
    {
        Template.Register("LobbyPanel", Build);
        Template.Register("LobbySideFrame", SideFrameScene.Build);
    }

    private static Node Build()
    {
        var root = new Node("LobbyPanel");
        var background = root.AddNode("Background");
        background.Add<Panel>(panel => panel.Depth = Depth - 1);
        var bars = root.AddNode("Bars");
        bars.Add<Panel>(panel => panel.Depth = Depth);
        var windows = root.AddNode("Windows");
        windows.Add<Panel>(panel => panel.Depth = Depth + 1);
        root.Add<Lobby>(lobby =>
        {
            // Windows made by the Creator get this node as their parent, which places them above
            // the bars.
            lobby.g_Creator = root.Add<Creator>(creator => (creator.m_Lobby, creator.m_tfParent) = (lobby, windows));
            (lobby.backgroundPanel, lobby.functionPanel) = (background, windows);
            lobby.sounds = root.Add<SoundsLoader>(sounds =>
                sounds.m_clipMoveScreen = AssetMgr.Instance.Bundles.FindSound("ui", "move")
            );
            (lobby.basicInfo, lobby.g_TopBar) = TopBarScene.Build(bars, lobby);
            lobby.g_BottomBar = BottomBarScene.Build(bars, lobby);
            // Has to follow the top bar, because the coins fly to the icon that basicInfo holds.
            lobby.CoinInjectionMgr = CoinFlightScene.Build(root, lobby.basicInfo.m_tfCoinIcon!);
            lobby.TheHintPanel = HintScene.Build(bars);
            lobby.m_AchievementPopupMgr = AchievementPopupMgr.Build(bars, lobby);
            lobby.g_activityFramework = root.Add<ActivityFramework>();
            lobby.g_NotifyPanel = NotifyPanel.Build(root);
        });
        return root;
    }
}
