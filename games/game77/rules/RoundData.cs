namespace Game77;

/// <summary>A round as it is dealt, and what it wins.</summary>
/// <param name="Cells">Column by column, each from the top; also those that a rock covers.</param>
/// <param name="GoldColumns">One in a base round, two in a free one.</param>
/// <param name="RockColumns">Those that are still locked while it is played.</param>
public sealed record RoundData(int[] Cells, int[] GoldColumns, int[] RockColumns)
{
    public long Score { get; init; }

    /// <summary>The gold columns that have turned wild.</summary>
    public int[] WildColumns { get; init; } = [];

    /// <summary>It breaks the rock of its gold column.</summary>
    public bool IsUnlock { get; init; }

    /// <summary>Rising, each once.</summary>
    public int[] WinCells { get; init; } = [];

    public int GoldColumn => GoldColumns[0];

    public bool IsWild(int column) => WildColumns.Contains(column);

    public bool HasWildLine(int column) => IsWild(column) && WinCells.Any(cell => cell / Ways.Rows == column);
}
