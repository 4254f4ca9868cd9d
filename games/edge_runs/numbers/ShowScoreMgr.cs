using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>
/// A win whose figures slide in from the right one after the other, rest, and slide out to the left. When half of them have
/// left, the panel adds the win.
/// </summary>
public sealed class ShowScoreMgr : Component
{
    private const int Height = 62;
    private const int Speed = 50;
    private const int StopTime = 24;

    /// <summary>From one figure's start to the next one's.</summary>
    private const int Delay = 2;

    /// <summary>So far beyond half the row a figure comes from and goes to.</summary>
    private const int Away = 500;

    private SlotScene kit = null!;
    private Sprite ribbon = null!;
    private Sprite[] digits = [];
    private float[] places = [];
    private Routine? show;
    private long waiting;

    /// <summary>The panel doesn't have the win yet.</summary>
    public bool IsShowing => waiting > 0;

    public static ShowScoreMgr Create(SlotScene kit) =>
        kit.AddAmountLane()
            .Add<ShowScoreMgr>(score =>
            {
                (score.kit, score.ribbon) = (kit, SlotScene.AddRibbon(score.Node, 0, 0, 0));
                score.ribbon.Alpha = 0;
            });

    public void SetShowScore(long win)
    {
        show?.Stop();
        AddScore();
        waiting = win;
        kit.Won.Call(win);
        Lay(win.ToString("N0", CultureInfo.InvariantCulture));
        show = Run(Show());
    }

    private void Lay(string text)
    {
        foreach (var old in digits)
            old.Node.Destroy();
        digits =
        [
            .. text.Select(sign => Node.AddSprite(sign == ',' ? "digit_comma" : $"digit_{sign}", atlas: kit.Bundle)),
        ];
        foreach (var digit in digits)
        {
            digit.SetSize(digit.Width * Height / Math.Max(1, digit.Height), Height);
            digit.Alpha = 0;
        }
        var left = -digits.Sum(digit => digit.Width) / 2f;
        places = [.. digits.Select(digit => (left += digit.Width) - digit.Width / 2f)];
        // the row has ended at its right edge
        ribbon.Width = (int)(2 * left) + 200;
    }

    private IEnumerator Show()
    {
        var away = Away - places[0];
        yield return Slide(away, 0, fade: 0.1f);
        yield return Wait.Frames(StopTime);
        yield return Slide(0, -away, fade: -0.05f, onHalf: AddScore);
    }

    /// <param name="from">Of each figure's place.</param>
    /// <param name="fade">What its alpha gains each frame.</param>
    private IEnumerator Slide(float from, float to, float fade, Action? onHalf = null)
    {
        var frames = (int)Math.Max(Math.Ceiling((from - to) / Speed), Math.Ceiling(1 / Math.Abs(fade)));
        for (var frame = 1; frame <= frames + Delay * (digits.Length - 1); frame++)
        {
            for (var place = 0; place < digits.Length; place++)
            {
                var passed = Math.Clamp(frame - place * Delay, 0, frames);
                digits[place].Node.LocalPosition = new(places[place] + Math.Max(from - passed * Speed, to), 0, 0);
                digits[place].Alpha = Math.Clamp((fade > 0 ? 0 : 1) + passed * fade, 0, 1);
            }
            ribbon.Alpha = digits[0].Alpha;
            if (frame == frames + Delay * Math.Max(0, digits.Length / 2 - 1))
                onHalf?.Invoke();
            yield return null;
        }
    }

    private void AddScore()
    {
        if (IsShowing)
            kit.Panel.AddScore(waiting);
        waiting = 0;
    }
}
