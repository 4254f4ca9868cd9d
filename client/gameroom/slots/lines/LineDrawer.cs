using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// The win lines of a game. It builds them once, reveals those that a result names, and tells when all of them are
/// there. A line's number is its place in the list.
/// </summary>
public abstract class LineDrawer : Component
{
    private bool m_bRunningLine;

    // set by the scene

    /// <summary>The picture of every line, from its start to its end.</summary>
    public SpriteInfo? m_sprite { get; set; }

    public Node m_tfLineRoot { get; set; } = null!;

    /// <summary>Rides on the tips; it may carry a <see cref="LineDir"/>.</summary>
    public Template? m_lineDir { get; set; }

    /// <summary>Hides what rode on the tips once all lines are there.</summary>
    public bool m_bIsEndCloseDir { get; set; } = true;

    public int m_iLineWidth { get; set; } = 16;

    public int m_iLineDepth { get; set; }

    /// <summary>Steps in which a line grows.</summary>
    public int m_iMoveCount { get; set; } = 20;

    public float m_fWaitForSecond { get; set; } = 0.01f;

    public Material? m_LineMat { get; set; }

    /// <summary>The lines take them by turns.</summary>
    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    public List<CShowLineBaseMeshEffect> m_listShowLine { get; } = [];

    public List<LineDir> m_listLineDirs { get; } = [];

    /// <summary>All lines that were asked for are there.</summary>
    protected Signal AllEnded { get; } = new();

    /// <summary>No line is growing.</summary>
    public bool getLineShowEnd() => m_listShowLine.TrueForAll(line => line.getLineShowEnd());

    public void addLine(Vector3[] points) => addLine(points, m_sprite, m_lineDir, mirrored: false);

    /// <param name="mirrored">Turns the picture's upper edge to the right of the line's way.</param>
    public virtual void addLine(Vector3[] points, SpriteInfo? sprite, Template? end, bool mirrored)
    {
        var line = GetShowLine(m_listShowLine.Count);
        line.setDestination(points);
        line.setLineWidth(m_iLineWidth * 0.5f);
        line.setSprite(sprite, mirrored);
        line.setLineEnd(end, m_tfLineRoot);
        line.setMoveCount(m_iMoveCount);
        line.setWaitForSecond(m_fWaitForSecond);
        line.SetDelegateShowLineEnd(ShowLineEnd);
        line.init(m_LineMat);
        line.setImageColor(ColorOf(m_listShowLine.Count));
        if (line.GetLineEndObj()?.Get<LineDir>() is { } dir)
            m_listLineDirs.Add(dir);
        m_listShowLine.Add(line);
    }

    /// <summary>A line's object, with nothing set.</summary>
    public CShowLineBaseMeshEffect GetShowLine(int number)
    {
        var node = new Node($"Line{number}", m_tfLineRoot);
        node.Add<MeshWidget>(band => band.Depth = m_iLineDepth);
        return node.Add<CShowLineBaseMeshEffect>();
    }

    /// <summary>Destroys all lines.</summary>
    public void Clear()
    {
        foreach (var line in m_listShowLine)
            line.runDestroy();
        m_listShowLine.Clear();
        m_listLineDirs.Clear();
    }

    public void SetLineActive(List<int> lines, bool active)
    {
        foreach (var line in Existing(lines))
            line.setActive(active);
    }

    public void SetLineAlpha(float alpha)
    {
        foreach (var line in m_listShowLine)
            line.setAlpha(alpha);
    }

    public void SetImgActive(bool active)
    {
        foreach (var line in m_listShowLine)
            line.setImgActive(active);
    }

    public void SetLineSprite(SpriteInfo? sprite)
    {
        foreach (var line in m_listShowLine)
            line.setImageSprite(sprite);
    }

    protected Color ColorOf(int line) => Colors[line % Colors.Count];

    /// <summary>A line has ended.</summary>
    protected void ShowLineEnd()
    {
        if (!m_bRunningLine || !getLineShowEnd())
            return;
        m_bRunningLine = false;
        AllEnded.Call();
        OnAllEnded();
    }

    /// <summary>Lets lines grow; numbers without a line are left out.</summary>
    protected void Reveal(List<int> lines) => Reveal(lines, line => line.runShowAnimation());

    protected void Reveal(List<int> lines, Action<CShowLineBaseMeshEffect> show)
    {
        // a line that ends at once must not speak for those that haven't begun
        m_bRunningLine = false;
        var running = Existing(lines);
        running.ForEach(show);
        m_bRunningLine = running.Count > 0;
        ShowLineEnd();
    }

    protected void HideAll()
    {
        foreach (var line in m_listShowLine)
            line.setActive(false);
        foreach (var dir in m_listLineDirs)
            dir.Reset();
    }

    protected virtual void OnAllEnded()
    {
        if (m_listLineDirs.Count == 0)
            CloseDecorations();
        for (var i = 0; i < m_listLineDirs.Count; i++)
            if (m_listShowLine[i].Node.Active)
                m_listLineDirs[i].SetRunEnd();
    }

    protected void CloseDecorations()
    {
        foreach (var line in m_listShowLine)
            line.setLineStartAndEndActiveFale(m_bIsEndCloseDir);
    }

    private List<CShowLineBaseMeshEffect> Existing(List<int> lines) =>
        [.. lines.Where(line => line < m_listShowLine.Count).Select(line => m_listShowLine[line])];
}
