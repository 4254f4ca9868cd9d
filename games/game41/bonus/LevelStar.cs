using Engine;

namespace Game41;

/// <summary>A star of folded paper that has as many points as its row has levels.</summary>
public sealed class LevelStar : Component
{
    private const float Seconds = 0.4f;

    private readonly List<Sprite> points = [];

    public static LevelStar Create(Node parent, string atlas, float x, float y) =>
        parent
            .AddNode("Star", x, y)
            .Add<LevelStar>(star =>
            {
                for (var i = 0; i < BonusGameRoundData.MaxLevel; i++)
                {
                    // a dim one behind each shows what may still come
                    AddPoint(i).Color = Color.FromHex("#4a5a9c");
                    star.points.Add(AddPoint(i));
                }
                star.Show(0);

                Sprite AddPoint(int i)
                {
                    var point = star.Node.AddSprite("fold", atlas: atlas);
                    (point.Pivot, point.Node.LocalAngle) = (Pivot.Bottom, -45 * i);
                    return point;
                }
            });

    /// <summary>New points spring out one after the other while the star turns once.</summary>
    public void Show(int level)
    {
        var before = points.Count(point => point.Node.Active);
        foreach (var (i, point) in points.Index())
        {
            point.Node.Active = i < level;
            point.Color = Levels.ColorOf(level);
            if (i >= before && i < level && Node.Live)
                Tween
                    .Value(0, 1, Seconds, size => point.Node.LocalScale = new(size, size, 1))
                    .Ease(Ease.OutBack)
                    .Delay(0.08f * (i - before))
                    .Bind(this);
        }
        if (level > before && before > 0)
            Tween.Value(360, 0, 2 * Seconds, angle => Node.LocalAngle = angle).Ease(Ease.OutCubic).Bind(this);
    }
}
