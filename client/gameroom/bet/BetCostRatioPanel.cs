using System.Numerics;
using Engine;

/// <summary>
/// Tells of a bet discount and of the time it has left. It slides half away while the reels turn, and wholly when the
/// discount ends.
/// </summary>
public class BetCostRatioPanel : Component
{
    private const string TIME_TEXT_FORMAT = "{0:00}:{1:00}:{2:00}";
    private const string BET_OFF_TEXT_FORMAT = "{0:0%}";

    private TimeSpan m_timeRemain;
    private Vector3 m_v3OriginPosition;
    private EShowState m_eShowing = EShowState.Hide;
    private float m_fTimer;

    private enum EShowState
    {
        Show,
        HideHalf,
        Hide,
    }

    /// <summary>Below this height a banner that goes is gone.</summary>
    public int m_iInvisiblePositionY { get; set; } = -40;

    public Vector3 m_v3HalfPosition { get; set; } = new(-581, 35, 0);

    public Label m_lblRemainTime { get; set; } = null!;

    public Label m_lblBetOffPercent { get; set; } = null!;

    public Label m_lblBetOffTotalTime { get; set; } = null!;

    /// <summary>In units a second.</summary>
    public float m_fMoveSpeed { get; set; } = 600;

    /// <summary>Asks for the time that the discount has left; the lobby's by default.</summary>
    public Func<TimeSpan> RemainTime { get; set; } =
        () => XMain.instance?.lobby?.Discount.BetCostOffRemainTime ?? TimeSpan.Zero;

    public void Show(float costRatio, string totalTime)
    {
        m_lblBetOffPercent.Text = string.Format(BET_OFF_TEXT_FORMAT, 1 - costRatio);
        m_lblBetOffTotalTime.Text = totalTime;
        Show();
    }

    /// <summary>Comes back with the present time; a discount that is over stays away.</summary>
    public void Show()
    {
        var left = RemainTime();
        if (left <= TimeSpan.Zero)
            return;
        m_timeRemain = left;
        m_eShowing = EShowState.Show;
        Node.Active = true;
        WriteTime();
    }

    public void Hide() => m_eShowing = EShowState.Hide;

    /// <summary>One that is on its way out goes on.</summary>
    public void HideHalf()
    {
        if (m_eShowing == EShowState.Show)
            m_eShowing = EShowState.HideHalf;
    }

    protected override void OnCreated() => m_v3OriginPosition = Node.LocalPosition;

    protected override void OnStart() => Node.Active = m_eShowing != EShowState.Hide;

    protected override void OnUpdate()
    {
        CountDown();
        Move();
    }

    private void CountDown()
    {
        m_fTimer += Time.RealDelta;
        if (m_fTimer < 1)
            return;
        m_timeRemain -= TimeSpan.FromSeconds(m_fTimer);
        m_fTimer = 0;
        if (m_timeRemain < TimeSpan.Zero)
            m_timeRemain = TimeSpan.Zero;
        WriteTime();
    }

    private void Move()
    {
        var step = m_fMoveSpeed * Time.Delta;
        var place = Node.LocalPosition;
        switch (m_eShowing)
        {
            case EShowState.Hide:
                Node.LocalPosition = place with { Y = place.Y - step };
                Node.Active = place.Y - step >= m_iInvisiblePositionY;
                break;
            case EShowState.HideHalf when place.Y > m_v3HalfPosition.Y:
                var lower = place with { Y = place.Y - step };
                Node.LocalPosition = lower.Y > m_v3HalfPosition.Y ? lower : m_v3HalfPosition;
                break;
            case EShowState.Show when place.Y < m_v3OriginPosition.Y:
                var higher = place with { Y = place.Y + step };
                Node.LocalPosition = higher.Y < m_v3OriginPosition.Y ? higher : m_v3OriginPosition;
                break;
        }
    }

    private void WriteTime() =>
        m_lblRemainTime.Text = string.Format(
            TIME_TEXT_FORMAT,
            (int)m_timeRemain.TotalHours,
            m_timeRemain.Minutes,
            m_timeRemain.Seconds
        );
}
