using Engine;
using Games.Kit;

namespace Game24;

/// <summary>The games since the latest bounty, and those that are left of the present one.</summary>
public sealed class Counters
{
    private const int MostRuns = 999;

    private readonly Label run;
    private readonly Label awardTimes;
    private readonly Label caption;

    public Counters(SlotScene kit, float x, float y)
    {
        var podium = kit.Front.AddSprite("podium", x, y, atlas: kit.Bundle).Node;
        run = podium.AddLabel("0", 0, -8, 28, TextStyle.Amount, 92);
        awardTimes = podium.AddLabel("", 0, -8, 28, TextStyle.Gold, 92);
        caption = podium.AddLabel("", 0, 14, 13, TextStyle.Outlined, 96);
    }

    /// <summary>The counter has three digits, and keeps what it shows when they are used up.</summary>
    public void SetRunNum(int games)
    {
        if (games <= MostRuns)
            run.Text = $"{games}";
    }

    /// <summary>The number of the bounty and the games left; outside one the run is shown instead.</summary>
    public void SetAwardTimeNum(int round, int times)
    {
        awardTimes.Text = round > 0 ? $"{round}-{times}" : "";
        run.Node.Active = round == 0;
        caption.Text = round > 0 ? "獎勵局-剩餘" : "距上次獎勵局";
    }
}
