/*
 * Runs the bonus of game 228 as one coroutine, PlayBonusGame, from the entry notice to the exit
 * notice. Each pick opens a flower in the garden, sends its number to the score bar and then
 * raises the multiplier. The picks and the final win come from the outcome; the player only
 * chooses which flower shows the next one. Sounds and messagePanel must be set before it runs.
 */
using System.Collections;
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>The player picks flowers. Whichever he takes shows the next of the multipliers that the server has fixed.</summary>
public sealed class BonusGameMgr(SlotScene kit, World world)
{
    // in seconds

    private const float FlowerSeconds = 0.7f;
    /// <summary>
    /// Added to FlowerSeconds, this makes 1.1 seconds from a pick to the change of the score.
    /// </summary>
    private const float RateSeconds = 0.4f;
    private const float SettleSeconds = 0.5f;

    private readonly GardenMgr gardenMgr = new(kit, world);
    private readonly ScoreBar scorePanel = new(kit, world);

    public MeterSounds Sounds { get; set; } = null!;

    public MsgPanel messagePanel { get; set; } = null!;

    public IEnumerator PlayBonusGame(Outcome outcome, Action resetMeter)
    {
        // The award is read before resetMeter runs. The multiplier starts at 1 and the picks are
        // added to it: an award of 200 with picks 3 and 5 shows 1x 200, 4x 800 and 9x 1,800.
        var (award, multiplier) = (outcome.Meter.Award, 1);
        UpdateScoreRatio(award, multiplier);
        yield return Enter();
        // Only once the garden is shown and the board is hidden.
        resetMeter();
        // With no picks the loop is skipped and the exit notice follows at once.
        for (var pick = 0; pick < outcome.Picks.Length; pick++)
        {
            yield return gardenMgr.UntilPicked();
            Sounds.At(Moment.Picked);
            // The last flower doesn't invite another pick.
            var number = gardenMgr.Picked.Open(outcome.Picks[pick], withKeepPicking: pick < outcome.Picks.Length - 1);
            scorePanel.Attract(number, FlowerSeconds, RateSeconds);
            yield return Wait.Seconds(FlowerSeconds);
            Sounds.At(Moment.MultiplierAdded);
            yield return Wait.Seconds(RateSeconds);
            // Waits until both pauses are over, so that the score doesn't change before the number
            // has had its time to fly.
            UpdateScoreRatio(award, multiplier += outcome.Picks[pick]);
            scorePanel.CelebrateMultiplier();
            scorePanel.CelebrateScore();
            yield return Wait.Seconds(SettleSeconds);
        }
        // Shows the win stated in the outcome, not the product on the score bar.
        yield return Leave(outcome.BonusWin);
    }

    private void UpdateScoreRatio(long award, int multiplier)
    {
        scorePanel.SetMultiplier($"{multiplier}x");
        scorePanel.SetScore($"{award * multiplier:N0}");
    }

    private IEnumerator Enter()
    {
        Sounds.At(Moment.BonusNotice);
        var notice = messagePanel.bonusGameEntry;
        notice.Open();
        yield return Wait.Seconds(MsgPanel.StayTime);
        notice.Close();
        // The garden appears only when the notice has gone; Leave waits in the same way before it
        // brings the board back.
        yield return notice.UntilGone();
        ShowGarden(true);
        Sounds.At(Moment.BonusEntered);
    }

    private IEnumerator Leave(long win)
    {
        Sounds.At(Moment.BonusResult);
        var notice = messagePanel.freeGameExit;
        notice.Open(win);
        yield return notice.AwaitButton(MsgPanel.autoPlayWait);
        notice.Close();
        yield return notice.UntilGone();
        ShowGarden(false);
    }

    /// <summary>
    /// Keeps world, board and garden in step: the board is active exactly when the garden isn't
    /// shown.
    /// </summary>
    private void ShowGarden(bool shown)
    {
        kit.Worlds.Show(shown ? "bonus" : "", 0);
        kit.Board.Active = !shown;
        gardenMgr.Show(shown);
    }
}
