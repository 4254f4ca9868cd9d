using Engine;

namespace Games.Kit;

/// <summary>A reel that runs past its rows at full speed when it lands; the curve brings it back.</summary>
public class WindUpReel : Reel
{
    private static readonly Curve Recoil = new((0, -0.3f), (0.55f, 0.04f, Ease.OutQuad), (1, 0));

    public WindUpReel() => m_reelSetting = new() { m_elasticCurve = Recoil, m_fElasticEffectDuration = 0.3f };

    protected override bool RunsFromLift => true;

    /// <summary>As the reel swings, one of them peeps in.</summary>
    protected override void OnLanded() => ShowOutside(DrawFiller(), DrawFiller());
}
