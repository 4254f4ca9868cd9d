using Games.Kit;

namespace Game66;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        var (number, board) = Messages.ReadMachine(payload);
        Panel.MachineNo = number;
        ((GameView)View).EnterRoom(board);
    }

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnSettled(GameData result) => CloseRound(result.Money);
}
