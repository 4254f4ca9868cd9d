using System.Numerics;
using Engine;

namespace Jux;

/// <summary>
/// A burst of coins that flies to a target (a wallet, a counter): ever more coins a frame, then ever fewer; a coin that
/// comes near is drawn in and disappears.
/// </summary>
public class CoinsParticleControl : Component
{
    public delegate void DEffectEndCallBack();

    /// <summary>Distances are counted in half screen heights.</summary>
    private const float HalfScreen = Screen.DesignHeight / 2;

    public Node m_tfTarget = null!;

    /// <summary>How the coins fly until they come near the target.</summary>
    public Particles m_CoinParticleSystem = null!;

    /// <summary>Coins a frame at the height of the burst.</summary>
    public int m_iParticleCountMax = 5;

    /// <summary>How fast the burst swells and dies down.</summary>
    public float m_fStateSpeed = 10;

    /// <summary>From here on a coin is drawn in.</summary>
    public float m_fStartLerpDistance = 1.5f;

    /// <summary>Here it disappears.</summary>
    public float m_fDeadDistace = 0.1f;

    /// <summary>The share of its way that a coin is drawn in a second.</summary>
    public float m_fLerpSpeed = 10;

    private readonly float[] m_fAryParticleCountRatio = RollStop_ReboundEffect.caculateCubicBezierPoint(
        20,
        0.21f,
        0.5f,
        1
    );
    private DEffectEndCallBack? m_onFinished;
    private float m_fTimeToClose = 2;
    private double m_fTimeCount;
    private Vector3 m_v3TargetPos;
    private float m_fParticleState;
    private int m_iParticleCountRatioIndex;
    private bool m_bIsUp = true;
    private bool m_bIsStart;

    /// <summary>
    /// Starts a burst; while one still throws coins, only the seconds after its last coin are taken over.
    /// </summary>
    public void startParticle(float secondsToClose, DEffectEndCallBack? finished = null)
    {
        m_fTimeToClose = secondsToClose;
        if (m_bIsStart)
            return;
        Node.Active = true;
        m_v3TargetPos = m_tfTarget.Position;
        m_fTimeCount = Time.Now;
        (m_bIsUp, m_bIsStart, m_fParticleState, m_iParticleCountRatioIndex) = (true, true, 0, 0);
        m_onFinished = finished;
    }

    protected override void OnCreated() => m_CoinParticleSystem.Stop();

    protected override void OnUpdate()
    {
        if (XMain.instance?.loadingMgr.IsLoading == true)
        {
            Node.Active = false;
            return;
        }
        if (m_bIsStart)
        {
            m_CoinParticleSystem.Emit(
                (int)(m_fAryParticleCountRatio[m_iParticleCountRatioIndex] * m_iParticleCountMax)
            );
            MoveRate();
        }
        if (m_CoinParticleSystem.Live.Length > 0)
        {
            m_fTimeCount = Time.Now;
            DrawIn(m_CoinParticleSystem.Live);
        }
        else if (!m_bIsStart && Time.Now - m_fTimeCount >= m_fTimeToClose)
        {
            m_onFinished?.Invoke();
            // the callback may have started the next burst
            if (!m_bIsStart)
                Node.Active = false;
        }
    }

    /// <summary>A burst that is hidden is over: otherwise it would hold up every later one.</summary>
    protected override void OnDisabled()
    {
        m_bIsStart = false;
        m_CoinParticleSystem.Clear();
    }

    private void MoveRate()
    {
        var table = m_fAryParticleCountRatio;
        var step = m_fStateSpeed * Time.Delta;
        if (m_bIsUp)
        {
            m_fParticleState += step;
            if (m_fParticleState >= table[m_iParticleCountRatioIndex + 1])
                m_iParticleCountRatioIndex++;
            if (m_iParticleCountRatioIndex == table.Length - 1)
                (m_bIsUp, m_fParticleState) = (false, 1);
            return;
        }
        m_fParticleState -= step;
        if (m_fParticleState <= table[m_iParticleCountRatioIndex - 1])
            m_iParticleCountRatioIndex--;
        m_bIsStart = m_iParticleCountRatioIndex > 0;
    }

    private void DrawIn(Span<Particle> coins)
    {
        var place = m_CoinParticleSystem.Node.ToLocal(m_v3TargetPos);
        var target = new Vector2(place.X, place.Y);
        var share = Maths.Clamp01(m_fLerpSpeed * Time.Delta);
        foreach (ref var coin in coins)
        {
            var distance = Vector2.Distance(coin.Position, target) / HalfScreen;
            if (distance <= m_fDeadDistace)
            {
                coin.Life = 0;
            }
            else if (distance <= m_fStartLerpDistance)
            {
                coin.Velocity = Vector2.Zero;
                coin.Position = Vector2.Lerp(coin.Position, target, share);
                coin.Rotation = Maths.Lerp(coin.Rotation, 0, share);
            }
        }
    }
}
