using Engine;

namespace Game.Tool;

/// <summary>The older fountain of coins, which counts frames and pulls the coins in one by one.</summary>
public sealed class CoinEffect : Component
{
    private const int m_iStartTick = 15;

    /// <summary>Coins with less life left, in seconds, are pulled to the end point.</summary>
    private const float m_fTransitionTime = 1;

    /// <summary>The share of its way that a coin is pulled each frame.</summary>
    private const float m_v2ClosingVector = 0.3f;
    private const float m_fGravity = 0.8f;
    private const float Abyss = -1000;
    private const long HandfulWin = 10;

    private ECoinState m_eState;
    private int m_iTick;
    private int m_iRepeatTick;

    private enum ECoinState
    {
        Idle,
        Erupting,
        Closing,
    }

    // set by the scene

    public Particles m_psCoins { get; set; } = null!;

    /// <summary>The height on which coins bounce.</summary>
    public float m_fSurfaceYPosition { get; set; } = -265;

    public Node m_tfEndPoint { get; set; } = null!;

    public Sound? m_acGold1 { get; set; }

    public Sound? m_acGold2 { get; set; }

    /// <summary>When the second sound takes over, an odd number: each frame counts two.</summary>
    public int m_iStopTick { get; set; } = 61;

    /// <summary>Such a win throws a handful of coins, whatever its amount.</summary>
    public Func<long, bool> IsSmall { get; set; } = _ => false;

    public void init() => reset();

    public void reset()
    {
        m_psCoins.Clear();
        m_psCoins.Node.Active = false;
        m_psCoins.Floor = m_fSurfaceYPosition;
        m_eState = ECoinState.Idle;
    }

    public void playParticle(long win)
    {
        var burst = CoinBurst.Of(IsSmall(win) ? Math.Min(win, HandfulWin) : win);
        burst.Throw(m_psCoins, m_fGravity);
        (m_iRepeatTick, m_eState, m_iTick) = (burst.SecondSoundFrame, ECoinState.Erupting, 0);
    }

    /// <summary>Pulls the coins in until the next reset.</summary>
    public void moveToTarget()
    {
        m_psCoins.Floor = Abyss;
        m_psCoins.Stop();
        m_eState = ECoinState.Closing;
    }

    protected override void OnUpdate()
    {
        if (m_eState == ECoinState.Closing)
            CoinBurst.DrawIn(m_psCoins, m_tfEndPoint, m_fTransitionTime, m_v2ClosingVector);
        if (m_eState != ECoinState.Erupting)
            return;
        // the frames are counted by twos
        m_iTick++;
        if (m_iTick == m_iStartTick || m_iTick == m_iRepeatTick)
            OptionalSound.Play(m_acGold1);
        if (m_iTick == m_iStopTick)
        {
            OptionalSound.Stop(m_acGold1);
            OptionalSound.Play(m_acGold2);
        }
        m_iTick++;
    }
}
