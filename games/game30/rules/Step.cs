namespace Game30;

/// <summary>
/// A plate whose balls have all dropped, and what becomes of them. Balls in lines burst. The others grow each time, and when
/// they have grown three times they burst by themselves; a white one flies off to the bonus game instead.
/// </summary>
/// <param name="Colors">Of the cells, row by row.</param>
/// <param name="Stages">How big the balls are: 1 is a new one.</param>
public sealed record Step(bool IsBonus, int[] Colors, int[] Stages, Line[] Lines)
{
    /// <summary>A white ball; in the bonus game an empty cell.</summary>
    public const int White = 0;

    public const int Colours = 5;
    public const int Side = 6;
    public const int Cells = Side * Side;

    /// <summary>A ball of this size grows once more, and is full.</summary>
    public const int LastStage = 3;

    public long Win => Lines.Sum(line => line.m_iScore);

    /// <summary>The balls that lie on lines.</summary>
    public bool[] Burst { get; } = Mark(Lines.SelectMany(line => line.Cells));

    /// <summary>A white ball takes off. Two that are full at once open one bonus game.</summary>
    public bool OpensBonus => Enumerable.Range(0, Cells).Any(cell => IsFull(cell) && Colors[cell] == White);

    public static Step First(int[] colors, long bet) =>
        new(false, colors, [.. Enumerable.Repeat(1, Cells)], Line.Find(colors, bet));

    /// <summary>A plate of the bonus game, where nothing grows.</summary>
    public static Step Bonus(int[] colors, long bet) => First(colors, bet) with { IsBonus = true };

    /// <summary>Leaves its cell after this step without lying on a line.</summary>
    public bool IsFull(int cell) => Lines.Length > 0 && !IsBonus && !Burst[cell] && Stages[cell] == LastStage;

    /// <summary>Is filled again in the next step.</summary>
    public bool IsGap(int cell) => Burst[cell] || IsFull(cell);

    public Step Next(int[] colors, long bet) =>
        new(false, colors, [.. Stages.Select((stage, cell) => IsGap(cell) ? 1 : stage + 1)], Line.Find(colors, bet));

    private static bool[] Mark(IEnumerable<int> cells)
    {
        var marks = new bool[Cells];
        foreach (var cell in cells)
            marks[cell] = true;
        return marks;
    }
}
