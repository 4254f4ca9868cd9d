/*
 * Shows a tall wild as a heart on a ribbon in front of a booth. Build makes the nodes, Rise fits
 * them to a column height and lets the heart drop, and OnUpdate swings the hook. Ribbon and heart
 * are children of the hook, so its angle moves both.
 */
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game244;

/// <summary>A gingerbread heart that hangs through the column on a long ribbon and swings to the music.</summary>
public sealed class Heart : TallWild
{
    private const int RibbonWidth = 30;
    private const int HeartSize = 136;
    private const float DropSeconds = 0.5f;

    private Sprite back = null!;
    private Sprite ribbon = null!;
    private Node hook = null!;
    private Node heart = null!;
    private double time;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Heart");
        node.Add<Heart>(wild =>
        {
            wild.back = node.AddSprite("booth", 0, 0, 126, 240, kit.Bundle);
            wild.hook = node.AddNode("Hook");
            wild.ribbon = wild.hook.AddSprite("ribbon_long", 0, 0, RibbonWidth, 200, kit.Bundle);
            // The pivot at the top keeps the ribbon's upper end on the hook while Hang lengthens
            // it.
            wild.ribbon.Pivot = Pivot.Top;
            wild.heart = wild.hook.AddNode("Gingerbread");
            // Multiplying first matters in whole numbers: 136 * 128 / 136 is 128, while 128 / 136
            // alone would be 0.
            wild.heart.AddSprite("heart", 0, 0, HeartSize, HeartSize * 128 / 136, kit.Bundle);
        });
        return node;
    }

    /// <summary>
    /// For a height of 480 the hook sits at 234 and the ribbon grows from 40 to 402, so the heart
    /// comes to rest at -168. Its lower edge is then at -232, 8 above the column's end; the other
    /// heights leave the same gap.
    /// </summary>
    public override void Rise(float height)
    {
        time = 0;
        back.SetSize(126, (int)height - 4);
        hook.LocalPosition = new(0, height / 2 - 6, 0);
        Tween.Value(40, height - 78, DropSeconds, Hang).Ease(Ease.OutBounce).Bind(this);
    }

    /// <summary>
    /// The swing follows elapsed time, not the sound: up to 5 either way, with a full swing about
    /// every 1.4 seconds. Rise sets the time to 0, so it begins hanging straight.
    /// </summary>
    protected override void OnUpdate()
    {
        time += Time.Delta;
        hook.LocalAngle = 5 * Maths.Sin(time * 4.5f);
    }

    private void Hang(float length)
    {
        ribbon.SetSize(RibbonWidth, (int)length);
        heart.LocalPosition = new(0, -length, 0);
    }
}
