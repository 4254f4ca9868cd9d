using Games.Kit;

namespace Games.CoinMeter;

/// <param name="Rounds">The outcome's boards, evaluated.</param>
public sealed record SpinResult(Outcome Outcome, IReadOnlyList<RoundData> Rounds) : RoundResult(Outcome.Win);
