using Games.Kit;

namespace Game07;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game07Center : RoundFlow<GameResult>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var pools) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(pools);
    }

    protected override GameResult ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(GameResult result)
    {
        if (!Public.GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
    }
}
