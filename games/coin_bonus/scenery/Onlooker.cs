using System.Numerics;
using Engine;

namespace Games.CoinBonus;

/// <summary>Somebody beside the board who rocks to the music, and jumps when something is won.</summary>
public sealed class Onlooker : Component
{
    private const float JumpHeight = 46;
    private const float JumpSeconds = 0.32f;
    private const int Jumps = 3;

    private Vector3 home;
    private float time;
    private float height;

    // set by the scene

    /// <summary>Beats a second.</summary>
    public float Tempo { get; set; } = 1;

    /// <summary>Degrees to each side.</summary>
    public float Sway { get; set; } = 7;

    /// <summary>So that a row of them doesn't move as one.</summary>
    public float Phase { get; set; }

    public void Cheer(long win)
    {
        var jump = Tween.Sequence().Wait(Phase * 0.1f).Bind(this);
        for (var i = 0; i < Jumps; i++)
            jump.Then(0, 1, JumpSeconds, share => height = JumpHeight * 4 * share * (1 - share));
    }

    protected override void OnCreated() => home = Node.LocalPosition;

    protected override void OnUpdate()
    {
        time += Time.Delta;
        var beat = (time * Tempo + Phase) * MathF.PI;
        Node.LocalAngle = Sway * MathF.Sin(beat);
        Node.LocalPosition = home + new Vector3(0, height + 5 * MathF.Abs(MathF.Cos(beat)), 0);
    }
}
