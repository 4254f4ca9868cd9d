using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game59Root : RoundFlow<GameData>
{
    /// <summary>The last result, for the log.</summary>
    private byte[] latest = [];

    /// <summary>Of the scene that runs by itself; set by it.</summary>
    public TestPanel? TestPanel { get; set; }

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The server's win is only logged.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((Game59Main)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        TestPanel?.Result.Play(totalBet) ?? Messages.ReadResult(latest = payload, totalBet, Maths.Dice);

    protected override string DescribeWrongCount(long server, long client) =>
        $" CM = {client},SM = {server},\t{string.Join(',', latest)}";

    protected override void OnSettled(GameData result) => CloseRound(result.m_lFinalPlayerMoney);

    /// <summary>The test panel has the result, so the message needs nothing but its head.</summary>
    protected override void RequestOffline() => Deliver([Protocol.Result]);
}
