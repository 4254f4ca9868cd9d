using Games.Kit;

namespace Games.CoinBonus;

/// <summary>All boards of one spin in the order in which they are shown, free games and re-spins included.</summary>
/// <param name="Win">As the server counts it. A resumed spin has none until its feature begins.</param>
/// <param name="FirstScore">Of a resumed spin: what the board won that opened its feature.</param>
public sealed record SpinResult(long? Win, RoundData[] Rounds, long FirstScore = 0) : RoundResult(Win);
