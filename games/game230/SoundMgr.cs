/*
 * Turns the moments of a round into sounds. Short effects stand in the Effects table, which goes
 * to the base class; loops and music are started by the switch in At and ended by EndSounds. One
 * moment may do all of it: FreeGamesStarted fades the old music out, has an effect in the table
 * and starts the music of the free games.
 */
using Games.CoinMeter;
using Games.Kit;

namespace Game230;

/// <summary>The music plays from the first board on, and each piece goes on where the one before has faded out.</summary>
public sealed class SoundMgr(SlotScene kit) : MeterSounds(kit, Effects)
{
    /// <summary>
    /// Static because it is an argument of the base constructor, where no instance member can be
    /// used yet.
    /// </summary>
    private static readonly Dictionary<Moment, string[]> Effects = new()
    {
        [Moment.FirstBoard] = ["train_move"],
        [Moment.ReelLanded] = ["reel_stop"],
        [Moment.Win] = ["line"],
        [Moment.WinWithFreeGames] = ["scatter_5"],
        [Moment.LoopStep] = ["line"],
        [Moment.CoinsFly] = ["collect"],
        [Moment.CoinArrived] = ["train_move"],
        [Moment.Entering] = ["pu"],
        [Moment.RevealBegins] = ["reveal"],
        [Moment.IconRevealed] = ["reveal"],
        [Moment.ToWild] = ["transform"],
        [Moment.TotalCount] = ["win_medium"],
        [Moment.StartNotice] = ["free_intro"],
        [Moment.FreeGamesStarted] = ["fg_into_exit"],
        [Moment.MoreNotice] = ["scatter_5"],
        [Moment.ResultNotice] = ["free_end"],
        [Moment.FreeGamesLeft] = ["fg_into_exit"],
        [Moment.BonusNotice] = ["bonus_intro"],
        [Moment.BonusEntered] = ["train_into"],
        [Moment.BonusStarted] = ["bg_start", "bg_train_move_start"],
        [Moment.BonusStopped] = ["bg_stop", "bg_train_move_stop"],
        [Moment.MultiplierAdded] = ["multiplier"],
        [Moment.ResultBar] = ["win_large"],
        [Moment.CoinsErupt] = ["coins"],
        [Moment.BonusResult] = ["bonus_end"],
    };

    public override void At(Moment moment)
    {
        // Has to come first: at BonusStopped, for instance, the loops end before the stopping
        // effects of the table begin, and at FreeGamesStarted the fade meets the old music, not
        // the new.
        EndSounds(moment);
        base.At(moment);
        switch (moment)
        {
            case Moment.ReelsStart:
                Player?.UnPauseMusic();
                // Rolls until LastReelTold or StopPressed ends the loops.
                Play("ngroll", loop: true);
                break;
            // Runs under the two starting effects of the table until BonusStopped.
            case Moment.BonusStarted:
                Play("bg_train_move_loop", loop: true);
                break;
            case Moment.FirstBoard or Moment.ResultClosed or Moment.BonusClosed:
                PlayBGM("ngbgm");
                break;
            case Moment.FreeGamesStarted or Moment.FreeGamesGoOn:
                PlayBGM("fgbgm");
                break;
            case Moment.BonusNotice:
                PlayBGM("bgbgm");
                break;
        }
    }

    private void EndSounds(Moment moment)
    {
        switch (moment)
        {
            case Moment.LastReelTold or Moment.StopPressed or Moment.BonusStopped:
                Player?.StopAllLoopSound();
                break;
            case Moment.CoinsSettle:
                Stop("coins");
                break;
            case Moment.BonusWon:
                Player?.StopMusic();
                break;
            // Three of these moments start their own music later in the same call of At.
            // ResultNotice and BonusLeft start none, so after them the music waits for
            // ResultClosed or BonusClosed.
            case Moment.FreeGamesStarted
            or Moment.ResultNotice
            or Moment.ResultClosed
            or Moment.BonusNotice
            or Moment.BonusLeft:
                Player?.FadeOutMusic();
                break;
        }
    }

    /// <summary>
    /// Sets both flags for each of the three pieces, so that they treat their places alike when
    /// they take turns.
    /// </summary>
    private void PlayBGM(string name) => PlayMusic(name, keepPlace: true, resume: true);
}
