using System.Collections;
using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// A win line: a band of even width with a bright core that grows from the first of its points to the last. Decorations
/// may mark its start and ride on its tip. A line has three points or more; a shorter one draws nothing.
/// </summary>
public sealed class CShowLineBaseMeshEffect : Component
{
    private const int FewestPoints = 3;

    /// <summary>The share of the band that the core takes, and how white it is.</summary>
    private const float CoreWidth = 0.36f;
    private const float CoreWhite = 0.85f;

    /// <summary>The points that the line has come to; the last one is its tip.</summary>
    private readonly List<Vector2> reached = [];
    private Vector3[] m_v3Destination = [];

    /// <summary>Steps of the reveal for each segment.</summary>
    private int[] DistanceCount = [];

    private float m_fWaitForSecond = 0.01f;
    private float m_fLineWidth = 1;
    private float m_fDelayShow;
    private bool m_bLineShowEnd = true;
    private DelegateShowLineEnd? m_DelegateShowLineEnd;
    private Node? m_LineEndGameObject;
    private SpriteInfo? m_sprite;
    private bool isMirrored;
    private Color color = Color.White;
    private Routine? reveal;

    public delegate void DelegateShowLineEnd();

    /// <summary>Lies at the first point, turned along the line.</summary>
    public Node? LineStartGameObject { get; set; }

    /// <summary>The points in the space of the line's node. New ones are shown at once.</summary>
    public Vector3[] v3Destination
    {
        get => m_v3Destination;
        set
        {
            setDestination(value);
            runShowResult();
        }
    }

    private MeshWidget Image => field ??= Node.GetOrAdd<MeshWidget>();

    public void setSprite(SpriteInfo? sprite, bool mirrored)
    {
        (m_sprite, isMirrored) = (sprite, mirrored);
        Image.Texture = sprite?.Texture;
    }

    public void init(Material? material)
    {
        Image.Material = material ?? Image.Material;
        reached.Clear();
        Image.Clear();
    }

    public void setDestination(Vector3[] points) => (m_v3Destination, DistanceCount) = (points, []);

    /// <summary>Half of the band's width.</summary>
    public void setLineWidth(float width) => m_fLineWidth = width;

    /// <summary>Between two steps of the reveal.</summary>
    public void setWaitForSecond(float seconds) => m_fWaitForSecond = seconds;

    public void setDelayShow(float seconds) => m_fDelayShow = seconds;

    public void SetDelegateShowLineEnd(DelegateShowLineEnd? ended) => m_DelegateShowLineEnd = ended;

    /// <summary>Shares the steps of the reveal out by the segments' lengths; set the points first.</summary>
    public void setMoveCount(float steps)
    {
        var lengths = new float[Math.Max(0, m_v3Destination.Length - 1)];
        for (var i = 0; i < lengths.Length; i++)
            lengths[i] = MathF.Round(Vector2.Distance(PointAt(i), PointAt(i + 1)));
        var whole = MathF.Max(1, lengths.Sum());
        DistanceCount = [.. lengths.Select(length => (int)MathF.Ceiling(length / whole * steps))];
    }

    /// <summary>Builds the decoration of the tip, once.</summary>
    public void setLineEnd(Template? template, Node parent)
    {
        if (template == null || m_LineEndGameObject != null)
            return;
        m_LineEndGameObject = new Node($"{Node.Name} End") { Active = false };
        template.Create(m_LineEndGameObject);
        m_LineEndGameObject.Parent = parent;
    }

    /// <summary>What the template made for the tip.</summary>
    public Node? GetLineEndObj() => m_LineEndGameObject?.Children[0];

    /// <summary>Lets the line grow.</summary>
    public void runShowAnimation() => Show(animated: true);

    /// <summary>Shows the whole line at once.</summary>
    public void runShowResult() => Show(animated: false);

    /// <summary>No reveal is running.</summary>
    public bool getLineShowEnd() => m_bLineShowEnd || reveal is { Done: true };

