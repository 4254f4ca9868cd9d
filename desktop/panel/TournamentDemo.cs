/*
 * Builds the tournament's win page, lobby and board with a TournamentTester attached, so that they
 * can be shown without servers. BuildWin goes through AddPage, while AddBoard hangs a board beside
 * an existing slot panel.
 */
using Engine;
using Game251;
using Public;

namespace Desktop;

/// <summary>The tournament's screens, fed by its tester.</summary>
internal static class TournamentDemo
{
    public static void BuildWin(Node root)
    {
        var tester = AddPage(root);
        // Delayed by a moment, so that the page has started before the win data arrives.
        tester.Later(0.1f, tester.TestWinData);
    }

    public static TournamentTester AddBoard(GameControlPanelWidget panel)
    {
        // The art is loaded first, since Create builds from it. The board becomes the panel's
        // sibling and is linked to it before the tester is added.
        Assets.Load("playerimage", TournamentBoardScene.Art);
        var board = TournamentBoardScene.Create(panel.Node.Parent!);
        board.GameControlMgr = panel;
        return board.Node.Add<TournamentTester>(tester => tester.tournamentGameControl = board);
    }

    public static TournamentTester AddPage(Node root)
    {
        Assets.Load("ui", "gamelogo", TournamentBoardScene.Art);
        Sky.Build(root);
        UIMsgBox.Build(root).Initialize();
        var page = TournamentLobbyScene.Build();
        page.Parent = root;
        var main = page.Need<Game251Main>();
        // without the shell nobody brings the logos
        main.Later(
            0.1f,
            () =>
                main.tournamentLobby.tournamentItems.ForEach(item =>
                    (item.logoSprite.Atlas, item.logoSprite.SpriteName) = (
                        Atlas.Find("gamelogo"),
                        $"SpecialGame{item.GameID:00}"
                    )
                )
        );
        // open at any hour, and beyond a midnight
        return page.Add<TournamentTester>(tester => (tester.gameMain, tester.endTime) = (main, TimeSpan.FromDays(2)));
    }
}
