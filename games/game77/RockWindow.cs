using Engine;
using Games.Kit;

namespace Game77;

/// <summary>What can be seen of a reel: three rows in the middle while its rock is locked, otherwise all four.</summary>
public sealed class RockWindow : Component
{
    private const float m_fBarClipTime = 0.2f;

    private Panel clip = null!;
    private Node reel = null!;
    private float rows;
    private float velocity;

    public bool IsLocked { get; set; }

    public bool IsShown
    {
        set => clip.Alpha = value ? 1 : 0;
    }

    private int Rows => IsLocked ? Ways.Rows - 1 : Ways.Rows;

    public static RockWindow Create(SlotBar bar, bool isLocked) =>
        bar.Node.Parent!.Add<RockWindow>(window =>
        {
            window.clip = window.Node.Add<Panel>(clip =>
                (clip.Depth, clip.Clipping, clip.Softness) = (2, Clipping.Soft, new(0, 2))
            );
            (window.reel, window.IsLocked) = (bar.Node, isLocked);
            window.rows = window.Rows;
        });

    /// <summary>The height at which a row lies once the window has stopped moving.</summary>
    public float RowY(int row) => ((Rows - 1) / 2f - row) * Scene.Shape.CellHeight;

    protected override void OnUpdate()
    {
        rows =
            Math.Abs(Rows - rows) < 0.01f
                ? Rows
                : Maths.SmoothDamp(rows, Rows, ref velocity, m_fBarClipTime, Time.Delta);
        reel.LocalPosition = new(0, (rows - 1) / 2 * Scene.Shape.CellHeight, 0);
        clip.BaseClip = Rect.Around(default, new(Scene.Shape.CellWidth, rows * Scene.Shape.CellHeight));
    }
}
