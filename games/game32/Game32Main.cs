/*
 * Runs the course of one round as nested coroutines. Play spins the cells until the result is
 * there, shows the line wins, runs the ring if there is a bonus, offers to double and at last has
 * the root close the round. The panel's ScoreValue carries the win through these steps: the ring
 * adds to it and the coin page overwrites it. Prepare builds the helpers, which need the
 * properties that the scene sets.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game32;

/// <summary>
/// Shows a round: fifteen cells that spin by themselves, one win after another, the ring, and the offer to double it all.
/// </summary>
public sealed class Game32Main : RoundView<Round>
{
    private const string Music = "music";

    private SoundHolder sounds = null!;
    private GameSpeed_G32 speed = null!;
    private MainFrame board = null!;
    private WinShow wins = null!;
    private Game32Page2 coin = null!;
    private Game32Page3 ring = null!;
    private ChoicePanel rateOrScore = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Highway Road { get; set; } = null!;

    public Character[] Riders { get; set; } = [];

    private Game32Root Root => (Game32Root)Flow;

    /// <summary>
    /// Whole division drops any remainder, so the total bet should be a multiple of the lines.
    /// </summary>
    private int LineBet => Panel.TotalBetValue / Judge.Lines;

    /// <summary>
    /// The root calls this when the machine's data arrive. It uses what Prepare has built, so
    /// Prepare must have run.
    /// </summary>
    public void Initial(int[] icons)
    {
        board.Show(icons);
        sounds.StartMusic(Music, fade: true);
    }

    protected override void Prepare()
    {
        (sounds, speed) = (new(Kit), SpeedOf<GameSpeed_G32>(Scene.Game));
        board = MainFrame.Create(Kit, sounds, speed);
        wins = new(Kit, board, sounds, speed);
        coin = new(Kit, sounds, Guess);
        ring = new(Kit, sounds, speed, Riders);
        rateOrScore = new(Kit.Notices, ("btn_green", "得分", "AskTake"), ("btn_red", "比倍", "AskDouble"));
        var loop = Panel.g_loopIconAndLineEffect;
        // These add to what the panel already holds, so a second run on the same panel would
        // lengthen the times again.
        loop.allAniToSingleAniSecond += 0.33f;
        loop.showSingleSecond += 0.33f;
        (loop.g_dPlayLineAni, loop.g_dStopAllAni) = (PlayLoopAni, wins.Clear);
    }

    protected internal override IEnumerator Play()
    {
        wins.Clear();
        yield return Spin();
        var result = Result;
        Panel.g_loopIconAndLineEffect.SetNeedRun(result.Lines.Length > 0 && !result.HasBonus);
        // The loop gets only the places of the lines in the result; PlayLoopAni turns them back
        // into lines.
        Panel.g_loopIconAndLineEffect.SetLineData([.. Enumerable.Range(0, result.Lines.Length)], checkLoopStart: false);

        yield return wins.ShowLineEffect(result.Lines, LineBet);
        if (result.HasBonus)
        {
            yield return ring.StartMarry(result.Marry, LineBet);
            sounds.StartMusic(Music, fade: true);
        }
        // Comes after the ring, so the amount at stake includes what the ring has won.
        if (Panel.ScoreValue is > 0 and < Round.MostToDouble && !GameControlPanel.IsAutoPlay)
            yield return OfferDouble();
        sounds.PlaySound("collect");
        yield return Root.CloseRound();
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // Not an iterator itself, so the road slows at the call and not at the first step of the
        // returned coroutine.
        Road.Cruise();
        return board.Stop(() => true);
    }

    protected internal override void HandOver() =>
        Panel.RunScoreAfterFlash(alwaysFlash: false, delay: speed.g_iMain_RunScoreAfterFlashDelayTick / 30f);

    /// <summary>The road rushes by as long as the cells spin.</summary>
    private IEnumerator Spin()
    {
        sounds.PlaySound("rev");
        sounds.PlaySound("reel", loop: true);
        Road.Race();
        board.Play();
        yield return UntilResult();
        yield return Wait.Seconds(speed.g_fMainFrame_WaitToCanStopSecond);
        // The wait above is part of the time to the first stop, so only the rest remains: 1.6 -
        // 1.4 = 0.2 seconds in the first column of the speed table.
        var left = speed.g_fFrameMachine_TimeToStopSlot - speed.g_fMainFrame_WaitToCanStopSecond;
        yield return KeepSpinning((int)(left * Time.Rate));
        board.SetResult(Result.Board);
        yield return StopOneByOne(board.Stop(() => IsStopPressed));
        sounds.StopSound("reel");
        Road.Cruise();
    }

    private IEnumerator OfferDouble()
    {
        var win = Panel.ScoreValue;
        sounds.PlaySound("ask");
        yield return rateOrScore.Ask(win, 2 * win);
        if (rateOrScore.Choice == 0)
            yield break;
        sounds.PlaySound("pick");
        wins.Clear();
        yield return coin.Play(win);
        if (coin.HasBrokenOff)
        {
            // Without an answer the outcome is unknown here. Closing the round compares the
            // wallets: 1000 before and 1400 after make a win of 400. If that can't be told, the
            // score becomes 0.
            yield return Root.CloseRound();
            Panel.ScoreValue = Result.Win ?? 0;
        }
        sounds.StartMusic(Music, fade: true);
    }

    /// <summary>
    /// The root is looked up at each guess, since the scene adds this view before the root.
    /// </summary>
    private IEnumerator Guess(bool left, Action<bool> shown) => Root.Guess(left, shown);

    private void PlayLoopAni(bool needSound, int[] indices) =>
        wins.PlayLoopAni(Array.ConvertAll(indices, index => Result.Lines[index]), needSound);
}
