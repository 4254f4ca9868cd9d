using Lobby;

namespace Tests.Client;

public sealed class ReadyCheckTests
{
    private static readonly Action<LobbyReadyCheck>[] Flags =
    [
        ready => ready._bLobbyPanelReady = true,
        ready => ready.MarkBasicInfoReady(),
        ready => ready.MarkOwnInfoReady(),
        ready => ready.MarkGameListReady(),
        ready => ready.MarkSideFrameReady(),
        ready => ready.XMainLoadSceneReady = true,
    ];

    private readonly LobbyReadyCheck ready = new();
    private int opened;

    public ReadyCheckTests()
    {
        ready._OnLobbyReady = () => opened++;
        // a player without a tutorial
        ready.onLoginPackageReady = () => ready.OnTutorialEnd = true;
    }

    [Fact]
    public void The_hall_opens_with_the_last_flag_whichever_that_is()
    {
        for (var last = 0; last < Flags.Length; last++)
        {
            ready.Reset();
            opened = 0;
            for (var i = 1; i < Flags.Length; i++)
                Flags[(last + i) % Flags.Length](ready);
            Assert.Equal(0, opened);
            Flags[last](ready);
            Assert.Equal((1, true), (opened, ready._bAllReady));
        }
    }

    [Fact]
    public void After_a_game_only_the_scene_is_missing_and_repeated_news_open_nothing()
    {
        foreach (var flag in Flags)
            flag(ready);
        ready.XMainLoadSceneReady = false;
        ready._bLobbyPanelReady = true;
        ready.MarkBasicInfoReady();
        ready.MarkGameListReady();
        Assert.Equal(1, opened);
        ready.XMainLoadSceneReady = true;
        Assert.Equal(2, opened);
    }

    [Fact]
    public void The_login_data_is_complete_once_in_either_order()
    {
        var complete = 0;
        ready.onLoginPackageReady = () => complete++;
        ready.MarkOwnInfoReady();
        Assert.Equal(0, complete);
        ready.MarkBasicInfoReady();
        ready.MarkBasicInfoReady();
        ready.MarkOwnInfoReady();
        Assert.Equal(1, complete);
    }
}
