using System.Numerics;
using Engine;

namespace Public;

/// <summary>An arrow that runs along a line's path, perhaps with fading copies behind it.</summary>
internal sealed class UILineDir
{
    private const int MaxTrailAmount = 10;
    private const int DrawTrailFinishedTick = 15;

    /// <summary>The share of the path from one copy to the next.</summary>
    private const float TrailStep = 0.015f;

    private readonly List<PixelPosData> path;
    private readonly Vector2 size;
    private readonly bool isReversed;

    /// <summary>The arrow, then its copies.</summary>
    private readonly List<Sprite> arrows = [];

    /// <summary>Frames until the copies are gone; negative while the arrow runs.</summary>
    private int fading = -1;

    /// <param name="size">Of the panel.</param>
    /// <param name="isReversed">It runs from right to left.</param>
    public UILineDir(Template template, Node parent, List<PixelPosData> path, Vector2 size, bool isReversed, bool trail)
    {
        (this.path, this.size, this.isReversed) = (path, size, isReversed);
        for (var i = 0; i <= (trail ? MaxTrailAmount : 0); i++)
        {
            var arrow = template.Create<Sprite>(parent);
            arrow.Depth -= i;
            arrows.Add(arrow);
        }
        Reset();
    }

    public void Reset()
    {
        fading = -1;
        foreach (var arrow in arrows)
            arrow.Alpha = 0;
    }

    /// <summary>Moves the arrow; tells which share of the panel's width it has covered, which is all at its end.</summary>
    public float Draw(float progress)
    {
        arrows[0].Alpha = progress < 1 ? 1 : 0;
        var covered = progress < 1 ? MathF.Abs(Place(arrows[0], progress).X - path[0].MiddleIn(size).X) / size.X : 1;
        for (var i = 1; i < arrows.Count; i++)
        {
            var behind = progress - (i - 1) * TrailStep;
            arrows[i].Alpha = behind > 0 ? TrailAlpha(i) : 0;
            Place(arrows[i], behind);
        }
        if (progress >= 1)
            fading = DrawTrailFinishedTick;
        return Math.Min(covered, 1);
    }

    /// <summary>Lets the copies fade once the arrow has gone.</summary>
    public void Tick()
    {
        if (fading < 0)
            return;
        for (var i = 1; i < arrows.Count; i++)
            arrows[i].Alpha = Math.Max(0, (float)fading / DrawTrailFinishedTick - 1 + TrailAlpha(i));
        fading--;
    }

    private static float TrailAlpha(int copy) => 1 - (copy - 1f) / MaxTrailAmount;

    private Vector2 Place(Sprite arrow, float progress)
    {
        var last = path.Count - 1;
        var index = (int)(Maths.Clamp01(progress) * last);
        var place = path[index].MiddleIn(size);
        var way = path[Math.Min(index + 1, last)].MiddleIn(size) - path[Math.Max(index - 1, 0)].MiddleIn(size);
        if (isReversed)
            way = -way;
        arrow.Node.LocalPosition = new(place, 0);
        arrow.Node.LocalAngle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        return place;
    }
}
