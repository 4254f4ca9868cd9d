using Engine;

namespace Game37;

/// <summary>The light in the two glass tubes beside the rings, which rises while something is going on.</summary>
public sealed class CEnergyBar : Component
{
    private const int ENERGY_NUM = 6;
    private const int HighestPulse = 14;

    /// <summary>In place of a time: it rises until it is full.</summary>
    private const int UntilFull = -1;

    private int energy;
    private int energyLimit;
    private int growTime;
    private int timer;
    private int speed;
    private bool isStart;
    private bool isEnd;

    // set by the scene

    public Sprite[] Lights { get; set; } = [];

    /// <param name="speed">Frames after which the light rises by one step more in each frame.</param>
    /// <param name="limit">From which the light of a timed growth falls back. It then rises a little higher.</param>
    public void startGrow(int speed, int limit, int growTime = UntilFull)
    {
        if (isStart)
            return;
        (this.speed, energyLimit, this.growTime) = (speed, limit, growTime);
        (timer, energy, isStart, isEnd) = (0, 0, true, false);
        Fill(0);
    }

    /// <param name="speed">Frames for each step down.</param>
    public void endGrow(int speed)
    {
        if (!isEnd)
            (this.speed, timer, energy, isStart, isEnd) = (speed, 0, ENERGY_NUM, false, true);
    }

    protected override void OnUpdate()
    {
        if (isStart)
            Grow();
        else if (isEnd)
            Sink();
    }

    private void Grow()
    {
        if (growTime == UntilFull ? energy >= ENERGY_NUM : timer > growTime)
        {
            isStart = false;
            Fill(1);
            return;
        }
        energy += timer / speed;
        if (growTime != UntilFull && energy > energyLimit)
        {
            energyLimit = Math.Min(energyLimit + 1, HighestPulse);
            energy -= energyLimit;
        }
        Fill((float)energy / (growTime == UntilFull ? ENERGY_NUM : HighestPulse));
        timer++;
    }

    private void Sink()
    {
        energy = ENERGY_NUM - timer / speed;
        isEnd = energy > 0;
        Fill((float)energy / ENERGY_NUM);
        timer++;
    }

    private void Fill(float share)
    {
        foreach (var light in Lights)
            light.FillAmount = share;
    }
}
