using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>The root of the scene. Each bet ends with the money that the server has told.</summary>
public sealed class GameRoot : RoundFlow<BetResult, GameControlPanelCanvas>
{
    /// <summary>Of a scene that runs by itself; set by it.</summary>
    public Game215Tester? Tester { get; set; }

    protected override Protocol Protocol => Messages.Protocol;

    protected override Signal ScoreShown => Panel.onFlashScoreEnd;

    /// <summary>The server's win is only logged.</summary>
    protected override bool ShowsOwnCount => true;

    public override void gameInitialData(byte[] payload)
    {
        var (pot, potCapacity, board) = Messages.ReadMachine(payload);
        ((GameMain)View).Init(pot, potCapacity, board);
    }

    protected override BetResult ReadResult(byte[] payload, int totalBet) => Messages.ReadResult(payload, totalBet);

    protected override void OnHeard(byte[] payload)
    {
        if (payload[0] == Protocol.Refusal)
            Log.Warn("押注失敗，伺服器訊息：" + Messages.ReadRefusal(payload));
    }

    protected override void RequestOffline() => Tester!.OnBet(Panel.TotalBetValue);

    protected override void ScoreRunEndCall() => Panel.ScoreRunEndCall(Result!.Win!.Value, Result.Money);
}
