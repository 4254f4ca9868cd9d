/*
 * Shortcuts on Particles: emission is switched by playing or stopping the system itself, while the
 * rate is passed straight through to its own property.
 */
using Engine;

namespace Utility;

public static class ParticleSystemExtension
{
    public static void EnableEmission(this Particles particles, bool enabled)
    {
        if (enabled)
            particles.Play();
        else
            particles.Stop();
    }

    public static void SetEmissionRate(this Particles particles, float emissionRate) => particles.Rate = emissionRate;

    public static float GetEmissionRate(this Particles particles) => particles.Rate;
}
