using Games.Kit;

namespace Cascades;

/// <summary>
/// A board of the base game. A line that wins explodes whole, also behind its run; so do three or more bonus icons. Pays
/// are hundredths of the total bet.
/// </summary>
public sealed class NormalGameData : Step
{
    public const int WildIconIndex = 9;
    public const int BonusIndex = 10;
    public const int LeastBonusIcons = 3;

    public static readonly List<int[]> LineMapData = Load("lines.txt");
    private static readonly List<int[]> IconBase = Load("pays.txt");
    private static readonly LineRules Rules = new(LineMapData, [WildIconIndex], PayOf);

    public NormalGameData(Face[] faces, int betUnit)
        : base(faces)
    {
        m_LineDataList = Rules.Find(Array.ConvertAll(faces, face => face.Icon));
        m_iScore = m_LineDataList.Sum(line => (long)line.g_fLineScore) * betUnit;
        m_IsBonus = Array.ConvertAll(faces, face => face.Icon == BonusIndex);
        StartsBonus = m_IsBonus.AsSpan().Count(true) >= LeastBonusIcons;
        if (StartsBonus)
            m_IsBonus.CopyTo(m_IsExplode, 0);
        foreach (var cell in m_LineDataList.SelectMany(line => LineMapData[line.g_iLineIndex]))
            m_IsExplode[cell] = true;
    }

    public LineData[] m_LineDataList { get; }

    public bool[] m_IsBonus { get; }

    public bool StartsBonus { get; }

    /// <summary>The rounds of the bonus game that it starts, each with its cascade.</summary>
    public List<List<BonusGameData>> m_Bonus { get; } = [];

    /// <summary>The cells that are shown as winners: the lines' runs, and the bonus icons if they count.</summary>
    public bool[] m_IsLine =>
        [
            .. LineData
                .CellsOf(m_LineDataList, CellCount)
                .Select((wins, cell) => wins || (StartsBonus && m_IsBonus[cell])),
        ];

    public long WinWithBonus => m_iScore + m_Bonus.Sum(round => round.Sum(step => step.m_iScore));

    /// <summary>The reel with the second bonus icon, after which the others pause; none if that is the last one.</summary>
    public int? TeaserColumn =>
        Enumerable
            .Range(0, Columns - 1)
            .Cast<int?>()
            .FirstOrDefault(column => BonusCellsUpTo(column!.Value).Count(it => it) >= 2);

    public static float PayOf(int icon, int length) => icon < IconBase.Count ? IconBase[icon][length - 1] : 0;

    public bool[] BonusCellsUpTo(int column) =>
        [.. m_IsBonus.Select((isBonus, cell) => isBonus && cell % Columns <= column)];

    private static List<int[]> Load(string table) => Tables.Parse<int>(Tables.Read("cascades/tables/" + table));
}
