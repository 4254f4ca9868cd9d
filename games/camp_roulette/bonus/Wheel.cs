/*
 * Builds a turning table of wedges below a pointer and a light that stand still, and turns it to a
 * given slot. RouletteAni moves the table and reports back through two callbacks: one flicks the
 * pointer and calls passed at each slot's edge, the other clears isTurning at the end. TurnTo sets
 * that flag, and its wait lasts until it is cleared, so turns must not overlap.
 */
using System.Collections;
using Engine;
using Game.Tool;

namespace Games.CampRoulette;

/// <summary>A wheel of wedges under a pointer, which flicks at each of them.</summary>
public sealed class Wheel
{
    private static readonly Clip Flick = new Clip().Angle((0, 22), (0.16f, 0, Ease.OutQuad));

    private readonly RouletteAni turning;
    private readonly ClipPlayer pointer;
    private readonly Sprite marked;
    private bool isTurning;

    /// <param name="wedges">The sprite of each slot, from the top and anticlockwise.</param>
    /// <param name="passed">A slot's edge has passed the pointer.</param>
    public Wheel(Node parent, string art, IReadOnlyList<string> wedges, float radius, float seconds, Action passed)
    {
        const int extraTurns = 4;
        Node = parent.AddNode("Wheel");
        Table = Node.AddNode("Table");
        // The wedges are placed at half the radius, so that each one reaches from the centre to
        // the rim.
        var slots = Table.Add<RouletteAwardMgr>(it =>
            (it.m_tfParent, it.m_atAward, it.m_fDistance) = (Table, Atlas.Find(art), radius / 2)
        );
        slots.initMember(wedges.Count);
        foreach (var (slot, wedge) in wedges.Index())
            slots.setAwardSprite(slot, wedge);
        // Light and pointer belong to Node and not to Table, so they stay at the top while the
        // wedges pass below them.
        marked = Node.AddLight("glow", 0, radius * 0.76f, 190).Breathing(0.3f, 0.25f);
        marked.Node.Active = false;
        var tip = Node.AddSprite("pointer", 0, radius + 12, atlas: art);
        pointer = tip.Node.Add<ClipPlayer>();
        turning = Node.Add<RouletteAni>(wheel =>
        {
            wheel.m_tfTable = Table;
            wheel.m_curveRotaryRate = new((0, 0), (0.08f, 0.11f, Ease.InQuad), (1, 1, Ease.OutCubic));
        });
        turning.initRouletteParam(wedges.Count, extraTurns, seconds);
        // Registered once for all turns of this wheel, as are the flick and its sound.
        turning.registerEndCallBack(() => isTurning = false);
        turning.registerBlockCallBack(() =>
        {
            pointer.Play(Flick);
            passed();
        });
    }

    public Node Node { get; }

    /// <summary>The part that turns.</summary>
    public Node Table { get; }

    /// <summary>
    /// Hides only the pointer. The edges still call passed while it is hidden.
    /// </summary>
    public bool HasPointer
    {
        set => pointer.Node.Active = value;
    }

    /// <summary>The slot under the pointer blinks.</summary>
    public bool IsMarked
    {
        set => marked.Node.Active = value;
    }

    public IEnumerator TurnTo(int slot)
    {
        // Set before the rotation starts, so that the end callback can't be overwritten, however
        // early it comes. The turn begins at the call, not when the returned wait is first
        // stepped.
        isTurning = true;
        turning.startRotation(slot);
        return Wait.While(() => isTurning);
    }
}
