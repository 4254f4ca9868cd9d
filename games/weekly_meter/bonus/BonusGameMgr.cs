/*
 * Plays the bonus as one coroutine, PlayBonusGame, which runs its stages in turn: the notice that
 * leads in, the herd with its start and stop buttons, the multiplied award, and the notice that
 * leads out. The outcome is known before it begins, so the buttons only set the pace. Sounds must
 * be set before it is started. Subclasses can change how scores are written and counted, and when
 * the world changes.
 */
using System.Collections;
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Public;

namespace Games.WeeklyMeter;

/// <summary>The player starts a herd and stops it. The label of the middle one is added to the multiplier of the award.</summary>
public class BonusGameMgr
{
    /// <summary>Frames until auto play presses a button.</summary>
    private const int g_iAutoPlayDelayTick = 60;

    // in seconds

    private const float g_iEnterTransitionStartTick = 0.06f;
    private const float g_iButtonPopUpTick = 1;
    private const float g_iBonusGameButtonCloseDuration = 1;
    /// <summary>
    /// This and the two result bar times are marks on a running watch, not pauses that add up.
    /// </summary>
    private const float g_iAddMultiplierDuration = 1.33f;
    private const float g_iResultBarAddScoreTick = 0.53f;
    private const float g_iResultBarShowDelay = 1.87f;
    private const float g_iLeaveBonusGameDelay = 0.66f;

    private readonly SlotScene kit;
    private readonly MooseMgr m_mooseMgr;
    private readonly TimedNotice enterMessage;
    private readonly TimedNotice leaveMessage;
    private readonly Node startButton;
    private readonly Node stopButton;

    /// <param name="entry">The notice that leads in; the one that leads out has its look.</param>
    public BonusGameMgr(SlotScene kit, World world, MooseMgr herd, Notice entry)
    {
        (this.kit, m_mooseMgr) = (kit, herd);
        Bar = new(kit, world);
        enterMessage = new(kit, entry with { Button = "進入" });
        leaveMessage = new(kit, entry with { Title = "獎金遊戲結束", Text = "", Button = "返回" });
        // between the middle, where the one that counts will stop, and the spin button
        var edge = kit.Notices.AddEdge("Buttons", bottom: SlotPanelScene.Height + 44);
        // Both buttons lie on the same spot, so at most one may be active at a time; UntilPressed
        // shows them one after the other.
        var buttons = edge.AddNode("Beat", 290).Beating(1.06f);
        (startButton, stopButton) = (AddButton("出發"), AddButton("停止"));

        Node AddButton(string caption)
        {
            var button = buttons.AddButton("button", caption, 0, 0, 270, 92, kit.Bundle);
            (button.Node.Name, button.Node.Active) = ("BonusButton", false);
            // A click does no more than hide the button. UntilPressed takes that as the press.
            button.Click.Add(() => button.Node.Active = false);
            return button.Node;
        }
    }

    public MeterSounds Sounds { get; set; } = null!;

    protected ScoreBar Bar { get; }

    /// <summary>The board gives way already behind the first notice, and not only at its button.</summary>
    protected virtual bool OpensWithNotice => true;

    public IEnumerator PlayBonusGame(Outcome outcome, Action started, Action resetMeter)
    {
        Sounds.At(Moment.BonusWon);
        // The bar opens with the plain award at x1, and AddMultiplier later brings it to the
        // multiplier and the win of the same outcome.
        Bar.SetScore(TextOf(outcome.Meter.Award));
        Bar.SetMultiplier("x1");
        yield return Enter();
        yield return m_mooseMgr.WalkInMooses();
        yield return Wait.Seconds(g_iEnterTransitionStartTick);
        yield return UntilPressed(startButton);
        Sounds.At(Moment.BonusStarted);
        started();
        m_mooseMgr.StartMoving();
        // The herd runs for 1 + 1 = 2 seconds before it can be stopped.
        yield return Wait.Seconds(g_iBonusGameButtonCloseDuration + g_iButtonPopUpTick);
        yield return UntilPressed(stopButton);
        Sounds.At(Moment.BonusStopped);
        // The herd stops on what is added to the initial x1: for a multiplier of 6 it stops at 5,
        // and the bar then shows x6.
        yield return m_mooseMgr.StopAt(outcome.BonusMultiplier - 1);
        yield return AddMultiplier(outcome);
        yield return Leave(outcome.BonusWin);
        // Called only after Leave has brought the board back, so the award stays in the meter
        // throughout the show.
        resetMeter();
        yield return Wait.Seconds(g_iLeaveBonusGameDelay);
        Sounds.At(Moment.BonusClosed);
    }

