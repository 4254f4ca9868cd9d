using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game.Tool;

/// <summary>Win lines that each have a colour, breathe while they are shown, and frame the cells of a single line.</summary>
public class DrawLineWithFrame : AbstractDrawLine
{
    protected List<int> m_iListIndexes = [];
    protected Sprite[] m_spArrFrame = [];
    private Routine? m_coFade;

    /// <summary>Outlives the runs: the next fade turns back.</summary>
    private bool m_bIsFadeIn;

    // set by the scene

    /// <summary>Holds the lines and the frames.</summary>
    public Panel m_panel { get; set; } = null!;

    /// <summary>One frame: a sprite.</summary>
    public Template m_goFramePrefab { get; set; } = null!;

    public Node m_tfFrameParent { get; set; } = null!;

    /// <summary>Seconds from bright to dark.</summary>
    public float m_fFadeDuration { get; set; } = 1;

    /// <summary>A header, then red, green and blue of each line, from 0 to 255 and parted by tabs.</summary>
    public string m_taLineColor { get; set; } = "";

    public override void initLines(Vector3[] cells, List<int[]> lines, float reach)
    {
        if (m_taLineColor != "")
            Colors = [.. m_taLineColor.TrimEnd().Split('\n').Skip(1).Select(ParseColor)];
        base.initLines(cells, lines, reach);
        AddFrame(cells);
    }

    /// <summary>Builds a frame for each cell.</summary>
    public void AddFrame(Vector3[] cells)
    {
        m_spArrFrame = new Sprite[cells.Length];
        for (var i = 0; i < cells.Length; i++)
        {
            var frame = m_goFramePrefab.Create<Sprite>(m_tfFrameParent);
            (frame.Node.Name, frame.Node.LocalPosition, frame.Enabled) = ($"Frame{i}", cells[i], false);
            m_spArrFrame[i] = frame;
        }
    }

    public override void runLine(List<int> lines)
    {
        m_iListIndexes = lines;
        Reveal(lines, line => line.runShowResult());
        m_coFade?.Stop();
        m_coFade = Run(Fade());
    }

    public override void stopLine()
    {
        base.stopLine();
        m_coFade?.Stop();
        foreach (var frame in m_spArrFrame)
            frame.Enabled = false;
    }

    /// <summary>Frames cells in the colour of the line, if there is only one.</summary>
    public virtual void ShowFrame(bool[] cells)
    {
        if (m_iListIndexes.Count != 1)
            return;
        for (var i = 0; i < m_spArrFrame.Length; i++)
            (m_spArrFrame[i].Enabled, m_spArrFrame[i].Color) = (cells[i], ColorOf(m_iListIndexes[0]));
    }

    public void SetPanelDepth(int depth) => m_panel.Depth = depth;

    private static Color ParseColor(string row)
    {
        var parts = Array.ConvertAll(row.Split('\t'), part => float.Parse(part, CultureInfo.InvariantCulture) / 255);
        return new(parts[0], parts[1], parts[2], 1);
    }

    private IEnumerator Fade()
    {
        while (true)
        {
            var (from, to) = m_bIsFadeIn ? (0, 1) : (1, 0);
            m_bIsFadeIn = !m_bIsFadeIn;
            for (var time = 0f; time < m_fFadeDuration; )
            {
                time += Time.Delta;
                m_panel.Alpha = Maths.Lerp(from, to, time / m_fFadeDuration);
                yield return null;
            }
            // a fade without length would hold the frame
            if (m_fFadeDuration <= 0)
                yield break;
        }
    }
}
