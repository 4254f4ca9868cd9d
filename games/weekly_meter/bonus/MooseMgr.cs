using System.Collections;
using Engine;

namespace Games.WeeklyMeter;

/// <summary>
/// Moves a leader and three followers from right to left. The follower that has left comes in again with a new label,
/// so the herd has no end. Speeds are units a frame.
/// </summary>
public abstract class MooseMgr : Component
{
    protected const float Distance_Between_Mooses = 700;
    protected const float Initial_Position = 1100;

    private const float m_fTopSpeed = 25;
    private const float m_fMinimumSpeed = 10;
    private const float m_fAcceleration = 2;
    private const float Braking = 0.5f;

    private Routine? running;

    /// <summary>Where the middle follower is, once the leader has gone.</summary>
    private float m_fCenterPosition;

    protected Node m_leadMoose { get; set; } = null!;

    /// <summary>From left to right.</summary>
    protected List<FollowingMoose> m_listMooses { get; } = [];

    /// <summary>From the leader to the first follower.</summary>
    protected abstract float FirstDistance { get; }

    /// <summary>From here on the leader is out of sight.</summary>
    protected abstract float LeaderExit { get; }

    public void ResetMooses() => Node.Active = false;

    /// <summary>Ends when the leader stands in the middle.</summary>
    public IEnumerator WalkInMooses()
    {
        (Node.Active, m_leadMoose.Active) = (true, true);
        foreach (var follower in m_listMooses)
            follower.Reset(RandomLabel());
        SetRunning(true);
        for (var x = Initial_Position; x > 0; x -= m_fTopSpeed)
        {
            FixAllPosition(x);
            yield return null;
        }
        FixAllPosition(0);
        SetRunning(false);
    }

    public void StartMoving() => running = Run(Gallop());

    /// <summary>Two more followers come in, both with this label, and the first of them stops in the middle.</summary>
    public IEnumerator StopAt(int label)
    {
        yield return Wait.While(() => m_leadMoose.Active);
        running?.Stop();
        yield return null;
        for (var (speed, placed) = (m_fTopSpeed, 0); placed < 2 || m_fCenterPosition > 0; )
        {
            if (MoveLeft(speed) is { } follower)
            {
                follower.ShowTarget(label);
                placed++;
            }
            speed = Math.Max(m_fMinimumSpeed, speed - Braking);
            yield return null;
        }
        m_fCenterPosition = 0;
        FixPosition();
        SetRunning(false);
    }

    /// <summary>The middle follower celebrates.</summary>
    /// <returns>Its label, to fly away.</returns>
    public virtual Node Score() => m_listMooses[1].Score();

    public virtual void FadeMooses() { }

    protected abstract void SetRunning(bool isRunning);

    /// <summary>The followers have been put in their places.</summary>
    protected virtual void OnMoved() { }

    private static int RandomLabel() => Maths.RandomInt(1, 10);

    private static void Place(Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };

    private IEnumerator Gallop()
    {
        SetRunning(true);
        for (var (x, speed) = (0f, 0f); x > LeaderExit; )
        {
            speed = Math.Min(m_fTopSpeed, speed + m_fAcceleration);
            FixAllPosition(x -= speed);
            yield return null;
        }
        (m_leadMoose.Active, m_fCenterPosition) = (false, m_listMooses[1].Node.LocalPosition.X);
        while (true)
        {
            MoveLeft(m_fTopSpeed)?.Reset(RandomLabel());
            yield return null;
        }
    }

    /// <returns>The follower that has gone from the front to the end, if any.</returns>
    private FollowingMoose? MoveLeft(float speed)
    {
        FollowingMoose? wrapped = null;
        m_fCenterPosition -= speed;
        if (m_fCenterPosition <= -Distance_Between_Mooses / 2)
        {
            m_fCenterPosition += Distance_Between_Mooses;
            m_listMooses.Add(wrapped = m_listMooses[0]);
            m_listMooses.RemoveAt(0);
        }
        FixPosition();
        return wrapped;
    }

    private void FixAllPosition(float leaderX)
    {
        Place(m_leadMoose, leaderX);
        m_fCenterPosition = leaderX + FirstDistance + Distance_Between_Mooses;
        FixPosition();
    }

    private void FixPosition()
    {
        for (var i = 0; i < m_listMooses.Count; i++)
            Place(m_listMooses[i].Node, m_fCenterPosition + (i - 1) * Distance_Between_Mooses);
        OnMoved();
    }
}
