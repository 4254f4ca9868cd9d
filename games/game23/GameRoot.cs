using Games.Kit;

namespace Game23;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    /// <summary>What stands there if the house tells no board: in a tournament it doesn't.</summary>
    private static readonly int[] FirstBoard = [0, 3, 3, 1, 2, 3, 3, 5, 6, 6, 2, 4, 6, 6, 0, 1, 5, 2, 4, 4];

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        var (number, board) = Messages.ReadMachine(payload);
        Panel.MachineNo = number;
        ((GameView)View).EnterRoom(board ?? FirstBoard);
    }

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override string DescribeWrongCount(long server, long client) =>
        $"ScoreError!  : Server Score:{server} , Client Score:{client}";

    protected override void OnSettled(GameData result) => CloseRound(result.Money);
}
