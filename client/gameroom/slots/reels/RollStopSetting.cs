using Engine;

namespace Public;

/// <summary>How a reel settles when it has reached its stop.</summary>
/// <param name="g_elasticCurve">The way from the stop, in cell heights, over the share of the time; it ends at 0.</param>
/// <param name="g_fElasticEffectDuration">Seconds.</param>
public sealed record RollStopSetting(Curve g_elasticCurve, float g_fElasticEffectDuration = 0.3f)
{
    /// <summary>Runs on a little, comes back and settles, as something heavy does.</summary>
    public static readonly RollStopSetting Heavy = new(
        new Curve((0, 0), (0.3f, -0.2f, Ease.OutQuad), (0.72f, 0.035f), (1, 0))
    );
}
