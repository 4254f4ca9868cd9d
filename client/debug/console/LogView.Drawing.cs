/*
 * Draws the log console anew in every frame: OnCreated hangs Draw on a Gui, and Draw shows the
 * filter window, then either the page of the chosen entry or the control window and, if opened,
 * the list. Controls answer at once, so a click changes the shared state (display, mask, filters,
 * chosen entry) in the middle of a pass. Window positions are kept in layout units and scaled when
 * drawn, whereas both scroll offsets are pixels.
 */
using Engine;

/// <summary>The console on the screen: two windows, the list, and the page of one entry. It is laid out for 726 x 408.</summary>
public sealed partial class LogView
{
    private const int m_iLogViewPanelDepth = 1100;
    private const float m_fEditorScreenWidth = 726;
    private const float m_fEditorScreenHeight = 408;
    private const float m_fLogGroupHeight = 27;
    private const float m_fLogGroupBtnWidth = 70;
    private const float m_fVerticalScrollBarWidth = 40;
    private const int m_fWindowFontSize = 13;
    private const int m_fButtonFontSize = 15;
    private const int m_fLabelFontSize = 18;
    private const byte m_fMaskAlpha = 220;

    private const float WindowHeight = 55;
    private const float CollapsedWidth = 86;
    private const float ExpandedWidth = 240;
    private const float MarkWidth = 95;

    /// <summary>In pixels; what is longer is cut off.</summary>
    private const float DetailHeight = 10000;

    /// <summary>
    /// Indexed by ELogType, so the order must stay Log, Warning, Error.
    /// </summary>
    private static readonly Color[] Colors = [Color.White, Color.FromHex("#FBFF00"), Color.FromHex("#FF0000")];

    private Gui gui = null!;
    private Node m_goMask = null!;
    private Rect controlWindow = new(30, 0, CollapsedWidth, WindowHeight);
    private Rect m_rtFilterWindow = new(436, 0, 210, WindowHeight);
    private float listScrolled;
    private float detailScrolled;
    private bool m_bIsDisplay;
    private bool m_bIsShowMask;

    /// <summary>
    /// Each axis has its own scale, so the layout fills a screen of any shape: 1452 x 1224 pixels
    /// give 2 and 3. Fonts follow the width alone.
    /// </summary>
    private static float ScaleX => Screen.PixelWidth / m_fEditorScreenWidth;

    private static float ScaleY => Screen.PixelHeight / m_fEditorScreenHeight;

    protected override void OnCreated()
    {
        m_goMask = Node.AddNode("Mask");
        m_goMask.Active = false;
        m_goMask.Add<Panel>(panel => panel.Depth = m_iLogViewPanelDepth);
        UITextureWithBlackBG.Create(m_goMask).SetMaskAlphaValue(m_fMaskAlpha);
        // One depth above the mask's panel, so that the mask stays behind the controls.
        gui = Gui.On(Node, _ => Draw(), m_iLogViewPanelDepth + 1);
    }

    private static Rect Scaled(float x, float y, float width, float height) =>
        new(x * ScaleX, y * ScaleY, width * ScaleX, height * ScaleY);

    private void UseFont(int size) => gui.FontSize = (int)(size * ScaleX);

    private void Draw()
    {
        m_goMask.Active = m_bIsDisplay && m_bIsShowMask;
        // the windows come first, so that each keeps its layer while it is dragged
        m_rtFilterWindow = Window(m_rtFilterWindow, "Filter", onFilterWindowFun);
        if (m_logDataChoose is { } entry)
        {
            drawDetailGroup(entry);
            return;
        }
        var width = m_bIsDisplay ? ExpandedWidth : CollapsedWidth;
        controlWindow = Window(controlWindow with { Width = width }, "Log Control", onControlWindowFun);
        if (m_bIsDisplay)
            drawLog();
    }

    private Rect Window(Rect rect, string title, Action content)
    {
        UseFont(m_fWindowFontSize);
        // The drag comes back in pixels and is stored in layout units: at a scale of 2, X = 30 is
        // drawn at 60, and a drag of 10 pixels stores 35.
        var moved = gui.Window(Scaled(rect.X, rect.Y, rect.Width, rect.Height), title, content);
        return rect with { X = moved.X / ScaleX, Y = moved.Y / ScaleY };
    }

