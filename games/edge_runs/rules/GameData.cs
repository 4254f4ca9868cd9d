using Games.Kit;

namespace EdgeRuns;

/// <summary>A round: its boards, each with the turns of the plate that it brings.</summary>
/// <param name="Money">The player's, after the round.</param>
public sealed record GameData(long Money, long? Win, NormalGameData[] m_NormalGameData) : RoundResult(Win);
