using Engine;

/// <summary>Sizes a node's particles by the shape of the screen, for effects that were made for 16:9.</summary>
public abstract class ParticleSizeByAspect : Component
{
    /// <summary>The most by which a wide screen enlarges them.</summary>
    protected abstract float Limit { get; }

    protected float Factor =>
        Math.Min(Limit, Screen.CanvasWidth / Screen.CanvasHeight / (Screen.DesignWidth / Screen.DesignHeight));

    protected override void OnCreated()
    {
        var particles = Node.Need<Particles>();
        particles.Size = (particles.Size.Min * Factor, particles.Size.Max * Factor);
    }
}

/// <summary>Scales the whole effect down on a narrow screen, not only its particles.</summary>
public sealed class UIParticleSystemScaleSet : ParticleSizeByAspect
{
    protected override float Limit => 1;

    protected override void OnCreated() => Node.LocalScale *= Factor;
}

namespace Jux
{
    /// <summary>Smaller particles on a narrow screen.</summary>
    public sealed class ParticleAdjuster : ParticleSizeByAspect
    {
        protected override float Limit => 1;
    }
}

namespace Utility
{
    /// <summary>Smaller particles on a narrow screen, and larger ones on a wide screen.</summary>
    public sealed class ParticleScaleOffset : ParticleSizeByAspect
    {
        protected override float Limit => float.MaxValue;
    }
}
