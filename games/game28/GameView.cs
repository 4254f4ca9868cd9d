/*
 * Directs the sequence of a round and leaves the drawing to its helpers. Prepare creates these
 * helpers and must run before anything else here. Play rolls, lands the first board, and then
 * alternates between filling in the next board and showing its win until the steps are used up.
 * HandOver passes the score on, by way of a flash if there is one. Each step carries its own
 * board, lines, pay and act, so the course of the round is fixed by the result and nothing is
 * decided here.
 */
using System.Collections;
using Games.Kit;
using Jux;

namespace Game28;

/// <summary>
/// Shows a round: suits roll and land, those on lines dance and vanish, others fall in. After a line of stars the theatre
/// vanishes too, and three more acts are played between four locked corners.
/// </summary>
public sealed class GameView : RoundView<Lottery>
{
    private GameSpeed_G28 speed = null!;
    private SoundHolder sounds = null!;
    private LineShower lines = null!;
    private FruitPlateMachine plate = null!;
    private Led led = null!;
    private CMessage message = null!;
    private ScoreCount count = null!;
    private Vanishing vanishing = null!;
    private Finale finale = null!;

    /// <summary>Boards that have burst in this round.</summary>
    private int m_iContinueBlast;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    /// <summary>
    /// Needed before Prepare, which passes it on to the finale.
    /// </summary>
    public Disc Disc { get; set; } = null!;

    public Character Magician { get; set; } = null!;

    /// <summary>
    /// Uses the plate and the sounds, so Prepare must have run.
    /// </summary>
    public void EnterRoom(int[] kinds)
    {
        plate.InitialScreen(kinds);
        sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        // The speed comes first because the plate and the count take it; plate and message in turn
        // must exist before the finale.
        speed = SpeedOf<GameSpeed_G28>(Scene.Game);
        sounds = new(Kit);
        plate = FruitPlateMachine.Create(Kit, sounds, speed);
        lines = new(Kit);
        led = Led.Create(Kit);
        message = new(Kit, sounds);
        count = new(Panel, sounds, speed.g_bMain_UseAdvanceAddScoreSpeed);
        vanishing = new(Kit, sounds, plate);
        finale = new(Kit, sounds, plate, message, Disc);
        // Continues what HandOver starts: when the flash ends, the score runs.
        Panel.onFlashScoreEnd.Add(RunScore);
    }

    protected internal override IEnumerator Play()
    {
        // Counts bursts within one round only.
        m_iContinueBlast = 0;
        yield return Roll();
        var steps = Result.Steps;
        // The roll leaves the reel sound looping, and it is stopped once the board has landed.
        yield return plate.Land(steps[0].Kinds);
        sounds.StopSound("reel");
        yield return ShowWin(steps[0]);
        // Pairs each board with its successor: three steps give two passes, a single step none.
        foreach (var (last, next) in steps.Zip(steps.Skip(1)))
        {
            yield return Fill(last, next);
            yield return ShowWin(next);
        }
        // The finale is told the win of the bonus acts alone; steps of act 0 are left out.
        if (Result.HasBonus)
            yield return finale.Close(steps.Where(step => step.Act > 0).Sum(step => step.Pay * Result.LineBet));
        led.Mode = LedMode.Idle;
        // The score on the panel is asked first and the bonus only after it, so a score of 0
        // always sounds lost.
        sounds.PlaySound(
            Panel.ScoreValue == 0 ? "lost"
            : Result.HasBonus ? "bonus_won"
            : "won"
        );
        yield return Ticks.Wait(Panel.ScoreValue == 0 ? 1 : 10);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // With no result to land on, the suits come to rest on the last known board, and the round
        // is closed here without showing a win.
        yield return plate.Land(plate.LastKinds);
        sounds.StopSound("reel");
        OnRoundEnd();
    }

    /// <summary>The score flashes before it runs into the player's money.</summary>
    protected internal override void HandOver()
    {
        // RunScore follows in both cases, after the flash through the panel's event or at once
        // when there is nothing to flash.
        if (Panel.ScoreValue > 0)
            Panel.FlashScore(3, speed.g_iMain_FlashScoreDurationTick * Ticks.Seconds, always: false);
        else
            RunScore();
    }

    protected internal override void OnRoundEnd()
    {
        led.Mode = LedMode.Idle;
        plate.ShowDark(true);
    }

    /// <summary>
    /// A delay of 10 ticks gives about 0.49 seconds in all, and 0 ticks leaves 0.16.
    /// </summary>
    private void RunScore() =>
        Panel.RunScore(noRun: true, delay: 0.16f + speed.g_iMain_RunScoreAfterFlashDelayTick * Ticks.Seconds);

    /// <summary>The old board drops out while the disc spins; then suits roll until the result is there.</summary>
    private IEnumerator Roll()
    {
        led.Mode = LedMode.Off;
        sounds.PlaySound("start");
        Disc.StartDisc();
        // Not waited for; the spinning of the disc sets how long the old board has to leave.
        plate.DropOut();
        yield return Ticks.Wait(Disc.SpinTicks);
        led.Mode = LedMode.Rolling;
        sounds.PlaySound("reel", loop: true);
        plate.StartRotate();
        yield return KeepSpinning(speed.g_iFruitPlateMachine_RotateTick * Ticks.Frames);
    }

    /// <summary>The lines light up, their suits dance and vanish, and what they win is counted.</summary>
    private IEnumerator ShowWin(Step step)
    {
        led.Mode = LedMode.Lines;
        // A board without lines ends here, so it neither counts as a burst nor shows a message.
        if (!step.HasLines)
            yield break;
        // The index is the number of the line, and the value is the suit that won on it or None.
        foreach (var (line, kind) in step.ShowLine.Index())
            if (kind != Plate.None)
            {
                lines.Show(kind, line);
                led.Show(kind, line);
            }
        plate.Light(step);
        // The dance must end before the suits vanish.
        yield return plate.RotateAnimation(step.Burst);
        yield return Ticks.Wait(speed.g_iMain_WaitFreezeTick);
        // Raised before the message, so the first burst is announced as 1.
        m_iContinueBlast++;
        // The magician is started and not awaited; he performs while the suits vanish.
        Magician.Play(Theatre.Conjure);
        yield return vanishing.Play(step);
        lines.Hide();
        led.Mode = LedMode.Off;
        // Pay is a multiple of the line bet: 20 at a bet of 5 wins 100.
        var win = step.Pay * Result.LineBet;
        message.ShowBurst(m_iContinueBlast, win);
        // In the bonus acts the message appears without this sound.
        if (step.Act == 0)
            sounds.PlaySound("message");
        Kit.Won.Call(win);
        // The message stays up until the counting is done.
        yield return count.Add(win);
        message.Hide();
    }

    /// <summary>
    /// Picks a coroutine and returns it without being one itself, so the light changes at the call,
    /// before the first board movement.
    /// </summary>
    private IEnumerator Fill(Step last, Step next)
    {
        led.Mode = next.Act > 0 ? LedMode.Bonus : LedMode.Landing;
        // The same act refills the gaps. From act 0 to 1 the finale opens, and from 1 to 2 or
        // later it moves to its next act.
        if (last.Act == next.Act)
            return plate.Refill(last, next.Kinds);
        return next.Act == 1 ? finale.Open(next.Kinds) : finale.NextAct(next);
    }
}
