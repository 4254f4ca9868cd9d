namespace Game08;

/// <summary>What a round of nine icons wins. A round lists the reels from the left, and each reel from the top.</summary>
public static class Rules
{
    public const int Rows = 3;
    public const int Cells = 9;
    public const int Jackpots = 3;

    /// <summary>Its line pays nothing; the house begins a bonus with it.</summary>
    public const int Cloud = 11;

    /// <summary>In the order in which they are tried.</summary>
    public static readonly int[][] Lines =
    [
        [0, 3, 6],
        [1, 4, 7],
        [2, 5, 8],
        [0, 4, 8],
        [2, 4, 6],
    ];

    /// <summary>Only the first line that wins counts.</summary>
    /// <returns>Its number from 1 and its icon; both 0 if there is none.</returns>
    public static (int Line, int Icon) GetWinLine(int[] round)
    {
        for (var line = 0; line < Lines.Length; line++)
            if (Lines[line] is var cells && round[cells[0]] == round[cells[1]] && round[cells[1]] == round[cells[2]])
                return (line + 1, round[cells[0]]);
        return (0, 0);
    }

    public static bool IsJackpot(int icon) => icon is >= 1 and <= Jackpots;

    /// <summary>What a line pays, as a multiple of the total bet.</summary>
    public static long TimesOf(int icon) =>
        icon switch
        {
            4 => 40,
            5 => 30,
            6 => 20,
            7 => 15,
            8 => 10,
            9 => 5,
            10 => 3,
            _ => 0,
        };
}
