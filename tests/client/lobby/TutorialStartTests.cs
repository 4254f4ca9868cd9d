using Lobby;
using Utility;

namespace Tests.Client;

/// <summary>What the server's step of a tutorial leads to, before the hall is shown and in it.</summary>
public sealed class TutorialStartTests : GameRoomStage, ITutorial
{
    private readonly global::Lobby.Lobby lobby;
    private readonly List<string> told = [];

    public TutorialStartTests()
    {
        lobby = StartShell();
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
        byte[] games = [0, 100, 0, 0, 1, 0, open];
        GameSelectHandler.RecvPacket(ref games);
        LobbyReadyCheck._Instance.MarkBasicInfoReady();
        LobbyReadyCheck._Instance.MarkOwnInfoReady();
        Steps(3);
        Assert.Equal((isDue, inGame), (lobby.NeedNewPlayerTutorial, lobby.NeedGoTutorialGame));
        lobby.SetTutorialGameEnd();
        Assert.False(lobby.NeedGoTutorialGame);
    }

    [Fact]
    public void A_returning_player_is_taught_once_until_the_missions_close()
    {
        Creator.m_tutorialFactory = (_, _) => this;
        XMain.instance!.localSetting.NeedOldPlayerTutorial = true;
        lobby.g_lobbyReadyServerEventMgr.UnRegisterEvent(12);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(12, () => told.Add("next"));
        lobby.StartOnLobbyReadyServerEvent();
        Assert.Equal(["start, running: True"], told);
        lobby.g_Mission.m_dOnMissionClose.Call();
        Assert.Equal("next", told[^1]);
        Assert.False(lobby.NeedOldPlayerTutorial);
        Creator.m_tutorialFactory = null;
    }

    void ITutorial.StartTutorial() => told.Add("start, running: " + lobby.InTutorial);

    void ITutorial.ContinueTutorial() => told.Add("go on");

    void ITutorial.FinishTutorial() => told.Add("finish");

    void ITutorial.Hide() => told.Add("hide");
}
