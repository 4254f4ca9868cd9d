using Games.Kit;

namespace Game61;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game61Main : RoundFlow<CGameData>
{
    /// <summary>What a spin brings while the scene runs by itself.</summary>
    public Func<byte[]>? Sample { get; set; }

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var icons) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(icons);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    /// <summary>Takes a message as the latest result, without playing it.</summary>
    public void TestPlay(byte[] payload)
    {
        Panel.g_loopIconAndLineEffect.CancelLoop();
        Result = ReadResult(payload, Panel.TotalBetValue);
    }

    protected override CGameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet / Protocol.BetUnit);

    protected override void RequestOffline() => Deliver(Sample!());

    protected override void OnSettled(CGameData result) => Send(Heads.GameEnd);
}
