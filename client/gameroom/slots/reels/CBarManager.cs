using Engine;

namespace Public;

/// <summary>
/// The reels of a game. They start before the result is there; it is written into their targets while they run, and
/// then they stop one by one or all together.
/// </summary>
public class CBarManager : Component
{
    /// <summary>The spin began with its targets.</summary>
    protected bool m_bTargetFlag;

    protected int m_iDoneCount;
    private bool isStartingOneByOne;
    private int m_iTargetIndex;
    private int m_iTickTime;

    // set by the scene

    /// <summary>From left to right.</summary>
    public List<CBarUnit> m_listBarUnit { get; set; } = [];

    public Atlas? m_atlas { get; set; }

    /// <summary>The picture of each icon.</summary>
    public string[] m_arySName { get; set; } = [];

    /// <summary>Frames from one reel's start to the next; at least 1.</summary>
    public int m_iDelayPlay { get; set; } = 1;

    /// <summary>Lays the reels side by side and opens the window for them.</summary>
    public bool m_bAutoAdjust { get; set; }

    /// <summary>One array for each reel, from top to bottom. They are kept for good: the reels hold them too.</summary>
    public List<int[]> m_listLineTarget { get; } = [];

    /// <summary>The last reel has come to rest.</summary>
    public Signal m_funFinish { get; } = new();

    /// <param name="type">0 starts the reels one after another, anything else all at once.</param>
    /// <param name="targets">Those of the first reel from top to bottom, then the next; none if they come later.</param>
    public void play(int type, int[]? targets)
    {
        m_bTargetFlag = targets != null;
        if (targets != null)
            SplitTargets(targets);
        (m_iTargetIndex, m_iTickTime, m_iDoneCount) = (0, 0, m_listBarUnit.Count(reel => reel.IsLocked));
        isStartingOneByOne = type == 0;
        if (!isStartingOneByOne)
            for (var i = 0; i < m_listBarUnit.Count; i++)
                StartReel(i);
    }

    public void stopLine(int reel) => m_listBarUnit[reel].setStop();

    public void allStop()
    {
        foreach (var reel in m_listBarUnit)
            reel.setStop();
    }

    public void setRandom()
    {
        foreach (var reel in m_listBarUnit)
            reel.setRandom();
    }

    /// <param name="maxPosition">Ignored, like the next: the games' speed tables have them, the curve has its own.</param>
    /// <param name="targetPosition">Ignored.</param>
    public void setGameSpeedAndUseReboundEffect(
        float runSpeed,
        float speedUp,
        bool useRebound,
        int maxPosition,
        float targetPosition
    )
    {
        foreach (var reel in m_listBarUnit)
        {
            reel.setUseJuxReboundEffect(useRebound);
            reel.setGameSpeed(runSpeed, speedUp);
        }
    }

    /// <summary>Each reel tells when it rests.</summary>
    public virtual void onBarStop()
    {
        if (++m_iDoneCount != m_listBarUnit.Count)
            return;
        m_iDoneCount = 0;
        m_funFinish.Call();
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < m_listBarUnit.Count; i++)
        {
            var reel = m_listBarUnit[i];
            reel.init(this, m_atlas, m_arySName);
            m_listLineTarget.Add(reel.m_aryiTarget);
            if (m_bAutoAdjust)
                reel.Node.LocalPosition = new(i * reel.m_iWidth, 0, 0);
        }
        if (m_bAutoAdjust && m_listBarUnit.Count > 0 && Node.Get<Panel>() is { } window)
            OpenWindow(window, m_listBarUnit[0]);
    }

    protected override void OnUpdate()
    {
        foreach (var reel in m_listBarUnit)
            reel.tick();
        if (!isStartingOneByOne)
            return;
        if (m_iTickTime % m_iDelayPlay == 0)
        {
            StartReel(m_iTargetIndex++);
            isStartingOneByOne = m_iTargetIndex < m_listBarUnit.Count;
        }
        m_iTickTime++;
    }

    private void StartReel(int index) => m_listBarUnit[index].setRun(m_bTargetFlag ? m_listLineTarget[index] : null);

    private void SplitTargets(int[] targets)
    {
        var from = 0;
        foreach (var target in m_listLineTarget)
        {
            Array.Copy(targets, from, target, 0, target.Length);
            from += target.Length;
        }
    }

    private void OpenWindow(Panel window, CBarUnit first)
    {
        var (width, height) = (first.m_iWidth * m_listBarUnit.Count, first.m_iHeight * first.m_iUnitConut);
        window.BaseClip = Rect.Around(default, new(width, height));
        window.ClipOffset = new((width - first.m_iWidth) * 0.5f, -height * 0.5f);
    }
}
