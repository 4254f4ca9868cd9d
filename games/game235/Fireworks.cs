using System.Numerics;
using Engine;

namespace Game235;

/// <summary>Fireworks over the roofs: one now and then, and a whole volley for each win.</summary>
public sealed class Fireworks : Component
{
    private const int RaysOfOne = 24;
    private const int MostOfVolley = 5;

    private static readonly Color[] Colors =
    [
        Color.FromHex("#ff5a7a"),
        Color.FromHex("#ffd25a"),
        Color.FromHex("#7ae0ff"),
        Color.FromHex("#b48aff"),
        Color.FromHex("#8aff9a"),
    ];

    private Firework sparks = null!;
    private float next;

    // set by the scene

    /// <summary>Seconds from one to the next while nothing is won.</summary>
    public FloatRange Pause { get; set; } = (0.9f, 2.2f);

    /// <param name="win">The greater it is, the more of them.</param>
    public void Celebrate(long win)
    {
        var number = Math.Min(MostOfVolley, 2 + (int)Math.Log10(Math.Max(1, win)));
        for (var i = 0; i < number; i++)
            Later(i * 0.16f, Burst);
    }

    protected override void OnCreated() => sparks = Node.AddNode("Sparks").Add<Firework>();

    protected override void OnUpdate()
    {
        next -= Time.Delta;
        if (next > 0)
            return;
        next = Pause.Draw();
        Burst();
    }

    /// <summary>Beside the board, where the sky can be seen.</summary>
    private void Burst()
    {
        var side = Maths.RandomInt(0, 2) * 2 - 1;
        var place = new Vector2(side * Maths.RandomFloat(440, 640), Maths.RandomFloat(60, 220));
        sparks.Burst(place, Maths.RandomOf(Colors), speed: 240, RaysOfOne);
    }
}
