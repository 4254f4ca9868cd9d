using System.Numerics;
using Engine;

namespace Game41;

/// <summary>A crane, or the flat triangle of paper from which it folds itself.</summary>
public sealed class Crane : Widget
{
    /// <summary>The part of the folding that each corner takes; they begin one after the other.</summary>
    private const float FoldTime = 0.5f;

    /// <summary>
    /// The corners of one half: forwards, up and sideways in the crane; right and up in the flat paper; when it is folded.
    /// </summary>
    private static readonly (Vector3 Crane, Vector2 Flat, float Begin)[] Corners =
    [
        (new(0.3f, 0.06f, 0), new(0, 0.35f), 0.2f), // 0 chest
        (new(0, 0.12f, 0), new(0, -0.05f), 0.2f), // 1 back
        (new(-0.3f, 0.06f, 0), new(0, -0.5f), 0.2f), // 2 rump
        (default, new(0.433f, 0.25f), 0.5f), // 3 the wing's bend
        (default, new(0.866f, -0.5f), 0.5f), // 4 its tip
        (new(0.14f, 0.08f, 0), new(0, 0.35f), 0), // 5 neck
        (new(0.27f, 0, 0.07f), new(0.215f, 0.3f), 0),
        (new(0.38f, -0.08f, 0), new(0.433f, 0.25f), 0),
        (new(0.84f, 0.66f, 0), new(0, 1), 0), // 8 head
        (new(0.75f, 0.52f, 0.03f), new(0.04f, 0.84f), 0),
        (new(1.08f, 0.47f, 0), new(0, 0.8f), 0),
        (new(0.32f, 0.02f, 0), new(0, 0.3f), 0.2f), // 11 body
        (new(0, 0.1f, 0.12f), new(0.12f, 0), 0.2f),
        (new(-0.32f, 0.02f, 0), new(0, -0.45f), 0.2f),
        (new(0, -0.2f, 0), new(0, 0), 0.2f),
        (new(-0.14f, 0.08f, 0), new(0, -0.2f), 0.1f), // 15 tail
        (new(-0.27f, 0, 0.07f), new(0.15f, -0.35f), 0.1f),
        (new(-0.38f, -0.08f, 0), new(0.3f, -0.5f), 0.1f),
        (new(-0.95f, 0.56f, 0), new(0, -0.5f), 0.1f),
    ];

    private static readonly int[][] Pieces =
    [
        [11, 12, 13, 14],
        [15, 16, 18],
        [17, 16, 18],
        [5, 6, 8],
        [7, 6, 8],
        [8, 9, 10],
        [0, 3, 4, 1],
        [1, 4, 2],
    ];

    private readonly Vector3[] corners = new Vector3[Corners.Length];
    private Sheets? sheets;
    private (Quaternion, float, float, float, Color, bool)? drawn;

    public Color Paper { get; set; } = Color.White;

    /// <summary>Half the span of its wings, and from the middle of the flat paper to its corners.</summary>
    public float Size { get; set; } = 60;

    /// <summary>0 is flat, 1 a crane.</summary>
    public float Folded { get; set; } = 1;

    /// <summary>The flat paper stands on its point.</summary>
    public bool IsReversed { get; set; }

    /// <summary>Radians that the wings are raised.</summary>
    public float Flap { get; set; } = 0.5f;

    /// <summary>Unturned it flies to the right, seen from the side. Flat paper always faces the viewer.</summary>
    public Quaternion Turn { get; set; } = Quaternion.Identity;

    protected override Rect PaintedArea => Rect.Around(Vector2.Zero, new(Size * 3, Size * 3));

    /// <param name="yaw">0 is to the right, pi to the left.</param>
    public static Quaternion Heading(float yaw, float climb = 0.12f) =>
        // its back is always turned a little towards the viewer
        Quaternion.CreateFromYawPitchRoll(
            yaw,
            MathF.CopySign(0.45f, MathF.Cos(yaw)),
            MathF.CopySign(climb, MathF.Cos(yaw))
        );

    protected override void Paint(Painter painter)
    {
        sheets ??= new(Atlas.Find("game41")!.Need("grain")!);
        var now = (Turn, Flap, Size, Folded, Paper, IsReversed);
        if (drawn != now)
            Fold(sheets);
        drawn = now;
        sheets.Paint(painter);
    }

    private void Fold(Sheets paper)
    {
        var turn = Quaternion.Slerp(Quaternion.Identity, Turn, Ease.InOutSine.At(Folded));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (var i = 0; i < corners.Length; i++)
                corners[i] = Vector3.Transform(CornerAt(i, side), turn);
            foreach (var piece in Pieces)
                if (piece is [var a, var b, var c, var d])
                    paper.Add(Paper, corners[a], corners[b], corners[c], corners[d]);
                else
                    paper.Add(Paper, corners[piece[0]], corners[piece[1]], corners[piece[2]]);
        }
        paper.Build(Size);
    }

    private Vector3 CornerAt(int corner, int side)
    {
        var (crane, flat, begin) = Corners[corner];
        if (corner is 3 or 4)
        {
            var (sin, cos) = MathF.SinCos(Flap);
            crane =
                corner == 4 ? new(-0.16f, 0.1f + 1.1f * sin, 1.1f * cos) : new(0.1f, 0.1f + 0.55f * sin, 0.6f * cos);
        }
        var up = IsReversed ? -1 : 1;
        var share = Ease.InOutSine.At(Math.Clamp((Folded - begin) / FoldTime, 0, 1));
        return Vector3.Lerp(new(flat.X * side, flat.Y * up, 0), crane with { Z = crane.Z * side }, share);
    }
}
