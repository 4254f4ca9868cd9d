using Engine;
using Games.Kit;

namespace Game30;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    private static readonly string[] OfflineDeals = ["good win", "bonus game", "full balls", "plain"];

    private int offlineRounds;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        Panel.MachineNo = Messages.ReadMachine(payload);
        ((Game30Main)View).EnterRoom();
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnStart()
    {
        if (Public.GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(533));
    }

    protected override GameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnSettled(GameData result) => Send(Messages.GameEnd);

    /// <summary>The scene by itself shows one thing after the other.</summary>
    protected override void RequestOffline()
    {
        var deal = OfflineDeals[offlineRounds++ % OfflineDeals.Length];
        Deliver(Croupier.Write(new Croupier().Draw(Maths.Dice, Panel.TotalBetValue, deal), money: 0));
    }
}
