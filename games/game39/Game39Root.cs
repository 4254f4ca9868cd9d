using Games.Kit;

namespace Game39;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game39Root : RoundFlow<Round>
{
    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The server's win is only logged.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var icons) = Messages.ReadMachine(payload);
        ((Game39Main)View).EnterRoom(icons);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override Round ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload);

    protected override void OnSettled(Round result) => CloseRound(result.finalPlayerMoney);
}
