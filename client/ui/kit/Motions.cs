using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Small motions that keep a screen alive. The endless ones return their node.</summary>
public static class Motions
{
    private static readonly Curve Gently = Curve.Of(Ease.InOutSine);

    /// <summary>For a routine: shows each frame how much of the time has passed, at last exactly 1.</summary>
    public static IEnumerator Over(float seconds, Action<float> show, Ease ease = Ease.Linear)
    {
        for (var passed = Time.Delta; passed < seconds; passed += Time.Delta)
        {
            show(ease.At(passed / seconds));
            yield return null;
        }
        show(1);
    }

    /// <summary>The same for a count of frames: a game's own tables count so.</summary>
    public static IEnumerator OverFrames(int frames, Action<float> show)
    {
        for (var frame = 1; frame <= frames; frame++)
        {
            show((float)frame / frames);
            yield return null;
        }
    }

    /// <summary>Runs an amount down to 0, quickly at first and gently at its end, and shows each frame what is left.</summary>
    /// <param name="near">From here it jumps to 0: the last steps would be too small to be seen.</param>
    /// <param name="seconds">The smoothing time; a run takes some six times as long.</param>
    public static IEnumerator RunDown(long amount, long near, float seconds, Action<long> show)
    {
        // a share is smoothed, not the amount: a float has no room for the last digits of a great one
        var (left, share, velocity) = (amount, 1f, 0f);
        while (Math.Abs(left) > near)
        {
            yield return null;
            share = Maths.SmoothDamp(share, 0, ref velocity, seconds, Time.Delta);
            show(left = (long)(amount * (double)share));
        }
        show(0);
    }

    /// <summary>From where it is to a place, along an arc of this height.</summary>
    public static IEnumerator FlyTo(this Node node, Vector2 place, float seconds, float arc = 0)
    {
        var from = node.LocalPosition;
        return Over(
            seconds,
            t => node.LocalPosition = Vector3.Lerp(from, new(place, 0), t) + new Vector3(0, arc * 4 * t * (1 - t), 0),
            Ease.InOutSine
        );
    }

    /// <summary>Shakes, and stands upright again.</summary>
    public static IEnumerator Rattle(this Node node, float degrees, float seconds) =>
        Over(seconds, t => node.LocalAngle = t < 1 ? degrees * MathF.Sin(t * seconds * 38) : 0);

    /// <summary>Marks beat like a heart, so that they are seen.</summary>
    public static Node Beating(this Node mark, float swell = 1.12f)
    {
        mark.Add<TweenScale>(beat =>
        {
            (beat.From, beat.To, beat.Duration) = (Vector3.One, new(swell, swell, 1), 0.7f);
            (beat.Style, beat.Curve) = (TweenStyle.PingPong, Gently);
        });
        return mark;
    }

    /// <param name="seconds">For a whole turn; negative for a clockwise one.</param>
    public static Node Turning(this Node node, float seconds)
    {
        node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (
                new(0, 0, MathF.CopySign(360, seconds)),
                Math.Abs(seconds),
                TweenStyle.Loop
            )
        );
        return node;
    }

    /// <summary>Rises from its place and sinks back.</summary>
    public static Node Bobbing(this Node node, float height, float seconds)
    {
        node.Add<TweenPosition>(bob =>
        {
            (bob.From, bob.To) = (node.LocalPosition, node.LocalPosition + new Vector3(0, height, 0));
            (bob.Duration, bob.Style, bob.Curve) = (seconds, TweenStyle.PingPong, Gently);
        });
        return node;
    }

    /// <summary>Fades between its own alpha and a share of it.</summary>
    public static Sprite Breathing(this Sprite light, float least, float seconds)
    {
        light.Node.Add<TweenAlpha>(fade =>
        {
            (fade.From, fade.To, fade.Duration) = (light.Alpha * least, light.Alpha, seconds);
            (fade.Style, fade.Curve) = (TweenStyle.PingPong, Gently);
        });
        return light;
    }

    /// <summary>Leans to both sides of its angle.</summary>
    public static Node Swaying(this Node node, float degrees, float seconds)
    {
        node.Add<TweenRotation>(sway =>
        {
            (sway.From, sway.To) = (new(0, 0, node.LocalAngle - degrees), new(0, 0, node.LocalAngle + degrees));
            (sway.Duration, sway.Style, sway.Curve) = (seconds, TweenStyle.PingPong, Gently);
        });
        return node;
    }
}
