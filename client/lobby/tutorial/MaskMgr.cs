using System.Numerics;
using Engine;
using static TutorialData.Mask;

/// <summary>
/// Darkens the whole window but for one hole, and lets clicks through only there. A hand may point at the hole. Places are
/// those of the canvas, so it hangs under a node at the canvas's middle.
/// </summary>
public sealed class MaskMgr : Component
{
    private const float m_fGestureDownRatio = 0.3f;
    private const int m_iGestureDriftDistance = 10;

    /// <summary>The shining line lies this far outside the hole.</summary>
    private const int RimWidth = 12;

    private Sprite m_textureMaskUp = null!;
    private Sprite m_textureMaskDown = null!;
    private Sprite m_textureMaskLeft = null!;
    private Sprite m_textureMaskRight = null!;
    private Sprite m_spTouchGesture = null!;
    private Sprite corners = null!;
    private Sprite rim = null!;
    private Action? onClickMask;

    /// <summary>Draws what is shown again, for a window of another shape.</summary>
    private Action? redraw;

    /// <summary>How dark the rest becomes.</summary>
    public float Shade
    {
        set
        {
            foreach (var piece in Pieces)
                piece.Color = piece.Color.WithAlpha(value);
        }
    }

    /// <summary>None while it covers everything or nothing.</summary>
    public Rect? Hole { get; private set; }

    private static int Width => (int)MathF.Ceiling(Screen.CanvasWidth / 2) * 2;

    private static int Height => (int)MathF.Ceiling(Screen.CanvasHeight / 2) * 2;

    private Sprite[] Pieces => [m_textureMaskUp, m_textureMaskDown, m_textureMaskLeft, m_textureMaskRight];

    /// <summary>An open mask. What is hung under the same parent later lies over it.</summary>
    public static MaskMgr Build(Node parent) => parent.AddNode("Mask").Add<MaskMgr>(mask => mask.BuildParts());

    /// <param name="mask">Whether a hand points at the hole, and from where.</param>
    public void SetMaskFocus(int x, int y, int width, int height, TutorialData.Mask mask = Focus)
    {
        redraw = () => SetMaskFocus(x, y, width, height, mask);
        var (halfWidth, halfHeight) = (width / 2, height / 2);
        Hole = Rect.Around(new(x, y), new(halfWidth * 2, halfHeight * 2));
        Place(m_textureMaskUp, 0, y + halfHeight, Width, Height / 2 - y - halfHeight);
        Place(m_textureMaskDown, 0, y - halfHeight, Width, Height / 2 + y - halfHeight);
        Place(m_textureMaskLeft, x - halfWidth, y, Width / 2 + x - halfWidth, halfHeight * 2);
        Place(m_textureMaskRight, x + halfWidth, y, Width / 2 - x - halfWidth, halfHeight * 2);
        Place(corners, x, y, halfWidth * 2, halfHeight * 2);
        Place(rim, x, y, width + 2 * RimWidth, height + 2 * RimWidth);
        var hand = m_spTouchGesture.Node.Parent!;
        // from the right it points at the end of the button there, below the words above it
        var (side, tip) = mask switch
        {
            FocusAndTapTowardDown => (Vector2.UnitY, new(0, m_fGestureDownRatio * halfHeight)),
            FocusAndTapTowardLeft => (Vector2.UnitX, new(0.33f * halfWidth, 0)),
            _ => (-Vector2.UnitY, new Vector2(0, -m_fGestureDownRatio * halfHeight)),
        };
        var middle = new Vector2(x, y) + tip + side * m_spTouchGesture.Height / 2;
        (hand.Active, hand.LocalPosition) = (mask != Focus, new(middle, 0));
        hand.LocalAngle = mask == FocusAndTapTowardLeft ? 90 : 0;
        m_spTouchGesture.Flip = mask switch
        {
            FocusAndTapTowardDown => Flip.Vertical,
            FocusAndTapTowardLeft => Flip.Horizontal,
            _ => Flip.None,
        };
    }

    public void SetMaskFull()
    {
        OpenMask();
        redraw = SetMaskFull;
        Place(m_textureMaskUp, 0, -Height / 2, Width, Height);
    }

    /// <summary>Darkens nothing.</summary>
    public void OpenMask()
    {
        (redraw, Hole) = (null, null);
        foreach (var piece in Pieces)
            piece.Node.Active = false;
        corners.Node.Active = rim.Node.Active = m_spTouchGesture.Node.Parent!.Active = false;
    }

    /// <summary>What a click on the dark does; none for nothing.</summary>
    public void SetClickMaskEvent(Action? onClick) => onClickMask = onClick;

    /// <summary>Moves and sizes the hole evenly, and tells of the end a frame after it has arrived.</summary>
    /// <param name="speed">Parts of the whole way in a second.</param>
    public void ReadyMaskFocusAnimation(Rect from, Rect to, float speed, bool showGesture, Action finished)
    {
        StopRoutines();
        Run(Animate());

        System.Collections.IEnumerator Animate()
        {
            for (var way = 0f; way < 1; )
            {
                way = Math.Min(1, way + speed * Time.Delta);
                Show(way, false);
                yield return null;
            }
            Show(1, showGesture);
            finished();
        }

        void Show(float way, bool gesture)
        {
            var middle = Vector2.Lerp(from.Center, to.Center, way);
            var size = Vector2.Lerp(new(from.Width, from.Height), new(to.Width, to.Height), way);
            SetMaskFocus((int)middle.X, (int)middle.Y, (int)size.X, (int)size.Y, gesture ? FocusAndTapTowardUp : Focus);
        }
    }

    protected override void OnEnabled() => Screen.Resized.Add(Redraw);

    protected override void OnDisabled() => Screen.Resized.Remove(Redraw);

    private void Redraw() => redraw?.Invoke();

    private static void Place(Sprite piece, int x, int y, int width, int height)
    {
        (piece.Node.Active, piece.Node.LocalPosition) = (width > 0 && height > 0, new(x, y, 0));
        piece.SetSize(Math.Max(width, 1), Math.Max(height, 1));
    }

    private void BuildParts()
    {
        (m_textureMaskUp, m_textureMaskDown) = (AddPiece(Pivot.Bottom), AddPiece(Pivot.Top));
        (m_textureMaskLeft, m_textureMaskRight) = (AddPiece(Pivot.Right), AddPiece(Pivot.Left));
        corners = Node.AddSprite("focus_corners", atlas: TutorialScene.Art);
        rim = Node.AddSprite("focus_rim", atlas: TutorialScene.Art).Breathing(0.5f, 0.6f);
        m_spTouchGesture = Node.AddNode("Gesture")
            .AddSprite("hand", 0, -m_iGestureDriftDistance, atlas: TutorialScene.Art);
        m_spTouchGesture.Node.Bobbing(2 * m_iGestureDriftDistance, 0.45f);
        OpenMask();
    }

    private Sprite AddPiece(Pivot pivot)
    {
        var piece = Node.AddSprite("white", 0, 0, 2, 2);
        (piece.Pivot, piece.Color) = (pivot, Color.FromHex("#0c042898"));
        Touch.On(piece.Node).Click.Add(_ => onClickMask?.Invoke());
        return piece;
    }
}
