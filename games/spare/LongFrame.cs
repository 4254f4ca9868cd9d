using System.Collections;
using Engine;

namespace Cascades;

/// <summary>Animations and particles that start together, the particles a frame later, for a scene that wants them.</summary>
public sealed class LongFrame : Component
{
    // set by the scene

    public List<ClipPlayer> m_Ani { get; } = [];

    public List<Particles> m_ParticleSystem { get; } = [];

    public void Play() => Run(Begin());

    public void Stop()
    {
        StopRoutines();
        m_Ani.ForEach(player => player.Stop());
        m_ParticleSystem.ForEach(particles => particles.Stop());
        foreach (var part in m_Ani.Concat<Component>(m_ParticleSystem))
            part.Node.Active = false;
    }

    protected override void OnStart() => Stop();

    private IEnumerator Begin()
    {
        yield return null;
        m_Ani.ForEach(player => player.Node.Active = true);
        m_Ani.ForEach(player => player.Play());
        yield return null;
        m_ParticleSystem.ForEach(particles => particles.Node.Active = true);
        m_ParticleSystem.ForEach(particles => particles.Play());
    }
}
