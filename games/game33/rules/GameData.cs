using Games.Kit;

namespace Game33;

/// <summary>All that one bet has brought.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="Missions">The spin first, then the mermaid's runs.</param>
public sealed record GameData(long? Win, long Money, Mission[] Missions) : RoundResult(Win)
{
    /// <summary>Whose runs follow the spin.</summary>
    public eRunType Runs => HasBonus ? Missions[1].m_RunType : eRunType.eCommon;
}
