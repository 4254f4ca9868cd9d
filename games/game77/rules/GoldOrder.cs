namespace Game77;

/// <summary>Where the gold frames of a spin go, for the house and for the offline maker.</summary>
public static class GoldOrder
{
    /// <summary>The rock columns in the order of the base rounds.</summary>
    /// <param name="lastFirst">Began the spin before, and does not begin this one.</param>
    public static int[] OfRocks(Random random, int lastFirst = -1)
    {
        int[] order = [.. GameData.RockColumns];
        do random.Shuffle(order);
        while (order[0] == lastFirst);
        return order;
    }

    /// <summary>The first free round keeps the last rock's column; after it both frames move on each time.</summary>
    public static int[] OfFreeRound(Random random, RoundData before)
    {
        if (before.GoldColumns is [var rock])
            return [rock, random.Next(2) * 2 + 1];
        int[] others = [.. Enumerable.Range(0, Ways.Columns).Except(before.GoldColumns)];
        random.Shuffle(others);
        return others[..2];
    }
}
