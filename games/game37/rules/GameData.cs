using Games.Kit;

namespace Game37;

/// <summary>All that one bet has brought.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="Rounds">The spin first, then the rounds of the bonus game.</param>
public sealed record GameData(long? Win, long Money, RoundData[] Rounds) : RoundResult(Win);
