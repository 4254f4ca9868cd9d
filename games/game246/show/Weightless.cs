/*
 * Sends the pictures of winning icons from the board to the mortar, on a layer of their own. Lift
 * puts a picture over the cell, and Drift carries it along a curve to the mortar, where it
 * vanishes, leaves crumbs and makes the rabbit pound. PlayBoom only throws dust at a cell. Both
 * calls take a cell's number in the order of CellsByColumns.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game246;

/// <summary>Icons that have won lose their weight: they tumble out of their portholes and drift into the rabbit's mortar.</summary>
public sealed class Weightless
{
    private const float Seconds = 0.9f;

    private readonly SlotScene kit;
    private readonly Rabbit rabbit;
    private readonly Vector3[] cells;
    private readonly Node layer;
    private readonly Particles dust;
    private readonly Particles crumbs;

    public Weightless(SlotScene kit, Rabbit rabbit)
    {
        (this.kit, this.rabbit, cells) = (kit, rabbit, kit.Shape.CellsByColumns);
        layer = SlotScene.AddLayer(kit.Board, "Weightless", 4);
        dust = kit.AddBurst(layer);
        (dust.Atlas, dust.SpriteNames, dust.Material) = (Atlas.Find("ui"), ["dot", "sparkle"], Material.Additive);
        (dust.Gravity, dust.Speed, dust.Tints) = (0, (40, 170), [Color.FromHex("#ffe8a0"), Color.FromHex("#c8a8ff")]);
        crumbs = kit.AddBurst(layer, "crumb_0", "crumb_1", "crumb_2");
        // so it falls on the moon
        crumbs.Gravity = 160;
    }

    /// <summary>A ping of the radar frees the icon.</summary>
    public void Lift(int cell, int icon)
    {
        // The ring shrinks from 1.7 to 0.7 of its size while it fades, and is then destroyed.
        var ping = layer.AddLight("glow_ring", cells[cell].X, cells[cell].Y, 150, "#a8fff0ff");
        Tween
            .Value(
                0,
                1,
                0.35f,
                share => (ping.Alpha, ping.Node.LocalScale) = (1 - share, new(1.7f - share, 1.7f - share, 1))
            )
            .OnDone(ping.Node.Destroy)
            .Bind(ping);
        var picture = layer.AddSprite(SymbolNames.Picture(icon), cells[cell].X, cells[cell].Y, 104, 104, kit.Bundle);
        // Lift does not wait for the drift, so several icons can be on their way at once, each
        // with its own path and spin.
        dust.Run(Drift(picture));
    }

    /// <summary>Moon dust fills the porthole, and the next icon comes out of it.</summary>
    public void PlayBoom(int cell) => dust.EmitAt(cells[cell], 14);

    private IEnumerator Drift(Sprite picture)
    {
        var node = picture.Node;
        var from = new Vector2(node.LocalPosition.X, node.LocalPosition.Y);
        // MortarMouth is in the space of the window, the pictures move in that of the layer.
        var mouth = layer.ToLocal(rabbit.MortarMouth);
        var goal = new Vector2(mouth.X, mouth.Y);
        // everything rises first, each a little differently
        var top = Vector2.Lerp(from, goal, 0.55f) + new Vector2(0, Maths.RandomFloat(170, 330));
        var spin = Maths.RandomFloat(-420, 420);
        yield return Motions.Over(
            Seconds,
            share =>
            {
                // A quadratic curve, which is drawn towards top without reaching it: halfway, from
                // and goal count a quarter each and top a half. With from and goal at height 0 and
                // top at 200, the picture passes at 100.
                var place = Vector2.Lerp(Vector2.Lerp(from, top, share), Vector2.Lerp(top, goal, share), share);
                // Shrinks from 1.15 to 0.4, slowly at first: halfway it is still 0.96.
                var size = 1.15f - 0.75f * share * share;
                (node.LocalPosition, node.LocalAngle) = (new(place, 0), spin * share);
                node.LocalScale = new(size, size, 1);
            },
            Ease.InOutSine
        );
        node.Destroy();
        crumbs.EmitAt(new(goal, 0), 3);
        rabbit.Pound();
    }
}
