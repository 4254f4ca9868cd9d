using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>The root of the scene.</summary>
public sealed class GameRoot : SeriesRoot<RoundData>;
