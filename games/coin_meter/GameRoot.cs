using Games.Kit;
using Public;

namespace Games.CoinMeter;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public class GameRoot : RoundFlow<SpinResult>
{
    // set by the scene

    public MeterRules m_gameData { get; set; } = null!;

    public MeterMessages Messages { get; set; } = null!;

    /// <summary>Answers a spin of the scene that runs by itself.</summary>
    public Action? OnOfflineRequest { get; set; }

    protected override Protocol Protocol => MeterMessages.Protocol;

    public override void gameInitialData(byte[] payload)
    {
        var machine = Messages.ReadInitialData(payload);
        var result = Evaluate(machine.Outcome, machine.TotalBet);
        ((MeterView)View).ReceiveFirstPacket(result.Rounds[0], machine);
        if (machine.TotalBet == 0)
            return;
        RoundData[] rounds = [result.Rounds[0] with { g_lScore = machine.FirstWin }, .. result.Rounds.Skip(1)];
        Resume(result with { Rounds = rounds }, machine.TotalBet);
    }

    protected override SpinResult ReadResult(byte[] payload, int totalBet) =>
        Evaluate(Messages.ReadResult(payload), totalBet);

    protected override byte[] BetRequest(int totalBet)
    {
        // the last win is not to be shared any more
        JuxFB.Instance?.setBtnFBShareActive(false);
        return base.BetRequest(totalBet);
    }

    protected override void RequestOffline() => OnOfflineRequest?.Invoke();

    private SpinResult Evaluate(Outcome outcome, int totalBet) =>
        new(outcome, [.. outcome.Boards.Select(board => m_gameData.CreateRoundData(board, totalBet))])
        {
            HasBonus = outcome.Picks.Length > 0,
            HasFreeGames = outcome.Boards.Length > 1,
        };
}
