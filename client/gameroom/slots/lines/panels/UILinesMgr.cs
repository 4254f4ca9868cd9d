using Engine;

namespace Public;

/// <summary>
/// Win lines that are uncovered from the left, and on a machine with two sides from the right too. An arrow may lead
/// each of them.
/// </summary>
public sealed class UILinesMgr : Component
{
    private UILineSide left = null!;
    private UILineSide right = null!;

    // set by the scene

    public int m_iWidth { get; set; } = 750;

    public int m_iHeight { get; set; } = 450;

    public int m_iLineDepth { get; set; }

    /// <summary>Holds the arrows.</summary>
    public Panel m_DirPanel { get; set; } = null!;

    public SideSetting Left { get; set; } = new();

    public SideSetting Right { get; set; } = new();

    /// <summary>Frames in which the lines are uncovered.</summary>
    public int m_iPlayTick { get; set; } = 20;

    public Signal LinesFinish { get; } = new();

    public Signal LinesFinish_R { get; } = new();

    public void SetLine(IEnumerable<int> lines, int ticks)
    {
        m_iPlayTick = Math.Max(1, ticks);
        left.SetLine(lines);
    }

    public void SetLine_R(IEnumerable<int> lines) => right.SetLine(lines);

    /// <summary>Lets a line breathe.</summary>
    public void StartLinesAlphaAni(int line) => left.StartAlphaAni(line);

    public void StartLinesAlpha_R(int line) => right.StartAlphaAni(line);

    public void ResetLines()
    {
        left.Reset();
        right.Reset();
    }

    protected override void OnCreated() =>
        (left, right) = (new(this, Left, 1, LinesFinish), new(this, Right, -1, LinesFinish_R));

    protected override void OnUpdate()
    {
        left.Tick(m_iPlayTick);
        right.Tick(m_iPlayTick);
    }

    public sealed class SideSetting
    {
        /// <summary>The path of each line: "X;Y1;Y2" for each column of pixels, see <see cref="PixelPosData"/>.</summary>
        public string[] m_LineData { get; init; } = [];

        /// <summary>The lines take them by turns.</summary>
        public Color[] Colors { get; init; } = [Color.White];

        /// <summary>The arrow: a sprite.</summary>
        public Template? m_Dir { get; init; }

        public bool UseTrail { get; init; }
    }
}
