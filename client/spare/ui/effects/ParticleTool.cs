/*
 * Sends each change of state through doParticle, which sets the flag, the nodes and the effects
 * together. While the flag is set, OnUpdate polls the effects; once none plays, it stops them all
 * and then tells the listener. OnCreated stops them too, so they begin hidden and empty.
 */
using System.Numerics;
using Engine;

namespace Jux;

/// <summary>Plays several particle effects as one and tells when the last has finished.</summary>
public class ParticleTool : Component
{
    public enum EState
    {
        Play,
        Pause,
        Stop,
    }

    public delegate void DOnPlayFinishCallBack();

    public Particles[] m_artParitcleSystem = [];
    public DOnPlayFinishCallBack? g_OnPlayFinishCallBack;

    private bool m_bDetectPlayFinish;

    public void play() => doParticle(EState.Play);

    public void pause() => doParticle(EState.Pause);

    public void stop() => doParticle(EState.Stop);

    public void setPlayPos(Vector3 position) => Node.LocalPosition = position;

    /// <summary>Plays, and is not paused.</summary>
    public bool getIsPlaying() => m_bDetectPlayFinish;

    /// <summary>
    /// True for an empty array as well, so play without effects finishes at the next update.
    /// </summary>
    public bool detectParticleFinish() => !Array.Exists(m_artParitcleSystem, particles => particles.IsPlaying);

    public void changeActive(bool active)
    {
        foreach (var particles in m_artParitcleSystem)
            particles.Node.Active = active;
    }

    public void doParticle(EState state)
    {
        // Pausing clears the flag too, so OnUpdate doesn't look for an end meanwhile.
        m_bDetectPlayFinish = state == EState.Play;
        // A pause leaves the nodes as they are, which keeps halted particles in view.
        if (state != EState.Pause)
            changeActive(state == EState.Play);
        foreach (var particles in m_artParitcleSystem)
            switch (state)
            {
                case EState.Play:
                    particles.Play();
                    break;
                case EState.Pause:
                    particles.Pause();
                    break;
                default:
                    particles.Stop();
                    particles.Clear();
                    break;
            }
    }

    protected override void OnCreated() => stop();

    protected override void OnUpdate()
    {
        if (!m_bDetectPlayFinish || !detectParticleFinish())
            return;
        // Stops first, so that a callback which calls play again isn't undone.
        stop();
        g_OnPlayFinishCallBack?.Invoke();
    }
}
