using System.Collections;
using Games.Kit;
using Public;

namespace Game21;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the history.</summary>
public sealed class Game21Center : RoundFlow<Round>
{
    /// <summary>Set by the scene.</summary>
    public CHistoricalInfo History { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    private GameView Show => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadMachine(payload);
        Panel.MachineNo = machine.Number;
        History.init();
        Show.EnterRoom(machine);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    /// <summary>For a routine: asks what the totem's pot has grown to. The server may leave it untold.</summary>
    public IEnumerator AskForGrowth()
    {
        Show.Growth = null;
        Send(Messages.UpdateBonusPacket);
        return WaitForServer(() => Show.Growth != null);
    }

    protected override Round ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == Messages.RenewRpmPacket && Messages.ReadPot(payload) is var (pot, content))
            Show.UpdatePot(pot, content);
        else if (payload[0] == Messages.UpdateBonusPacket)
            Show.Growth = Messages.ReadGrowth(payload).Value;
        else
            History.Hear(payload);
    }

    protected override void OnSettled(Round result)
    {
        History.updateHistoricalData(result.Hunt != null, Panel.TotalBetValue, result.Win ?? 0);
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
    }
}
