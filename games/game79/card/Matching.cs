using Engine;
using static Game79.BaseDataType;

namespace Game79;

/// <summary>Lays out a small game in which a cell wins that shows the same as the target.</summary>
public static class Matching
{
    /// <returns>What the target shows, and each item.</returns>
    public static (int Target, int[] Items) Lay(IReadOnlyList<RecordAllItemMoney> items, Values values)
    {
        var wins = items.Count(item => item.isWin);
        // losing cells may share a picture, as long as they would not promise more than the first prize together
        var alike = GetSameItemCount(items.Count - wins, items);
        if (wins > 0)
        {
            var target = values.Take();
            return (
                target,
                [
                    .. items.Select(
                        (item, i) =>
                            item.isWin ? target
                            : i > alike ? values.Take()
                            : values.Free()
                    ),
                ]
            );
        }
        var first = values.Take();
        int[] shown = [.. items.Select((_, i) => i == 0 || i <= alike ? first : values.Take())];
        return (values.Free(), shown);
    }

    private static int GetSameItemCount(int count, IReadOnlyList<RecordAllItemMoney> items)
    {
        do count--;
        while (
            count > 0
            && items.Take(count).Sum(item => (long)item.itemMoney * Math.Max(1, item.rate)) > items[0].firstPrize
        );
        return count > 0 ? Maths.RandomInt(0, count) : 0;
    }
}
