using Engine;
using Games.Kit;

namespace Game66;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    private int offlineRound;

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

    /// <summary>The scene by itself shows every kind of round in turn.</summary>
    protected override void RequestOffline()
    {
        var croupier = new Croupier();
        var deal = croupier.Deals.ElementAt(offlineRound++ % croupier.Deals.Count);
        Deliver(Croupier.Write(croupier.Draw(Maths.Dice, Panel.TotalBetValue, deal), money: 0));
    }
}
