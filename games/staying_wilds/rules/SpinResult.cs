using Games.Kit;

namespace Games.StayingWilds;

/// <summary>The boards of one spin: the paid one, then every free game.</summary>
public record SpinResult(long? Win, IReadOnlyList<RoundData> Rounds) : RoundResult(Win);
