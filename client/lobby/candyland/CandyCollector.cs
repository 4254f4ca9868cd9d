/*
 * Shows earned turns and progress in two halves that trade places, a large one and a folded strip.
 * Both are kept up to date whichever is in view. New values come through playSpinEffect, which
 * stores them and lets the bars run; the count on the badges changes only when the large bar has
 * finished. setProgressAndRollQuantity sets everything at once without animation, and close uses
 * it to settle whatever was still moving.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.CandyLand;

/// <summary>The turns that spins have earned, and the way to the next one, above a game: large, or folded to a strip.</summary>
public sealed class CandyCollector : Component
{
    private const string OpenedEvent = "收集器開啟CandyLand";

    /// <summary>In frames.</summary>
    private const int SWITCH_TIME_PERCENT_SECOND = 300;
    private const int TipSeconds = 8;
    private const int GoTipSeconds = 3;
    /// <summary>
    /// Where the half that is out of view waits, to the left of its place.
    /// </summary>
    private const float Aside = -150;

    private CollectorView large = null!;
    private Node small = null!;
    private ProgressAniMgr m_SmallProgressAniMgr = null!;
    private TimerTick m_smallTimerTick = null!;
    private Label smallCount = null!;
    private CollectorTips m_collectorTips = null!;
    private Node sweet = null!;
    private Tween? turnWon;
    private Tween? sliding;
    private int framesSinceSwitch;
    /// <summary>
    /// The newest values, which can be ahead of what the bars and badges show while an animation
    /// runs. Progress of 1 or more means that a turn was won and the rest belongs to the next one.
    /// </summary>
    private int m_iRollQuantity;
    private float m_fProgress;
    private bool m_bRollIsMax;
    private bool m_bIsLargeCollector = true;

    private ProgressAniMgr[] Bars => [large.Bar, m_SmallProgressAniMgr];

    /// <summary>
    /// The root starts inactive and stays hidden until show is called.
    /// </summary>
    public static Node Build(string art)
    {
        var root = new Node(nameof(CandyCollector)) { Active = false };
        root.Add<CandyCollector>().BuildParts(root, art);
        return root;
    }

    public void show(DateTime now, DateTime end)
    {
        Node.Active = true;
        StartTips();
        ShowPercent(true);
        large.Time.init(now, end);
        m_smallTimerTick.init(now, end);
    }

    public void close()
    {
        StopRoutines();
        Node.Active = sweet.Active = false;
        m_collectorTips.stopCountDown();
        turnWon?.Kill();
        // Completed and not killed, so that the two halves end in their places and not somewhere
        // between.
        sliding?.Complete();
        // Settles on the final values: 1.25 leaves a bar at 0.25, since the won turn is already in
        // the count.
        setProgressAndRollQuantity(m_fProgress >= 1 ? m_fProgress - 1 : m_fProgress, m_iRollQuantity);
    }

    public void playSpinEffect(float progress, int turns)
    {
        (m_fProgress, m_iRollQuantity) = (progress, turns);
        // At the maximum the bars stay full, so the new values are stored but nothing moves.
        if (m_bRollIsMax)
            return;
        if (!Running)
            close();
        else if (m_bIsLargeCollector)
            Run(FlyIn());
        else
            StartRollProgressAniamtion();
    }

    public void setProgressAndRollQuantity(float progress, int turns)
    {
        // Must come first: it decides whether the bars are shown full, and on leaving the maximum
        // it sets the progress to 0, which the next line then replaces with the real one.
        setRollQuantity(turns);
        m_fProgress = progress;
        foreach (var bar in Bars)
            bar.setProgressWithoutAni(m_bRollIsMax ? 1 : progress);
    }

    public void setRollQuantity(int turns)
    {
        var wasFull = m_bRollIsMax;
        (m_iRollQuantity, m_bRollIsMax) = (turns, turns >= CandyLandViewData.MAX_QUANTITY);
        foreach (var count in (Label[])[large.Count, smallCount])
            (count.Text, count.Node.Parent!.Active) = ($"{turns}", turns != 0);
        m_collectorTips.m_spTips.SpriteName = m_bRollIsMax ? "tip02" : "tip01";
        // Falling below the maximum empties the bars that were held full. The call comes back here
        // once, but the flag is already false by then, so it ends.
        if (wasFull && !m_bRollIsMax)
            setProgressAndRollQuantity(0, turns);
    }

    protected override void OnUpdate()
    {
        // Passing whether the time is showing swaps the two: if it is, the percent comes next.
        if (++framesSinceSwitch > SWITCH_TIME_PERCENT_SECOND)
            ShowPercent(m_smallTimerTick.Label.Enabled);
    }

    private static void onClickGameIcon()
    {
        if (!BasicInfo.BackEnabled)
            return;
        XMain.instance?.lobby?.g_BottomBar?.gotoActivityPage();
        Analytics.CustomEvent(OpenedEvent);
    }

    /// <summary>A sweet drops into the bar.</summary>
    private IEnumerator FlyIn()
    {
        sweet.Active = true;
        // The sweet moves from x = 90 to 0 in an arc, at height 7 halfway and back at -58, turning
        // as it goes. The bars start only after it has landed.
        yield return Motions.Over(
            0.45f,
            t => (sweet.LocalPosition, sweet.LocalAngle) = (new(90 * (1 - t), -58 + 260 * t * (1 - t), 0), 300 * t)
        );
        sweet.Active = false;
        StartRollProgressAniamtion();
    }

    private void StartRollProgressAniamtion()
    {
        // Only the large bar gets the callback, even when the strip is showing, so a finished run
        // is handled once for both.
        large.Bar.startProgressAniamtion(m_fProgress, onProgressAnimationFinish);
        m_SmallProgressAniMgr.startProgressAniamtion(m_fProgress);
    }

    private void onProgressAnimationFinish(bool isFull)
    {
        // The collector may have been closed while the bar ran, and close has then already set the
        // final values.
        if (!Running)
            return;
        setRollQuantity(m_iRollQuantity);
        if (!isFull)
            return;
        large.Flash();
        turnWon?.Kill();
        // The badge swells to twice its size and back, and only then do the bars go on with the
        // progress left over.
        turnWon = Tween
            .Value(0, 1, 0.7f, t => large.Count.Node.Parent!.LocalScale = Vector3.One * (1 + MathF.Sin(t * MathF.PI)))
            .OnDone(RunToOverflow)
            .Bind(this);
        if (m_bRollIsMax)
            StartTips();
    }

    private void RunToOverflow()
    {
        // At the maximum no bar goes on, which leaves them full.
        foreach (var bar in Bars.Where(bar => bar.IsWaitingFull && !m_bRollIsMax))
            bar.startNextProgress();
    }

    private void StartTips()
    {
        // The second tip is given no time while the strip is showing.
        m_collectorTips.m_iShowSprite2Second = m_bIsLargeCollector ? GoTipSeconds : 0;
        m_collectorTips.startCountDown(null);
    }

    /// <summary>The strip has room for the percent or the time.</summary>
    private void ShowPercent(bool isPercent)
    {
        (m_SmallProgressAniMgr.View.Label.Enabled, m_smallTimerTick.Label.Enabled) = (isPercent, !isPercent);
        framesSinceSwitch = 0;
    }

    private void Switch(bool toLarge)
    {
        if (toLarge == m_bIsLargeCollector)
            return;
        m_bIsLargeCollector = toLarge;
        m_collectorTips.stopCountDown();
        // An earlier slide is finished first, so both halves are in place before one leaves and
        // the other comes. They move in turn, 0.2 seconds each.
        sliding?.Complete();
        var (leaving, coming) = toLarge ? (small, large.Node) : (large.Node, small);
        sliding = Tween
            .Value(0, Aside, 0.2f, x => leaving.LocalPosition = new(x, 0, 0))
            .Then(Aside, 0, 0.2f, x => coming.LocalPosition = new(x, 0, 0))
            .Bind(this);
    }

    private void BuildParts(Node root, string art)
    {
        large = new(root, art, onClickGameIcon);
        large.Node.AddRoundButton("gold", "left", -42, 38, 32, () => Switch(toLarge: false)).Node.Name =
            "FoldCollector";
        sweet = large.Node.AddSprite("sweet", 0, 0, 38, 38, art).Node;
        sweet.Active = false;
        var place = large.Node.Parent!;
        m_collectorTips = root.Add<CollectorTips>(tips =>
        {
            (tips.m_spTips, tips.m_spTips2) = (large.AddTip("tip01"), large.AddTip("tip_go"));
            // they stay when the large half slides away
            tips.m_spTips.Node.Parent!.Parent = tips.m_spTips2.Node.Parent!.Parent = place;
            tips.m_iShowSpriteSecond = TipSeconds;
        });
        // Starts out of view, to match m_bIsLargeCollector being true at first.
        small = CollectorPlace.AddFolded(place).AddNode("Small", Aside, 0);
        m_SmallProgressAniMgr = ProgressAniMgr.Build(small, 0, -40, 88);
        // Lies almost exactly over the bar's percent, which is why ShowPercent enables one label
        // at a time.
        m_smallTimerTick = TimerTick.Build(small, 0, -39, 17);
        var unfold = small.AddSprite("sweet", 0, 2, 60, 60, art).Node;
        unfold.Name = "UnfoldCollector";
        // Larger than the 60 by 60 picture and reaching further down, so a tap on the bar below
        // also unfolds it.
        unfold.Add<HitArea>(area => (area.Center, area.Size) = (new(0, -13), new(90, 90)));
        unfold.Add<Button>().Click.Add(() => Switch(toLarge: true));
        smallCount = small.AddSprite("badge_red", 27, 20, 30, 30).Node.AddLabel("", 0, 1, 17, TextStyle.Outlined);
    }
}
