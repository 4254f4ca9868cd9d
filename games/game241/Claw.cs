/*
 * Stages a tall wild: a claw drops on its rope and pulls a plush cat up to the reel's height.
 * Build assembles the sprites and hands them to the component; Rise needs them, plays the sequence
 * and resets what an earlier one left. All heights are reckoned from floor, the plush's fixed
 * lower end, which Rise sets before the first Pull. Once the sequence sets hanging, OnUpdate
 * swings the plush.
 */
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game241;

/// <summary>The claw comes down over a reel and pulls one long plush cat out of it.</summary>
public sealed class Claw : TallWild
{
    private const int Width = 116;
    private const int Shortest = 140;
    private const int ClawSize = 104;
    private const int Ceiling = 520;

    private Sprite plush = null!;
    private Node claw = null!;
    private Node word = null!;
    private float floor;

    /// <summary>Seconds that it has been hanging.</summary>
    private double? hanging;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Claw");
        node.Add<Claw>(wild =>
        {
            wild.plush = node.AddSprite("plush", 0, 0, Width, Shortest, kit.Bundle);
            wild.plush.Pivot = Pivot.Top;
            wild.word = wild.plush.Node.AddNode("Word");
            wild.word.AddSprite("wild_word", 0, 0, atlas: kit.Bundle);
            wild.claw = node.AddNode("Grip");
            var rope = wild.claw.AddSprite("white", 0, 60, 7, 2 * Ceiling);
            (rope.Pivot, rope.Color) = (Pivot.Bottom, Color.FromHex("#c8d0e8"));
            wild.claw.AddSprite("claw", 0, 24, ClawSize, ClawSize, kit.Bundle);
        });
        return node;
    }

    public override void Rise(float height)
    {
        // The ends are measured from the middle: for a height of 400 floor is -196 and the top
        // comes to rest at 200, so the plush ends 396 long.
        floor = 4 - height / 2;
        hanging = null;
        plush.Node.LocalAngle = 0;
        // it lies there until the claw has come down
        Pull(floor + Shortest);
        Tween
            .Sequence()
            .Then(Ceiling, floor + Shortest, 0.22f, MoveClaw)
            .Ease(Ease.InQuad)
            .Then(floor + Shortest, height / 2, 0.4f, Pull)
            .Ease(Ease.OutBack)
            .Call(() => hanging = 0)
            .Bind(this);
    }

    protected override void OnUpdate()
    {
        if (hanging == null)
            return;
        hanging += Time.Delta;
        plush.Node.LocalAngle = 2.2f * Maths.Sin(hanging.Value * 5);
    }

    private void MoveClaw(float y) => claw.LocalPosition = new(0, y, 0);

    private void Pull(float y)
    {
        MoveClaw(y);
        plush.Node.LocalPosition = new(0, y, 0);
        plush.SetSize(Width, (int)(y - floor));
        // The word is a child of the plush, whose origin is its top, so it is moved down as the
        // top rises and stays 46 above floor.
        word.LocalPosition = new(0, floor - y + 46, 0);
    }
}
