using Engine;

namespace Lobby;

/// <summary>The hall: the valley at night, and in front of it a banner and the games, which scroll together.</summary>
public static class LobbyScene
{
    /// <summary>The pictures of the hall.</summary>
    internal const string Art = "lobby";

    /// <summary>The middle between the bars at the edges.</summary>
    private const int Middle = 10;

    public static void Register()
    {
        Scenes.Register("Lobby", Build);
        LobbyPanelScene.Register();
    }

    public static void Build(Node scene)
    {
        var hall = scene.AddNode("LobbyGameSelect");
        hall.Add<Panel>();
        var games = new Node("Games") { LocalPosition = new(0, Middle, 0) };
        games.Add<Panel>(panel => (panel.Depth, panel.Clipping) = (1, Clipping.Soft));
        games.Add<HallWindow>();
        var scroll = games.Add<ScrollView>(view => view.Movement = Movement.Horizontal);
        HallScenery.Build(hall);
        games.Parent = hall;
        HallScenery.AddGlints(hall);
        var group = games.AddNode("Logos");
        hall.Add<GameSelect>(select =>
        {
            select.gameScrollView = scroll;
            select.m_LobbyFollow = LobbyFollow.Build(games, GameSelect.ContentStart + 8);
            select.m_ScrollLogoMgr = BannerScene.Build(games);
            select.m_GameLogoGroup = group.Add<GameLogoGroup>(logos =>
            {
                logos.m_Grid = group.Add<LogoColumns>();
                logos.m_twoLogos = LogoTemplates.TwoSmall;
                logos.m_largeLogo = LogoTemplates.Large;
                logos.m_tournamentLogo = LogoTemplates.Tournament;
            });
        });
    }
}
