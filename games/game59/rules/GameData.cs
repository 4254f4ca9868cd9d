using Games.Kit;

namespace Game59;

/// <summary>All that a bet brings.</summary>
/// <param name="m_aryMainResult">The main board.</param>
/// <param name="Bonus">The baseball game, pitch by pitch; none without it.</param>
public sealed record GameData(
    long? Win,
    long m_lFinalPlayerMoney,
    int[] m_aryMainResult,
    SingleMission Main,
    FreeGameMission[] FreeGames,
    BonusGameMission[] Bonus
) : RoundResult(Win);
