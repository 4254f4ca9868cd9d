using Engine;
using Games.Kit;

namespace Game56;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<CData>
{
    private bool isChestTurn;

    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The server's win is only logged.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((Game56Main)View).RxInGame(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override CData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額錯誤了唷!! Client: {client} Server Money: {server} 我加總後所有的錢: {Lobby.BasicInfo.Money}";

    protected override void OnSettled(CData result) => CloseRound(result.Money);

    /// <summary>The scene by itself opens the chests and wakes the dragon in turn.</summary>
    protected override void RequestOffline()
    {
        var deal = isChestTurn ? "bonus game" : "free games";
        isChestTurn = !isChestTurn;
        Deliver(Croupier.Write(new Croupier().Draw(Maths.Dice, Panel.TotalBetValue, deal), money: 0));
    }
}
