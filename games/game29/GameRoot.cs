using Games.Kit;
using Public;

namespace Game29;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<Round>
{
    /// <summary>Set by the scene.</summary>
    public CBtnBetControl m_btnControl { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((MainGame)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    /// <summary>The bets of both sides.</summary>
    protected override byte[] BetRequest(int totalBet) =>
        GameControlPanelWidget.BetByteArrayReset(
            Protocol.Bet,
            m_btnControl.Bets.Dark / Protocol.BetUnit,
            m_btnControl.Bets.Light / Protocol.BetUnit
        );

    protected override Round ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, m_btnControl.Bets);

    protected override void OnSettled(Round result) => CloseRound(result.Money);
}
