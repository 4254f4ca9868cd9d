using Games.Kit;

namespace EdgeRuns;

/// <summary>One turn of the plate's two pointers.</summary>
/// <param name="m_iOutSide">
/// The kind of cell on the ring: up to 6 it wins, 7 leads to the next level, 8 to the top one, 9 ends the game.
/// </param>
/// <param name="m_iInSide">The factor in the middle of the plate.</param>
/// <param name="m_iLevel">On which the turn is played: 1 to 4, or 5 for the top level.</param>
/// <param name="Score">What it wins, in total bets.</param>
public sealed record BonusData(int m_iOutSide, int m_iInSide, int m_iLevel, long Score)
{
    public const int LevelUp = 7;
    public const int ToTop = 8;
    public const int End = 9;
    public const int TopLevel = 5;

    /// <summary>How many factors stand on the plate. The lowest is the level's own number.</summary>
    public const int Factors = 4;

    /// <summary>What the ring's cells up to 6 are worth.</summary>
    public static IReadOnlyList<int> m_BonusBase { get; } = [1, 2, 3, 7, 8, 9, 10];

    /// <summary>Whether the plate can show it.</summary>
    public bool IsPlayable => m_iOutSide <= End && m_iInSide > 0;

    /// <summary>Plays until the end comes, or nothing is left of what was sent.</summary>
    /// <param name="turns">Kind and factor of each turn; asked for with the level that it is played on.</param>
    public static BonusData[] Play(Supply<(int Kind, int Factor)> turns)
    {
        List<BonusData> played = [];
        var (level, saved) = (1, 1);
        while (played is not [.., { m_iOutSide: End }] && turns.TryNext(out var turn, level))
        {
            var score = turn.Kind < m_BonusBase.Count ? m_BonusBase[turn.Kind] * turn.Factor : 0;
            played.Add(new(turn.Kind, turn.Factor, level, score));
            // the top level lasts for one turn
            if (level == TopLevel)
                level = saved;
            if (turn.Kind == LevelUp)
                level = Math.Min(level + 1, TopLevel - 1);
            else if (turn.Kind == ToTop)
                (saved, level) = (level, TopLevel);
        }
        return [.. played];
    }
}
