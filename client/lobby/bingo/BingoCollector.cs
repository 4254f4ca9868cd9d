/*
 * Shows the ball count and the progress towards the next ball, and leads to the Bingo page when
 * clicked. Build wires the view; show and close bracket its use, and between them the owner
 * reports values, with or without animation. A bar that has filled up waits until Drain starts the
 * next round, which happens only while there is room for more balls.
 */
using Engine;
using static Lobby.Bingo.DataType;

namespace Lobby.Bingo;

/// <summary>The balls that spins have earned, and the way to the next one, above a game.</summary>
public sealed class BingoCollector : Component
{
    private const string OpenedEvent = "收集器開啟Bingo";
    private const float FullSeconds = 1;

    private CollectorView view = null!;
    private CollectorTips m_tips = null!;
    private int m_iBallQuantity;
    /// <summary>
    /// Lets the full store be announced once; close and a click on the icon arm it again.
    /// </summary>
    private bool m_bIsFirstGetMax = true;
    private bool m_bIsFirstOpen;

    public static Node Build()
    {
        var root = new Node(nameof(BingoCollector)) { Active = false };
        var collector = root.Add<BingoCollector>();
        collector.view = new(root, "bingocollector", collector.onClickGameIcon);
        collector.m_tips = collector.view.AddTips();
        return root;
    }

    /// <summary>
    /// Shows the balls that every player starts with, as they hop up beside a counter: on its left, since the spin button
    /// may stand on its right.
    /// </summary>
    public static void PlayWelcome(Label counter)
    {
        // The gift rises from 70 below to the counter's height. Its alpha starts at 4 and drops
        // below 1 only after three quarters of the time, so it fades just at the end.
        var gift = counter.Node.Parent!.AddLabel("+10", 0, 0, 34, TextStyle.Amount);
        Tween
            .Value(
                0,
                1,
                1.6f,
                t =>
                    (gift.Node.LocalPosition, gift.Alpha) = (new(-70, -70 * (1 - Ease.OutBounce.At(t)), 0), 4 * (1 - t))
            )
            .OnDone(gift.Node.Destroy)
            .Bind(gift);
    }

    public void show(DateTime now, DateTime end)
    {
        Node.Active = true;
        m_bIsFirstOpen = XMain.instance?.localSetting.FirstOpenBingo ?? false;
        m_tips.startCountDown(checkNeedPlayNumAnimation);
        view.Time.init(now, end);
    }

    public void close()
    {
        // The delayed Drain is cancelled here and made up for at the end, so that the bar isn't
        // left waiting at full.
        CancelLater();
        (Node.Active, m_bIsFirstGetMax) = (false, true);
        m_tips.stopCountDown();
        view.Bar.stop();
        Drain();
    }

    public void setProgressAndQuantity(float progress, int balls)
    {
        setQuantity(balls);
        // With a full store the bar stands at full, whatever progress was reported.
        view.Bar.setProgressWithoutAni(balls < BALL_MAX_QUANTITY ? progress : 1);
    }

    public void startProgressAniamtion(float progress, int balls)
    {
        setQuantity(balls);
        view.Bar.startProgressAniamtion(balls < BALL_MAX_QUANTITY ? progress : 1, onProgressAnimationFinish);
        // Goes on only when the store is full and that hasn't been announced since it was last
        // armed.
        if (balls < BALL_MAX_QUANTITY || !m_bIsFirstGetMax)
            return;
        m_bIsFirstGetMax = false;
        view.Flash();
        m_tips.startCountDown(null);
    }

    private void setQuantity(int balls)
    {
        m_iBallQuantity = balls;
        view.ShowCount(balls);
        m_tips.setTipsSprite(balls, BALL_MAX_QUANTITY);
    }

    private void checkNeedPlayNumAnimation()
    {
        // Runs when the countdown of the tips ends; the stored setting is cleared, so the welcome
        // isn't repeated at the next show.
        if (!m_bIsFirstOpen)
            return;
        XMain.instance!.localSetting.FirstOpenBingo = m_bIsFirstOpen = false;
        PlayWelcome(view.Count);
    }

    private void onProgressAnimationFinish(bool isFull)
    {
        // Leaves the full bar in sight for a second before the next round starts.
        if (isFull && Running)
            Later(FullSeconds, Drain);
    }

    private void Drain()
    {
        if (m_iBallQuantity < BALL_MAX_QUANTITY && view.Bar.IsWaitingFull)
            view.Bar.startNextProgress();
    }

    private void onClickGameIcon()
    {
        // While going back is barred, the click is ignored, and the announcement isn't armed again
        // either.
        if (!BasicInfo.BackEnabled)
            return;
        m_bIsFirstGetMax = true;
        CollectorView.OpenPage();
        Analytics.CustomEvent(OpenedEvent);
    }
}
