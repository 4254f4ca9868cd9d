/*
 * Links the service's payloads to the view: the machine message sets the panel's number and enters
 * the room, a result payload becomes GameData, and a settled round is answered with the game-end
 * message.
 */
using Games.Kit;

namespace Game30;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        Panel.MachineNo = Messages.ReadMachine(payload);
        ((Game30Main)View).EnterRoom();
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnStart()
    {
        // Offline, a machine message made here takes the same path.
        if (Public.GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(533));
    }

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnSettled(GameData result) => Send(Messages.GameEnd);
}
