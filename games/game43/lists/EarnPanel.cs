using Engine;

namespace Game43;

/// <summary>What the player has earned on each area in this shoe.</summary>
public sealed class EarnPanel(Node edge)
{
    private readonly ListSheet sheet = ListSheet.Create(edge, "tab_earn", 64, 320, 7, ["本靴", "輸贏"]);
    private long[] totalEarn = new long[Area.Count];
    private long[] prevEarn = new long[Area.Count];

    /// <summary>The rounds of this shoe in which a bet of his was taken.</summary>
    public int round
    {
        get;
        set
        {
            field = value;
            updatePanel();
        }
    }

    /// <summary>Of the round that is being shown.</summary>
    public long[] singleEarn { get; private set; } = new long[Area.Count];

    /// <summary>Also for a new shoe, in which the server counts from 0 again.</summary>
    public void init()
    {
        (totalEarn, prevEarn, singleEarn) = (new long[Area.Count], new long[Area.Count], new long[Area.Count]);
        round = 0;
    }

    public void updateEarn(long[] earns)
    {
        singleEarn = [.. earns.Zip(prevEarn, (now, before) => now - before)];
        totalEarn = prevEarn = earns;
    }

    public void updatePanel() =>
        sheet.Rows = [
            .. Art.AreaNames.Zip(totalEarn, (name, earn) => (string[])[name, $"{earn:N0}"]),
            ["合計", $"{totalEarn.Sum():N0}"],
            ["下注局數", $"{round}"],
        ];
}
