/*
 * Joins the game's message format to its view: Messages reads the machine and the results, and
 * Show is the flow's own View, cast to reach the room and the bounty signs.
 */
using Games.Kit;
using Public;

namespace Game03;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game03Center : RoundFlow<Round>
{
    protected override Protocol Protocol => Messages.Protocol;

    private GameView Show => (GameView)View;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadMachine(payload);
        Panel.MachineNo = machine.Number;
        Show.EnterRoom(machine);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override Round ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnSettled(Round result)
    {
        // A round without missions does not match, nor does one whose last mission is no award.
        if (result is { Win: > 0, Missions: [.., { IsAward: true }] })
            Send(Messages.WinJPEndPacket);
        // PayBounty has emptied the sign of a bounty that was won; this sets the signs to the
        // state after the round.
        Show.Signs.Show(result.After, Panel.TotalBetValue);
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
    }
}
