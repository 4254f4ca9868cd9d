using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>Shakes its node along a sine, frame by frame: it turns for a while, or moves until it is told to stop.</summary>
public sealed class WiggleAnim : Component
{
    private Routine? running;
    private Vector2? axes;
    private bool m_isPlaying;

    /// <summary>Whole swings of a turning wiggle.</summary>
    public int m_CircleCount { get; set; } = 2;

    /// <summary>Frames of a turning wiggle, and of the end of a moving one.</summary>
    public int m_WigglePlayingTime { get; set; } = 10;

    /// <summary>Degrees, or units.</summary>
    public float i_Radius { get; set; } = 0.8f;

    /// <summary>Of a moving wiggle, in degrees of the sine a frame.</summary>
    public float m_fWiggleSpeed { get; set; } = 45;

    /// <summary>A sideways wiggle, too, ends by completing its swing, and not by creeping on.</summary>
    public bool CompletesSwing { get; set; }

    public void StartWiggleRotateAnim(int delayFrames = 0) => Begin(Turn(delayFrames), null);

    /// <param name="along">1 for each axis on which it moves. The same wiggle again goes on undisturbed.</param>
    public void StartWiggleMoveAnim(Vector2 along, Vector2 centre)
    {
        if (axes != along)
            Begin(Move(along, centre), along);
    }

    public void StopWiggleMoveAnim() => m_isPlaying = false;

    private void Begin(IEnumerator wiggle, Vector2? along)
    {
        running?.Stop();
        (axes, m_isPlaying) = (along, true);
        running = Run(wiggle);
    }

    private float Swing(float degrees) => -i_Radius * MathF.Sin(float.DegreesToRadians(degrees));

    private IEnumerator Turn(int delayFrames)
    {
        Node.LocalAngle = 0;
        yield return Wait.Frames(delayFrames + 1);
        for (var frame = 1; frame <= m_WigglePlayingTime; frame++)
        {
            Node.LocalAngle = Swing(m_CircleCount * 360 / m_WigglePlayingTime * frame);
            yield return null;
        }
        Node.LocalAngle = 0;
    }

    private IEnumerator Move(Vector2 along, Vector2 centre)
    {
        var phase = 0f;
        while (m_isPlaying)
            yield return Step(m_fWiggleSpeed);
        var slowly = along == Vector2.UnitX && !CompletesSwing ? 2 : (360 - phase) / m_WigglePlayingTime;
        for (var frame = 0; frame < m_WigglePlayingTime; frame++)
            yield return Step(slowly);
        (Node.LocalPosition, axes) = (new(centre, 0), null);

        IEnumerator Step(float degrees)
        {
            phase = (phase + degrees) % 360;
            Node.LocalPosition = new(centre + along * Swing(phase), 0);
            return Wait.Frames(1);
        }
    }
}
