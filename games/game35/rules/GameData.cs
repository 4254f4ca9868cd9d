using Games.Kit;

namespace Game35;

/// <summary>All that one bet has brought.</summary>
/// <param name="FinalMoney">The player's after the round.</param>
/// <param name="Couples">Of the wedding; none without one.</param>
/// <param name="FreeGames">None, or three.</param>
public sealed record GameData(
    long FinalMoney,
    long ServerWin,
    CMission Mission,
    CSingleBonus[] Couples,
    CMission[] FreeGames
) : RoundResult(ServerWin)
{
    public const int FreeGameCount = 3;
}
