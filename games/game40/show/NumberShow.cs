/*
 * Counts a win up in digit sprites and then sends them to the panel. Show places the growing
 * number frame by frame and hands over to the coroutine FlyOff, which launches the digits from the
 * left and adds the amount to the panel's score on the way. The sprites are kept in a list and
 * used again, so Place undoes what the last flight did to them. A caller that waits for Show knows
 * that the score has been added.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game40;

/// <summary>
/// A win counts up over the board; then its figures fly off one after another. When half of them have landed, the amount
/// joins the panel's score.
/// </summary>
public sealed class NumberShow(SlotScene kit, GameSpeed_G40 speed, SoundHolder sounds)
{
    private const int Height = 96;
    private const float Step = 0.62f * Height;
    private const int FlightInterval = 5;

    private static readonly Vector3 m_v3EndPos = new(-60, -380, 0);

    private readonly List<Sprite> m_NumberList = [];

    /// <summary>Over the jackpot's banner too.</summary>
    private readonly Node row = SlotScene
        .AddLayer(kit.Root, "NumberShow", SlotPanelScene.Depth + 3)
        .AddNode("Figures", 0, kit.Board.LocalPosition.Y);

    /// <param name="isHurried">The whole amount stands at once.</param>
    public IEnumerator Show(long amount, float y = 0, bool isHurried = false)
    {
        sounds.PlaySound("count", loop: true);
        var seconds = speed.g_bNumberShow_NeedScale && !isHurried ? 1f : 0;
        // Small wins count by 1. From 90 on, the step is a thirtieth of the amount, rounded down,
        // times the speed: at a speed of 1, a win of 900 takes 30 frames. The step must come to at
        // least 1, or the count would never end.
        var step =
            isHurried ? amount
            : amount < 90 ? 1
            : (long)(speed.g_fNumberShow_NumAdditionSpeed * (amount / 30));
        // Without scaling this runs from 1 to 1 in no time, which just puts the row at full size.
        Tween.Value(seconds > 0 ? 0 : 1, 1, seconds, size => row.LocalScale = new(size, size, 1)).Bind(kit.Panel);
        var frame = 0;
        // Goes on until the count is complete and the row has had time to grow, whichever takes
        // longer.
        for (var counted = 0L; counted < amount || frame < seconds / Time.Delta; frame++)
        {
            counted = Math.Min(counted + step, amount);
            Place(counted.ToString(CultureInfo.InvariantCulture), y);
            yield return null;
        }
        sounds.StopSound("count");
        yield return FlyOff(amount);
    }

    private IEnumerator FlyOff(long amount)
    {
        Sprite[] digits = [.. m_NumberList.Where(digit => digit.Node.Active)];
        var flight = (int)(speed.g_fNumberShow_MoveDuration / Time.Delta);
        // With 4 digits and a flight of 20 frames, they leave at frames 5, 10, 15 and 20. The
        // amount joins at 30, when the second one lands, and the loop ends at 40 with the last.
        var joins = digits.Length / 2 * FlightInterval + flight;
        for (var frame = 1; frame <= digits.Length * FlightInterval + flight; frame++)
        {
            yield return null;
            if (frame % FlightInterval == 0 && frame / FlightInterval <= digits.Length)
                FlyOff(digits[frame / FlightInterval - 1]);
            if (frame != joins)
                continue;
            sounds.PlaySound("win_small");
            kit.Panel.ScoreValue += amount;
        }
        foreach (var digit in digits)
            digit.Node.Active = false;
    }

    /// <summary>
    /// Squaring the way makes the digit gather speed, and the cube keeps it visible until late: at
    /// half time it has gone a quarter of the way and still has 0.875 of its alpha.
    /// </summary>
    private void FlyOff(Sprite digit)
    {
        var from = digit.Node.LocalPosition;
        Tween
            .Value(
                0,
                1,
                speed.g_fNumberShow_MoveDuration,
                way =>
                {
                    digit.Node.LocalPosition = Vector3.Lerp(from, m_v3EndPos, way * way);
                    digit.Node.LocalScale = new(1 - 0.7f * way);
                    digit.Alpha = 1 - way * way * way;
                }
            )
            .Bind(digit);
    }

    private void Place(string text, float y)
    {
        while (m_NumberList.Count < text.Length)
            m_NumberList.Add(row.AddSprite("digit_0", atlas: kit.Bundle));
        foreach (var (index, digit) in m_NumberList.Index())
        {
            // Sprites left over from a longer number are hidden, and FlyOff then skips them.
            digit.Node.Active = index < text.Length;
            if (!digit.Node.Active)
                continue;
            digit.SpriteName = $"digit_{text[index]}";
            digit.SetSize((int)(Height * digit.Info!.Width / digit.Info.Height), Height);
            (digit.Alpha, digit.Node.LocalScale) = (1, new(1));
            digit.Node.LocalPosition = new(Commas.PlaceOf(index, text.Length) * Step, y, 0);
            // The number of digits to the right of this one: 3 for the first digit of 1234.
            digit.SetComma(text.Length - 1 - index, Step);
        }
    }
}
