using Games.Kit;

namespace Games.ValuedCells;

/// <summary>The root of the scene.</summary>
public sealed class GameRoot : SeriesRoot<RoundData>;
