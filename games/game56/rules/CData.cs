using Games.Kit;

namespace Game56;

/// <summary>All that one bet has brought: the paid board, and then either free games or the chest game.</summary>
/// <param name="Money">The player's, when all this is paid.</param>
/// <param name="m_arySmokeSeat">The cells that smoke spoils in the chest game, in turn.</param>
public sealed record CData(
    long Money,
    long? Win,
    int[] m_LongData,
    FreeRound[] m_SpecialData,
    ChestRound[] m_aryBonusData,
    int[] m_arySmokeSeat
) : RoundResult(Win);
