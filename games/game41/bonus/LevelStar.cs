/*
 * Draws a level as a star: a fixed ring of dim points under a ring of bright ones, of which as
 * many are active as the level says. Show works out the change from the points that are active
 * now, so the level itself is not stored.
 */
using System.Numerics;
using Engine;

namespace Game41;

/// <summary>A star of folded paper that has as many points as its row has levels.</summary>
public sealed class LevelStar : Component
{
    private const float Seconds = 0.4f;

    private readonly List<Sprite> points = [];

    public static LevelStar Create(Node parent, string atlas, float x) =>
        parent
            .AddNode("Star", x)
            .Add<LevelStar>(star =>
            {
                // dim ones behind show what may still come
                for (var i = 0; i < BonusGameRoundData.MaxLevel; i++)
                    AddPoint(i, "#4a5a9c");
                for (var i = 0; i < BonusGameRoundData.MaxLevel; i++)
                    star.points.Add(AddPoint(i, "#ffd860"));

                Sprite AddPoint(int i, string color)
                {
                    var point = star.Node.AddSprite("fold", atlas: atlas);
                    (point.Pivot, point.Node.LocalAngle, point.Color) = (Pivot.Bottom, -45 * i, Color.FromHex(color));
                    return point;
                }
            });

    /// <summary>New points spring out one after the other while the star turns once.</summary>
    public void Show(int level)
    {
        // Has to be counted before the next loop changes the points. From 2 to 5, points 2, 3 and
        // 4 spring out after 0, 0.08 and 0.16 seconds.
        var before = points.Count(point => point.Node.Active);
        for (var i = 0; i < points.Count; i++)
            points[i].Node.Active = i < level;
        for (var i = before; i < level; i++)
            SpringOut(points[i].Node, 0.08f * (i - before));
        if (level > before && before > 0)
            Tween.Value(0, 1, 2 * Seconds, Swing).Ease(Ease.OutCubic).Bind(this);
    }

    private void SpringOut(Node point, float delay)
    {
        // Set at once, since the point is already active while the tween waits for its delay.
        point.LocalScale = Vector3.Zero;
        Tween
            .Value(0, 1, Seconds, size => point.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Delay(delay)
            .Bind(this);
    }

    private void Swing(float share)
    {
        // The sine is 0 at both ends, so the star swells to 1.8 halfway and ends at size 1 and
        // angle 0.
        var size = 1 + 0.8f * MathF.Sin(MathF.PI * share);
        (Node.LocalAngle, Node.LocalScale) = (360 * (1 - share), new(size, size, 1));
    }
}
