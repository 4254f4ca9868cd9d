using Games.Kit;

namespace Game30;

/// <summary>Fills the plate with balls. Left to chance most plates would burst for long, so it heeds what lies there already.</summary>
/// <param name="luck">That a ball may complete a line; otherwise it is another one.</param>
public sealed class Pump(Random random, double luck)
{
    /// <summary>Cheap balls are the most common.</summary>
    private static readonly Deck Colours = Deck.Of(0, 7, 6, 5, 4, 3);

    /// <summary>The ways in which lines run, as columns and rows.</summary>
    private static readonly (int, int)[] Ways = [(1, 0), (0, 1), (1, 1), (1, -1)];

    /// <param name="white">That one of the balls is white. Two of them would grow full together.</param>
    public int[] Fill(int[] colors, IEnumerable<int> gaps, double white)
    {
        int[] filled = [.. colors];
        int[] cells = [.. gaps];
        random.Shuffle(cells);
        foreach (var cell in cells)
            filled[cell] = Step.White;
        foreach (var cell in cells.Skip(random.NextDouble() < white ? 1 : 0))
            do filled[cell] = Colours.Draw(random);
            while (CompletesLine(filled, cell) && random.NextDouble() >= luck);
        return filled;
    }

    private static bool CompletesLine(int[] colors, int cell) =>
        Array.Exists(Ways, way => 1 + Count(colors, cell, way, 1) + Count(colors, cell, way, -1) >= Line.Least);

    /// <summary>The balls of the cell's colour that follow it.</summary>
    private static int Count(int[] colors, int cell, (int Column, int Row) way, int sign)
    {
        var (row, column) = Math.DivRem(cell, Step.Side);
        var count = 0;
        while (
            (column += sign * way.Column) is >= 0 and < Step.Side
            && (row += sign * way.Row) is >= 0 and < Step.Side
            && colors[row * Step.Side + column] == colors[cell]
        )
            count++;
        return count;
    }
}
