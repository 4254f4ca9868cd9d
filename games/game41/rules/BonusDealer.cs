using Games.Kit;
using static Game41.BonusGameRoundData;

namespace Game41;

/// <summary>
/// Draws the rounds of a bonus. In each of them one row surely wins, or gets something else than a number; the first round
/// always wins. Only the end has no further round behind it.
/// </summary>
public static class BonusDealer
{
    /// <summary>How many rows are open at first, and the level of each.</summary>
    private static readonly Deck FirstRows = Deck.Of(0, 5, 5);
    private static readonly Deck FirstLevels = Deck.Of(0, 5, 4, 1);

    /// <summary>What one of a round's rows gets: a number, a new row, a level more, the top level for all, the end.</summary>
    private static readonly Deck[] Turns =
    [
        .. Enumerable.Range(1, 12).Select(round => Deck.Of(34, 24, 18, 3, 9 + 4 * round)),
    ];

    /// <summary>At which level a new row opens.</summary>
    private static readonly Deck NewLevels = Deck.Of(0, 30, 28, 18, 11, 6, 4, 3);

    public static byte[] Deal(Random random)
    {
        List<int> levels = [.. Enumerable.Range(0, FirstRows.Draw(random)).Select(_ => (int)FirstLevels.Draw(random))];
        List<byte> bytes = [(byte)levels.Count, .. levels.Select(level => (byte)level)];
        for (var (turn, last, round) = (0, 0, 0); last != GameOver; (last, round) = (turn, round + 1))
        {
            var numbers = last == LevelMax ? NotGet4 : NotGet4 - 2;
            var results = levels.Select(_ => (byte)random.Next(1, numbers + 1)).ToArray();
            var row = random.Next(levels.Count);
            turn = (round == 0 ? 0 : (int)Turns[Math.Min(round, Turns.Length) - 1].Draw(random)) switch
            {
                1 when levels.Count < Rows => UnLock1 - 1 + NewLevels.Draw(random),
                // a row that plays at the top has no level above it
                2 when last != LevelMax && levels[row] < MaxLevel - 1 => LevelUp,
                3 => LevelMax,
                4 => GameOver,
                _ => 2 * random.Next(1, numbers / 2 + 1),
            };
            results[row] = (byte)turn;
            bytes.AddRange(results);
            if (turn == LevelUp)
                levels[row]++;
            else if (IsUnlock(turn))
                levels.Add(turn - UnLock1 + 1);
        }
        return [.. bytes];
    }
}
