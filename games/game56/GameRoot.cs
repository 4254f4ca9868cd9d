using Games.Kit;

namespace Game56;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<CData>
{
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
}
