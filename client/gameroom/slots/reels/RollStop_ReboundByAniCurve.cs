using Engine;

namespace Public;

/// <summary>Lets a reel that has reached its stop swing along a curve until it rests.</summary>
/// <param name="roolStopSetting">The curve and its time.</param>
/// <param name="amplitude">The distance that a curve value of 1 stands for: a cell's height.</param>
public sealed class RollStop_ReboundByAniCurve(RollStopSetting roolStopSetting, float amplitude)
{
    private float timer;

    public float ReboundDegree => amplitude;

    /// <summary>Call it before each stop.</summary>
    public void resetEffect() => timer = 0;

    /// <summary>One frame; true once the time is over. The last frame sets the head too.</summary>
    public bool doEffect(ref float head)
    {
        timer += Time.Delta;
        var ratio = timer / roolStopSetting.g_fElasticEffectDuration;
        head = ReboundDegree * roolStopSetting.g_elasticCurve.At(ratio);
        return timer > roolStopSetting.g_fElasticEffectDuration;
    }
}
