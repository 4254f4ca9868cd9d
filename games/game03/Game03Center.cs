using Engine;
using Games.Kit;
using Public;

namespace Game03;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game03Center : RoundFlow<Round>
{
    private static readonly string[] OfflineDeals = ["good win", "jackpot 2", "two sevens", "jackpot 3", "jackpot 1"];

    private static readonly Bounties OfflineBounties = new(2_000_000, 120_000, 80_000, 3, 21);

    private int offlineRounds;

    protected override Protocol Protocol => Messages.Protocol;

    private GameView Show => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadMachine(payload);
        Panel.MachineNo = machine.Number;
        Show.EnterRoom(machine);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(new(1, OfflineBounties, [3, 11, 9, 6, 11, 7, 10, 11, 5])));
    }

    protected override Round ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(Round result)
    {
        if (result is { Win: > 0, Missions: [.., { IsAward: true }] })
            Send(Messages.WinJPEndPacket);
        Show.Signs.Show(result.After, Panel.TotalBetValue);
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.Money = result.Money;
    }

    /// <summary>The scene by itself shows one thing after the other.</summary>
    protected override void RequestOffline()
    {
        var deal = OfflineDeals[offlineRounds++ % OfflineDeals.Length];
        var spin = new Croupier().Draw(Maths.Dice, Panel.TotalBetValue, deal);
        Deliver(Croupier.Write(spin, OfflineBounties, money: 0));
    }
}
