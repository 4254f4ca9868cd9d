using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game45;

/// <summary>The arrows: each flies in a high bow into its cell, sticks there, and goes with it in a burst of leaves and coins.</summary>
public sealed class CArrowEffectMgr
{
    /// <summary>Frames from the bow to the cell.</summary>
    public const int Flight = 12;

    /// <summary>Degrees at which arrows strike.</summary>
    private const float Fall = -34;

    /// <summary>The archer's bow, seen from the board's middle.</summary>
    private static readonly Vector2 Bow = new(-400, -30);

    /// <summary>Where an arrow sticks: in the hat or the corner of a plate, never in a face.</summary>
    private static readonly Vector2 Mark = new(-6, 22);

    private readonly Node layer;
    private readonly Vector2[] cells;
    private readonly Node[] arrows;
    private readonly Sprite[] flashes;
    private readonly Particles leaves;
    private readonly Particles coins;

    public CArrowEffectMgr(SlotScene kit)
    {
        layer = SlotScene.AddLayer(kit.Board, "Arrows", 4);
        cells = [.. kit.Shape.CellsByColumns.Select(cell => new Vector2(cell.X, cell.Y) + Mark)];
        arrows = [.. cells.Select(_ => AddArrow())];
        flashes = [.. cells.Select(cell => layer.AddLight("flare", cell.X, cell.Y, 130, "#fff0b0ff"))];
        foreach (var flash in flashes)
            flash.Alpha = 0;
        leaves = kit.AddBurst(layer, "leaf_0", "leaf_1", "leaf_2");
        coins = kit.AddBurst(layer);
        (coins.Atlas, coins.SpriteNames) = (
            Atlas.Find("ui"),
            [.. Enumerable.Range(0, 12).Select(turn => $"coin_{turn:00}")]
        );

        Node AddArrow()
        {
            var arrow = layer.AddNode("Arrow");
            arrow.AddLight("streak", -70, 0, 0, "#fff0a0a0").SetSize(190, 16);
            var picture = arrow.AddSprite("arrow", 0, 0, 92, 19, kit.Bundle);
            (picture.Pivot, arrow.Active) = (Pivot.Right, false);
            return arrow;
        }
    }

    /// <summary>Looses an arrow at each hit cell; they strike one after the other, row by row.</summary>
    public void Loose(bool[] hit)
    {
        foreach (var (place, cell) in EdgeRuns.EdgeBoard.Sweep.Index())
            if (hit[cell])
                coins.Run(Fly(arrows[cell], cells[cell], place));
    }

    /// <summary>The arrow has struck: it quivers.</summary>
    public void PlayEffect(int cell)
    {
        var arrow = arrows[cell];
        arrow.Children[0].Active = false;
        Tween.Value(0, 1, 0.2f, share => arrow.LocalAngle = Fall + 9 * (1 - share) * MathF.Sin(share * 22)).Bind(coins);
        Tween.Value(1, 0, 0.3f, light => flashes[cell].Alpha = light).Bind(coins);
        leaves.EmitAt(new(cells[cell], 0), 3);
    }

    public void PlayBoom(int cell)
    {
        arrows[cell].Active = false;
        leaves.EmitAt(new(cells[cell] - Mark, 0), 9);
        coins.EmitAt(new(cells[cell] - Mark, 0), 4);
        Tween.Value(1, 0, 0.35f, light => flashes[cell].Alpha = light).Bind(coins);
    }

    private static IEnumerator Fly(Node arrow, Vector2 goal, int delay)
    {
        yield return Wait.Frames(delay);
        (arrow.Active, arrow.Children[0].Active) = (true, true);
        // the last stretch of its bow points at the cell as it will stick there
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Fall));
        var top = goal - new Vector2(cos, sin) * Vector2.Distance(Bow, goal) * 0.6f;
        for (var frame = 1; frame <= Flight; frame++)
        {
            var t = (float)frame / Flight;
            var (near, far) = (Vector2.Lerp(Bow, top, t), Vector2.Lerp(top, goal, t));
            arrow.LocalPosition = new(Vector2.Lerp(near, far, t), 0);
            arrow.LocalAngle = float.RadiansToDegrees(MathF.Atan2(far.Y - near.Y, far.X - near.X));
            yield return null;
        }
    }
}
