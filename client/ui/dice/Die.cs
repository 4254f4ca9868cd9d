using System.Collections;
using System.Numerics;
using Engine;

/// <summary>
/// A solid die with rounded edges, seen from above and in front, on its shadow. It needs no pictures. Its node is its place
/// on the table, and its width the length of an edge.
/// </summary>
/// <example><code>
/// var die = Die.Create(parent, 0, 0, 80);
/// yield return die.Throw(5, from: new(-400, 120), seconds: 1.2f);
/// </code></example>
public sealed class Die : Widget
{
    /// <summary>The parts of a throw's time at which it meets the table.</summary>
    private static readonly float[] Landings = [0, 0.38f, 0.66f, 0.86f, 1];

    private readonly DieMesh mesh = new();
    private (Quaternion, float, int)? drawn;

    /// <summary>The number on top when it is at rest.</summary>
    public int Face { get; private set; } = 1;

    /// <summary>In the table's space: x to the right, y away from the player, z up.</summary>
    public Quaternion Orientation { get; set; } = Quaternion.Identity;

    /// <summary>Above the table, in units of the canvas.</summary>
    public float Lift { get; set; }

    /// <summary>Set both colours before it is first drawn.</summary>
    public Color Body { get; set; } = Color.FromHex("#fff8e6");

    /// <summary>Of the faces 1 to 6.</summary>
    public IReadOnlyList<Color> Pips { get; set; } =
    [.. Enumerable.Range(1, 6).Select(face => Color.FromHex(face is 1 or 4 ? "#d4213a" : "#1c1830"))];

    /// <summary>It has hit the table in a throw: the moment for a sound. Tells the how-manieth time, from 0.</summary>
    public Signal<int> Bounced { get; } = new();

    protected override Rect PaintedArea => LocalRect.Inset(-Width, -Width - Lift, -Width, -Width - Lift);

    public static Die Create(Node parent, float x, float y, int size, int face = 1) =>
        parent
            .AddNode("Die", x, y)
            .Add<Die>(die =>
            {
                die.SetSize(size, size);
                die.Show(face);
            });

    /// <summary>Lays it down with a number from 1 to 6 on top.</summary>
    /// <param name="turn">Degrees about the upright; by default any at which two sides are seen.</param>
    public void Show(int face, float? turn = null)
    {
        var degrees = turn ?? 90 * Maths.RandomInt(0, 4) + Maths.RandomFloat(20, 70);
        var turned = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        (Face, Lift, Orientation) = (face, 0, turned * DieMesh.WithTop(face));
    }

    /// <summary>Tumbles in ever lower hops, and comes to rest on its node's place with this number on top.</summary>
    /// <param name="from">Where it starts, measured from that place.</param>
    /// <param name="height">Of the first hop; by default twice its size.</param>
    /// <param name="turn">As in <see cref="Show"/>.</param>
    public IEnumerator Throw(int face, Vector2 from, float seconds, float? height = null, float? turn = null)
    {
        var start = Orientation;
        Show(face, turn);
        var (rest, place) = (Orientation, Node.LocalPosition);
        var way = from == Vector2.Zero ? Maths.RandomFloat(0, MathF.Tau) : MathF.Atan2(-from.Y, -from.X);
        var axle = new Vector3(-MathF.Sin(way), MathF.Cos(way), 0);
        // whole turns, so that it starts as it lay
        var rolls = MathF.Tau * MathF.Max(1, MathF.Round(seconds * Maths.RandomFloat(1.6f, 2.6f)));
        var spin = MathF.Tau * (Maths.RandomInt(0, 2) * 2 - 1);
        var frames = Math.Max(1, (int)MathF.Round(seconds * Time.Rate));
        try
        {
            for (int frame = 1, hop = 0; frame <= frames; frame++)
            {
                var t = (float)frame / frames;
                while (t > Landings[hop + 1])
                    Bounced.Call(hop++);
                var inHop = Maths.InverseLerp(Landings[hop], Landings[hop + 1], t);
                var toGo = MathF.Pow(1 - t, 1.7f);
                Lift = (height ?? 2 * Width) * MathF.Pow(0.36f, hop) * 4 * inHop * (1 - inHop);
                Node.LocalPosition = place + new Vector3(from * toGo, 0);
                Orientation =
                    Quaternion.CreateFromAxisAngle(Vector3.UnitZ, spin * toGo)
                    * Quaternion.CreateFromAxisAngle(axle, -rolls * toGo)
                    * Quaternion.Slerp(start, rest, Maths.Clamp01(2 * t));
                yield return null;
            }
        }
        finally
        {
            // also when the routine is stopped in mid-air
            (Lift, Orientation, Node.LocalPosition) = (0, rest, place);
        }
    }

    protected override void Paint(Painter painter)
    {
        if (drawn != (Orientation, Lift, Width))
            mesh.Build(Orientation, Width / 2f, Lift, Body, Pips);
        drawn = (Orientation, Lift, Width);
        mesh.Paint(painter);
    }
}
