/*
 * Emits confetti from all its systems at a steady rate once started, and stops by itself when the
 * count for each system reaches the maximum. With the defaults that takes about 1.5 seconds (180
 * at 120 a second).
 */
using Engine;

namespace Game251;

/// <summary>The shower of confetti over a prize.</summary>
public sealed class G251WinningParticleControl : Component
{
    private int m_iParticleCount;
    private bool m_bIsEmit;

    public Particles[] m_arySliverParticleSystem { get; set; } = [];

    /// <summary>Of each system, a second.</summary>
    public int m_iPaticleEmitSpeed { get; set; } = 120;

    public int m_iMaxParticles { get; set; } = 180;

    public void StartEmitParticle()
    {
        // A second start during a shower doesn't begin the count again.
        if (m_bIsEmit)
            return;
        (m_bIsEmit, m_iParticleCount) = (true, 0);
    }

    public void StopEmitParticle() => m_bIsEmit = false;

    public void ClearAllParticle()
    {
        StopEmitParticle();
        foreach (var system in m_arySliverParticleSystem)
            system.Clear();
    }

    public void EmitAllPaticle(int count)
    {
        foreach (var system in m_arySliverParticleSystem)
            system.Emit(count);
    }

    /// <summary>
    /// At 60 frames a second this gives 2. At least 1, or very short frames would round to 0 and
    /// the shower would never end.
    /// </summary>
    public int GetEmitCountPerFrame() => Math.Max(1, Maths.RoundHalfEven(Time.Delta * m_iPaticleEmitSpeed));

    protected override void OnCreated()
    {
        foreach (var system in m_arySliverParticleSystem)
            system.Limit = m_iMaxParticles;
    }

    protected override void OnUpdate()
    {
        if (!m_bIsEmit)
            return;
        var count = GetEmitCountPerFrame();
        EmitAllPaticle(count);
        m_iParticleCount += count;
        // Checked after emitting, so the last frame may pass the maximum by part of a step.
        m_bIsEmit = m_iParticleCount < m_iMaxParticles;
    }
}
