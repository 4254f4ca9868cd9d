using System.Collections;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>
/// A small number that changes in two steps: its signs vanish one after the other, and 15 frames later the new ones pop up.
/// </summary>
public sealed class NumberDisplay : Component
{
    private const int Change = 15;

    /// <summary>From one sign to the next.</summary>
    private const int Step = 2;

    /// <summary>Of a sign's height, to the middle of the next one.</summary>
    private const float Pitch = 0.58f;

    private readonly List<DigitAnimateSprite> digits = [];
    private string art = "";
    private int height;
    private Routine? motion;

    public static NumberDisplay Create(Node parent, string art, float x, float y, int height) =>
        parent.AddNode("Number", x, y).Add<NumberDisplay>(display => (display.art, display.height) = (art, height));

    /// <param name="text">Figures and "x"; nothing for no number.</param>
    /// <param name="onChange">The old signs are gone, and the new ones not there yet.</param>
    public void Show(string text, Action? onChange = null)
    {
        motion?.Stop();
        motion = Run(ChangeTo(text, onChange));
    }

    /// <summary>The signs turn yellow one after the other, and bob until the number changes.</summary>
    public void Flash()
    {
        motion?.Stop();
        motion = Run(TurnYellow());
    }

    private IEnumerator TurnYellow()
    {
        foreach (var (place, digit) in digits.Index())
        {
            digit.SetYellow();
            yield return Wait.Frames(Step + place);
        }
    }

    private IEnumerator ChangeTo(string text, Action? onChange)
    {
        var clock = new TickClock();
        foreach (var digit in Enumerable.Reverse(digits))
        {
            digit.Vanish();
            yield return Wait.Frames(Step);
        }
        yield return clock.Until(Change);
        onChange?.Invoke();
        foreach (var digit in digits)
            digit.Node.Destroy();
        digits.Clear();
        digits.AddRange(
            text.Select(
                (sign, place) =>
                    DigitAnimateSprite.Create(
                        Node,
                        art,
                        sign,
                        (place - (text.Length - 1) / 2f) * height * Pitch,
                        height
                    )
            )
        );
        foreach (var digit in digits)
        {
            digit.Appear();
            yield return Wait.Frames(Step);
        }
    }
}
