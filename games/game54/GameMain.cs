using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameMain : RoundFlow<GameData>
{
    /// <summary>What stands there until the house tells: six big wilds, which give the most ways.</summary>
    private static readonly Reel[] FirstBoard = [.. Enumerable.Repeat(Reel.BigWild(6), Board.Towers)];

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadMachine(payload);
        Panel.MachineNo = machine.Number;
        ((GameView)View).EnterRoom(machine.Board ?? FirstBoard);
    }

    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var result = Messages.ReadResult(payload);
        foreach (var grid in result.Duel.Where(grid => grid.Missiles.Length > Duel.MostMissiles))
            Log.Error($"魔爆 個數錯誤 _attackCount:  {grid.Missiles.Length}");
        return result;
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"Error Money, Client Win Score: {client}, Server Win Score: {server}";

    protected override void OnSettled(GameData result) => Send(Messages.RoundEnd);
}
