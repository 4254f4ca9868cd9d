/*
 * Breaks the line or the house at a chosen moment and reads from the client's Events and Log how
 * the engine takes it. Line does the breaking: Refuse keeps new connections out, IsSilent accepts
 * them but passes nothing, and Cut ends those that stand. World.Until then steps and moves the
 * clock until the expected entry appears. The world is a field, built anew for each test, and each
 * test disposes it through its own using.
 */
using House;
using static Communication.CConnectManager.State;

namespace Tests.House;

/// <summary>Where a client ends when the house is away, refuses, falls silent or starts again.</summary>
public sealed class LostServerTests
{
    /// <summary>
    /// Entries of terminatedAck with the engine's reason: the first ends a session that never fully
    /// stood, the second one that stood and could not be resumed.
    /// </summary>
    private const string NoServer = "ended 25172";
    private const string ReconnectFailed = "ended 21218";

    private readonly World world = new();

    [Fact]
    public void Gives_up_after_five_attempts_when_nobody_is_there()
    {
        using var _ = world;
        // Refused before the first step, so the client doesn't get through even once.
        world.Line.Refuse();
        world.Until(() => world.Client.Events.Contains(NoServer), "the end");
        Assert.Equal(5, world.Client.Log.Count(line => line == "等待socket連線超時"));
        Assert.Contains("連線失敗超過 5次", world.Client.Log);
    }

    [Fact]
    public void Gives_up_after_thirty_attempts_when_the_house_is_gone()
    {
        using var _ = world;
        world.UntilClientStands();
        world.TimeStep = TimeSpan.FromSeconds(1);
        world.Line.Refuse();
        world.Until(() => world.Client.Events.Contains(ReconnectFailed), "the end");
        Assert.Equal(30, world.Client.Log.Count(line => line == "等待socket重連超時"));
        // Order matters: "ended" is written first, then Main is closed, and "over" comes last.
        Assert.Equal(["main closed: 21218", "over"], world.Client.Events[^2..]);
    }

    [Fact]
    public void Goes_on_trying_while_the_handshake_is_not_answered()
    {
        using var _ = world;
        // Connecting works here, but the handshake gets no answer. Eight tries go beyond the five
        // at which failed connections end a session, so the two limits are separate.
        world.Line.IsSilent = true;
        world.Until(() => world.Client.Log.Count(line => line == "等待112超時") == 8, "eight attempts");
        Assert.Empty(world.Client.Events);
        world.Line.IsSilent = false;
        world.UntilClientStands();
    }

    [Fact]
    public void Ends_when_the_line_is_cut_between_login_and_lobby()
    {
        using var _ = world;
        // ONLINE alone isn't enough to stand: the login service has been asked for, but Main has
        // no first package yet. A cut in this gap ends the session instead of resuming it.
        world.Until(() => world.Client.State == ONLINE && world.Client.Log.Contains("送加入服務[13000]"), "the login");
        world.Line.Cut();
        world.Until(() => world.Client.Events.Contains(NoServer), "the end");
    }

    [Fact]
    public void A_service_that_does_not_exist_is_refused()
    {
        using var _ = world;
        world.UntilClientStands();
        // Game(500) is service 13500, which the house wasn't furnished with. The refusal must
        // leave the main session alone.
        world.Client.Join(ServiceId.Game(500));
        world.Until(() => world.Client.Events.Contains("refused 13500"), "the refusal");
        Assert.True(world.Client.Stands);
    }

    [Fact]
    public void A_house_that_started_again_puts_out_those_it_does_not_know()
    {
        using var _ = world;
        world.UntilClientStands();
        world.RestartHouse();
        // The list is compared whole, so one entry too many or in another order fails the test.
        world.Until(() => world.Client.Events.Count == 3, "the end of the session");
        Assert.Equal(
            ["lost", "put out 13901", "main closed: server command you destroy a service:13901"],
            world.Client.Events
        );
    }

    [Fact]
    public void A_second_login_takes_the_place_of_the_first()
    {
        using var _ = world;
        world.UntilClientStands();
        var first = world.Client;
        // The first client is left open on purpose of the test, and World no longer steps or
        // disposes it; both are done by hand below.
        world.Client = new Client(world.Clock, $"127.0.0.1:{world.Line.Port}") { Secret = first.Secret };
        world.UntilClientStands();
        world.Until(
            () =>
            {
                first.Step();
                return first.Main.Received.Exists(payload => payload is [0, 249, 1]);
            },
            "the first one is told"
        );
        Assert.Equal(first.UserId, world.Client.UserId);
        first.Dispose();
    }
}
