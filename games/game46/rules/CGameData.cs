using Games.Kit;

namespace Game46;

/// <summary>All that one bet has brought.</summary>
/// <param name="m_NormalDatas">The base spin, then the free spins.</param>
/// <param name="m_lServerPlayerMoney">After the round.</param>
public sealed record CGameData(
    long ServerWinMoney,
    long m_lServerPlayerMoney,
    NormalGameData[] m_NormalDatas,
    BonusGameData? m_BonusData
) : RoundResult(ServerWinMoney);

/// <summary>One spin of both windows.</summary>
/// <param name="lWinMoney">Doubled already in a free spin.</param>
public sealed record NormalGameData(int[] ListIcons, LineData[] ListLineData, long lWinMoney)
{
    /// <summary>The wilds on the paying parts of the lines.</summary>
    public int[] ListWild =>
        [
            .. ListLineData
                .SelectMany(line => line.g_iListLinePosition)
                .Where(cell => ListIcons[cell] == CDataMgr.INT_WILD_ICON)
                .Distinct(),
        ];
}

/// <param name="ListIcons">The clues that are looked for.</param>
public sealed record BonusGameData(int[] ListIcons, List<SBonusRound> ListRounds);

/// <param name="ListSlot">The five clues that came.</param>
/// <param name="ListMatchSlot">The places of those that score.</param>
/// <param name="ListMatch">The clues found, each once.</param>
public sealed record SBonusRound(int[] ListSlot, int[] ListMatchSlot, int[] ListMatch, long iWinMoney);
