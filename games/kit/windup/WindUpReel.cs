using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// A reel that first winds up by half a row, then runs down ever faster, brings in its targets from the lowest up, and
/// settles along a curve. Speeds are units a frame.
/// </summary>
public class WindUpReel : Component
{
    /// <summary>The reel runs past its rows at full speed; the curve brings it back.</summary>
    private static readonly RollStopSetting Recoil = new(new Curve((0, -0.3f), (0.55f, 0.04f, Ease.OutQuad), (1, 0)));

    private RollStop_ReboundByAniCurve rebound = null!;
    private Face[] targets = [];
    private float m_fCurrentHead;
    private float m_fCurrentSpeed;
    private int m_iEndCount;

    public enum enuStatus
    {
        NO_ACTION,
        RUN,
        SPEEDUP,
        SLOWDOWN,
        STOP,
        SHOCK,

        /// <summary>A derived reel moves the icons itself.</summary>
        DOWN,
    }

    public enuStatus m_enuStatus { get; protected set; }

    public bool IsAtRest => m_enuStatus == enuStatus.NO_ACTION;

    /// <summary>What the speed gains each frame.</summary>
    public float m_fSpeedUp { get; set; }

    public float m_fMaxSpeed { get; set; }

    /// <summary>Draws what runs by.</summary>
    public Func<Face> Filler { get; set; } = () => default;

    /// <summary>What peeps in from above when the reel has stopped; left to chance without one.</summary>
    public Face? Last { get; set; }

    /// <summary>The icons have reached their rows: the moment for a sound.</summary>
    public Signal Landed { get; } = new();

    /// <summary>One hidden above, the rows from the top, one hidden below.</summary>
    protected List<SlotIcon> m_SlotIconList { get; } = [];

    protected float m_fHeight { get; private set; }

    /// <summary>At which the targets come in.</summary>
    protected virtual float StopSpeed => m_fMaxSpeed;

    public SlotIcon this[int row] => m_SlotIconList[row + 1];

    public void Build(SlotScene kit)
    {
        m_fHeight = kit.Shape.CellHeight;
        rebound = new(Recoil, m_fHeight);
        for (var i = 0; i < kit.Shape.Rows + 2; i++)
        {
            m_SlotIconList.Add(new(Node, kit));
            m_SlotIconList[i].Show(Filler());
        }
        Place();
    }

    public void SetRun() => (m_enuStatus, m_fCurrentSpeed) = (enuStatus.RUN, 1);

    /// <param name="rows">From the top.</param>
    public void SetStop(Face[] rows) =>
        (targets, m_iEndCount, m_enuStatus, m_fCurrentSpeed) = (rows, 0, enuStatus.SLOWDOWN, StopSpeed);

    /// <summary>Where a place of the strip lies when the reel rests.</summary>
    protected float RestOf(int place) => ((m_SlotIconList.Count - 1) / 2f - place) * m_fHeight;

    protected override void OnUpdate()
    {
        switch (m_enuStatus)
        {
            case enuStatus.RUN:
                m_fCurrentSpeed += m_fSpeedUp;
                m_fCurrentHead += m_fCurrentSpeed;
                if (m_fCurrentHead >= m_fHeight / 2)
                    m_enuStatus = enuStatus.SPEEDUP;
                break;
            case enuStatus.SPEEDUP:
                m_fCurrentSpeed = Math.Min(m_fCurrentSpeed + m_fSpeedUp, m_fMaxSpeed);
                if (MoveDown())
                    m_SlotIconList[0].Show(Filler(), isBlurred: true);
                break;
            case enuStatus.SLOWDOWN:
                if (MoveDown())
                    BringInTarget();
                break;
            case enuStatus.STOP:
                m_fCurrentHead -= m_fCurrentSpeed;
                if (m_fCurrentHead <= 0)
                    Land();
                break;
            case enuStatus.SHOCK:
                if (rebound.doEffect(ref m_fCurrentHead))
                    (m_fCurrentHead, m_enuStatus) = (0, enuStatus.NO_ACTION);
                break;
            default:
                return;
        }
        Place();
    }

    /// <summary>True when the lowest place has come round to the top, which happens at most once a frame.</summary>
    private bool MoveDown()
    {
        m_fCurrentHead -= m_fCurrentSpeed;
        if (m_fCurrentHead > 0)
            return false;
        m_fCurrentHead = m_fCurrentHead + m_fHeight > 0 ? m_fCurrentHead + m_fHeight : m_fHeight;
        m_SlotIconList.Insert(0, m_SlotIconList[^1]);
        m_SlotIconList.RemoveAt(m_SlotIconList.Count - 1);
        return true;
    }

    private void BringInTarget()
    {
        m_SlotIconList[0].Show(Last ?? Filler());
        m_SlotIconList[1].Show(targets[^++m_iEndCount]);
        if (m_iEndCount == targets.Length)
            m_enuStatus = enuStatus.STOP;
    }

    private void Land()
    {
        m_enuStatus = enuStatus.SHOCK;
        rebound.resetEffect();
        Landed.Call();
    }

    private void Place()
    {
        for (var i = 0; i < m_SlotIconList.Count; i++)
            m_SlotIconList[i].Y = RestOf(i) + m_fCurrentHead;
    }
}
