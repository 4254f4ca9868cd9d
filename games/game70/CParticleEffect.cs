using Engine;
using static Game70.SoundMgr.SoundType;

namespace Game70;

/// <summary>The shower of coins with its sounds: the greater the win, the more coins, and the longer they ring.</summary>
public sealed class CParticleEffect : Component
{
    private const float CoinSeconds = 2;
    private const float Gravity = 0.8f;
    private const float Abyss = -1000;

    /// <summary>Coins with less life left, in seconds, are pulled to the target.</summary>
    private const float m_fTransTime = 1;

    /// <summary>The share of its way that a coin is pulled each frame.</summary>
    private const float Pull = 0.22f;

    private (int Start, int Repeat, int Stop) ticks;
    private int timer;
    private Status status;

    private enum Status
    {
        Idle,
        Bursting,
        Flying,
    }

    // set by the scene

    public Particles m_ParticleSys { get; set; } = null!;

    public Node m_tmTarget { get; set; } = null!;

    /// <summary>The height on which coins bounce.</summary>
    public float Plane { get; set; }

    public SoundMgr SoundMgr { get; set; } = null!;

    public void PlayParticle(long win)
    {
        var burst = CoinBurst.Of(win) with { Life = CoinSeconds };
        var (start, stop) = win switch
        {
            < 10 => (5, 25),
            < 500 => (3, 25),
            < 20_000 => (3, 50),
            _ => (1, 70),
        };
        (ticks, timer, status) = ((start, burst.SecondSoundFrame, stop), 0, Status.Bursting);
        burst.Throw(m_ParticleSys, Gravity);
        SoundMgr.PlaySound(GET_GOLD);
    }

    public void MoveToTarget()
    {
        (m_ParticleSys.Floor, status) = (Abyss, Status.Flying);
        m_ParticleSys.Stop();
        EndCoinSound();
    }

    public void Reset()
    {
        m_ParticleSys.Clear();
        (m_ParticleSys.Node.Active, m_ParticleSys.Floor, status) = (false, Plane, Status.Idle);
    }

    protected override void OnCreated() => Reset();

    protected override void OnUpdate()
    {
        if (status == Status.Flying)
            CoinBurst.DrawIn(m_ParticleSys, m_tmTarget, m_fTransTime, Pull);
        if (status != Status.Bursting)
            return;
        timer++;
        if (timer == ticks.Start)
            SoundMgr.PlayMusic(GOLD1, channel: 1);
        if (timer == ticks.Repeat)
            SoundMgr.PlayMusic(GOLD1, channel: 2);
        if (timer == ticks.Stop)
            EndCoinSound();
    }

    private void EndCoinSound()
    {
        SoundMgr.StopMusic(channel: 1);
        SoundMgr.StopMusic(channel: 2);
        SoundMgr.PlaySound(GOLD2);
    }
}
