/*
 * Draws three effects on one layer above the grid. Pounce and Puff are coroutines that call back
 * when the moment comes to change something beneath them, while Flash returns at once and fades by
 * itself. Each effect makes its own nodes and destroys them at its end, so none has to be reset
 * between duels. Places are given in the layer's coordinates, except the node from which Flash
 * starts.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>What the fighters' magic looks like: lightning, the smoke in which they change, and the lion's spirit.</summary>
public sealed class Magic(SlotScene kit, DuelStage stage)
{
    private readonly Node layer = stage.Effects.AddNode("Magic");

    /// <summary>The lion's spirit sweeps over the grid from left to right, and takes what lies on its way.</summary>
    public IEnumerator Pounce(Vector2 from, Vector2[] prey, Action<int> onBite)
    {
        const int frames = 46;
        // Where the sweep ends. Prey further to the right would not be reached, and onBite not
        // called for it.
        const float right = 300;
        var spirit = layer.AddNode("Spirit", from.X, from.Y).Add<Sprite>();
        var tail = Trail.Create(layer, spirit.Node);
        (tail.Color, tail.Width, tail.Seconds) = (Color.FromHex("#ffa030"), 210, 0.35f);
        // The trail is created after the spirit, and would otherwise lie over it.
        tail.Node.SiblingIndex = 0;
        spirit.Node.AddLight("rays", 0, 0, 620, "#ffd060c0").Node.Turning(2);
        spirit.Node.AddLight("glow", 0, 0, 460, "#ff9030ff");
        spirit.Node.AddSprite("spirit", atlas: kit.Bundle);
        // Indices into prey that are still to be bitten; onBite gets such an index, not a cell of
        // the grid.
        var left = Enumerable.Range(0, prey.Length).ToList();
        for (var frame = 1; frame <= frames; frame++)
        {
            var share = (float)frame / frames;
            var x = float.Lerp(from.X, right, Ease.InOutSine.At(share));
            // One full wave over the sweep, up by 120 and then down, while the whole path sinks by
            // 30.
            spirit.Node.LocalPosition = new(x, from.Y + 120 * MathF.Sin(share * MathF.Tau) - 30 * share, 0);
            var size = 0.4f + 0.8f * MathF.Sin(share * MathF.PI);
            (spirit.Node.LocalScale, spirit.Alpha) = (new(size, size, 1), Math.Min(1, 5 * (1 - share)));
            // Copied first, because the loop removes from the list it is filtering. Cells of one
            // column have the same X and are bitten in the same frame.
            foreach (var cell in left.Where(cell => prey[cell].X <= x).ToArray())
            {
                left.Remove(cell);
                onBite(cell);
            }
            yield return null;
        }
        spirit.Node.Destroy();
        // The trail hangs beside the spirit, not under it, and gets these frames to run out after
        // the spirit has gone.
        yield return Wait.Frames(20);
        tail.Node.Destroy();
    }

    /// <summary>Lightning from the orb to the cells that are about to burst.</summary>
    public void Flash(Node from, Vector2[] targets)
    {
        // The orb lives under another parent, so its position has to be brought into the layer;
        // the targets are there already.
        var start = layer.ToLocal(from.Position);
        var bolts = layer.AddNode("Bolts").Add<MeshWidget>();
        bolts.Material = Material.Additive;
        foreach (var target in targets)
            AddBolt(bolts, new(start.X, start.Y), target);
        // Bound to the bolts. The caller doesn't wait for these 0.3 seconds, so anything that
        // follows must be timed by itself.
        Tween.Value(1, 0, 0.3f, alpha => bolts.Alpha = alpha).OnDone(bolts.Node.Destroy).Bind(bolts);
    }

    /// <summary>Smoke and stars hide a fighter while he changes.</summary>
    public IEnumerator Puff(Vector2 place, Action onCovered)
    {
        const int coveredFrame = 16;
        const int frames = 44;
        var puff = layer.AddNode("Puff", place.X, place.Y).Add<Sprite>();
        foreach (
            var (x, y, size) in ((int, int, int)[])
                [(-90, 60, 300), (90, 60, 300), (0, 140, 300), (-70, -60, 280), (70, -60, 280), (0, 20, 380)]
        )
            puff.Node.AddSprite("smoke", x, y, size, size, kit.Bundle).Node.Turning(x < 0 ? 5 : -5);
        puff.Node.AddLight("rays", 0, 30, 620, "#b070ff90").Node.Turning(3);
        for (var frame = 1; frame <= frames; frame++)
        {
            // Called once, in the first frame in which the smoke is fully grown.
            if (frame == coveredFrame)
                onCovered();
            // The smoke grows until frame 16, stands until 22, and is gone at 44. At frame 33,
            // gone is 11 / 22 = 0.5: half transparent, and 0.15 larger.
            var (grown, gone) = (
                Math.Min(1, frame / (float)coveredFrame),
                Math.Max(0, (frame - coveredFrame - 6) / 22f)
            );
            var scale = Ease.OutBack.At(grown) + 0.3f * gone;
            (puff.Node.LocalScale, puff.Alpha) = (new(scale, scale, 1), 1 - gone);
            yield return null;
        }
        puff.Node.Destroy();
    }

    private static void AddBolt(MeshWidget bolts, Vector2 from, Vector2 to)
    {
        const int bends = 11;
        var way = new Vector2[bends + 1];
        for (var i = 0; i <= bends; i++)
        {
            var sway = new Vector2(Maths.RandomFloat(-14, 14), Maths.RandomFloat(-24, 24));
            // The sine is 0 at both ends and 1 in the middle, so the bolt stays fixed to orb and
            // cell and sways most halfway.
            way[i] = Vector2.Lerp(from, to, (float)i / bends) + sway * MathF.Sin(MathF.PI * i / bends);
        }
        // Three lines over the same points, from a wide faint one to a thin white core, make one
        // glowing bolt.
        foreach (var (width, color) in ((int, string)[])[(22, "#3080ff30"), (9, "#80c0ff90"), (3, "#ffffffff")])
            bolts.AddLine(way, width, Color.FromHex(color));
    }
}
