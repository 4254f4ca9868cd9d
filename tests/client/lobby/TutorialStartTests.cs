/*
 * Feeds a lobby shell a tutorial step and a packet of open games, lets it run three frames and
 * reads whether a tutorial is due and whether it leads into a game.
 */
using Lobby;
using Utility;

namespace Tests.Client;

/// <summary>What the server's step of a tutorial leads to, before the hall is shown and in it.</summary>
public sealed class TutorialStartTests : GameRoomStage
{
    private readonly global::Lobby.Lobby lobby;

    public TutorialStartTests()
    {
        lobby = StartShell();
        // The game table, the ready check and the select handler are reached through static
        // members, so they are set up afresh for each case.
        ZibUtility.initJuxSystem("90\t7\n");
        ZibUtility.InitTutorialGamesList();
        LobbyReadyCheck._Instance.Reset();
        GameSelectHandler.Destroy();
    }

    [Theory]
    [InlineData(0, 7, false, false)]
    [InlineData(3, 7, true, true)]
    [InlineData(3, 8, false, false)] // the game is closed: no tutorial
    [InlineData(8, 7, true, false)]
    public void Only_the_first_steps_take_the_player_into_a_game(int step, byte open, bool isDue, bool inGame)
    {
        XMain.instance!.localSetting.TutorialStep = step;
        // The table given to initJuxSystem names 7; with 8 as the last byte instead, step 3 brings
        // no tutorial.
        byte[] games = [0, 100, 0, 0, 1, 0, open];
        GameSelectHandler.RecvPacket(ref games);
        LobbyReadyCheck._Instance.Set(EReadyStep.BasicInfo);
        LobbyReadyCheck._Instance.Set(EReadyStep.PlayInfo17);
        Steps(3);
        Assert.Equal((isDue, inGame), (lobby.Tutorials.NeedNewPlayerTutorial, lobby.Tutorials.NeedGoTutorialGame));
        lobby.Tutorials.SetTutorialGameEnd();
        Assert.False(lobby.Tutorials.NeedGoTutorialGame);
    }
}
