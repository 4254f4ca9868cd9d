using Games.Kit;

namespace Game28;

/// <summary>What lines pay. Only the house asks: the client shows what it is told.</summary>
public static class Pays
{
    private static readonly int[] Lines = Tables.Load<int>(28, "pays.txt")[0];

    /// <summary>In parts of the bet, of which there are as many as lines.</summary>
    public static int OfLine(int kind) => Lines[kind];

    /// <summary>Finds the lines of a board, marks their cells and adds up what they pay.</summary>
    public static Step Judge(int[] kinds, int act)
    {
        var lines = Array.FindAll(Plate.Lines, line => KindOf(line) != Plate.None);
        var marks = new bool[kinds.Length];
        foreach (var cell in lines.SelectMany(line => line))
            marks[cell] = true;
        return new(kinds, marks, lines.Sum(line => OfLine(KindOf(line))), act);

        int KindOf(int[] line) => Plate.JudgeLine(Array.ConvertAll(line, cell => kinds[cell]));
    }
}
