using System.Numerics;

namespace Engine;

/// <summary>
/// A short piece of animation: values over time, on the node that plays it and on nodes below it, and what is called
/// on the way. Written once and played by any number of <see cref="ClipPlayer"/>s and <see cref="Animator"/>s.
/// </summary>
/// <example>
/// <code>
/// new Clip("open")
///     .Scale((0, 0), (0.2f, 1.2f), (0.3f, 1))
///     .On("Glow").Alpha((0, 1), (0.3f, 0))
///     .At(0.2f, "coins");
/// </code>
/// </example>
public sealed class Clip(string name = "")
{
    private readonly List<Track> tracks = [];
    private readonly List<Event> events = [];
    private string path = "";

    public string Name => name;

    /// <summary>Starts over at its end, until it is stopped.</summary>
    public bool Loop { get; private set; }

    public float Duration { get; private set; }

    internal IReadOnlyList<Track> Tracks => tracks;

    /// <summary>In the order of their times.</summary>
    internal IReadOnlyList<Event> Events => events;

    /// <summary>What follows moves the node at this path; "" is the one that plays.</summary>
    public Clip On(string target)
    {
        path = target;
        return this;
    }

    public Clip Looping()
    {
        Loop = true;
        return this;
    }

    /// <summary>Makes the clip longer than its last key.</summary>
    public Clip Lasting(float seconds)
    {
        Duration = MathF.Max(Duration, seconds);
        return this;
    }

    public Clip X(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalPosition = node.LocalPosition with { X = value });

    public Clip Y(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalPosition = node.LocalPosition with { Y = value });

    public Clip Scale(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalScale = new Vector3(value, value, 1));

    public Clip ScaleX(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalScale = node.LocalScale with { X = value });

    public Clip ScaleY(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalScale = node.LocalScale with { Y = value });

    /// <summary>Turns in the plane of the screen, in degrees.</summary>
    public Clip Angle(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalAngle = value);

    /// <summary>Turns about the upright axis, as a card that is flipped.</summary>
    public Clip Flip(params ReadOnlySpan<Keyframe> keys) =>
        Move(keys, static (node, value) => node.LocalAngles = node.LocalAngles with { Y = value });

    public Clip Alpha(params ReadOnlySpan<Keyframe> keys) =>
        Value<Widget>(static (widget, value) => widget.Alpha = value, keys);

    public Clip Height(params ReadOnlySpan<Keyframe> keys) =>
        Value<Widget>(static (widget, value) => widget.Height = (int)MathF.Round(value), keys);

    /// <summary>The share of a filled sprite that is drawn.</summary>
    public Clip Fill(params ReadOnlySpan<Keyframe> keys) =>
        Value<Sprite>(static (sprite, value) => sprite.FillAmount = value, keys);

    public Clip Color(float from, Color start, float to, Color end) =>
        Value<Widget>(
            (widget, share) => widget.Color = Engine.Color.Lerp(start, end, share).WithAlpha(widget.Alpha),
            (from, 0),
            (to, 1)
        );

    /// <summary>Flips through pictures of the target's sprite, evenly from one time to the other.</summary>
    public Clip Pictures(float from, float to, params IReadOnlyList<string> names) =>
        Value<Sprite>(
            (sprite, place) => sprite.SpriteName = names[Math.Min((int)(place + 0.001f), names.Count - 1)],
            (from, 0),
            (to, names.Count, Ease.Linear)
        );

    /// <summary>Shows the node from one time to another, and hides it outside them.</summary>
    public Clip Shown(float from, float to) =>
        Move(
            [(0, from <= 0 ? 1 : 0), (from, 1, Ease.Hold), (to, 0, Ease.Hold)],
            static (node, value) => node.Active = value > 0
        );

    /// <summary>Any value of a component of the target.</summary>
    public Clip Value<T>(Action<T, float> set, params ReadOnlySpan<Keyframe> keys)
        where T : class =>
        Move(
            keys,
            (node, value) =>
            {
                if (node.Get<T>() is { } component)
                    set(component, value);
            }
        );

    /// <summary>Hands a text to everybody who listens to the player.</summary>
    public Clip At(float time, string text) => Add(new Event(time, text, null));

    /// <summary>Calls a component of the node that plays.</summary>
    public Clip At<T>(float time, Action<T> call)
        where T : class =>
        Add(
            new Event(
                time,
                null,
                node =>
                {
                    if (node.Get<T>() is { } component)
                        call(component);
                    else
                        Log.Missing($"'{node.Path}' plays the clip '{name}' but has no {typeof(T).Name} to call");
                }
            )
        );

    private Clip Move(ReadOnlySpan<Keyframe> keys, Action<Node, float> set)
    {
        var curve = new Curve(keys);
        tracks.Add(new Track(path, curve, set));
        return Lasting(curve.LastTime);
    }

    private Clip Add(Event happening)
    {
        var after = events.FindIndex(other => other.Time > happening.Time);
        events.Insert(after < 0 ? events.Count : after, happening);
        return Lasting(happening.Time);
    }

    internal readonly record struct Track(string Path, Curve Curve, Action<Node, float> Set);

    internal readonly record struct Event(float Time, string? Text, Action<Node>? Call);
}
