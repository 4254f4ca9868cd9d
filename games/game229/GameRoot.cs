using Games.PickRows;

namespace Game229;

/// <summary>Keeps the rows of a bonus out of the log.</summary>
public sealed class GameRoot : Games.PickRows.GameRoot
{
    protected override void LogBonus(AnalyzedGameData game) { }
}
