using static Game37.Dial;

namespace Game37;

/// <summary>Plays rounds: the house finds out with it what to send, and the client what it has got.</summary>
public static class CGameAnalysis
{
    /// <summary>
    /// In the bonus game gems that win burst: those before them move on along their ring, new ones follow, and the board is
    /// judged again. A gem gets its colour when a line first shows it, and keeps it.
    /// </summary>
    /// <param name="show">Gives a board. It gets the colours of the gems that have been seen before.</param>
    /// <param name="random">For the gems that no line ever shows.</param>
    /// <exception cref="FormatException">A gem has changed its colour, or is none.</exception>
    public static RoundData Play(Func<int?[], int[]> show, long totalBet, bool isBonus, Random random)
    {
        var rings = Enumerable.Range(0, Rings).Select(ring => NewRing(ring, random)).ToArray();
        var cells = (isBonus ? Rings : OpenRings) * Lines;
        List<(Gem[][] Rings, LineWin[] Wins)> boards = [];
        int[] board;
        do
        {
            Gem[] onLines = [.. Enumerable.Range(0, cells).Select(cell => rings[cell / Lines][PlaceOf(cell)])];
            board = show(Array.ConvertAll(onLines, gem => gem.Seen));
            foreach (var (gem, colour) in onLines.Zip(board))
                gem.Show(colour);
            boards.Add((Array.ConvertAll(rings, ring => ring.ToArray()), FindWins(board, totalBet)));
            if (isBonus)
                Burst(rings, boards[^1].Wins, random);
        } while (isBonus && boards[^1].Wins.Length > 0);
        return new(
            [
                .. boards.Select(it => new BoardData(
                    [.. it.Rings.Select(ring => Array.ConvertAll(ring, Gem.ColourOf))],
                    it.Wins
                )),
            ],
            isBonus ? -1 : FindBonusLine(board)
        );
    }

    /// <summary>A board that wins nothing, for rings at rest.</summary>
    public static BoardData PlainBoard(Random random)
    {
        RoundData round;
        do round = Play(seen => [.. seen.Select(_ => random.Next(Wild + 1))], 100, isBonus: false, random);
        while (round.bonusLine >= 0 || round.Boards[0].lineWin.Length > 0);
        return round.Boards[0];
    }

    /// <summary>
    /// Three gems or more of a colour on one line, next to each other or not. Wilds count as every colour, so a line can win
    /// for two of them, but never by themselves.
    /// </summary>
    public static LineWin[] FindWins(int[] board, long totalBet)
    {
        List<LineWin> wins = [];
        for (var line = 0; line < Lines; line++)
        for (var colour = Wild - 1; colour >= 0; colour--)
        {
            var gems = GemsOf(board, line);
            int[] matches =
            [
                .. Enumerable.Range(0, gems.Length).Where(ring => gems[ring] == colour || gems[ring] == Wild),
            ];
            if (matches.Length >= 3 && gems.Contains(colour))
                wins.Add(new(line, colour, matches, PayOf(colour, matches.Length) * totalBet / 10));
        }
        return [.. wins];
    }

    private static int FindBonusLine(int[] board) =>
        Enumerable.Range(0, Lines).LastOrDefault(line => GemsOf(board, line).All(gem => gem == Wild), -1);

    /// <summary>From the innermost ring outwards.</summary>
    private static int[] GemsOf(int[] board, int line) => [.. board.Where((_, cell) => cell % Lines == line)];

    private static int PlaceOf(int cell) => Dial.PlaceOf(cell / Lines, cell % Lines);

    private static List<Gem> NewRing(int ring, Random random) =>
        [.. Enumerable.Range(0, LengthOf(ring)).Select(_ => new Gem(random))];

    private static void Burst(List<Gem>[] rings, LineWin[] wins, Random random)
    {
        foreach (var (ring, line) in wins.SelectMany(win => win.Rings.Select(ring => (ring, win.Line))).Distinct())
        {
            rings[ring].RemoveAt(Dial.PlaceOf(ring, line));
            rings[ring].Insert(0, new(random));
        }
    }

    private sealed class Gem(Random random)
    {
        /// <summary>Of a gem that no line shows.</summary>
        private readonly int any = random.Next(Wild);

        public int? Seen { get; private set; }

        public static int ColourOf(Gem gem) => gem.Seen ?? gem.any;

        public void Show(int colour)
        {
            if (colour is < 0 or > Wild || (Seen ?? colour) != colour)
                throw new FormatException($"A gem of colour {Seen} is now {colour}.");
            Seen = colour;
        }
    }
}
