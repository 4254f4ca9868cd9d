using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>A fountain of coins that grows with the win, rings once or twice, and then flies to the panel.</summary>
public sealed class CParticleEffect : Component
{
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
    private int StopTick;

    private enum Status
    {
        Idle,
        Bursting,
        Flying,
    }

    /// <summary>Where the coins come to lie, from the foot of the board.</summary>
    public float Floor { get; set; } = -24;

    /// <summary>Times that of the earth.</summary>
    public float Gravity { get; set; } = 0.8f;

    /// <summary>Only coins with less life left, in seconds, fly to the panel.</summary>
    public float m_fTransTime { get; set; } = float.MaxValue;

    /// <summary>The frames at which the ringing begins and ends; without them the amount decides.</summary>
    public (int Start, int Stop)? Ticks { get; set; }

    /// <summary>A great amount starts the ringing a second time.</summary>
    public bool RingsTwice { get; set; } = true;

    /// <summary>What the game changes about the usual burst of an amount.</summary>
    public Func<CoinBurst, CoinBurst> Adjust { get; set; } =
        burst => burst.From < 500 ? burst with { Rate = 10 } : burst;

    /// <summary>The form whose coins last two seconds, ring in loops, and follow each other to the panel.</summary>
    public static CParticleEffect CreateRinging(SlotScene kit, SoundHolder player, Cues cues)
    {
        var effect = Create(kit, player, cues with { Loops = true });
        (effect.m_fTransTime, effect.Adjust) = (1, burst => burst with { Life = 2 });
        return effect;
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
        var burst = Adjust(CoinBurst.Of(amount));
        burst.Throw(m_ParticleSys, Gravity);
        var lift = isSlotGame ? 0 : 36;
        (m_ParticleSys.Node.LocalPosition, m_ParticleSys.Floor) = (new(0, lift, 0), Floor - lift);
        (StartTick, StopTick) =
            Ticks
            ?? amount switch
            {
                < 10 => (5, 25),
                < 500 => (3, 25),
                < 20_000 => (3, 50),
                _ => (1, 2 * burst.SecondSoundFrame),
            };
        (RepeatTick, Timer, m_iStatus) = (burst.SecondSoundFrame, 0, Status.Bursting);
        if (cues.Burst != null)
            player.PlaySound(cues.Burst);
    }

    public void MoveToTarget()
    {
        (m_ParticleSys.Floor, m_iStatus) = (Abyss, Status.Flying);
        m_ParticleSys.Stop();
        EndRinging(cues.Flight);
    }

    public void Reset()
    {
        m_ParticleSys.Clear();
        (m_ParticleSys.Node.Active, m_iStatus) = (false, Status.Idle);
        EndRinging(null);
    }

    protected override void OnUpdate()
    {
        if (m_iStatus == Status.Flying)
            CoinBurst.DrawIn(m_ParticleSys, m_tmTarget, m_fTransTime, Pull);
        if (m_iStatus != Status.Bursting)
            return;
        if (++Timer == StartTick)
            player.PlaySound(cues.Ring, cues.Loops);
        else if (Timer == RepeatTick && RingsTwice)
            player.PlaySound(cues.SecondRing ?? cues.Ring, cues.Loops);
        else if (Timer == StopTick && cues.End != null)
            EndRinging(cues.End);
    }

    private void EndRinging(string? last)
    {
        if (cues.Fades && player.IsPlaying(cues.Ring))
            player.FadeOutSound(cues.Ring);
        if (cues.Loops)
            player.StopSoundEverywhere(cues.Ring);
        if (last != null)
            player.PlaySound(last);
    }

    /// <summary>The names of its sounds.</summary>
    public sealed record Cues(string? Burst, string Ring, string? Flight = null, string? SecondRing = null)
    {
        /// <summary>The ring goes on until <see cref="End"/>, or until the coins fly.</summary>
        public bool Loops { get; init; }

        /// <summary>It dies away over a second, and does not break off.</summary>
        public bool Fades { get; init; }

        public string? End { get; init; }
    }
}
