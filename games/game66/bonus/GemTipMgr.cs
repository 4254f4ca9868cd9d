/*
 * Keeps the bar in step with the gems struck in the bonus. Build lays it out hidden, Open lights
 * every gem and starts the endless Sweep, Kill and KillAll darken gems, and Close brings the logo
 * back. The set of dead kinds is shared: Kill fills it, Sweep and KillAll skip what it holds, and
 * Open empties it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>The bar above the reels: a small gem for each kind, which goes dark when its kind is gone.</summary>
public sealed class GemTipMgr : Component
{
    private const int Size = 58;
    private const float Gap = 75;

    /// <summary>The kinds from the left.</summary>
    private static readonly int[] m_GemsOrderInit = [6, 3, 4, 2, 7, 1, 5, 0, 8];

    /// <summary>
    /// Indexed by kind, not by place on the bar, as are the lights.
    /// </summary>
    private readonly Sprite[] gems = new Sprite[m_GemsOrderInit.Length];
    private readonly Sprite[] lights = new Sprite[m_GemsOrderInit.Length];
    private readonly HashSet<int> dead = [];
    private SlotScene kit = null!;
    private Firework sparks = null!;

    public static GemTipMgr Create(SlotScene kit) =>
        SlotScene.AddLayer(kit.Board, "GemTips", 4).Add<GemTipMgr>(tips => tips.Build(kit));

    /// <summary>Takes the place of the logo, all gems alive.</summary>
    public void Open()
    {
        dead.Clear();
        (Node.Active, kit.Title.Node.Active) = (true, false);
        foreach (var gem in gems)
            gem.Color = Color.White;
        // Ends the sweep of an earlier opening, or two would run over the bar at once.
        StopRoutines();
        Run(Sweep());
    }

    public void Close() => (Node.Active, kit.Title.Node.Active) = (false, true);

    /// <summary>A kind is gone.</summary>
    public void Kill(int kind)
    {
        dead.Add(kind);
        var place = gems[kind].Node.LocalPosition;
        sparks.Burst(new(place.X, place.Y), Color.FromHex("#e0a0ff"), speed: 200, rays: 12);
        // The light starts from full, so killing a dark gem again would make it flash up. KillAll
        // therefore passes over the dead ones.
        Tween
            .Value(1, 0.22f, 0.4f, light => gems[kind].Color = new(light, light, light, 1))
            .Delay(0.2f)
            .Bind(gems[kind]);
    }

    public void KillAll()
    {
        for (var kind = 0; kind < gems.Length; kind++)
            if (!dead.Contains(kind))
                Kill(kind);
    }

    /// <summary>A light runs over the living gems, to and fro.</summary>
    private IEnumerator Sweep()
    {
        // Has no end of its own. Each pass reverses a copy, which leaves the initial order as it
        // is.
        for (var order = m_GemsOrderInit; ; order = [.. order.Reverse()])
        {
            // The filter is evaluated as the loop advances, so a kind killed during a pass is
            // skipped if the light has not reached it yet.
            foreach (var kind in order.Where(kind => !dead.Contains(kind)))
            {
                Tween
                    .Value(0, 1, 0.16f, alpha => lights[kind].Alpha = alpha)
                    .Then(1, 0, 0.5f, alpha => lights[kind].Alpha = alpha)
                    .Bind(lights[kind]);
                yield return Wait.Frames(3);
            }
            // Also yields when every kind is dead and the inner loop has nothing to do; without it
            // the endless loop would never give way.
            yield return Wait.Frames(80);
        }
    }

    private void Build(SlotScene scene)
    {
        (kit, sparks) = (scene, Node.Add<Firework>());
        var bar = Node.AddSprite("tips", 0, kit.Shape.Size.Y / 2 + 42, atlas: kit.Bundle).Node;
        for (var place = 0; place < m_GemsOrderInit.Length; place++)
        {
            // Place 4 is the middle of nine, so x runs from -300 to 300: kind 6 is at -300 and
            // kind 7 at 0. Another number of gems needs another middle.
            var (kind, x) = (m_GemsOrderInit[place], (place - 4) * Gap);
            gems[kind] = bar.AddSprite($"gem_{kind}", x, 0, Size, Size, kit.Bundle);
            lights[kind] = bar.AddLight("glow", x, 0, 110, "#ffffff");
            lights[kind].Alpha = 0;
        }
        Node.Active = false;
    }
}
