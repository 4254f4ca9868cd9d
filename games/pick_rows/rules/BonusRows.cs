using static Games.PickRows.BonusData;

namespace Games.PickRows;

/// <summary>
/// The rows of the bonus. Each holds one blessing; the first has no game over, and each further one a game over in place
/// of one of its odds. A message tells only what the opened lantern holds, and behind a blessing the odds that it wins.
/// </summary>
/// <param name="table">For each row the least and the most odds, a pair for each <see cref="EBonusGameState"/>.</param>
public sealed class BonusRows(IReadOnlyList<int[]> table)
{
    private const int OddesMultiple = 5;

    /// <summary>The house's side: the player's pick is as good as any other.</summary>
    public byte[] Deal(Random random, EBonusGameState state)
    {
        var bytes = new List<int>();
        for (var row = 0; row < MaxLanternCount; row++)
        {
            var odds = DrawOdds(random, row, state, OddsIn(row));
            var opened = random.Next(MaxLanternCount);
            if (opened > odds.Length)
            {
                bytes.Add(GameOver);
                break;
            }
            bytes.AddRange(opened == odds.Length ? [Blessing, .. odds] : [odds[opened]]);
        }
        return [.. bytes.Select(value => (byte)value)];
    }

    /// <summary>The client's side: it makes up what the other lanterns hold.</summary>
    /// <exception cref="FormatException">The bytes hold something that no row can.</exception>
    public BonusData[] Read(byte[] bytes, EBonusGameState state, Random random)
    {
        var rows = new List<BonusData>();
        for (var at = 0; at < bytes.Length; )
        {
            var (row, opened) = (rows.Count, bytes[at++]);
            if (row == MaxLanternCount)
                throw new FormatException("The bonus goes on beyond its last row");
            int[] others;
            if (opened == Blessing)
            {
                if (at + OddsIn(row) > bytes.Length)
                    throw new FormatException($"The blessing in row {row + 1} lacks some of its odds");
                others = [.. Enumerable.Repeat(GameOver, row), .. bytes[at..(at += OddsIn(row))]];
            }
            else
            {
                if (opened != GameOver && OddsIn(row) == 0)
                    throw new FormatException("The last row of the bonus holds no odds");
                var gameOvers = opened == GameOver ? Math.Max(0, row - 1) : row;
                var odds = DrawOdds(random, row, state, MaxLanternCount - 2 - gameOvers);
                others = [.. Enumerable.Repeat(GameOver, gameOvers), Blessing, .. odds];
            }
            random.Shuffle(others);
            rows.Add(new(opened, others));
        }
        return [.. rows];
    }

    private static int OddsIn(int row) => MaxLanternCount - 1 - row;

    private int[] DrawOdds(Random random, int row, EBonusGameState state, int count)
    {
        var (least, most) = (table[row][2 * (int)state], table[row][2 * (int)state + 1]);
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(_ => OddesMultiple * random.Next(least / OddesMultiple, most / OddesMultiple + 1)),
        ];
    }
}
