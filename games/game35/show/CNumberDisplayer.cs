using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Game35;

/// <summary>An amount whose figures fall one after the other, stop for a moment, jump up and fall away.</summary>
public sealed class CNumberDisplayer : Component
{
    private const int DigitHeight = 96;
    private const float Gravity = 5;
    private const float Floor = -345;
    private const float Lowest = -360;
    private const float FadesBelow = -385;
    private const float GoneBelow = -700;
    private const int PauseFrames = 10;

    /// <summary>From the first figure's landing until the last one has jumped up and left.</summary>
    private const int PlateFrames = 34;

    /// <summary>The middle of the board, where the figures usually come to lie.</summary>
    public const float Board = Top + Lowest;

    private const float Top = 300;

    private SlotScene kit = null!;

    /// <summary>On which they lie over the cards. The wedding's table has a field of its own.</summary>
    private Sprite plate = null!;

    public static CNumberDisplayer Create(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Root, "Bounty", SlotPanelScene.Depth + 1);
        var plate = layer.AddSprite("bounty", 0, Board, 0, DigitHeight + 34, kit.Bundle);
        plate.Alpha = 0;
        return layer.AddNode("Digits", 0, Top).Add<CNumberDisplayer>(it => (it.kit, it.plate) = (kit, plate));
    }

    /// <param name="y">Where its figures come to lie.</param>
    public void upFallen(long number, float y = Board, float size = 1)
    {
        StopRoutines();
        plate.Alpha = 0;
        (Node.LocalPosition, Node.LocalScale) = (new(0, y - Lowest * size, 0), new(size, size, 1));
        foreach (var digit in Node.Children.ToArray())
            digit.Destroy();
        if (number <= 0)
            return;
        var digits = $"{number}".Select(digit => kit.Art?.Need($"digit_{digit}")).OfType<SpriteInfo>().ToArray();
        var scale = DigitHeight / digits.Max(digit => digit.Height);
        var step = digits.Average(digit => digit.Width) * scale;
        if (y == Board)
            Run(ShowPlate((int)((digits.Length + 2.4f) * step)));
        foreach (var (i, info) in digits.Index())
        {
            var x = Commas.PlaceOf(i, digits.Length) * step;
            var digit = Node.AddSprite(info.Name, x, 0, (int)(info.Width * scale), DigitHeight, kit.Bundle);
            digit.SetComma(digits.Length - 1 - i, step);
            digit.Alpha = 0;
            Run(Fall(digit, wait: i, kick: digits.Length + 2 * i + 88));
        }
    }

    private IEnumerator ShowPlate(int width)
    {
        plate.Width = width;
        yield return Wait.Frames(8);
        yield return Motions.OverFrames(
            PlateFrames,
            share => plate.Alpha = Math.Min(1, 8 * Math.Min(share, 1 - share))
        );
    }

    /// <param name="wait">Frames before it starts.</param>
    /// <param name="kick">How fast the floor throws it up, in units a frame.</param>
    private static IEnumerator Fall(Sprite digit, int wait, float kick)
    {
        yield return Wait.Frames(wait);
        digit.Alpha = 1;
        var (speed, hasHit) = (0f, false);
        while (digit.Node.LocalPosition.Y > GoneBelow && digit.Alpha > 0)
        {
            speed -= Gravity;
            digit.Node.LocalPosition += new Vector3(0, speed, 0);
            var height = digit.Node.LocalPosition.Y;
            if (!hasHit && height < Floor)
            {
                digit.Node.LocalPosition = digit.Node.LocalPosition with { Y = Math.Max(height, Lowest) };
                (hasHit, speed) = (true, speed + kick);
                yield return Wait.Frames(PauseFrames);
            }
            if (height < FadesBelow)
            {
                digit.Node.LocalScale *= 0.95f;
                digit.Alpha = Math.Max(0, digit.Alpha - 0.04f);
            }
            yield return null;
        }
        digit.Alpha = 0;
    }
}
