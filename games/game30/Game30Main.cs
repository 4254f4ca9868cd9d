/*
 * Plays one round on the balloon plate as a coroutine: the old balls leave, the result arrives,
 * and its steps are dropped, burst and grown in turn. Prepare creates the plate, the line shower
 * and the messages, so it has to run before EnterRoom or Play. Bonus steps come between ordinary
 * ones; OpenBonus and CloseBonus frame them, and the last ordinary step is carried across so that
 * its plate can be put back.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Shows a round: balls are blown up, burst in lines and grow, until a plate has no line.</summary>
public sealed class Game30Main : RoundView<GameData>
{
    public const string Evening = "bonus";

    private const int BeforeFlash = 10;

    private SoundHolder sounds = null!;
    private BallPlate dBallPlate = null!;
    private LineShower dLineShower = null!;
    private Message dMessage = null!;
    private long scoreBeforeBonus;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public CLight Lights { get; set; } = null!;

    public PriceBoard Prices { get; set; } = null!;

    public void EnterRoom()
    {
        Lights.Show(CLight.Idle);
        dBallPlate.InitialScreen();
        UpdateWinScore();
        sounds.StartMusic("music", fade: true);
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        dBallPlate = BallPlate.Create(Kit, sounds);
        dLineShower = new(Kit);
        dMessage = new(Kit, sounds);
        // The plate calls this while balls burst, so the lines vanish during the wave and Burst
        // need not hide them.
        dBallPlate.HideLine.Add(dLineShower.Hide);
        Panel.onBtnBetEvent.Add(UpdateWinScore);
    }

    protected internal override IEnumerator Play()
    {
        Lights.Hide();
        yield return dBallPlate.Clear();
        yield return UntilResult();
        // The last ordinary step. While it is null, the test against false below holds for each
        // cell, so the first step fills the whole plate and later ones only the gaps.
        Step? last = null;
        var (m_iContinueBlast, m_iBonusTimes) = (0, 0);
        foreach (var step in Result.Steps)
        {
            // The count rises on bonus steps alone, since && skips it otherwise; it also numbers
            // the pattern in the message.
            if (step.IsBonus && m_iBonusTimes++ == 0)
                OpenBonus(last);
            if (step.IsBonus)
            {
                dBallPlate.HideBall();
                yield return dBallPlate.Drop(step.Colors, cell => step.Colors[cell] != Step.White);
            }
            else
                yield return dBallPlate.Drop(step.Colors, cell => last?.IsGap(cell) != false);

            if (step.Lines.Length > 0)
                yield return step.IsBonus
                    ? Burst(step, Message.Round, m_iBonusTimes)
                    : Burst(step, Message.Burst, ++m_iContinueBlast);
            else if (step.IsBonus)
            {
                yield return CloseBonus(last);
                // Lets a later bonus game open anew, and keeps the check after the loop from
                // closing this one twice.
                m_iBonusTimes = 0;
            }
            // A bonus step must not replace last, which still describes the plate to restore.
            if (step.IsBonus)
                continue;
            if (step.Lines.Length > 0)
                yield return dBallPlate.GrowBall(step);
            last = step;
        }
        // a server may break off in the middle
        if (m_iBonusTimes > 0)
            yield return CloseBonus(last);
        sounds.PlaySound(Panel.ScoreValue > 0 ? "round_won" : "round_lost");
        yield return Wait.Frames(Panel.ScoreValue > 0 ? BeforeFlash : 0);
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        Lights.Show(CLight.Idle);
        dBallPlate.InitialScreen();
        yield break;
    }

    protected internal override void OnRoundEnd()
    {
        Lights.Show(CLight.Idle);
        dBallPlate.ShowDark();
    }

    private void UpdateWinScore() => Prices.UpdateWinScore(Panel.TotalBetValue);

    private IEnumerator Burst(Step step, string word, int number)
    {
        sounds.PlaySound("line");
        foreach (var line in step.Lines)
        {
            dLineShower.Show(line);
            Prices.Point(line);
        }
        if (!step.IsBonus)
            Lights.Show(CLight.Lines);
        yield return dBallPlate.Burst(step.Burst);
        Kit.Won.Call(step.Win);
        yield return dMessage.Show(word, number, step.Win, () => Panel.ScoreValue += step.Win);
        if (!step.IsBonus)
            Lights.Hide();
    }

    private void OpenBonus(Step? last)
    {
        scoreBeforeBonus = Panel.ScoreValue;
        // Has to precede the first bonus drop, as it copies the balls' present colours before it
        // empties the plate.
        dBallPlate.RecordBall(last);
        Lights.Show(CLight.Bonus);
        Kit.Worlds.Show(Evening);
        sounds.StartMusic("bonus");
    }

    private IEnumerator CloseBonus(Step? last)
    {
        // Only the bonus game's share: 500 at the opening and 800 now give 300.
        yield return dMessage.ShowGameOver(Panel.ScoreValue - scoreBeforeBonus);
        dBallPlate.GetRecordBall(last);
        Lights.Hide();
        Kit.Worlds.Show("");
        sounds.StartMusic("music", fade: true);
    }
}
