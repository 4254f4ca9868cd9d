using Games.Kit;

namespace Game30;

/// <summary>All that one bet has brought.</summary>
/// <param name="Steps">The last one has no line.</param>
public sealed record GameData(long Total, List<Step> Steps) : RoundResult(Total);
