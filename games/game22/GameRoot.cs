using Games.Kit;

namespace Game22;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<CubeData>
{
    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((Game22Center)View).EnterRoom(board);
    }

    protected override CubeData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(CubeData result) => CloseRound(result.PlayerMoney_Server);
}
