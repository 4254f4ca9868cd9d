using TwinWindows;

namespace Game46;

/// <summary>The rules of the search, and which icons are wild, free and bonus. The base bet is a hundredth of the total bet.</summary>
public static class CDataMgr
{
    public const int INT_WILD_ICON = 10;
    public const int INT_FREE_ICON = 11;
    public const int INT_BONUS_ICON = 12;

    public const int Clues = 20;
    public const int Targets = 15;
    public const int BonusSlots = 5;

    public static TwinRules Rules { get; } = new(46, INT_WILD_ICON, INT_FREE_ICON, INT_BONUS_ICON);

    /// <summary>Times the total bet for each clue found, by round; later rounds keep the last.</summary>
    public static IReadOnlyList<int> m_BonusRatio { get; } = [1, 2, 5, 10, 20, 50, 100, 200];

    public static NormalGameData SetNormalData(int[] icons, int baseBet, bool isFree)
    {
        var lines = Rules.FindLines(icons);
        return new(icons, lines, lines.Sum(line => (long)line.g_fLineScore) * baseBet * (isFree ? 2 : 1));
    }

    /// <summary>Plays the search until a round finds nothing, or all is found. Throws if the digits end before that.</summary>
    /// <param name="digits">The targets, then five clues for each round.</param>
    public static BonusGameData SetBonusData(int[] digits, int baseBet)
    {
        var bonus = new BonusGameData(digits[..Targets], []);
        var remaining = bonus.ListIcons.ToList();
        for (var at = Targets; remaining.Count > 0; at += BonusSlots)
        {
            var slots = digits[at..(at + BonusSlots)];
            int[] found = [.. slots.Distinct().Where(remaining.Remove)];
            int[] scoring = [.. Enumerable.Range(0, BonusSlots).Where(slot => found.Contains(slots[slot]))];
            var ratio = m_BonusRatio[Math.Min(bonus.ListRounds.Count, m_BonusRatio.Count - 1)];
            bonus.ListRounds.Add(new(slots, scoring, found, 100L * baseBet * ratio * scoring.Length));
            if (bonus.ListRounds[^1].iWinMoney == 0)
                break;
        }
        return bonus;
    }
}
