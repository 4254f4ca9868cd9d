using EdgeRuns;

namespace Game246;

public sealed class GameRoot : EdgeRunsRoot
{
    /// <summary>It counts as a bonus only if a board has opened the radar.</summary>
    protected override GameData ReadResult(byte[] payload, int totalBet)
    {
        var result = base.ReadResult(payload, totalBet);
        return result with { HasBonus = result.m_NormalGameData.Any(board => board.m_BonusData.Length > 0) };
    }
}
