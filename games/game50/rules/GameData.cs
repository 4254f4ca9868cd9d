using Games.Kit;

namespace Game50;

/// <summary>All that one bet has brought.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="m_NormalGameList">The paid spin, then the free ones.</param>
/// <param name="m_BonusGameList">The respin game's, which is played before the free spins.</param>
public sealed record GameData(long? Win, long Money, NormalData[] m_NormalGameList, BonusData[] m_BonusGameList)
    : RoundResult(Win)
{
    /// <summary>The warlord. He and the ninja pay from two cells on, and lead the respin game.</summary>
    public const int WUZICON = 0;

    public const int NINICON = 1;
    public const int FREEICON = 8;
    public const int WILDICON = 9;
    public const int BONUSICON = 10;
}
