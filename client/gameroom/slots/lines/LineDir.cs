using System.Numerics;
using Engine;

namespace Public;

/// <summary>The arrow at a line's end, with copies behind it that slide into it when the line has ended.</summary>
public sealed class LineDir : Component
{
    /// <summary>Frames that the arrow takes to fade.</summary>
    public const int m_DirUpdateTick = 6;

    private const int TrailStep = 10;
    private const float TrailAlpha = 0.2f;

    private readonly List<TrailUnit> m_Trails = [];
    private bool m_bIsRunEnd;
    private int m_iTimer;

    // set by the scene

    public int m_iTrailCount { get; set; }

    /// <summary>One copy: a sprite.</summary>
    public Template m_TrailPrefab { get; set; } = null!;

    // it may be reset before it is shown for the first time
    private Sprite m_Dir => field ??= Node.Need<Sprite>();

    public void SetRunEnd() => (m_bIsRunEnd, m_iTimer) = (true, 0);

    /// <summary>Puts arrow and copies back as they were.</summary>
    public void Reset()
    {
        m_bIsRunEnd = false;
        Show(0);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < m_iTrailCount; i++)
        {
            var sprite = m_TrailPrefab.Create<Sprite>(Node);
            sprite.Depth = i;
            m_Trails.Add(new(sprite, -TrailStep * (i + 1), (m_iTrailCount - i) * TrailAlpha));
        }
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (m_bIsRunEnd && m_iTimer <= m_DirUpdateTick)
            Show(m_iTimer++ / (float)m_DirUpdateTick);
    }

    private void Show(float share)
    {
        m_Dir.Alpha = 1 - share;
        foreach (var trail in m_Trails)
            trail.Show(share);
    }

    /// <param name="m_iInitX">Where it rests.</param>
    private sealed record TrailUnit(Sprite m_Sprite, int m_iInitX, float m_fInitAlpha)
    {
        public void Show(float share)
        {
            m_Sprite.Node.LocalPosition = new Vector3(m_iInitX * (1 - share), 0, 0);
            m_Sprite.Alpha = m_fInitAlpha * (1 - share);
        }
    }
}
