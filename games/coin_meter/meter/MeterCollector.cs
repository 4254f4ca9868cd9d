using System.Collections;
using Engine;

namespace Games.CoinMeter;

/// <summary>The meter on the screen. It counts each coin that arrives, and ends on what the server says.</summary>
public abstract class MeterCollector : Component
{
    private int m_iCount;

    public Meter Meter { get; private set; } = new(0, 0, 0);

    // set by the scene

    public MeterSounds Sounds { get; set; } = null!;

    public Hint m_hint { get; set; } = null!;

    /// <summary>Where the coins fly to.</summary>
    public Node Destination { get; set; } = null!;

    /// <summary>From 0 to 1; a meter without a maximum is empty.</summary>
    protected float Fill => Meter.Maximum == 0 ? 0 : Maths.Clamp01((float)Meter.Amount / Meter.Maximum);

    /// <summary>Seconds before the coins start.</summary>
    protected virtual float g_iAnimationStartTick => 0.06f;

    /// <summary>Seconds after the last one has arrived.</summary>
    protected virtual float g_iCollectCompletedDelay => 0.66f;

    public void SetCoinAmount(Meter meter)
    {
        Meter = meter;
        UpdateMeter();
    }

    public virtual void ResetMeter() => SetCoinAmount(Meter.Emptied());

    /// <param name="target">The server's meter.</param>
    /// <param name="startCoins">Gives the flight of each coin.</param>
    public IEnumerator CollectCoins(Meter target, int coinValue, Func<IEnumerable<IEnumerator>> startCoins)
    {
        if (target.Amount <= Meter.Amount)
        {
            SetCoinAmount(target);
            yield break;
        }
        yield return Wait.Seconds(g_iAnimationStartTick);
        m_iCount = 0;
        foreach (var flight in startCoins())
            Run(Receive(flight, coinValue));
        yield return Wait.While(() => m_iCount > 0);
        SetCoinAmount(target);
        yield return Wait.Seconds(g_iCollectCompletedDelay);
    }

    protected abstract void UpdateMeter();

    protected virtual void PlayCollectEffect() => Destination.Pop(1.35f);

    private IEnumerator Receive(IEnumerator flight, int coinValue)
    {
        m_iCount++;
        yield return flight;
        Sounds.At(Moment.CoinArrived);
        PlayCollectEffect();
        SetCoinAmount(Meter.With(1, coinValue));
        m_iCount--;
    }
}
