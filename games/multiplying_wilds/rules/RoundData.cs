using Games.Kit;

namespace MultiplyingWilds;

/// <summary>One board and all that follows from it. Cells count row by row; pays are hundredths of the total bet.</summary>
public sealed class RoundData
{
    public const int Columns = 5;
    public const int CellCount = 15;
    public const int IconCount = 14;
    public const int Wildx2Index = 9;
    public const int Wildx3Index = 10;
    public const int Wildx5Index = 11;
    public const int BonusIndex = 12;
    public const int JPIndex = 13;

    /// <summary>By the number of jackpot icons; more than five count as five.</summary>
    public static readonly int[] JPBase = [0, 0, 10, 150, 450, 1000];

    /// <summary>Free spins by the number of bonus icons.</summary>
    public static readonly int[] BonusGameCount = [0, 0, 0, 10, 15, 20];

    public static readonly List<int[]> LineMapData = Load("lines.txt");
    private static readonly List<int[]> IconBase = Load("pays.txt");
    private static readonly LineRules Rules = new(LineMapData, [Wildx2Index, Wildx3Index, Wildx5Index], PayOf);

    public RoundData(int[] icons, int betUnit)
    {
        m_IconsData = icons;
        m_LineData = Rules.Find(icons);
        m_iJPBase = JPBase[Math.Min(icons.AsSpan().Count(JPIndex), Columns)];
        m_iBonusCount = BonusGameCount[Math.Min(icons.AsSpan().Count(BonusIndex), Columns)];
        m_lScore = (m_LineData.Sum(line => (long)line.g_fLineScore * MultiplierOf(line)) + m_iJPBase) * betUnit;
    }

    public int[] m_IconsData { get; }

    /// <summary>The lines that win, each with its pay before the wilds multiply it.</summary>
    public LineData[] m_LineData { get; }

    /// <summary>What the jackpot icons pay.</summary>
    public int m_iJPBase { get; }

    /// <summary>The free spins that it awards.</summary>
    public int m_iBonusCount { get; }

    /// <summary>In money.</summary>
    public long m_lScore { get; }

    public bool IsWinning => m_LineData.Length > 0 || m_iJPBase > 0;

    /// <summary>The cells that win on a line.</summary>
    public bool[] m_bIsShowIcon => LineData.CellsOf(m_LineData, CellCount);

    public bool[] m_bIsBonus => Array.ConvertAll(m_IconsData, icon => icon == BonusIndex);

    public bool[] m_bIsJp => Array.ConvertAll(m_IconsData, icon => icon == JPIndex);

    /// <summary>The cells that win on a line or with a jackpot.</summary>
    public bool[] Winners =>
        [.. m_bIsShowIcon.Zip(m_bIsJp, (onLine, isJackpot) => onLine || (isJackpot && m_iJPBase > 0))];

    public int[] WinningLines => Array.ConvertAll(m_LineData, line => line.g_iLineIndex);

    public static float PayOf(int icon, int length) => icon < IconBase.Count ? IconBase[icon][length - 1] : 0;

    /// <summary>0 for an icon that is no wild.</summary>
    public static int WorthOf(int icon) =>
        icon switch
        {
            Wildx2Index => 2,
            Wildx3Index => 3,
            Wildx5Index => 5,
            _ => 0,
        };

    /// <summary>The wilds of a run add up.</summary>
    public int MultiplierOf(LineData line) =>
        Math.Max(1, line.g_iListLinePosition.Sum(cell => WorthOf(m_IconsData[cell])));

    public bool WinsWith(int icon) => Array.Exists(m_LineData, line => line.g_iRepeatIcon == icon);

    private static List<int[]> Load(string table) =>
        Tables.Parse<int>(Tables.Read("multiplying_wilds/tables/" + table));
}
