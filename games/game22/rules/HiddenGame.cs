using static Game22.Rings;

namespace Game22;

/// <summary>What the house tells of a hidden game.</summary>
/// <param name="Roller">Three numbers from 1 to 6 in one byte.</param>
/// <param name="Mask">A bit for each cell that lightning strikes, in the order of the messages.</param>
public readonly record struct HiddenMove(byte Roller, int Mask);

/// <summary>Five equal cubes in a pattern have called the rollers, and lightning gives their icon to more cells.</summary>
/// <param name="Pattern">The cells of the five.</param>
/// <param name="Numbers">On the three rollers, each from 1 to 6.</param>
/// <param name="Struck">In rising order.</param>
public sealed record HiddenGame(int Icon, int[] Pattern, int[] Numbers, int[] Struck)
{
    private const int Faces = 6;

    /// <summary>All three rollers show the same.</summary>
    public bool IsTriple => Numbers.Distinct().Count() == 1;

    public static HiddenGame Read(int icon, int[] pattern, HiddenMove move) =>
        new(
            icon,
            pattern,
            [move.Roller % Faces + 1, move.Roller / Faces % Faces + 1, move.Roller / (Faces * Faces) % Faces + 1],
            [.. m_iCubeContrast.Where((_, place) => (move.Mask >> place & 1) == 1).Order()]
        );

    public static HiddenMove Write(int[] numbers, IEnumerable<int> struck) =>
        new(
            (byte)(numbers[0] - 1 + Faces * (numbers[1] - 1 + Faces * (numbers[2] - 1))),
            struck.Sum(cell => 1 << Array.IndexOf(m_iCubeContrast, cell))
        );
}
