/*
 * Chooses the music for each moment of the game and leaves the short effects to the base class. At
 * switches, pauses or stops the music first and then passes the moment on. Whether auto play is on
 * is asked anew each time, so a change takes effect at the next spin or round end.
 */
using Games.CoinMeter;
using Games.Kit;
using Public;

namespace Game228;

/// <summary>The music pauses between spins. Auto play has that of the free games, without a pause.</summary>
public sealed class SoundMgr(SlotScene kit) : MeterSounds(kit, Effects)
{
    /// <summary>
    /// Static because it is handed to the base constructor, which runs before the instance can be
    /// used.
    /// </summary>
    private static readonly Dictionary<Moment, string[]> Effects = new()
    {
        [Moment.ReelLanded] = ["reel_stop"],
        [Moment.ReelLandedWithFreeGameIcon] = ["scatter_2"],
        [Moment.Omen] = ["omen"],
        [Moment.Win] = ["line"],
        [Moment.WinWithFreeGames] = ["line"],
        [Moment.CoinsFly] = ["collect"],
        [Moment.Entering] = ["howl"],
        [Moment.StartNotice] = ["free_intro"],
        [Moment.ToWild] = ["transform"],
        [Moment.ResultNotice] = ["free_end"],
        [Moment.BonusNotice] = ["bonus_intro"],
        [Moment.Picked] = ["reveal"],
        [Moment.MultiplierAdded] = ["multiplier"],
        [Moment.BonusResult] = ["bonus_end"],
    };

    public override void At(Moment moment)
    {
        switch (moment)
        {
            case Moment.SpinPressed:
                PlayMusic(GameControlPanel.IsAutoPlay ? "free" : "music", resume: true);
                break;
            case Moment.ReelsStart:
                Player?.UnPauseMusic();
                break;
            // With auto play the guard fails and the music runs on into the next spin.
            case Moment.RoundEnd when !GameControlPanel.IsAutoPlay:
                Player?.PauseMusic();
                break;
            case Moment.FreeGamesGoOn:
                PlayMusic("free");
                break;
            case Moment.BonusEntered:
                PlayMusic("bonus");
                break;
            // Silence lasts until another moment starts music again, such as FreeGamesGoOn after
            // the free games were won.
            case Moment.FreeGamesWon or Moment.BonusResult:
                Player?.StopMusic();
                break;
        }
        // Reached for every moment, also those without a case above, so effects such as the reel
        // stop still get through.
        base.At(moment);
    }
}
