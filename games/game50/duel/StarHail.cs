using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>The ninja's attack: from his reel he throws a star into every cell of the others.</summary>
public sealed class StarHail
{
    private const float Seconds = 1.2f;
    private const float Flight = 0.3f;

    /// <summary>The share of the time at which the stars fade.</summary>
    private const float End = 0.85f;

    private readonly Vector3 hand;
    private readonly (Vector3 Goal, Sprite Picture, Sprite Spark)[] stars;

    public StarHail(SlotScene kit, BoardShape shape)
    {
        hand = shape.MiddleOfColumn(0);
        stars = [.. shape.CellsByColumns.Where(cell => cell.X > hand.X).Select(AddStar)];
        Show(1);

        (Vector3, Sprite, Sprite) AddStar(Vector3 cell)
        {
            var spark = kit.Front.AddLight("flare", cell.X, cell.Y, 150, "#c8e0ff");
            return (cell, kit.Front.AddSprite("star", cell.X, cell.Y, 76, 76, kit.Bundle), spark);
        }
    }

    public IEnumerator Throw() => Motions.Over(Seconds, Show);

    private void Show(float share)
    {
        foreach (var (number, (goal, picture, spark)) in stars.Index())
        {
            // every third cell is next, so that they don't fall column by column
            var start = (End - Flight) * (number * 4 % stars.Length) / stars.Length;
            var way = Math.Clamp((share - start) / Flight, 0, 1);
            picture.Alpha = way == 0 ? 0 : Math.Min(1, (1 - share) / (1 - End));
            picture.Node.LocalPosition = Vector3.Lerp(hand, goal, way);
            picture.Node.LocalAngles = new(0, 0, -900 * way);
            spark.Alpha = way < 1 ? 0 : Math.Max(0, 1 - (share - start - Flight) * 8);
        }
    }
}
