using Games.Kit;

namespace Game39;

/// <summary>All that a bet brings.</summary>
/// <param name="Main">Its features and lines come last, after the walk.</param>
/// <param name="Walk">Turn by turn; empty without the three bonus icons.</param>
/// <param name="FreeGames">In the order in which the walk gives them.</param>
public sealed record Round(long? Win, long finalPlayerMoney, ResultsData Main, MaryTurn[] Walk, ResultsData[] FreeGames)
    : RoundResult(Win);
