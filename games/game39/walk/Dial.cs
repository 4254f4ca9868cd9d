/*
 * Draws one clock face and turns its hand to a given number, ticking as it passes others. Index 0
 * is the top of the face and bears the number 10, so numbers from 1 to 10 become indexes by taking
 * the remainder of ten. The field lit remembers which index is enlarged; Turn compares against it
 * on each update of the hand. Call Reset before Spin, and ShowResult after it, because ShowResult
 * hides the hand.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>A clock with ten numbers and one hand. The number under the hand lights up.</summary>
public sealed class Dial
{
    private const int Numbers = 10;
    private const float Step = 360f / Numbers;
    private const float Radius = 94;

    private readonly SoundHolder sounds;
    private readonly Node hand;
    private readonly AbstractSpriteNumber[] numbers;
    private readonly AbstractSpriteNumber result;
    private int lit;

    /// <param name="kind">0 or 1: each has its own colour.</param>
    public Dial(SlotScene kit, SoundHolder sounds, Node parent, int kind, float x)
    {
        this.sounds = sounds;
        Node = parent.AddNode("Dial", x);
        Node.AddSprite($"dial_{kind}", atlas: kit.Bundle);
        numbers = [.. Enumerable.Range(0, Numbers).Select(AddNumber)];
        hand = Node.AddNode("Hand");
        hand.AddSprite($"hand_{kind}", atlas: kit.Bundle);
        result = kit.AddNumber(Node.AddNode("Result"), 0, 0, 170);

        AbstractSpriteNumber AddNumber(int number)
        {
            // Sine for x and cosine for y start at the top and go clockwise. Number 3 is at 108
            // degrees, about x = 89 and y = -29.
            var angle = number * Step * MathF.PI / 180;
            var place = Node.AddNode("Number", Radius * MathF.Sin(angle), Radius * MathF.Cos(angle));
            var digits = kit.AddNumber(place, 0, 0, 38);
            digits.SetNumber(number == 0 ? Numbers : number);
            return digits;
        }
    }

    public Node Node { get; }

    private Node Result => result.Node.Parent!;

    public void Reset()
    {
        (Result.Active, hand.Active, hand.LocalAngle) = (false, true, 0);
        Light(0);
    }

    /// <summary>
    /// A stop of 3 ends at 108 degrees, a stop of 10 at 0. Frames also depends on the stop: 57 for
    /// 3 and 50 for 10.
    /// </summary>
    public IEnumerator Spin(int stop) =>
        new PointerSpin
        {
            TopSpeed = 30,
            Frames = 60 - stop,
            MoreTurns = 0,
        }.Run(0, stop % Numbers * Step, Turn, () => sounds.PlaySound("clock_stop"));

    /// <summary>The number on which the hand stands takes its place.</summary>
    public IEnumerator ShowResult(int number)
    {
        // This isn't an iterator, so the number is set and the hand hidden at the call itself;
        // only the growing is left to the returned motion.
        result.SetNumber(number);
        (Result.Active, hand.Active) = (true, false);
        return Motions.Over(0.25f, size => Result.LocalScale = new(size, size, 1), Ease.OutBack);
    }

    private void Turn(float angle)
    {
        // Spin counts clockwise as positive, while the node needs the opposite sign.
        hand.LocalAngle = -angle;
        // Rounding picks the nearest number, and the remainder closes the circle: 350 degrees
        // gives 9.72, so 10, so index 0.
        var under = (int)MathF.Round(angle / Step) % Numbers;
        if (under == lit)
            return;
        sounds.PlaySound("clock_tick");
        Light(under);
    }

    private void Light(int number)
    {
        // The old number shrinks before the new one grows, so lighting the index that is already
        // lit leaves it enlarged.
        numbers[lit].Node.Parent!.LocalScale = System.Numerics.Vector3.One;
        lit = number;
        numbers[lit].Node.Parent!.LocalScale = new(1.5f, 1.5f, 1);
    }
}
