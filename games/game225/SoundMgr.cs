/*
 * Chooses the music for each moment of the game and gives the base class the table of effects. At
 * changes the music first and then passes the moment on to the base. Pausing at the end of a round
 * and resuming when the reels start belong together.
 */
using Games.CoinMeter;
using Games.Kit;
using Public;

namespace Game225;

/// <summary>The music plays while the reels do, and pauses between spins.</summary>
public sealed class SoundMgr(SlotScene kit) : MeterSounds(kit, Effects)
{
    /// <summary>
    /// Static, because the base constructor receives it before there is an instance to read from. A
    /// moment may name more than one sound, as Entering does.
    /// </summary>
    private static readonly Dictionary<Moment, string[]> Effects = new()
    {
        [Moment.ReelLanded] = ["reel_stop"],
        [Moment.Win] = ["win_small"],
        [Moment.WinWithFreeGames] = ["scatter_5"],
        [Moment.LoopStep] = ["line"],
        [Moment.CoinsFly] = ["collect"],
        [Moment.CoinArrived] = ["coin"],
        [Moment.Entering] = ["horn_call", "hooves"],
        [Moment.EnteringFades] = ["horn_echo"],
        [Moment.IconRevealed] = ["reveal"],
        [Moment.TotalCount] = ["win_medium"],
        [Moment.StartNotice] = ["free_intro"],
        [Moment.ToWild] = ["transform"],
        [Moment.ResultNotice] = ["free_end"],
        [Moment.BonusNotice] = ["bonus_intro"],
        [Moment.MultiplierShown] = ["multiplier"],
        [Moment.BonusResult] = ["bonus_end"],
    };

    public override void At(Moment moment)
    {
        switch (moment)
        {
            case Moment.SpinPressed:
                PlayMusic("music", resume: true);
                break;
            case Moment.ReelsStart:
                Player?.UnPauseMusic();
                break;
            // Under auto play the guard fails and no other case matches, so the music runs on into
            // the next spin.
            case Moment.RoundEnd when !GameControlPanel.IsAutoPlay:
                Player?.PauseMusic();
                break;
            case Moment.FreeGamesStarted or Moment.FreeGamesGoOn:
                PlayMusic("free");
                break;
            case Moment.BonusStarted:
                PlayMusic("bonus");
                break;
            // Stops rather than pauses, since another piece follows. ResultNotice and BonusResult
            // have effects in the table too.
            case Moment.FreeGamesWon or Moment.ResultNotice or Moment.BonusWon or Moment.BonusResult:
                Player?.StopMusic();
                break;
        }
        // Reached by every moment, with or without a change of music.
        base.At(moment);
    }
}
