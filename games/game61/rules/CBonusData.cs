using Engine;

namespace Game61;

/// <summary>One round of the walk. Scores are multiples of the total bet.</summary>
/// <param name="SlotIcons">The six treasures, 0 to 3.</param>
/// <param name="Path">The cells that the god steps on, the one he starts from first.</param>
public sealed record SBonusGameData(int[] SlotIcons, int IDiceNum, int[] Path)
{
    public int IPosIndex => Path[^1];

    /// <summary>The places of the treasures that have come twice or more.</summary>
    public IEnumerable<int> MatchIndexs =>
        Enumerable.Range(0, SlotIcons.Length).Where(bar => SlotIcons.AsSpan().Count(SlotIcons[bar]) > 1);

    public long lSlotScore => MatchIndexs.Sum(bar => CBonusData.m_SlotRatio[SlotIcons[bar]]);

    /// <summary>What the cell adds, or multiplies by; 0 for a bomb, a fork and the start.</summary>
    public long lBonusScore => Math.Max(0, Value) % CBonusData.Bomb;

    public bool IsMult => Value > CBonusData.Bomb;

    public bool IsBomb => Value == CBonusData.Bomb;

    public long WinScore => IsMult ? lSlotScore * lBonusScore : lSlotScore + lBonusScore;

    private int Value => CBonusData.m_GridMap[IPosIndex];
}

/// <summary>The walk over the map: a ring of 36 cells, and two golden paths of four for whoever stops on a fork.</summary>
public sealed class CBonusData
{
    public const int Lives = 3;
    public const int Treasures = 6;
    public const int RingCells = 36;

    /// <summary>Cells below this value add it, cells above multiply by what they have more, and forks are negative.</summary>
    public const int Bomb = 100;

    public static IReadOnlyList<int> m_SlotRatio { get; } = [4, 3, 2, 1];

    // csharpier-ignore
    public static IReadOnlyList<int> m_GridMap { get; } =
    [
        0, 5, 103, 1, 100, 2, 105, 2, 100, 10, 105, 3,
        -1, 100, 3, 1, 110, 1, 5, 1, 103, 100, 1, 10,
        3, 6, 100, -2, 10, 2, 1, 3, 105, 1, 100, 8,
        30, 25, 20, 115,
        110, 20, 15, 120,
    ];

    public List<SBonusGameData> m_listGameData { get; } = [];

    /// <summary>Times the total bet.</summary>
    public long m_lWinMoney => m_listGameData.Sum(round => round.WinScore);

    public int LivesLeft => Lives - m_listGameData.Count(round => round.IsBomb);

    public int Position => m_listGameData.LastOrDefault()?.IPosIndex ?? 0;

    public static int[] Walk(int from, int die)
    {
        var path = new int[die + 1];
        path[0] = from;
        for (var step = 1; step <= die; step++)
            path[step] = path[step - 1] switch
            {
                12 when step == 1 => 36,
                27 when step == 1 => 40,
                35 => 0,
                39 => 25,
                43 => 4,
                var cell => cell + 1,
            };
        return path;
    }

    public void Add(int[] treasures, int die) => m_listGameData.Add(new(treasures, die, Walk(Position, die)));

    public void TestLog()
    {
        foreach (var round in m_listGameData)
        {
            Log.Info($"======== dice:{round.IDiceNum} , Win:{round.WinScore} , Pos:{round.IPosIndex}");
            Log.Info($"===== slotScore:{round.lSlotScore} , BonusScore:{round.lBonusScore} , IsMult:{round.IsMult}");
            Log.Info(string.Join(',', round.SlotIcons));
        }
    }
}
