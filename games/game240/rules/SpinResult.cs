using Games.Kit;

namespace Game240;

/// <summary>The boards of one spin: the paid one, then every free game.</summary>
public record SpinResult(long? Win, IReadOnlyList<RoundData> Rounds) : RoundResult(Win);
