namespace Game33;

/// <summary>Whose run a board belongs to.</summary>
public enum eRunType
{
    eCommon,
    eBonusRed,
    eBonusGold,
}

/// <summary>One board of a round: the spin, or one of the runs that a mermaid has opened.</summary>
/// <param name="m_nScrollIconResult">Column by column.</param>
public sealed record Mission(int[] m_nScrollIconResult, eRunType m_RunType, LineDisplay[] Wins);
