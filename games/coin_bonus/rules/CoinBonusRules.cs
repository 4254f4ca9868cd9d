using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What one coin-bonus game's rules have of their own.</summary>
public sealed record CoinBonusRules
{
    private const int Heading = 1;

    /// <summary>A line of cells for each pay line, from the left.</summary>
    public required string m_taLineRules { get; init; }

    /// <summary>
    /// A row for each icon: 0 if it pays on lines, then its pay for five, four, three, two and one. The jackpot symbol
    /// pays total bets for its number anywhere on the board, the others bets of a line.
    /// </summary>
    public required string m_taScoreRatio { get; init; }

    /// <summary>The icons that blink when they win.</summary>
    public IReadOnlyList<int> m_ilistEnableIconType { get; init; } = [];

    /// <summary>Wilds join into one tall picture only where they help to win; otherwise wherever they stand together.</summary>
    public bool StacksMustWin { get; init; } = true;

    /// <summary>The most that the house's coins are worth, in total bets.</summary>
    public int DearestCoin { get; init; } = int.MaxValue;

    /// <param name="lineCount">The game plays the first of the lines that all these games share.</param>
    public static CoinBonusRules Load(int game, int lineCount)
    {
        var lines = Tables.Read("coin_bonus/tables/lines.txt").Split('\n').Take(Heading + lineCount);
        return new()
        {
            m_taLineRules = string.Join('\n', lines),
            m_taScoreRatio = Tables.Read(game, "pays.txt"),
            DearestCoin = Tables.Load<int>(game, "coins.txt").Max(coin => coin[0]),
        };
    }
}