    /// <summary>Shows or hides the line with its decorations. One that is hidden while it grows never tells its end.</summary>
    public void setActive(bool active)
    {
        if (!Alive)
            return;
        m_bLineShowEnd = true;
        Node.Active = active;
        setLineStartAndEndActive(active);
    }

    public void setLineStartAndEndActive(bool active)
    {
        if (LineStartGameObject != null)
            LineStartGameObject.Active = active;
        if (m_LineEndGameObject == null)
            return;
        m_LineEndGameObject.Active = active;
        if (m_v3Destination.Length > 0)
            m_LineEndGameObject.LocalPosition = new(PointAt(0), 0);
    }

    /// <summary>Hides the decorations if <paramref name="close"/> says so.</summary>
    public void setLineStartAndEndActiveFale(bool close)
    {
        if (close)
            setLineStartAndEndActive(false);
    }

    public void runDestroy()
    {
        LineStartGameObject?.Destroy();
        m_LineEndGameObject?.Destroy();
        Node.Destroy();
    }

    public void setImageColor(Color tint)
    {
        color = tint.WithAlpha(1);
        Image.Alpha = tint.A;
        Redraw();
    }

    public void setAlpha(float alpha) => Image.Alpha = alpha;

    public void setImageSprite(SpriteInfo? sprite)
    {
        setSprite(sprite, isMirrored);
        Redraw();
    }

    /// <summary>Hides the band alone; a reveal goes on.</summary>
    public void setImgActive(bool active) => Image.Enabled = active;

    private Vector2 PointAt(int index) => new(m_v3Destination[index].X, m_v3Destination[index].Y);

    private void Show(bool animated)
    {
        if (!getLineShowEnd())
            return;
        // one that was shown or hidden on its way counts as ended, but may still grow
        reveal?.Stop();
        setActive(true);
        reveal = Run(Reveal(animated));
    }

    private IEnumerator Reveal(bool animated)
    {
        m_bLineShowEnd = false;
        reached.Clear();
        if (m_v3Destination.Length >= FewestPoints)
        {
            if (m_fDelayShow > 0)
            {
                Redraw();
                setLineStartAndEndActive(false);
                yield return Wait.Seconds(m_fDelayShow);
                setLineStartAndEndActive(true);
            }
            reached.Add(PointAt(0));
            for (var i = 1; i < m_v3Destination.Length; i++)
            {
                var (from, to) = (reached[^1], PointAt(i));
                if (from == to)
                    continue;
                reached.Add(from);
                TurnDecorations(from, to);
                var steps = i <= DistanceCount.Length ? Math.Max(1, DistanceCount[i - 1]) : 1;
                for (var step = 1; step <= steps; step++)
                {
                    MoveTip(Vector2.Lerp(from, to, (float)step / steps));
                    if (!animated)
                        continue;
                    Redraw();
                    yield return Wait.Seconds(m_fWaitForSecond);
                }
            }
        }
        Redraw();
        m_bLineShowEnd = true;
        m_DelegateShowLineEnd?.Invoke();
    }

    private void TurnDecorations(Vector2 from, Vector2 to)
    {
        var degree = MathF.Atan2(to.Y - from.Y, to.X - from.X) * (180 / MathF.PI);
        if (m_LineEndGameObject != null)
            m_LineEndGameObject.LocalAngle = degree;
        if (LineStartGameObject == null || reached.Count > 2)
            return;
        LineStartGameObject.LocalPosition = new(from, 0);
        LineStartGameObject.LocalAngle = degree;
    }

    private void MoveTip(Vector2 place)
    {
        reached[^1] = place;
        if (m_LineEndGameObject != null)
            m_LineEndGameObject.LocalPosition = new(place, 0);
    }

    private void Redraw()
    {
        Image.Clear();
        if (reached.Count < 2)
            return;
        var uv = m_sprite?.Uv ?? Rect.One;
        if (isMirrored)
            uv = uv with { Y = uv.MaxY, Height = -uv.Height };
        LineBand.Add(Image, reached, m_fLineWidth, uv, color);
        LineBand.Add(Image, reached, m_fLineWidth * CoreWidth, uv, Color.Lerp(color, Color.White, CoreWhite));
    }
}
