/*
 * Turns the remaining time into text and a bar, and changes the look once when time runs short.
 * UpdateTimeText does this on each refresh, and isAlerting keeps it from starting the alert again.
 * SetIsInGame(true) only permits the alert, which the next refresh may start, while
 * SetIsInGame(false) restores the normal look and rearms it.
 */
using Engine;

namespace Game251;

/// <summary>The time that the tournament has left, on the player bar. In a game its last minutes are red.</summary>
public sealed class TournamentTimeShower : BasicCountDownTimeShower
{
    private bool isInGame;
    private bool isAlerting;

    public Sprite progressBar { get; set; } = null!;

    /// <summary>From so many seconds on the bar is full.</summary>
    public float fullSeconds { get; set; } = 1800;

    public int secondsForAlert { get; set; } = 180;

    public Color normalTextColor { get; set; } = Color.White;

    public Color alertTextColor { get; set; } = new(1, 0, 0);

    public string normalBarName { get; set; } = "timelight_1";

    public string alertBarName { get; set; } = "timelight_2";

    public string idleTriggerName { get; set; } = "idle";

    public string playTriggerName { get; set; } = "play";

    public Animator? clockAnimation { get; set; }

    public void SetIsInGame(bool inGame)
    {
        isInGame = inGame;
        if (inGame)
            return;
        isAlerting = false;
        Look(normalTextColor, normalBarName, idleTriggerName);
    }

    public override void OnTimeUp()
    {
        // Only the clock goes idle here; the text and bar keep their colours until
        // SetIsInGame(false).
        base.OnTimeUp();
        clockAnimation?.SetTrigger(idleTriggerName);
    }

    protected override void UpdateTimeText()
    {
        // TotalHours keeps days in the hour figure: 25 hours show as 25, not 1.
        Write(m_sTimeFormat, (int)ShowTime.TotalHours, ShowTime.Minutes, ShowTime.Seconds);
        // With 1800 full seconds, 900 left fill half the bar, and anything longer is held at 1.
        progressBar.FillAmount = Maths.Clamp01((float)ShowTime.TotalSeconds / fullSeconds);
        // Exactly 180 seconds is still normal; the alert needs less.
        if (!isInGame || isAlerting || ShowTime.TotalSeconds >= secondsForAlert)
            return;
        isAlerting = true;
        Look(alertTextColor, alertBarName, playTriggerName);
    }

    private void Look(Color text, string bar, string trigger)
    {
        m_lblTime.Color = text;
        progressBar.SpriteName = bar;
        clockAnimation?.SetTrigger(trigger);
    }
}
