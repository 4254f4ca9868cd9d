namespace Game40;

/// <summary>One round of the wheel, which stops on a prize, on the way inwards, or on the end.</summary>
/// <param name="m_iLevel">The ring on which it is played, from the outer one.</param>
/// <param name="m_iResult">Up to 9 a prize in total bets, then <see cref="LevelUp"/> and <see cref="GameOver"/>.</param>
/// <param name="m_iScore">What it wins.</param>
public sealed record BonusData(int m_iLevel, int m_iResult, long m_iScore)
{
    public const int LevelUp = 10;
    public const int GameOver = 11;
    public const int Rings = 3;
    public const int Numbers = 8;

    /// <summary>The cells of the ring, clockwise from the top: inwards, four numbers, the end, four numbers.</summary>
    public const int CellsOfRing = 10;

    private const int LevelUpCell = 0;
    private const int GameOverCell = 5;

    /// <summary>Greater numbers than the decoys have.</summary>
    private const int MostDecoy = 8;

    public bool hasLevelUp => m_iResult == LevelUp;

    public bool hasGameOver => m_iResult == GameOver;

    /// <summary>The third way inwards leads to the jackpot.</summary>
    public bool hasJP => hasLevelUp && m_iLevel == Rings - 1;

    /// <summary>The numbers that the ring shows in this round.</summary>
    public int[] LevelNum { get; } = new int[Numbers];

    /// <summary>Where the selector stops.</summary>
    public int Cell { get; private init; }

    public static int CellOfNumber(int number) => number < 4 ? number + 1 : number + 2;

    /// <summary>Reads the rounds up to the one that ends the wheel; what follows it can't be played.</summary>
    /// <param name="random">For the places of the numbers, and for those that are not won.</param>
    /// <param name="results">Throws if they don't end, or if there is no such result.</param>
    public static BonusData[] Read(ReadOnlySpan<byte> results, int totalBet, Random random)
    {
        var rounds = new List<BonusData>();
        var level = 0;
        foreach (var result in results)
        {
            rounds.Add(Create(level, result, totalBet, random));
            if (rounds[^1].hasGameOver || rounds[^1].hasJP)
                return [.. rounds];
            level += result == LevelUp ? 1 : 0;
        }
        throw new FormatException("The wheel does not come to an end");
    }

    private static BonusData Create(int level, int result, int totalBet, Random random)
    {
        if (result is < 1 or > GameOver)
            throw new FormatException($"The wheel has no result {result}");
        var place = random.Next(Numbers);
        var round = new BonusData(level, result, result < LevelUp ? (long)totalBet * result : 0)
        {
            Cell =
                result == LevelUp ? LevelUpCell
                : result == GameOver ? GameOverCell
                : CellOfNumber(place),
        };
        for (var number = 0; number < Numbers; number++)
            round.LevelNum[number] = random.Next(1, MostDecoy + 1);
        if (result < LevelUp)
            round.LevelNum[place] = result;
        return round;
    }
}
