using Engine;
using Games.Kit;
using Public;

namespace Game33;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameRoot : RoundFlow<GameData>
{
    // set by the scene

    public HistoryBell Bell { get; set; } = null!;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        (Panel.MachineNo, var history, var board) = Messages.ReadMachine(payload);
        Bell.Show(history);
        ((Game33Main)View).EnterRoom(board);
    }

    public override void backToSelector() => SoundHolder.StopMusic();

    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        foreach (var (place, value) in Messages.FindGaps(payload))
            Log.Error($"怪怪的{place}:{value}");
        return Messages.ReadResult(payload, totalBet);
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] == Messages.History)
            Bell.Show(Messages.ReadHistory(payload));
    }

    protected override string DescribeWrongCount(long server, long client) =>
        $"錢算錯了!, Server win:{server} , Client win:{client}";

    /// <summary>The house counts a round with a mermaid itself, and answers with the history.</summary>
    protected override void OnSettled(GameData result)
    {
        if (!GameControlPanel.OfflineMode)
            Lobby.BasicInfo.EndRound(result.Money);
        if (result.HasBonus)
        {
            Send(Messages.History);
            Send(Messages.JackpotEnd);
        }
        else
            Bell.Count();
    }
}
