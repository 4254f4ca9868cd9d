/*
 * Gives the tests a game with as little as entering and leaving need. Service sends 7 when the
 * player joins, the room answers with 11, and the 11 that comes back ends the loading screen.
 * Leaving shows the loading screen again and removes the service.
 */
using Engine;
using House;

namespace Tests.House;

/// <summary>The smallest game that can be entered and left: a scene, and the service that it joins.</summary>
internal sealed class TestRoom : Component
{
    private int number;

    /// <summary>
    /// The number is padded to two digits, so game 7 becomes the scene Game07.
    /// </summary>
    public static void Register(int number) =>
        Scenes.Register(
            $"Game{number:00}",
            scene => scene.AddNode($"Game{number:00}").Add<TestRoom>(room => room.number = number)
        );

    protected override void OnStart()
    {
        // Receive is added before InitData starts the connection, so that the first message is not
        // missed.
        GameNetworkMgr.OnRcvNetworkData.Add(Receive);
        GameNetworkMgr.InitData(number);
        XMain.instance!.lobby!.basicInfo!.addGameBackEvent(Node, Leave);
    }

    private static void Receive(ref byte[] payload)
    {
        if (payload is [7, ..])
            GameNetworkMgr.Current.send([11, 1]);
        else if (payload is [11, ..])
            XMain.instance!.loadingMgr.cancelLoadingEvent(Public.LoadingMgr.ELoadingType.LOBBY_TO_GAME);
    }

    private void Leave()
    {
        XMain.instance!.loadingMgr.addLoadingEvent(Public.LoadingMgr.ELoadingType.GAME_TO_LOBBY, hideBackground: false);
        XMain.instance.removeService(ServiceId.Game(number));
    }

    /// <summary>Lets everybody in, and wins when asked.</summary>
    public sealed class Service : HouseService
    {
        public override void Joined() => Send(7);

        public override void Received(byte[] payload)
        {
            if (payload is [11, ..])
                Send(11);
        }
    }
}
