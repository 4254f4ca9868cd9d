using System.Numerics;
using Engine;

namespace Public;

/// <summary>What the older sprite classes reckon with. Angles are in degrees, counter-clockwise.</summary>
public static class SPECIAL_DRAW
{
    /// <returns>The same angle, from 0 up to 360.</returns>
    public static float FIX_RA(float angle)
    {
        var rest = angle % 360;
        // a tiny negative angle would be rounded up to 360
        return rest < 0 && rest + 360 < 360 ? rest + 360 : Math.Max(0, rest);
    }

    /// <summary>Turns a place about the origin.</summary>
    public static Vector2 ROT_2D(Vector2 place, float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(cos * place.X - sin * place.Y, sin * place.X + cos * place.Y);
    }

    /// <summary>Gives a sprite the size of its picture, in whole units; nothing if it has none.</summary>
    public static void SNAP(Sprite sprite, float scaleX = 1, float scaleY = 1)
    {
        if (sprite.Info is { } picture)
            sprite.SetSize((int)(picture.Width * scaleX), (int)(picture.Height * scaleY));
    }

    /// <summary>Turns a sprite about a point of its own, and puts that point in a place.</summary>
    /// <param name="pivot">To the right and down from the sprite's origin, before it is scaled.</param>
    public static void UISPRITE_ROT(Sprite sprite, Vector2 place, Vector2 pivot, float angle)
    {
        var scale = sprite.Node.LocalScale;
        sprite.Node.LocalAngle = angle;
        sprite.Node.LocalPosition = new(place + ROT_2D(new(-pivot.X * scale.X, pivot.Y * scale.Y), angle), 0);
    }

    /// <summary>Lets a sprite continue another one to the right.</summary>
    public static void X_CLOSE(Sprite left, Sprite right) =>
        right.Node.LocalPosition = left.Node.LocalPosition + new Vector3(left.Width, 0, 0);
}
