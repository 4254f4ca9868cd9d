using Engine;
using Games.Kit;

namespace Game07;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game07Center : RoundFlow<GameResult>
{
    /// <summary>Writes the rounds of a scene that runs by itself.</summary>
    private static readonly Croupier tester = new();

    private int testDeals;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var pools) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(pools);
    }

    /// <summary>Shows every deal of the croupier in turn.</summary>
    protected override void RequestOffline() => Deliver(tester.WriteTest(Maths.Dice, Panel.TotalBetValue, testDeals++));

    protected override void OnStart()
    {
        if (Public.GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine([2_000_000, 10_000_000]));
    }

    protected override GameResult ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(GameResult result)
    {
        if (!Public.GameControlPanel.OfflineMode)
            Lobby.BasicInfo.Money = result.Money;
    }
}
