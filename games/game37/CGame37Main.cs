/*
 * Passes what the service sends to the view: Messages decodes the payloads, the first data opens
 * the room, and a settled round hands its money to the lobby.
 */
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class CGame37Main : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        // The cast below relies on Scene.BuildScene, which sets a CGameStateControler as the view.
        Panel.MachineNo = Messages.ReadMachine(payload);
        ((CGameStateControler)View).EnterRoom();
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet, Maths.Dice);

    protected override string DescribeWrongCount(long server, long client) => $"Win Error {client} {server}";

    protected override void OnSettled(GameData result) => Lobby.BasicInfo.EndRound(result.Money);
}
