using static Game28.Plate;

namespace Game28;

/// <summary>A board that has come to rest, and what wins on it.</summary>
/// <param name="Kinds">The suits of its cells.</param>
/// <param name="Marks">The cells that win.</param>
/// <param name="Pay">In parts of the bet, of which there are as many as lines.</param>
/// <param name="Act">The round of the bonus game to which it belongs, or 0.</param>
public sealed record Step(int[] Kinds, bool[] Marks, int Pay, int Act)
{
    /// <summary>Rounds of the bonus game. Each goes on until a board wins nothing.</summary>
    public const int Acts = 3;

    /// <summary>The suit of each line, or none.</summary>
    public int[] ShowLine { get; } =
        Array.ConvertAll(Lines, line => JudgeLine(Array.ConvertAll(line, cell => Marks[cell] ? Kinds[cell] : None)));

    public bool HasLines => Array.Exists(ShowLine, kind => kind != None);

    /// <summary>The cells that vanish.</summary>
    public bool[] Burst => [.. Marks.Select((isMarked, cell) => isMarked && !(Act > 0 && Locked.Contains(cell)))];

    /// <summary>
    /// All boards of a bet: they go on as long as lines win. A line of stars ends the base game and begins three rounds,
    /// whose boards do the same.
    /// </summary>
    /// <param name="next">Gets the round to which the next board belongs.</param>
    public static List<Step> PlayAll(Func<int, Step> next)
    {
        List<Step> steps = [];
        var act = 0;
        do
        {
            var step = next(act);
            steps.Add(step);
            if (act > 0 ? !step.HasLines : step.ShowLine.Contains(Star))
                act++;
            else if (!step.HasLines)
                break;
        } while (act <= Acts);
        return steps;
    }
}
