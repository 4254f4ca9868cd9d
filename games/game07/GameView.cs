/*
 * Turns a round's result into lights, sounds and scores. EnterRoom starts the idle lights; Play
 * stops them, rolls the multipliers and flashes the lamps until the result is there, then plays
 * its steps in order. HandOver and OnRoundEnd then clear up, the latter showing the new pools. The
 * steps lean on shared state: Chase and Point leave the lit lamp in target, where Visit picks it
 * up, and Visit leaves its frames in shownFrames for ShowWin. Goddess.IsHere tells a first visit
 * from a later one.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game07;

/// <summary>Plays the steps of a round one by one. Everything is counted in frames.</summary>
public sealed class GameView : RoundView<GameResult>
{
    /// <summary>A round of flashing lamps; the script begins at its end.</summary>
    private const int Flash = 13;

    /// <summary>The frame in which all lamps light up for the first time.</summary>
    private const int FirstFlash = 5;

    /// <summary>Half a ring.</summary>
    private const int Sweep = 14;

    private GameSpeed_G07 speed = null!;
    private Routine? idle;
    private Routine? rolling;
    /// <summary>
    /// The lamp where the last Chase or Point ended; Visit blinks it and starts its sweep there.
    /// </summary>
    private int target;
    /// <summary>
    /// Counts the visits of this round whose frames held the goddess, not every pull.
    /// </summary>
    private int visits;
    private FeatureWin visitWin = null!;
    /// <summary>
    /// The panel's score when the goddess came, so that Play can tell what her visit has brought:
    /// 200 before and 700 at the end make 500.
    /// </summary>
    private long scoreBefore;

    /// <summary>What the goddess's frames show since her last visit.</summary>
    private int[] shownFrames = [];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public LampRing Ring { get; set; } = null!;

    public Dial Dial { get; set; } = null!;

    public Horoscope Horoscope { get; set; } = null!;

    public WinSign WinSign { get; set; } = null!;

    public Goddess Goddess { get; set; } = null!;

    public Temple Temple { get; set; } = null!;

    /// <summary>Tells that the goddess comes.</summary>
    public Title Title { get; set; } = null!;

    public VisitStars VisitStars { get; set; } = null!;

    /// <summary>As <see cref="Jackpot"/> counts them.</summary>
    public PoolSign[] Pools { get; set; } = [];

    public JackpotShow JackpotShow { get; set; } = null!;

    public void EnterRoom(long[] pools)
    {
        ShowPools(pools);
        Dial.ShowUnknown();
        Horoscope.StartRoundMenu();
        Sounds.StartMusic("ngBgm");
        idle = Run(Idle());
    }

    protected override void Prepare()
    {
        // The routines below read their ticks from this table, so it has to be set before a round
        // plays.
        speed = SpeedOf<GameSpeed_G07>(Scene.Game);
        visitWin = new(Kit, Scene.Visit, "#c080ff");
        Panel.StopPressed.Add(Temple.OnClickAllStop);
        Temple.CanStop.Add(Panel.SetCanStop);
    }

    protected internal override IEnumerator Play()
    {
        idle?.Stop();
        Dial.Darken();
        // Runs beside the flashing lamps and is not awaited. With a tick of 25 and a result in
        // time for frame 13, the first step begins while the multipliers still roll.
        rolling = Run(RollMultipliers());
        yield return FlashLamps();
        foreach (var step in Result.Steps)
            yield return step switch
            {
                Chase chase => Chase(chase),
                Pull pull => Visit(pull),
                Pointing pointing => Point(pointing),
                Jackpot jackpot => PayJackpot(jackpot),
                _ => throw new InvalidOperationException($"Nothing shows a {step}"),
            };
        if (Goddess.IsHere)
            yield return visitWin.Tell(Panel.ScoreValue - scoreBefore);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // RollMultipliers ends by itself only when a result is there, so without one it must be
        // stopped.
        rolling?.Stop();
        Dial.ShowUnknown();
        Ring.SetAll(0);
        yield break;
    }

    protected internal override void HandOver()
    {
        // its frames are gone when the next round may begin
        if (Goddess.IsHere)
            Run(Temple.Close());
        // This tick counts thirtieths of a second, unlike the others: 15 gives a delay of 0.5
        // seconds.
        Panel.RunScoreAfterFlash(alwaysFlash: false, delay: speed.g_iGame07Center_RunScoreDelayTime / 30f);
    }

    protected internal override void OnRoundEnd()
    {
        // The pools wait until now because PayJackpot may have put the won amount on a sign during
        // the round.
        ShowPools(Result.Pools);
        Horoscope.StartRoundMenu();
        if (!Goddess.IsHere)
            return;
        Goddess.Leave();
        // Resets the count and clears its stars in one step, so the next round's first star is
        // number 1.
        VisitStars.Show(visits = 0);
        Kit.Worlds.Show("");
        Sounds.StartMusic("ngBgm");
    }

    private void ShowPools(long[] pools)
    {
        // Pairs signs and pools by position; where one list is longer, its rest is left alone.
        foreach (var (sign, pool) in Pools.Zip(pools))
            sign.Show(pool);
    }

    /// <summary>Before the first round two lights run round the ring, against each other.</summary>
    private IEnumerator Idle()
    {
        for (var frame = 1; ; frame++)
        {
            // Integer division moves each light one lamp every two frames: frames 2 and 3 give 4
            // and -4.
            Ring.ShowTrain(frame / 2 + 3);
            Ring.ShowTrain(-frame / 2 - 3, way: -1);
            // Chase starts from Ring.Place, so the first run sets out from wherever this was
            // stopped.
            Ring.Place = frame % Zodiac.Lamps;
            yield return null;
        }
    }

    private IEnumerator RollMultipliers()
    {
        // Both conditions must be met: a late result prolongs the roll, and an early one does not
        // cut it short.
        for (var frame = 1; Flow.Result == null || frame < speed.g_iGame07Center_BaseActionPlayTick; frame++)
        {
            if (frame % 2 == 0)
                Dial.Roll();
            yield return null;
        }
        Dial.Show(Result.Multipliers);
    }

    private IEnumerator FlashLamps()
    {
        // Leaves only at a multiple of 13 with a result there, so the pattern is never broken off:
        // a result that comes at frame 14 is taken up at 26.
        for (var frame = 1; frame % Flash != 0 || Flow.Result == null; frame++)
        {
            // Compares the running frame, not its remainder, so the sound plays once however long
            // the wait.
            if (frame == FirstFlash)
                Sounds.PlaySound("ngWinAniStart");
            if (frame % Flash > 1)
                Ring.SetAll(
                    (frame % Flash) switch
                    {
                        2 or 6 or 10 => 2,
                        3 or 7 or 11 => 3,
                        5 or 9 => 1,
                        _ => 0,
                    }
                );
            yield return null;
        }
    }

    private IEnumerator Chase(Chase step)
    {
        var run = speed.g_iGame07Center_LED1ActionPlayTick;
        var (hops, brakes) = (0, false);
        target = ChooseLamp(step.Sign);
        // The tick is in frames and the delay in seconds, at 60 frames each: 50 gives about 0.83.
        Sounds.PlaySound("ngWinAniLoop", loop: true, delay: speed.g_iGame07Center_LED1ActionPlayTick01 / 60f);
        yield return run.Run(Ring.Place, target, Light);
        // The next chase sets out from here.
        Ring.Place = target;
        Ring.SetAll(0);
        Ring.SetLED(target, 1);
        Ring.HideComet();
        Sounds.PlaySound("ngWinAniEnd");
        // The goddess is no sign of the horoscope's menu and pays nothing herself; ShowWin returns
        // at once for her.
        if (step.Sign != Zodiac.Goddess)
            Horoscope.SetRoundMenu(step.Sign);
        yield return Wait.Frames(20);
        yield return ShowWin(step);

        void Light(int lamp)
        {
            // The first hops show a single lamp. With seven entries in Start, hops 1 to 6 do so,
            // and the train begins with the seventh.
            if (++hops < run.Start.Length)
            {
                Ring.SetLED(lamp - 1, 0);
                Ring.SetLED(lamp, 1);
                return;
            }
            Ring.ShowTrain(lamp, isDim: brakes);
            Ring.ShowComet(lamp);
            // Braking begins once the fast frames are used up and the lamp is the right distance
            // from the target. Adding Zodiac.Lamps keeps the difference from going negative when
            // the way passes lamp 0: from five lamps before the end to target 3 it is 8. The lamp
            // that sets the flag stops the loop; single sounds follow from the next one.
            if (brakes)
                Sounds.PlaySound("ngWinAni");
            else if (
                hops >= run.Start.Length + run.Frames
                && (target - lamp + Zodiac.Lamps) % Zodiac.Lamps == run.Brakes[0].StepsLeft
            )
                brakes = true;
            if (brakes)
                Sounds.StopSound("ngWinAniLoop");
        }
    }

    /// <summary>The goddess spins her frames.</summary>
    private IEnumerator Visit(Pull step)
    {
        if (!Goddess.IsHere)
            Sounds.PlaySound("sgAni");
        for (var frame = 1; frame <= speed.g_iGame07Center_StartSlotBarActionPlayTick; frame++)
        {
            if (frame % 2 == 0)
                Ring.SetLED(target, frame % 4 == 0 ? 1 : 2);
            yield return null;
        }
        if (Goddess.IsHere)
            Sounds.PlaySound("fgAni");
        // Two lights leave the target in opposite ways and meet after half a ring. In the second
        // half each goes on over the lamps that the other has lit and puts them out, back to the
        // target itself.
        for (var frame = 1; frame <= 2 * Sweep; frame++)
        {
            Ring.SetLED(target + frame, frame <= Sweep ? 1 : 0);
            Ring.SetLED(target - frame, frame <= Sweep ? 1 : 0);
            yield return null;
        }
        // Only the first visit of a round opens the temple; later pulls find it open.
        if (!Goddess.IsHere)
            yield return Welcome();
        yield return Temple.Roll(shownFrames = step.Frames);
        // Without the goddess among the frames the visit ends here, with no star and no blinking.
        if (!step.Frames.Contains(Zodiac.Goddess))
            yield break;
        VisitStars.Show(++visits);
        Sounds.PlaySound("slotAthena");
        for (var frame = 1; frame < speed.g_iGame07Center_AthenaEffectActionPlayTick; frame++)
        {
            // Lit at remainder 5 and dark again at 0, so three frames on and five off.
            if (frame % 8 is 0 or 5)
                Temple.SetLight(place => frame % 8 == 5 && step.Frames[place] == Zodiac.Goddess);
            yield return null;
        }
        // The loop can end while lit: with a tick of 80 its last frame is 79, and the light came
        // on at 77.
        Temple.SetLight(_ => false);
    }

    private IEnumerator Welcome()
    {
        // Must be read before the temple's wins are added.
        scoreBefore = Panel.ScoreValue;
        Horoscope.CloseHoroscope();
        Kit.Worlds.Show("goddess");
        Sounds.StartMusic("goddess");
        Title.Open(Scene.Visit);
        yield return Goddess.Come();
        Title.Close();
        Sounds.PlaySound("temple");
        yield return Goddess.PointAt(Scene.TemplePlace, 0.35f);
        yield return Temple.Open();
    }

    /// <summary>Two lights run towards the lamp from both sides, and again to put it out.</summary>
    private IEnumerator Point(Pointing step)
    {
        var ticks = speed.g_iGame07Center_LED2ActionPlayTick;
        target = ChooseLamp(step.Sign);
        Sounds.PlaySound("fgAni");
        Ring.SetAll(0);
        Horoscope.CloseHoroscope();
        // Not awaited, so she points while the lights run.
        Goddess.Run(Goddess.PointAt(Scene.DialPlace + LampRing.PlaceOf(target), 0.25f));
        for (var frame = 1; frame < ticks.End; frame++)
        {
            if (frame <= Sweep)
            {
                // Counts 6 down to 0 twice in 14 frames: frames 1 to 7 light the lamps towards the
                // target, and 8 to 14 put them out in the same order.
                var away = (Sweep - frame) % (Sweep / 2);
                Ring.SetLED(target + away, frame <= Sweep / 2 ? 1 : 0);
                Ring.SetLED(target - away, frame <= Sweep / 2 ? 1 : 0);
            }
            else if (frame <= ticks.LastColor && frame % 2 == 0)
                Ring.SetLED(
                    target,
                    (frame % 6) switch
                    {
                        0 => 3,
                        2 => 2,
                        _ => 1,
                    }
                );
            if (frame == ticks.Stars && step.HasStars)
                Horoscope.SendBonusStar(step.Sign);
            yield return null;
        }
        Ring.SetLED(target, 2);
        Ring.Place = target;
        yield return ShowWin(step);
    }

    private IEnumerator ShowWin(SignStep step)
    {
        if (step.Sign == Zodiac.Goddess)
            yield break;
        Sounds.PlaySound("ngWin");
        // The score is raised at once, but its blinking below draws attention to it.
        Panel.ScoreValue += step.Win;
        WinSign.Show(step.Win, step.Factor);
        for (var frame = 1; frame < speed.g_iGame07Center_LineJPActionPlayTick; frame++)
        {
            if (step.Factor > 1 && frame % 2 == 0)
                Temple.SetLight(place => frame % 4 == 2 && shownFrames[place] == step.Sign);
            if (frame % 12 is 3 or 7)
            {
                Dial.Highlight(step.Sign, frame % 12 == 7);
                Panel.ShowScore(frame % 12 == 7);
            }
            yield return null;
        }
        // The blinking may stop in its dark phase: with a tick of 78 the score is hidden from
        // frame 75 on.
        Panel.ShowScore(true);
        Temple.SetLight(_ => false);
        WinSign.Hide();
    }

    private IEnumerator PayJackpot(Jackpot jackpot)
    {
        // The sign shows what is won until OnRoundEnd brings the pools after the round.
        Pools[jackpot.Pool].Show(jackpot.Win);
        Sounds.StartMusic("sgWin");
        yield return JackpotShow.Play(
            jackpot,
            jackpot.Pool == Jackpot.Seven
                ? speed.g_iGame07Center_Athena7JPActionPlayTick
                : speed.g_iGame07Center_ScoreActionPlayTick,
            () =>
            {
                Kit.Won.Call(jackpot.Win);
                Panel.ScoreValue += jackpot.Win;
                Flow.Send(Messages.WinJPEndPacket);
            }
        );
        Sounds.StartMusic("ngBgm");
    }

    /// <summary>
    /// A sign has several lamps; which one is lit is chance and changes nothing in the win, which
    /// comes with the step.
    /// </summary>
    private static int ChooseLamp(int sign)
    {
        var lamps = Zodiac.LampsOf(sign);
        return lamps[Maths.RandomInt(0, lamps.Length)];
    }
}
