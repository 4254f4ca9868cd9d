using Games.Kit;

namespace Game50;

/// <summary>The game's two boards, of opposite form, and the forty lines of each.</summary>
public static class PayLines
{
    private static readonly List<int[]> Pays = Tables.Load<int>(50, "pays.txt");

    public static BoardForm NormalForm { get; } = new(4, 3, 3, 3, 4);

    public static BoardForm BonusForm { get; } = new(3, 4, 4, 4, 3);

    public static LineRules NormalLines { get; } = Load(NormalForm, "lines.txt");

    public static LineRules BonusLines { get; } = Load(BonusForm, "bonus_lines.txt");

    /// <summary>In hundredths of the total bet. Wilds pay nothing by themselves.</summary>
    public static int PayOf(int icon, int length) => icon < Pays.Count && length > 1 ? Pays[icon][length - 2] : 0;

    /// <param name="unit">A hundredth of the total bet.</param>
    public static long ScoreOf(LineData[] lines, long unit) => lines.Sum(line => (long)line.g_fLineScore) * unit;

    private static LineRules Load(BoardForm form, string name) =>
        new(
            Tables
                .Load<int>(50, name)
                .ConvertAll(rows => rows.Select((row, column) => form.NumberOf(new(column, row))).ToArray()),
            [GameData.WILDICON],
            (icon, length) => PayOf(icon, length)
        );
}
