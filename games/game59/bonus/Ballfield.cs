using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The field of the baseball game, seen from behind home plate, and the camera over it.</summary>
public sealed class Ballfield
{
    /// <summary>Where the bat meets the ball.</summary>
    public static readonly Vector2 Plate = new(-52, -118);

    /// <summary>Home plate, then first, second and third base.</summary>
    private static readonly Vector2[] m_bagPos = [new(-93, -110), new(139, 43), new(-90, 142), new(-320, 43)];

    private readonly World world;
    private Vector2 focus;
    private float zoom = 1;

    public Ballfield(SlotScene kit, string name)
    {
        world = kit.AddWorld(name);
        world.AddMotes("#fff0c0");
        // cameras flash in the stands
        var flashes = world.Node.AddGlints(-60, 146, 1400, 44, rate: 9);
        (flashes.Limit, flashes.Life) = (20, (0.15f, 0.4f));
        Stage = world.Node.AddNode("Field");
    }

    /// <summary>The camera is so near; 1 is the whole field.</summary>
    public Signal<float> Zoomed { get; } = new();

    /// <summary>What stands on the field. Its middle is that of the painted one.</summary>
    public Node Stage { get; }

    /// <summary>The painted field is wider than the plan of its bases, and lower.</summary>
    public static Vector2 BagAt(int index) =>
        m_bagPos[index % m_bagPos.Length] * new Vector2(1.55f, 1.1f) + new Vector2(84, -83);

    /// <summary>
    /// Where a runner waits on a base. From the second one he takes a lead, so that he doesn't stand behind the pitcher.
    /// </summary>
    public static Vector2 PlaceOn(int index) => BagAt(index) + (index == 2 ? new(-96, -12) : default);

    /// <summary>How large things are at this height of the field; at home plate 1.</summary>
    public static float Near(float y) => Math.Max(0.12f, (155 - y) / 359);

    /// <summary>The whole field, at once.</summary>
    public void Reset() => Look(default, 1);

    /// <summary>Moves the camera. Whatever it looks at stays in its place of the window, so no edge of the painting shows.</summary>
    public IEnumerator Look(Vector2 at, float size, float seconds)
    {
        var (fromFocus, fromZoom) = (focus, zoom);
        return Motions.Over(
            seconds,
            t => Look(Vector2.Lerp(fromFocus, at, t), float.Lerp(fromZoom, size, t)),
            Ease.InOutSine
        );
    }

    private void Look(Vector2 at, float size)
    {
        (focus, zoom) = (at, size);
        (world.Node.LocalPosition, world.Node.LocalScale) = (new(at * (1 - size), 0), new(size, size, 1));
        Zoomed.Call(size);
    }
}
