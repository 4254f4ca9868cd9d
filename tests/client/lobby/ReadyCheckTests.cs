/*
 * Checks when the hall opens, which is when the last missing flag is set. Set calls the callbacks
 * directly, so the counters can be read right after it. In this class Steps is the list of flags,
 * not a wait for frames.
 */
using Lobby;

namespace Tests.Client;

public sealed class ReadyCheckTests
{
    private static readonly EReadyStep[] Steps =
    [
        EReadyStep.LobbyPanel,
        EReadyStep.BasicInfo,
        EReadyStep.PlayInfo17,
        EReadyStep.GameEnable,
        EReadyStep.LobbySideFrame,
        EReadyStep.XMainLoadScene,
    ];

    private readonly LobbyReadyCheck ready = new();
    private int opened;

    public ReadyCheckTests()
    {
        ready._OnLobbyReady = () => opened++;
        // a player without a tutorial
        ready.onLoginPackageReady = () => ready.Set(EReadyStep.GameTutorialEnd);
    }

    [Fact]
    public void The_hall_opens_with_the_last_flag_whichever_that_is()
    {
        // Each flag takes its turn as the last: for last = 4 the order is 5, 0, 1, 2, 3 and then
        // 4.
        for (var last = 0; last < Steps.Length; last++)
        {
            ready.Reset();
            opened = 0;
            for (var i = 1; i < Steps.Length; i++)
                ready.Set(Steps[(last + i) % Steps.Length]);
            Assert.Equal(0, opened);
            ready.Set(Steps[last]);
            Assert.Equal((1, true), (opened, ready._bAllReady));
        }
    }

    [Fact]
    public void After_a_game_only_the_scene_is_missing_and_repeated_news_open_nothing()
    {
        foreach (var step in Steps)
            ready.Set(step);
        // Clearing one flag closes the hall again. Setting those that are still set must not open
        // it; the scene alone does.
        ready.Set(EReadyStep.XMainLoadScene, false);
        ready.Set(EReadyStep.LobbyPanel);
        ready.Set(EReadyStep.BasicInfo);
        ready.Set(EReadyStep.GameEnable);
        Assert.Equal(1, opened);
        ready.Set(EReadyStep.XMainLoadScene);
        Assert.Equal(2, opened);
    }

    [Fact]
    public void The_login_data_is_complete_once_in_either_order()
    {
        var complete = 0;
        // Replaces the callback of the constructor, so the tutorial flag is not set here.
        ready.onLoginPackageReady = () => complete++;
        ready.Set(EReadyStep.PlayInfo17);
        Assert.Equal(0, complete);
        ready.Set(EReadyStep.BasicInfo);
        ready.Set(EReadyStep.BasicInfo);
        ready.Set(EReadyStep.PlayInfo17);
        Assert.Equal(1, complete);
    }
}
