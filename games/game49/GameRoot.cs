/*
 * Links the service to Game49Main: the first message sets the machine number and opens the room,
 * Messages parses each result, and a settled round is closed with the money its result carries.
 */
using Games.Kit;

namespace Game49;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// EnterRoom uses the machine and sounds that the view's Prepare builds, so Prepare must have
    /// run.
    /// </summary>
    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((Game49Main)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) =>
        $"The boards win {server}, and {client} was shown";

    protected override void OnSettled(GameData result) => CloseRound(result.Money);
}
