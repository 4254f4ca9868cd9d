/*
 * Plays one round from the press of the button to the shown win. Play starts the reels, waits out
 * the minimum spin, stops them on the result and then branches to the free spins, a plain win or
 * nothing. Both kinds of win pass through Celebrate, which lights the line and counts up the
 * panel, and ShowTotal, which sets the final amount and picks the show. The start of each round
 * cancels what the last one left waiting.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;
using static Game86.SoundType;

namespace Game86;

/// <summary>Shows a result: the base spin and its win here, the free spins in the other part. Each step has its frame.</summary>
public sealed partial class GameView : RoundView<GameData>
{
    /// <summary>From the press of the button, the reels run at least so many frames unless the player stops them.</summary>
    private const int RollTick = 51;
    /// <summary>
    /// In seconds, for Later, while the two constants below count frames.
    /// </summary>
    private const float closeWinScoreTime = 3;
    private const int winShowFadeOutTick = 5;
    private const int CoinFrames = 60;

    private BarMgr barMgr = null!;
    private Club club = null!;
    private ShowScoreMgr showScoreMgr = null!;
    private NewWinShowMgr m_NewWinShow = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    private BarAniMgr Effects => barMgr.Effects;

    public void InitGame(ReelStop[] stops)
    {
        ResetSlot();
        PlayNormalGameMusic();
        barMgr.Reels.Show(stops);
    }

    public void ResetSlot()
    {
        Effects.StopWinFix();
        // Cancels only the waiting close of the pop-up, which is hidden right below; other delayed
        // calls stay.
        CancelLater(CloseWinScore);
        m_NewWinShow.SetVisible(false);
    }

    /// <summary>
    /// Kit and Sound must be set before this runs, and InitGame and ResetSlot need the objects it
    /// makes.
    /// </summary>
    protected override void Prepare()
    {
        (barMgr, club, showScoreMgr) = (new(Kit, Sound), new(Kit), new(Kit));
        m_NewWinShow = Kit.AddWinOverlay(name => Kit.FindSound(name == "win_large" ? ngYouWin : name));
    }

    protected internal override IEnumerator Play()
    {
        var count = new TickClock();
        PullBanana();
        Effects.StopWinFix();
        // Drops the waiting calls of the last round, such as the return of the music and the
        // closing of the pop-up. Both are then done at once below, so a quick new round does not
        // skip them.
        CancelLater();
        CloseWinScore();
        PlayNormalGameMusic();
        yield return count.Until(4);
        yield return barMgr.Run(delayed: true);
        yield return count.Until(14);
        barMgr.PlayRollSound(ngRoll);
        yield return Wait.While(() => !barMgr.Reels.AreRunning);
        // Only the rest of the minimum is waited for: at frame 20, that is 31 more.
        yield return KeepSpinning(RollTick - count.Now);

        var spin = Result.m_AniFormat[0];
        // Stop puts reel n at frame 2 + n * gap, so usually at 2, 11 and 20, and after a press of
        // stop all at 2. With a forecast the last reel stops 36 frames after forecastAt instead:
        // at 61, or at 53 after a press.
        var (gap, forecastAt) = IsStopPressed ? (0, 17) : (9, 25);
        yield return barMgr.Stop(spin, gap, spin.expectWin ? forecastAt : null);
        yield return Wait.Frames(3);
        if (Result.HasFreeGames)
            yield return PlayFreeGame();
        else if (spin.IsWinning)
            yield return ShowWin(spin);
        else
            yield return Wait.Frames(2);
        Effects.StopStopEffect();
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        barMgr.StopRollSound();
        return barMgr.Reels.StopAsBefore();
    }

    protected internal override void HandOver()
    {
        // With nothing won the panel still has to run its score, only after a short delay.
        if (Panel.ScoreValue > 0)
            base.HandOver();
        else
            Panel.RunScore(noRun: false, delay: 0.16f);
    }

    /// <summary>The greater the win, the later the music comes back.</summary>
    protected internal override void OnRoundEnd()
    {
        // The cast keeps fractions, so 99.5 times the bet counts as above 99. At 60 times the bet
        // the music waits 2 seconds, or 5 in turbo. A missing win counts as 0.
        var (byHand, inTurbo) = ((float)(Result.Win ?? 0) / Panel.TotalBetValue) switch
        {
            > 999 => (6, 14),
            > 99 => (3, 8),
            > 49 => (2, 5),
            _ => (1, 1),
        };
        Later(Panel.IsTurbo ? inTurbo : byHand, PlayNormalGameMusic);
    }

    private void PullBanana(bool isBack = false)
    {
        // Perform refuses while the lever still swings, and then the sound must not play either.
        if (club.Banana.Perform(isBack))
            Sound.PlaySound(ngStart);
    }

    private void PlayNormalGameMusic()
    {
        // Keeps a tune that is already playing from starting over each round.
        if (!Sound.IsMusicPlaying(ngBgm))
            Sound.StartMusic(ngBgm);
    }

    private void CloseWinScore() => m_NewWinShow.FadeOut(winShowFadeOutTick);

    private IEnumerator ShowWin(GameAniFormat spin)
    {
        var count = new TickClock();
        // Celebrate comes back at frame 20. Its count runs from frame 10 for 35 frames, so it is
        // done at 45, just when ShowTotal sets the same amount.
        yield return Celebrate(spin, count, lineAt: 5, countFrames: 35);
        yield return count.Until(35);
        Effects.StopStopEffect();
        yield return count.Until(45);
        yield return ShowTotal(spin.ResultMoney, coinsAt: 2);
    }

    /// <summary>Ends with the sound of the prize, while the panel still counts.</summary>
    private IEnumerator Celebrate(GameAniFormat spin, TickClock count, int lineAt, int countFrames)
    {
        yield return count.Until(lineAt);
        Effects.PlayWinEffect(spin);
        Sound.PlaySound(ngLine);
        yield return count.Until(lineAt + 5);
        Effects.PlayWinFix(spin);
        Run(CountUp(spin.ResultMoney, countFrames));
        yield return count.Until(20);
        Sound.PlaySound(spin.isHugeWin ? ngPrize2 : ngPrize1);
    }

    private IEnumerator CountUp(long win, int frames)
    {
        var before = Panel.ScoreValue;
        for (var frame = 1; frame <= frames; frame++)
        {
            // Adds to what the panel showed before, so free spins pile up. Multiplying before
            // dividing makes the last frame land on the exact win: 100 over 14 frames shows 7
            // first and 100 last.
            Panel.ScoreValue = before + win * frame / frames;
            yield return null;
        }
    }

    /// <summary>A great win is left to the panel's show; any other gets the pop-up and coins.</summary>
    private IEnumerator ShowTotal(long win, int coinsAt)
    {
        var (count, bet) = (new TickClock(), Panel.TotalBetValue);
        Panel.ScoreValue = win;
        // The amount is already set above, since the panel's own show takes over from here.
        if (!GameControlPanel.OfflineMode && Panel.IsNeedShowSuperWin())
            yield break;
        // The great version of the pop-up is for offline play only. isShown is changed by the
        // callback given to FadeIn, which ends the wait below.
        var (isGreat, isShown) = (GameControlPanel.OfflineMode && win / bet > NewWinShowNumber.SmallMulti, false);
        m_NewWinShow.SetSmall(!isGreat);
        m_NewWinShow.CheckWinShowBGM(isGreat ? win / bet : 0);
        m_NewWinShow.FadeIn(Panel.IsTurbo, winShowFadeOutTick, win, bet, () => isShown = true);
        if (isGreat)
        {
            SoundHolder.StopMusic();
            yield return Wait.While(() => !isShown);
            CloseWinScore();
            yield break;
        }
        // After free spins this brings back the normal tune; a great win leaves it to OnRoundEnd.
        PlayNormalGameMusic();
        Later(closeWinScoreTime, CloseWinScore);
        yield return count.Until(coinsAt);
        Sound.PlaySound(Coins, loop: true);
        // Runs beside the round and stops the looping coin sound itself, as this method may be
        // over before the coins are.
        Run(showScoreMgr.PlayParticleShow(win, CoinFrames, () => Sound.StopSound(Coins)));
        yield return count.Until(35);
    }
}
