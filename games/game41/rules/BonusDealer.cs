using Games.Kit;
using static Game41.BonusGameRoundData;

namespace Game41;

/// <summary>
/// Draws the rounds of a bonus. In each of them at most one row gets something else than a number, and only the end has no
/// further round behind it.
/// </summary>
public static class BonusDealer
{
    /// <summary>How many rows are open at first, and the level of each.</summary>
    private static readonly Deck FirstRows = Deck.Of(0, 5, 5);
    private static readonly Deck FirstLevels = Deck.Of(0, 8, 2);

    /// <summary>What one of a round's rows gets: a number, a new row, a level more, the top level for all, the end.</summary>
    private static readonly Deck Turns = Deck.Of(53, 12, 18, 2, 15);

    /// <summary>At which level a new row opens.</summary>
    private static readonly Deck NewLevels = Deck.Of(0, 45, 25, 14, 8, 4, 3, 1);

    public static byte[] Deal(Random random)
    {
        List<int> levels = [.. Enumerable.Range(0, FirstRows.Draw(random)).Select(_ => (int)FirstLevels.Draw(random))];
        List<byte> bytes = [(byte)levels.Count, .. levels.Select(level => (byte)level)];
        for (var (turn, last) = (0, 0); last != GameOver; last = turn)
        {
            var numbers = last == LevelMax ? NotGet4 : NotGet4 - 2;
            var results = levels.Select(_ => (byte)random.Next(1, numbers + 1)).ToArray();
            var row = random.Next(levels.Count);
            turn = Turns.Draw(random) switch
            {
                1 when levels.Count < Rows => UnLock1 - 1 + NewLevels.Draw(random),
                2 when levels[row] < MaxLevel - 1 => LevelUp,
                3 => LevelMax,
                4 => GameOver,
                _ => results[row],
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
