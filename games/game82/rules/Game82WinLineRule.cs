using Games.Kit;
using static Game82.eGameIcon;

namespace Game82;

public enum eGameIcon
{
    /// <summary>The line falls between two icons.</summary>
    eGI_Non,
    eGI_1Bar,
    eGI_2Bar,
    eGI_3Bar,
    eGI_7Bar,
    eGI_Sliver7,
    eGI_Blue7,
    eGI_Red7,
    eGI_1xWILD,
    eGI_2xWILD,
    eGI_3xWILD,
}

/// <summary>The rules of the one line. The house's side of the game counts with them too.</summary>
public static class Game82WinLineRule
{
    public const int Kinds = (int)eGI_3xWILD;

    /// <summary>The first that fits is paid. Wilds fit every line but those of wilds, and multiply it.</summary>
    private static readonly (eGameIcon[] Icons, float Odds)[] Lines =
    [
        ([eGI_3xWILD], 100),
        ([eGI_2xWILD], 80),
        ([eGI_1xWILD], 50),
        ([eGI_1xWILD, eGI_2xWILD, eGI_3xWILD], 30),
        ([eGI_Red7], 10),
        ([eGI_Blue7], 8),
        ([eGI_Sliver7], 5),
        ([eGI_7Bar], 3),
        ([eGI_3Bar], 1),
        ([eGI_2Bar], 0.8f),
        ([eGI_1Bar], 0.5f),
        ([eGI_Red7, eGI_Blue7, eGI_Sliver7, eGI_7Bar], 0.3f),
        ([eGI_1Bar, eGI_2Bar, eGI_3Bar, eGI_7Bar], 0.2f),
    ];

    public static PayRow[] Pays { get; } =
    [
        .. Lines.Select(
            (line, type) =>
                new PayRow(
                    type,
                    Array.ConvertAll([0, 1, 2], reel => (int)line.Icons[reel % line.Icons.Length]),
                    (decimal)line.Odds
                )
        ),
    ];

    public static bool IsWild(int icon) => icon is >= (int)eGI_1xWILD and <= (int)eGI_3xWILD;

    /// <summary>Its place among the <see cref="Pays"/>; -1 for no win.</summary>
    public static int getWinType(int[] line) =>
        Array.FindIndex(
            Lines,
            type =>
                Array.TrueForAll(
                    line,
                    icon => type.Icons.Contains((eGameIcon)icon) || (IsWild(icon) && !IsWild((int)type.Icons[0]))
                )
        );

    public static float getOdds(int[] line)
    {
        var type = getWinType(line);
        if (type < 0)
            return 0;
        return Array.TrueForAll(line, IsWild)
            ? Lines[type].Odds
            : line.Where(IsWild).Aggregate(Lines[type].Odds, (odds, wild) => odds * (wild - (int)eGI_Red7));
    }
}