    protected virtual string TextOf(long score) => $"{score:N0}";

    /// <summary>
    /// Shows the target at once and leaves the award unused; an override can count up from it.
    /// AddMultiplier waits for this to end, and a count of up to 1.87 - 0.53 = 1.34 seconds fits in
    /// before its last mark.
    /// </summary>
    protected virtual IEnumerator AddResultBarScore(long award, long target)
    {
        Bar.SetScore(TextOf(target));
        Bar.CelebrateScore();
        yield break;
    }

    /// <summary>A button is there until it is pressed.</summary>
    private static IEnumerator UntilPressed(Node button)
    {
        button.Active = true;
        // Frames are counted from the moment the button appears, with or without auto play. If
        // auto play is switched on after frame 60, the wait ends at once.
        for (var frame = 0; button.Active && !(GameControlPanel.IsAutoPlay && frame >= g_iAutoPlayDelayTick); frame++)
            yield return null;
        // Needed when auto play ends the wait, as no click has hidden the button then.
        button.Active = false;
    }

    private IEnumerator Enter()
    {
        var watch = new Watch();
        yield return watch.Until(g_iEnterTransitionStartTick);
        Sounds.At(Moment.BonusNotice);
        if (OpensWithNotice)
            ShowWorld("bonus");
        enterMessage.Open();
        yield return watch.Until(g_iButtonPopUpTick);
        yield return enterMessage.AwaitButton(g_iAutoPlayDelayTick);
        Sounds.At(Moment.BonusEntered);
        // Repeats the earlier call if the world opened with the notice; otherwise this is where
        // the board gives way.
        ShowWorld("bonus");
        enterMessage.Close();
    }

    private IEnumerator AddMultiplier(Outcome outcome)
    {
        var watch = new Watch();
        yield return watch.Until(g_iEnterTransitionStartTick);
        Sounds.At(Moment.MultiplierShown);
        Bar.Attract(m_mooseMgr.Score(), 0.8f, 0.5f);
        yield return watch.Until(g_iAddMultiplierDuration);
        Sounds.At(Moment.MultiplierAdded);
        // A new watch starts the marks again from zero: the multiplier changes at 0.06 seconds,
        // the score at 0.53, and the stage ends at 1.87.
        watch = new();
        yield return watch.Until(g_iEnterTransitionStartTick);
        Sounds.At(Moment.ResultBar);
        Bar.SetMultiplier($"x{outcome.BonusMultiplier}");
        Bar.CelebrateMultiplier();
        yield return watch.Until(g_iResultBarAddScoreTick);
        yield return AddResultBarScore(outcome.Meter.Award, outcome.BonusWin);
        yield return watch.Until(g_iResultBarShowDelay);
    }

    private IEnumerator Leave(long win)
    {
        var watch = new Watch();
        yield return watch.Until(g_iEnterTransitionStartTick);
        Sounds.At(Moment.BonusResult);
        m_mooseMgr.FadeMooses();
        leaveMessage.Open(win);
        yield return watch.Until(g_iButtonPopUpTick);
        yield return leaveMessage.AwaitButton(g_iAutoPlayDelayTick);
        Sounds.At(Moment.BonusLeft);
        leaveMessage.Close();
        ShowWorld("");
        // The herd is reset only once the notice is closed and the world is changed back, ready to
        // walk in for the next bonus.
        m_mooseMgr.ResetMooses();
    }

    private void ShowWorld(string name)
    {
        kit.Worlds.Show(name, 0.3f);
        // The board is switched off or on at once, while the world is given 0.3 for its change.
        kit.Board.Active = name == "";
    }
}
