using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle; X and Y are its lower left corner, since y runs up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public static readonly Rect One = new(0, 0, 1, 1);

    public float MinX => X;
    public float MinY => Y;
    public float MaxX => X + Width;
    public float MaxY => Y + Height;
    public float CenterX => X + Width / 2;
    public float CenterY => Y + Height / 2;
    public Vector2 Center => new(CenterX, CenterY);
    public Vector2 Size => new(Width, Height);
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Rect Around(Vector2 center, Vector2 size) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public static Rect Between(float minX, float minY, float maxX, float maxY) =>
        new(minX, minY, maxX - minX, maxY - minY);

    public bool Contains(Vector2 point) => point.X >= X && point.X <= MaxX && point.Y >= Y && point.Y <= MaxY;

    public bool Overlaps(Rect other) => other.X < MaxX && other.MaxX > X && other.Y < MaxY && other.MaxY > Y;

    /// <summary>What both share; empty (never negative) where they share nothing.</summary>
    public Rect Intersect(Rect other)
    {
        var (x, y) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new(x, y, Math.Max(0, Math.Min(MaxX, other.MaxX) - x), Math.Max(0, Math.Min(MaxY, other.MaxY) - y));
    }

    /// <summary>The smallest rectangle around both.</summary>
    public Rect Union(Rect other) =>
        Between(Math.Min(X, other.X), Math.Min(Y, other.Y), Math.Max(MaxX, other.MaxX), Math.Max(MaxY, other.MaxY));

    /// <summary>Moves each edge inwards.</summary>
    public Rect Inset(float left, float bottom, float right, float top) =>
        Between(X + left, Y + bottom, MaxX - right, MaxY - top);

    /// <summary>The point that lies at these shares of the width and height.</summary>
    public Vector2 At(float x, float y) => new(X + Width * x, Y + Height * y);
}
