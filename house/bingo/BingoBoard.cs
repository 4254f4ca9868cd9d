namespace House;

/// <summary>A card of five by five, and the numbers drawn on it. They begin with that of the free cell in the middle.</summary>
internal sealed record BingoBoard(byte[] Numbers, byte[] Rewarding, byte[] Drawn)
{
    private const int Side = 5;
    private const int InColumn = 10;
    private const int Middle = 12;
    private const int RewardCells = 3;

    private static readonly int[][] Lines =
    [
        .. Enumerable.Range(0, Side).SelectMany(i => new[] { Line(i * Side, 1), Line(i, Side) }),
        Line(0, Side + 1),
        Line(Side - 1, Side - 1),
    ];

    public static BingoBoard Deal(Random random)
    {
        var columns = Enumerable
            .Range(0, Side)
            .Select(column =>
                Shuffled(Enumerable.Range(column * InColumn + 1, InColumn).Select(number => (byte)number))
            )
            .ToArray();
        byte[] numbers = [.. Enumerable.Range(0, Side * Side).Select(cell => columns[cell % Side][cell / Side])];
        return new(numbers, Shuffled(numbers.Where((_, cell) => cell != Middle))[..RewardCells], [numbers[Middle]]);

        byte[] Shuffled(IEnumerable<byte> items)
        {
            var all = items.ToArray();
            random.Shuffle(all);
            return all;
        }
    }

    /// <summary>
    /// With one more ball, which has not been drawn before. Five in six are taken from the card's own numbers: by plain
    /// chance a bingo needs 27 balls, and hardly anybody would see the later stages.
    /// </summary>
    public BingoBoard Draw(Random random)
    {
        var all = Enumerable.Range(1, Side * InColumn).Select(number => (byte)number);
        var left = (random.Next(6) > 0 ? Numbers : all).Except(Drawn).ToArray();
        return this with { Drawn = [.. Drawn, left[random.Next(left.Length)]] };
    }

    public bool HasLine() => Missing().Any(line => line.Length == 0);

    /// <summary>The numbers that would complete a line.</summary>
    public byte[] Ready() => [.. Missing().Where(line => line.Length == 1).Select(line => line[0]).Distinct()];

    private static int[] Line(int first, int step) => [.. Enumerable.Range(0, Side).Select(i => first + i * step)];

    private IEnumerable<byte[]> Missing() =>
        Lines.Select(line => line.Select(cell => Numbers[cell]).Except(Drawn).ToArray());
}
