using Engine;

namespace GameBase;

/// <summary>A reel whose speed follows a curve over seconds.</summary>
public sealed class Reel : Games.Kit.Reel
{
    // set by the scene

    public int m_iSlotIconTypeCount { get; set; }

    /// <summary>Units a second.</summary>
    public int maxSpeed { get; set; } = 3000;

    /// <summary>The share of the top speed over the seconds since the start.</summary>
    public Curve speedCurve { get; set; } = Curve.Of(Ease.InQuad, 0, 0.08f, 0.3f, 1.05f);

    protected override float NextSpeed(float speed, float seconds) => speedCurve.At(seconds) * maxSpeed * Time.Delta;

    protected override int DrawFiller() => Maths.RandomInt(0, m_iSlotIconTypeCount);
}
