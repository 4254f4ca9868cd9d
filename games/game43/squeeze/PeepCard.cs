using System.Numerics;
using Engine;

namespace Game43;

/// <summary>The large card of a squeeze, and the script that it still has to play.</summary>
public sealed class PeepCard : Widget
{
    /// <summary>Its size at a scale of 1, over that of <see cref="CardFace"/>.</summary>
    private const float Zoom = 2;

    /// <summary>How much of the face each frame shows: the corner pip from 9, the side from 11, the middle from 16.</summary>
    private static readonly float[] Depths = [-8, -8, 0, 5, 10, 15, 20, 25, 31, 40, 43, 54, 61, 64, 73, 78, 83, 88];

    private (SpriteInfo Sprite, CardMark Mark)[] marks = [];
    private CardData? plan;
    private bool isTurned;
    private float depth;

    /// <summary>The bends that are still to be reached, and <see cref="SqueezePlan.Turn"/>.</summary>
    public Queue<int> scenarioIndex { get; } = [];

    /// <summary>How it is to be opened; none when it has been.</summary>
    public OpenType? Ending { get; set; }

    /// <summary>The frame of its bend.</summary>
    public int mainFlag { get; set; }

    public Vector3 startPos { get; set; }

    public Sprite? Thumb { get; set; }

    public float scale
    {
        get => Node.LocalScale.X / Zoom;
        set => Node.LocalScale = new(value * Zoom, value * Zoom, 1);
    }

    protected override Rect PaintedArea => Rect.Around(default, new(400));

    public void init()
    {
        (Node.Active, Node.LocalPosition, Node.LocalAngle, Alpha) = (true, startPos, 0, 0.5f);
        (mainFlag, depth, isTurned, marks, Ending) = (1, Depths[0], false, [], null);
        scenarioIndex.Clear();
    }

    public void setResult(CardData card)
    {
        (plan, Ending) = (card, card.openType);
        foreach (var entry in SqueezePlan.ScriptOf(card))
            scenarioIndex.Enqueue(entry);
        DrawFace();
    }

    /// <summary>It has been turned round: the other end is squeezed next.</summary>
    public void ChangeEnds()
    {
        (isTurned, Node.LocalAngle) = (!isTurned, 0);
        DrawFace();
    }

    protected override void OnUpdate()
    {
        depth = Maths.Lerp(depth, Depths[mainFlag], 0.45f);
        if (Thumb == null)
            return;
        Thumb.Node.LocalPosition = new(new CardBend(depth).Corner, 0);
        Thumb.Alpha = Maths.InverseLerp(Depths[0], 5, depth);
    }

    protected override void Paint(Painter painter)
    {
        var bend = new CardBend(depth);
        if (Art.CardBack is { } back)
            bend.PaintBack(painter, back, isTurned);
        bend.PaintFace(painter, marks);
    }

    /// <summary>Without its indices, which would give the rank away.</summary>
    private void DrawFace()
    {
        // the odd pip of a seven lies in the upper half, and the lower end is squeezed
        var showsUpperEnd = plan!.flipFlag == 1 != isTurned;
        marks = PlayingCard.Find(plan.Face.Picture().Select(mark => showsUpperEnd ? Turned(mark) : mark));
    }

    private static CardMark Turned(CardMark mark) =>
        mark with
        {
            Area = Rect.Around(Vector2.One - mark.Area.Center, mark.Area.Size),
            UpsideDown = !mark.UpsideDown,
        };
}
