using System.Collections;
using Engine;

namespace Game35;

/// <summary>A board leaves upwards, and another one drops in and bounces.</summary>
public sealed class BoardFlight(Node board)
{
    /// <summary>Above a window of any shape.</summary>
    private const float Above = 800;

    private readonly float home = board.LocalPosition.Y;

    private float Height
    {
        set => board.LocalPosition = board.LocalPosition with { Y = home + value };
    }

    /// <summary>It dips first.</summary>
    /// <param name="force">Units a frame, below 0 at first.</param>
    /// <param name="gain">What each frame adds to it.</param>
    public IEnumerator PullUp(float force, float gain)
    {
        for (var height = 0f; height < Above; height += force)
        {
            Height = height;
            force += gain;
            yield return null;
        }
        Hide();
    }

    public void Hide() => Height = Above;

    /// <param name="fall">Frames until it lands.</param>
    /// <param name="bounce">How high it bounces at first.</param>
    /// <param name="damping">What each frame leaves of that.</param>
    /// <param name="frames">In all.</param>
    public IEnumerator Drop(int fall, float bounce, float damping, int frames)
    {
        yield return Motions.OverFrames(fall, share => Height = Above * (1 - share * share));
        for (var frame = fall; frame < frames; frame++)
        {
            bounce *= damping;
            Height = bounce * MathF.Sin(0.7f * (frame - fall + 1));
            yield return null;
        }
        Height = 0;
    }
}
