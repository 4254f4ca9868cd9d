using Games.Kit;
using static TwinWindows.TwinBoard;

namespace TwinWindows;

/// <summary>What a board wins: lines, free games and the bonus. The games differ in their icons and pays.</summary>
public sealed class TwinRules
{
    private const int BonusIconsNeeded = 8;
    private const int FreeReelsNeeded = 3;

    private readonly List<int[]> pays;
    private readonly LineRules lines;

    public TwinRules(int game, int wild, int free, int bonus)
    {
        (Wild, Free, Bonus, pays) = (wild, free, bonus, Tables.Load<int>(game, "pays.txt"));
        lines = new(Lines, [wild], (icon, length) => Pay(icon, length)) { Scatters = [free, bonus] };
    }

    public int Wild { get; }

    public int Free { get; }

    public int Bonus { get; }

    /// <summary>Times the base bet, which is a hundredth of the total bet.</summary>
    public int Pay(int icon, int length) => length < 3 ? 0 : pays[icon][length - 3];

    public LineData[] FindLines(int[] icons) => lines.Find(icons);

    /// <summary>Only the first, third and fifth reel of each window count.</summary>
    public int[] FreeCells(int[] icons) => [.. CellsOf(icons, Free).Where(cell => StripOf(cell) % Reels % 2 == 0)];

    /// <summary>A game for each free icon, if they stand on three strips or more.</summary>
    public int GetFreeNum(int[] icons) =>
        icons.AsSpan().Count(Free) >= FreeReelsNeeded
        && FreeCells(icons) is var cells
        && cells.DistinctBy(StripOf).Count() >= FreeReelsNeeded
            ? cells.Length
            : 0;

    public bool IsBonusGame(int[] icons) => icons.AsSpan().Count(Bonus) >= BonusIconsNeeded;
}