    private void onFilterWindowFun()
    {
        UseFont(m_fButtonFontSize);
        // A letter's index is also its ELogType, and so its place in counts, filters and Colors.
        foreach (var (index, letter) in "LWE".Index())
            if (
                gui.Button(
                    Scaled(15 + 65 * index, 20, 50, 30),
                    $"{letter} {counts[index]}",
                    filters[index],
                    Colors[index]
                )
            )
                FlipFilter((ELogType)index);
    }

    /// <summary>The collapsed window cuts off all but the first button.</summary>
    private void onControlWindowFun()
    {
        UseFont(m_fButtonFontSize);
        // A click flips the flag, and a frame without one leaves it as it is.
        m_bIsDisplay ^= gui.Button(Scaled(8, 20, 70, 30), m_bIsDisplay ? "Close" : "Display");
        if (gui.Button(Scaled(85, 20, 70, 30), "Clear"))
            clearLogView();
        m_bIsShowMask ^= gui.Button(Scaled(162, 20, 70, 30), "Mask");
    }

    /// <summary>Only the rows in view are drawn.</summary>
    private void drawLog()
    {
        var area = Scaled(0, WindowHeight, m_fEditorScreenWidth, m_fEditorScreenHeight - WindowHeight);
        var rowHeight = m_fLogGroupHeight * ScaleY;
        listScrolled = gui.ScrollView(
            area,
            listScrolled,
            displayed.Count * rowHeight,
            m_fVerticalScrollBarWidth * ScaleX,
            scrolled =>
            {
                // Rounds down, so that a row half scrolled out is still drawn. At scale 1, with
                // rows of 27, an area of 353 and 60 scrolled, rows 2 to 15 are drawn, the first at
                // y = -6.
                var first = (int)(scrolled / rowHeight);
                for (var row = first; row < displayed.Count && row * rowHeight < scrolled + area.Height; row++)
                    DrawRow(displayed[row], (row * rowHeight - scrolled) / ScaleY);
            }
        );
    }

    private void DrawRow(LogMsgFormat entry, float y)
    {
        const float textX = m_fLogGroupBtnWidth + MarkWidth;
        UseFont(m_fButtonFontSize);
        // Keeps the entry itself, not its row, so new lines and filter changes leave the page
        // alone. The page opens with the next pass, at its top.
        if (gui.Button(Scaled(0, y, m_fLogGroupBtnWidth, m_fLogGroupHeight), "Detail"))
            (m_logDataChoose, detailScrolled) = (entry, 0);
        UseFont(m_fLabelFontSize);
        gui.Label(Scaled(m_fLogGroupBtnWidth, y, MarkWidth, m_fLogGroupHeight), entry.Mark, Colors[(int)entry.Level]);
        gui.Label(Scaled(textX, y, m_fEditorScreenWidth, m_fLogGroupHeight), entry.LabelText);
    }

    private void drawDetailGroup(LogMsgFormat entry)
    {
        UseFont(m_fButtonFontSize);
        // The rest of this pass still draws the entry from the parameter; the list returns in the
        // next pass, at its old scroll offset.
        if (gui.Button(Scaled(m_fEditorScreenWidth - 70, 0, 70, 30), "Close"))
            m_logDataChoose = null;
        UseFont(m_fLabelFontSize);
        gui.Label(Scaled(0, 0, m_fEditorScreenWidth, 30), "Detail", pivot: Pivot.Top);
        detailScrolled = gui.ScrollView(
            Scaled(5, 30, m_fEditorScreenWidth, m_fEditorScreenHeight - 30),
            detailScrolled,
            DetailHeight,
            m_fVerticalScrollBarWidth * ScaleX,
            scrolled =>
            {
                // Already in pixels from the scroll view's corner, so only the width is scaled;
                // 684 fits into the 686 units that the bar leaves.
                var text = new Rect(0, -scrolled, 684 * ScaleX, DetailHeight);
                gui.Label(text, entry.Mark, Colors[(int)entry.Level], Pivot.TopLeft);
                gui.Label(text, entry.DetailText, pivot: Pivot.TopLeft);
            }
        );
    }
}
