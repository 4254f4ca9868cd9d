/*
 * Decodes the service's payloads through Messages and hands the outcome to the panel, the view and
 * the lobby. The opening board arrives in gameInitialData. Offline, OnStart writes such a payload
 * itself, so both modes enter the room the same way.
 */
using System.Text;
using Games.Kit;
using Public;

namespace Game41;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameCenter : RoundFlow<MainGameData>
{
    private static readonly int[] offlineBoard = [.. "5145827134816317608344180".Select(digit => digit - '0')];

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var board) = Messages.ReadMachine(payload);
        ((MainGame)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override MainGameData ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    /// <summary>
    /// Skips the first byte and reads the rest as UTF-16; a payload of one byte gives an empty
    /// text.
    /// </summary>
    protected override string ReadRefusal(byte[] payload) => Encoding.Unicode.GetString(payload.AsSpan(1));

    /// <summary>
    /// Puts the client's count first, against the parameter order.
    /// </summary>
    protected override string DescribeWrongCount(long server, long client) => $"{client},{server}";

    protected override void OnSettled(MainGameData result)
    {
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
    }

    protected override void OnStart()
    {
        if (GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(26, offlineBoard));
    }
}
