using Games.Kit;

namespace Games.CoinMeter;

/// <summary>Evaluates boards, for the client and for the house. How free games are won is each game's own.</summary>
public abstract class MeterRules
{
    public const int Width = 6;
    public const int Height = 4;
    public const int Cells = Width * Height;
    public const int BetUnit = 100;

    public const int WILD_INDEX = 0;
    public const int FREE_GAME_INDEX = 11;

    /// <summary>The free-game icon that turns into a wild: golden stag, golden ticket, granny.</summary>
    public const int GOLD_FREE_GAME_INDEX = 12;
    public const int COIN_INDEX = 13;

    /// <summary>So many free-game icons win something.</summary>
    public const int FreeGameIcons = 5;

    private readonly List<int[]> m_listScoreTable;

    protected MeterRules(int game)
    {
        m_listScoreTable = Tables.Load<int>(game, "pays.txt");
        var lines = Tables.Parse<int>(Tables.Read("coin_meter/tables/lines.txt"));
        LineRules = new(lines, [WILD_INDEX], (icon, run) => m_listScoreTable[icon][Width - run])
        {
            Scatters = [FREE_GAME_INDEX, GOLD_FREE_GAME_INDEX, COIN_INDEX],
        };
    }

    /// <summary>They pay in hundredths of the total bet.</summary>
    public LineRules LineRules { get; }

    public IReadOnlyList<int[]> Lines => LineRules.Lines;

    /// <summary>Where a cell of the client's board lies in a message, which goes row by row.</summary>
    public static int ServerIndexOf(int cell) => cell % Height * Width + cell / Height;

    public static bool IsFreeGameIcon(int icon) => icon is FREE_GAME_INDEX or GOLD_FREE_GAME_INDEX;

    /// <param name="board">As the server sends it.</param>
    public RoundData CreateRoundData(byte[] board, int totalBet)
    {
        var (icons, locations) = (new int[Cells], new int[Cells]);
        for (var cell = 0; cell < Cells; cell++)
            icons[cell] = board[ServerIndexOf(cell)];
        var freeGames = FindFreeGame(icons, locations);
        var lines = LineRules.Find(icons);
        var score = lines.Sum(line => (long)line.g_fLineScore) * (totalBet / BetUnit);
        return new(icons, lines, locations, freeGames, score + (long)BetsWonBy(locations) * totalBet);
    }

    /// <summary>Marks the free-game icons that count, and turns cell values that are no icons into icons.</summary>
    /// <returns>The free games that are won.</returns>
    protected abstract int FindFreeGame(int[] icons, int[] locations);

    /// <summary>What the free-game icons themselves pay, in total bets.</summary>
    protected virtual int BetsWonBy(int[] locations) => 0;
}
