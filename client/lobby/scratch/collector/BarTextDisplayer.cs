using System.Collections;
using Engine;

namespace Lobby.Scratch;

/// <summary>Lets the percentage on the collector's bar take turns with the time left, or with the multiplier.</summary>
public sealed class BarTextDisplayer : Component
{
    private const float switchTime = 3;
    private const float tweenAnimDuration = 0.25f;

    private Label percentageText = null!;
    private Label other = null!;
    private bool showsMagnitude;

    /// <summary>The texts take turns. With the multiplier they begin when there is one, and go on from then.</summary>
    private bool startChange;

    public static BarTextDisplayer Build(CollectorView view, bool showsMagnitude) =>
        view.Node.Add<BarTextDisplayer>(text =>
        {
            (text.showsMagnitude, text.startChange) = (showsMagnitude, !showsMagnitude);
            text.percentageText = view.Bar.View.Label;
            text.other = showsMagnitude
                ? view.Bar.Node.Parent!.AddLabel("", 0, 0, 20, TextStyle.Title)
                : view.Time.Label;
            text.other.Node.LocalPosition = view.Bar.Node.LocalPosition;
            // over the line's shining tip
            (text.percentageText.Depth, text.other.Depth) = (1, 1);
        });

    public void SetValueText(int percent) => percentageText.Text = $"{percent}%";

    public void SetMagnitude(int multiplier)
    {
        if (!showsMagnitude)
            return;
        other.Text = $"x{multiplier}";
        if (startChange || multiplier is < 2 or > 5)
            return;
        startChange = true;
        StopRoutines();
        Run(TakeTurns());
    }

    protected override void OnEnabled() => Run(TakeTurns());

    private IEnumerator TakeTurns()
    {
        var (shown, hidden) = showsMagnitude && startChange ? (other, percentageText) : (percentageText, other);
        Show(shown, 1);
        Show(hidden, 0);
        while (startChange)
        {
            yield return Wait.Seconds(switchTime);
            if (showsMagnitude)
                yield return Motions.Over(tweenAnimDuration, t => (shown.Alpha, hidden.Alpha) = (1 - t, t));
            else
            {
                yield return Motions.Over(tweenAnimDuration, t => Show(shown, 1 - t));
                yield return Motions.Over(tweenAnimDuration, t => Show(hidden, t));
            }
            (shown, hidden) = (hidden, shown);
        }
    }

    /// <summary>The time flips over; the multiplier only fades.</summary>
    private void Show(Label text, float share) =>
        (text.Alpha, text.Node.LocalScale) = (share, new(1, showsMagnitude ? 1 : share, 1));
}
