using Games.Kit;

namespace Cascades;

/// <summary>
/// A board of the bonus game. An icon wins by ways from the left, without wilds: the multipliers of its cells add up
/// within a reel, and the reels multiply each other.
/// </summary>
public sealed class BonusGameData : Step
{
    /// <summary>Hundredths of the total bet, by the reels that an icon reaches.</summary>
    public static readonly int[] BonusIconBase = [0, 0, 0, 20, 30, 40];

    public BonusGameData(Face[] faces, int betUnit)
        : base(faces)
    {
        foreach (var icon in faces.Where((_, cell) => cell % Columns == 0).Select(face => face.Icon).Distinct())
        {
            var sums = new int[Columns];
            for (var cell = 0; cell < CellCount; cell++)
                sums[cell % Columns] += faces[cell].Icon == icon ? faces[cell].Base : 0;
            var reached = sums.TakeWhile(sum => sum > 0).ToArray();
            if (BonusIconBase[reached.Length] == 0)
                continue;
            m_iScore += reached.Aggregate((long)BonusIconBase[reached.Length] * betUnit, (pay, sum) => pay * sum);
            for (var cell = 0; cell < CellCount; cell++)
                m_IsExplode[cell] |= faces[cell].Icon == icon && cell % Columns < reached.Length;
        }
    }
}
