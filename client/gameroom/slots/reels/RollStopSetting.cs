using Engine;

namespace Public;

/// <summary>How a reel settles when it has reached its stop.</summary>
/// <param name="g_elasticCurve">The way from the stop, in cell heights, over the share of the time; it ends at 0.</param>
/// <param name="g_fElasticEffectDuration">Seconds.</param>
public sealed record RollStopSetting(Curve g_elasticCurve, float g_fElasticEffectDuration = 0.3f);
