using Engine;
using Games.Kit;
using Lobby;
using Public;

namespace Game28;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game28Main : RoundFlow<Lottery>
{
    private static readonly string[] OfflineDeals = ["good win", "bonus game", "long cascade", "plain"];

    private int offlineRounds;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var kinds) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(kinds);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(1, [0, 1, 2, 3, 4, 0, 1, 2, 3, 4, 0, 1, 2, 3, 4, 0]));
    }

    protected override Lottery ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) =>
        $"SERVER傳總得分: {server}  自己算: {client}";

    protected override void OnSettled(Lottery result)
    {
        if (!GameControlPanel.OfflineMode)
            BasicInfo.Money = result.m_lFinalCredit;
    }

    /// <summary>The scene by itself shows one thing after the other.</summary>
    protected override void RequestOffline()
    {
        var deal = OfflineDeals[offlineRounds++ % OfflineDeals.Length];
        Deliver(Croupier.Write(new Croupier().Draw(Maths.Dice, Panel.TotalBetValue, deal), money: 0));
    }
}
