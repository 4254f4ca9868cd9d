using Games.Kit;

namespace Game60;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game60Root : RoundFlow<Round>
{
    protected override Protocol Protocol => Messages.Protocol;

    /// <summary>The server's win is only logged.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board, var food) = Messages.ReadMachine(payload);
        ((Game60Main)View).EnterRoom(board, food);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override Round ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(Round result) => CloseRound(result.finalPlayerMoney);
}
