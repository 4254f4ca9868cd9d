/*
 * Clips the board to a window and moves it up and down within the range from m_fMinHeight to 0. A
 * call to init sets that range for a stage and has to come before other moves. Automatic scrolls
 * go through ScrollTo, which keeps one routine running, and end in MoveTo, which clamps again.
 */
using System.Collections;
using Engine;

namespace Lobby.SnakesLadder;

/// <summary>Moves the board behind its window, so that the piece stays in sight.</summary>
public sealed class ScrollViewMgr : Component
{
    public const int WindowWidth = 1270;
    public const int WindowHeight = 880;
    public const float Bottom = -364;

    private const float m_fMoveSecond = 1;
    private const float m_fMoveOffset = 63;
    private const int ORIGIN_INDEX = 1;
    private const int ROW_LENGTH = 10;

    /// <summary>
    /// Board height for each ten of the cell number, before clamping: cell 57 gives index 5 and so
    /// -365.
    /// </summary>
    private static readonly int[] ROW_POSITION = [0, 0, 0, -125, -240, -365, -500, -625, -755, -880, -938, -938];

    private ScrollView m_scrollView = null!;
    private HitArea grip = null!;
    /// <summary>
    /// The lowest position, 0 or less. A board 1386 high gives 880 - 1386 = -506, so a table value
    /// of -625 stops at -506.
    /// </summary>
    private float m_fMinHeight;

    public bool IsDraggable
    {
        // Only the player's grip is switched; scrolls started by code still work.
        set => grip.Enabled = value;
    }

    private float Y => Node.LocalPosition.Y;

    public static ScrollViewMgr Build(Node parent)
    {
        var node = parent.AddNode("Board");
        node.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, ActivityGameRoot.Depth + 1);
            panel.BaseClip = new(-WindowWidth / 2, Bottom, WindowWidth, WindowHeight);
        });
        var scroll = node.Add<ScrollViewMgr>();
        scroll.m_scrollView = node.Add<ScrollView>(view => view.DragEffect = DragEffect.Momentum);
        scroll.grip = node.AddNode("Grip").Add<HitArea>(area => area.Size = new(WindowWidth, 4 * WindowHeight));
        scroll.grip.Node.Add<DragScroll>();
        return scroll;
    }

    /// <summary>A new stage is seen from the top of the one before down to its first cell; elsewhere the board is there at once.</summary>
    public void init(float height, int cell)
    {
        // A scroll left from the previous stage would go on moving the new board.
        StopRoutines();
        m_fMinHeight = Math.Min(0, WindowHeight - height);
        m_scrollView.WholeContent = new(-WindowWidth / 2, Bottom, WindowWidth, Math.Max(WindowHeight, height));
        m_scrollView.DisableSpring();
        // Cell 1 scrolls from the current height to 0; any other cell jumps, for example cell 57
        // to -63 * 5 = -315.
        if (cell == ORIGIN_INDEX)
            moveScrollView(cell);
        else
            MoveTo(-m_fMoveOffset * (cell / ROW_LENGTH));
    }

    public void moveScrollView(int cell) =>
        ScrollTo(ROW_POSITION[Math.Min(cell / ROW_LENGTH, ROW_POSITION.Length - 1)]);

    public void moveScrollViewWhenChessMoveUp() => ScrollTo(Y - m_fMoveOffset);

    private void ScrollTo(float y)
    {
        // The new scroll starts from the present height, so replacing one midway causes no jump.
        StopRoutines();
        Run(Scroll(Y, Math.Clamp(y, m_fMinHeight, 0)));
    }

    private IEnumerator Scroll(float from, float to) =>
        Motions.Over(m_fMoveSecond, t => MoveTo(float.Lerp(from, to, t)));

    /// <summary>
    /// MoveRelative takes a distance, hence the subtraction of the current height.
    /// </summary>
    private void MoveTo(float y) => m_scrollView.MoveRelative(new(0, Math.Clamp(y, m_fMinHeight, 0) - Y));
}
