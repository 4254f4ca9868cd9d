using Games.Kit;

namespace EdgeRuns;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public abstract class EdgeRunsRoot : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var topRound, var icons) = Messages.ReadMachine(payload);
        ((EdgeRunsView)View).EnterRoom(topRound, icons);
    }

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(GameData result)
    {
        Send(Heads.GameEnd);
        Lobby.BasicInfo.Money = result.Money;
    }
}
