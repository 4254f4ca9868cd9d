using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>Marks beat like a heart, so that they are seen.</summary>
internal static class Beat
{
    public static Node Beating(this Node mark)
    {
        mark.Add<TweenScale>(beat =>
        {
            (beat.From, beat.To, beat.Duration) = (Vector3.One, new(1.12f, 1.12f, 1), 0.7f);
            (beat.Style, beat.Curve) = (TweenStyle.PingPong, Curve.Of(Ease.InOutSine));
        });
        return mark;
    }

    /// <summary>The red point at the corner of a button, with room for a number.</summary>
    public static (Node Point, Label Number) AddRedPoint(this Node button, float x = 24, float y = 20)
    {
        var point = button.AddSprite("badge_red", x, y, 30, 30).Node.Beating();
        return (point, point.AddLabel("", 0, 1, 16, TextStyle.Outlined, 26));
    }
}
