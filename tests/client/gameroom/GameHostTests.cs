/*
 * Checks how GameFramework, the host, passes packets to its game, and how it leaves when a machine
 * or service is refused or the player must go. Open sets up a panel, a RecordingGame and the host;
 * packets enter through GameNetworkMgr.Current.receive. HasScreenEvent turning false is the sign
 * that the game has been left.
 */
using Engine;

namespace Tests.Client;

public class GameHostTests : GameRoomStage
{
    [Fact]
    public void The_game_hears_each_packet_before_its_host()
    {
        var (host, game) = Open();
        // With either head the game gets the packet itself first and then, through
        // gameInitialData, the same bytes as initial data.
        foreach (byte head in (byte[])[11, 111])
        {
            byte[] packet = [head, 1, 2, 3];
            GameNetworkMgr.Current.receive(packet);
            Assert.Equal(["packet", "initial 123"], game.Heard);
            game.Heard.Clear();
        }
        host.Node.DestroyNow();
        GameNetworkMgr.Current.receive([20]);
        Assert.Empty(game.Heard);
        Assert.False(GameFramework.isChangedToGame);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_refused_machine_or_service_is_left_as_by_the_back_key(bool isServiceRefused)
    {
        StartShell();
        Open();
        Assert.True(ScreenMgr.HasScreenEvent);
        var service = GameNetworkMgr.Current;
        // Makes service 5 the current one, the same that OnJoinRefused names below.
        service.myService = new(null!, service, GameNetworkMgr.ServiceOf(5));
        if (isServiceRefused)
            GameNetworkMgr.OnJoinRefused(GameNetworkMgr.ServiceOf(5));
        else
            service.receive([10]);
        service.graphicThreadTick();
        // A refusal that comes again after leaving must not bring the screen event back.
        service.receive([10]);
        Assert.False(ScreenMgr.HasScreenEvent);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_must_leave_plays_the_round_to_its_end(bool isPlaying)
    {
        StartShell();
        var (host, _) = Open();
        // the service can't be joined here
        PressOk();
        // With that earlier box still up, IsShow would be true in both cases.
        UIMsgBox.RemoveMessage(0);
        if (isPlaying)
            host.gameControlMgr.SetStatePlaying();
        host.ChangeNeedBackToLobbyState("closed");
        Assert.Equal(!isPlaying, UIMsgBox.IsShow);
        // The round's end brings the box that a playing game held back; in the other case it is
        // already there.
        host.gameControlMgr.onRunScoreEnd.Call();
        Assert.True(UIMsgBox.IsShow);
        PressOk();
        Assert.False(ScreenMgr.HasScreenEvent);
    }

    [Fact]
    public void A_tournament_game_starts_with_a_board_of_its_size()
    {
        byte[] packet = GameFramework.CreateFakeInitialPacket(11, 24, 0, hasFreeGameByte: true);
        Assert.Equal([11, 0, 24, .. new byte[25]], packet);
    }

    private static (GameFramework, RecordingGame) Open()
    {
        var panel = OpenPanel();
        var node = new Node("Host");
        var game = node.Add<RecordingGame>();
        // The host gets its game and panel before the node joins Root; 5 is the game that
        // OpenPanel has set up.
        var host = node.Add<GameFramework>(h => (h.gameInstance, h.gameControlMgr, h.gameID) = (game, panel, 5));
        node.Parent = Root;
        Steps(1);
        return (host, game);
    }

    private sealed class RecordingGame : GameInstance
    {
        public List<string> Heard { get; } = [];

        public override void gameInitialData(byte[] payload) => Heard.Add("initial " + string.Concat(payload[1..]));

        public override void NetworkHandle(ref byte[] payload) => Heard.Add("packet");
    }
}
