/*
 * Connects the shared round flow with the messages and the view of this game. Payloads are decoded
 * by Messages; the base class receives the result of a round, while the machine's first data go to
 * the panel and the view.
 */
using Games.Kit;
using Lobby;
using Public;

namespace Game28;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game28Main : RoundFlow<Lottery>
{
    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var kinds) = Messages.ReadMachine(payload);
        ((GameView)View).EnterRoom(kinds);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override Lottery ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) =>
        $"SERVER傳總得分: {server}  自己算: {client}";

    protected override void OnSettled(Lottery result)
    {
        // Offline rounds do not touch the lobby's record; otherwise it takes the final credit
        // carried by the result.
        if (!GameControlPanel.OfflineMode)
            BasicInfo.EndRound(result.m_lFinalCredit);
    }
}
