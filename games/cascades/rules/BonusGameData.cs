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
            var ways = new SymbolWays(Reels, cell => faces[cell].Icon == icon ? faces[cell].Base : 0);
            if (BonusIconBase[ways.Length] == 0)
                continue;
            m_iScore += ways.Count * BonusIconBase[ways.Length] * betUnit;
            foreach (var cell in ways.Cells)
                m_IsExplode[cell] = true;
        }
    }
}
