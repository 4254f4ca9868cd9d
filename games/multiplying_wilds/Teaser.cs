using static MultiplyingWilds.RoundData;

namespace MultiplyingWilds;

/// <summary>The reels pause after a wild has won, or after a second bonus icon, and those icons celebrate.</summary>
/// <param name="Column">The last reel that stops before the pause.</param>
public sealed record Teaser(int Column, bool[] Cells, bool HasWild, bool HasBonus)
{
    /// <summary>None for a board whose reels simply stop.</summary>
    public static Teaser? Of(RoundData board)
    {
        var (wild, bonus) = (WildColumn(board), BonusColumn(board));
        if ((wild ?? bonus) is not { } column)
            return null;
        var (icons, winning, hasBonus) = (board.m_IconsData, board.m_bIsShowIcon, bonus <= column);
        bool IsWild(int cell) => cell % Columns <= wild && winning[cell] && WorthOf(icons[cell]) > 0;
        bool IsBonus(int cell) => hasBonus && cell % Columns <= column && icons[cell] == BonusIndex;
        var cells = Enumerable.Range(0, CellCount).ToArray();
        return new(column, [.. cells.Select(cell => IsWild(cell) || IsBonus(cell))], cells.Any(IsWild), hasBonus);
    }

    /// <summary>Where the shortest run with a wild is sure to pay.</summary>
    private static int? WildColumn(RoundData board) =>
        board
            .m_LineData.Where(line => board.MultiplierOf(line) > 1)
            .Min(line => (int?)(line.g_iListLinePosition.Length > 2 ? 2 : 1));

    /// <summary>That of the second bonus icon, unless it is the last.</summary>
    private static int? BonusColumn(RoundData board) =>
        Enumerable
            .Range(0, CellCount)
            .Where(cell => board.m_IconsData[cell] == BonusIndex && cell % Columns < Columns - 1)
            .Select(cell => (int?)(cell % Columns))
            .Order()
            .ElementAtOrDefault(1);
}
