/*
 * Reads and sets a particle system's emission rate by passing straight through to Rate.
 */
using Engine;

namespace Utility;

public static class ParticleSystemExtension
{
    public static void SetEmissionRate(this Particles particles, float emissionRate) => particles.Rate = emissionRate;

    public static float GetEmissionRate(this Particles particles) => particles.Rate;
}
