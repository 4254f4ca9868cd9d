/*
 * Shows one amount at a time as a row of digit sprites. ShowNum starts a routine that lets one
 * more digit fall in each frame, waits, and hides them all; CheckAllEnd asks that routine whether
 * it is over. The sprites stay in numObjs for the next amount, and HidenAll cuts everything short.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game32;

/// <summary>An amount whose figures drop in one after another, stay a while, and are gone.</summary>
public sealed class ScoreShow : Component
{
    private const float Step = 46;
    private const float Home = 470;

    /// <summary>The most that all figures may take together.</summary>
    private const float Width = 600;

    private readonly List<Sprite> numObjs = [];
    private SlotScene kit = null!;
    private GameSpeed_G32 speed = null!;
    private Routine? show;

    /// <summary>No figure is shown.</summary>
    public bool CheckAllEnd => show is not { Done: false };

    public static ScoreShow Create(SlotScene kit, Node parent, float y, GameSpeed_G32 speed) =>
        parent.AddNode(nameof(ScoreShow), 0, y).Add<ScoreShow>(score => (score.kit, score.speed) = (kit, speed));

    /// <summary>Nothing happens while an amount is still shown.</summary>
    public void ShowNum(long amount)
    {
        if (CheckAllEnd)
            show = Run(Show($"{amount}"));
    }

    public void HidenAll()
    {
        show?.Stop();
        // The figures fall in routines of their own, apart from show, so these have to be stopped
        // too.
        StopRoutines();
        numObjs.ForEach(digit => digit.Node.Active = false);
    }

    private IEnumerator Show(string text)
    {
        while (numObjs.Count < text.Length)
            numObjs.Add(Node.AddSprite("digit_0", atlas: kit.Bundle));
        // 13 figures need 598 and keep their size; 14 need 644 and shrink to about 0.93.
        var scale = Math.Min(1, Width / (Step * text.Length));
        Node.LocalScale = new(scale, scale, 1);
        for (var i = 0; i < text.Length; i++)
        {
            var digit = numObjs[i];
            digit.SpriteName = $"digit_{text[i]}";
            digit.MakePixelPerfect();
            digit.SetComma(text.Length - 1 - i, Step);
            digit.Node.LocalPosition = new(Commas.PlaceOf(i, text.Length) * Step, Home, 0);
            digit.Node.Active = true;
            // Not awaited, so the next figure starts a frame later while this one still falls.
            Run(FlopAni.Drop(digit.Node));
            yield return null;
        }
        // Runs from the last figure's start, and so includes its fall of about 0.8 seconds.
        yield return Wait.Seconds(speed.g_fScoreShow_ShowScoreTime);
        numObjs.ForEach(digit => digit.Node.Active = false);
    }
}
