/*
 * Connects the service's messages to the view. The payload on entry gives the machine number and
 * the icons that the view's reels start with, and each later result is parsed into the data of one
 * round.
 */
using Games.Kit;

namespace Game44;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var icons) = Messages.ReadMachine(payload);
        ((MainGame)View).EnterRoom(icons);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet) =>
        Messages.ReadResult(payload, totalBet / Protocol.BetUnit);

    protected override string DescribeWrongCount(long server, long client) =>
        $"金額不正確 TotalGameMoney = {client} ,m_iServerReturnGetMoney = {server}";

    /// <summary>
    /// The player's balance comes from the server's figure, not from a sum of the wins shown, and
    /// is passed on only outside offline mode.
    /// </summary>
    protected override void OnSettled(GameData result)
    {
        if (!Public.GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.m_lServerPlayerMoney);
    }
}
