using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>A fountain of coins that grows with the win, rings once or twice, and then flies to the panel all at once.</summary>
public sealed class CParticleEffect : Component
{
    private const float Gravity = 0.8f;
    private const float Floor = -24;
    private const float Abyss = -1000;

    /// <summary>The share of its way that a flying coin covers each frame.</summary>
    private const float Pull = 0.35f;

    private Particles m_ParticleSys = null!;
    private Node m_tmTarget = null!;
    private SoundHolder player = null!;
    private Cues cues = null!;
    private Status m_iStatus;
    private int Timer;
    private int StartTick;
    private int RepeatTick;

    private enum Status
    {
        Idle,
        Bursting,
        Flying,
    }

    /// <summary>The coins rise from the foot of the board.</summary>
    public static CParticleEffect Create(SlotScene kit, SoundHolder player, Cues cues) =>
        kit.Front.Add<CParticleEffect>(effect =>
        {
            (effect.player, effect.cues, effect.m_tmTarget) = (player, cues, SlotScene.AddWinTarget(kit.Front));
            effect.m_ParticleSys = kit.Front.AddNode("Fountain", 0, -kit.Shape.Size.Y / 2).AddCoins();
            effect.m_ParticleSys.Spread = new(260, 20);
            effect.Reset();
        });

    /// <param name="isSlotGame">Otherwise the fountain stands a little higher.</param>
    public void PlayParticle(long amount, bool isSlotGame = true)
    {
        var burst = CoinBurst.Of(amount);
        (amount < 500 ? burst with { Rate = 10 } : burst).Throw(m_ParticleSys, Gravity);
        var lift = isSlotGame ? 0 : 36;
        (m_ParticleSys.Node.LocalPosition, m_ParticleSys.Floor) = (new(0, lift, 0), Floor - lift);
        StartTick = amount switch
        {
            < 10 => 5,
            < 20_000 => 3,
            _ => 1,
        };
        (RepeatTick, Timer, m_iStatus) = (burst.SecondSoundFrame, 0, Status.Bursting);
        player.PlaySound(cues.Burst);
    }

    public void MoveToTarget()
    {
        (m_ParticleSys.Floor, m_iStatus) = (Abyss, Status.Flying);
        m_ParticleSys.Stop();
        if (cues.Flight != null)
            player.PlaySound(cues.Flight);
    }

    public void Reset()
    {
        m_ParticleSys.Clear();
        (m_ParticleSys.Node.Active, m_iStatus) = (false, Status.Idle);
    }

    protected override void OnUpdate()
    {
        if (m_iStatus == Status.Flying)
            CoinBurst.DrawIn(m_ParticleSys, m_tmTarget, float.MaxValue, Pull);
        if (m_iStatus != Status.Bursting)
            return;
        if (++Timer == StartTick)
            player.PlaySound(cues.Ring);
        else if (Timer == RepeatTick)
            player.PlaySound(cues.SecondRing ?? cues.Ring);
    }

    /// <summary>The names of its sounds.</summary>
    public sealed record Cues(string Burst, string Ring, string? Flight = null, string? SecondRing = null);
}
