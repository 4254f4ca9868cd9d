using static Game41.BonusGameRoundData;

namespace Game41;

/// <summary>The bytes of a bonus: how many rows are open, the level of each, and then a result for each open row a round.</summary>
public static class BonusData
{
    /// <summary>Rounds as long as the bytes make sense. A round that is cut off is not played.</summary>
    public static BonusGameRoundData[] Read(byte[] bytes, long totalBet)
    {
        List<BonusGameRoundData> rounds = [];
        var open = bytes.Length > 0 ? Math.Min((int)bytes[0], Rows) : 0;
        var level = new int[Rows];
        for (var row = 0; row < open; row++)
            level[row] = Math.Min((int)bytes.ElementAtOrDefault(row + 1), MaxLevel);
        var hasMaxLevel = false;
        for (var at = open + 1; open > 0 && at + open <= bytes.Length; )
        {
            var result = new int[Rows];
            for (var row = 0; row < open; row++)
                // a 0 pays like the lowest win, so it is shown as that
                result[row] = bytes[at + row] is > 0 and var drawn ? drawn : 2;
            if (result.Any(it => it > GameOver || (!hasMaxLevel && it is NotGet4 or NotGet4 - 1)))
                break;
            at += open;
            rounds.Add(new([.. level.Select(it => hasMaxLevel && it > 0 ? MaxLevel : it)], result, totalBet));
            if (rounds[^1].Has(GameOver))
                break;
            hasMaxLevel = rounds[^1].Has(LevelMax);
            for (var row = 0; row < open; row++)
                if (result[row] == LevelUp && ++level[row] > MaxLevel)
                    return [.. rounds];
            if (rounds[^1].UnlockedLevel is > 0 and var unlocked && open < Rows)
                level[open++] = unlocked;
        }
        return [.. rounds];
    }
}
