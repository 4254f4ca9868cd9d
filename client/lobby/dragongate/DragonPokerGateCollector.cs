/*
 * Shows the progress towards the next play and the number of plays held, the same in all halves of
 * a sliding collector. The outer class builds the halves and passes each value on to them. A half
 * that is on screen animates its bar and lets OnBarFull bring the badge up to date; otherwise bar
 * and badge are set at once.
 */
using Engine;

namespace Lobby.DragonGatePoker;

public sealed class DragonPokerGateCollector : SlidingCollector<DragonGatePokerSubCollector>
{
    public const string Art = "dragongatepokercollector";

    public static Node Build()
    {
        var collector = new Node(Art) { Active = false }.Add<DragonPokerGateCollector>();
        collector.BuildHalves(Art);
        foreach (var half in collector.Halves)
            (half.canPlayCountShower, half.timeShower) = (
                new(half.Node, 38 * half.Scale, 34 * half.Scale),
                TimerTick.Build(half.progressBar.Node, 0, -24, CollectorPlace.FontSize)
            );
        return collector.Node;
    }

    public void SetProgressAndCanPlayCount(float progress, int count) =>
        Array.ForEach(Halves, half => half.SetProgressAndCanPlayCount(progress, count));

    public void SetCanPlayCount(int count) => Array.ForEach(Halves, half => half.SetCanPlayCount(count));

    public void SetRemainTime(DateTime end) =>
        Array.ForEach(Halves, half => half.timeShower.init(AActivityPacketParse.NowTime, end));
}

public sealed class DragonGatePokerSubCollector : ActivitySubCollector
{
    private const int maxCanPlayCount = GateMessages.MostPlays;

    /// <summary>
    /// The count last told. While the bar is still running, the badge may show an older one.
    /// </summary>
    private int canPlayCount;

    public Badge canPlayCountShower { get; set; } = null!;

    public TimerTick timeShower { get; set; } = null!;

    /// <param name="value">Above 1 the bar fills up, gives a play and goes on with the rest.</param>
    public void SetProgressAndCanPlayCount(float value, int count)
    {
        // Stored before the animation starts, because OnBarFull reads it when the bar is full.
        canPlayCount = count;
        if (isShowing && Node.ActiveInTree)
        {
            progressBar.StartProgressAnimationWithPauseOnFull(progress = value);
            return;
        }
        // Below the maximum only the part after the last full bar is drawn, so 1.25 becomes 0.25.
        // At the maximum the value is kept and Draw caps the bar at 1.
        Draw(count < maxCanPlayCount ? value % 1 : value);
        canPlayCountShower.Count = count;
    }

    /// <summary>
    /// With the maximum reached an empty bar is drawn full; once the count is below it again, a
    /// full bar is emptied.
    /// </summary>
    public void SetCanPlayCount(int count)
    {
        canPlayCountShower.Count = canPlayCount = count;
        if (count >= maxCanPlayCount && progress == 0)
            Draw(1);
        else if (count < maxCanPlayCount && progress == 1)
            Draw(0);
    }

    public override void OnBarFull()
    {
        // At the maximum the bar is not continued and so stays full.
        if (canPlayCount < maxCanPlayCount)
            progressBar.ContinueAnimation();
        canPlayCountShower.Count = canPlayCount;
        Run(Node.Rattle(6, 0.4f));
        base.OnBarFull();
    }

    private void Draw(float value) => progressBar.SetProgressWithoutAnimation(Math.Min(1, progress = value));
}
