/*
 * Reads the server's packets through Messages and hands the contents on: the starting cells to the
 * view, the round counters to the tags, and each round to the base flow as the return value of
 * ReadResult.
 */
using Games.Kit;
using Lobby;
using Public;

namespace Game20;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class Game20Main : RoundFlow<Round>
{
    /// <summary>
    /// Kept because ReadCount needs the previous counters besides the payload.
    /// </summary>
    private Counters counters = Counters.None;

    /// <summary>Set by the scene.</summary>
    public RoundTags Tags { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var cells, counters) = Messages.ReadMachine(payload);
        ((CFrameMachina)View).forceInitial(cells);
        Tags.Show(counters);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    /// <summary>
    /// The two checks only log a mismatch; the server's round is returned as it is. A total bet of
    /// 100 in 20 parts would expect a single bet of 5.
    /// </summary>
    protected override Round ReadResult(byte[] payload, int totalBet)
    {
        var round = Messages.ReadResult(payload);
        var singleBet = totalBet / Board.BetParts;
        if (round.SingleBet != singleBet)
            Engine.Log.Error($"Server認為押{round.SingleBet}注，Client認為押{singleBet}注");
        if (round.GetTotalWinMoney() is var counted && counted != round.FinalWin)
            Engine.Log.Error(DescribeWrongCount(round.FinalWin, counted));
        return round;
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == Messages.RoundCountPacket)
            Tags.Show(counters = Messages.ReadCount(payload, counters));
    }

    protected override void OnSettled(Round result)
    {
        if (!GameControlPanel.OfflineMode)
            BasicInfo.EndRound(result.FinalMoney);
    }
}
