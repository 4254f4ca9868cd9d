/*
 * Plays one round from spin to payout. Prepare builds the reels and joins the events; after that
 * Play is the coroutine of each round: it starts the reels, waits until TakeRun has stored the
 * house's packet, stops the reels, hands the game to Main, waits for the answer and shows the win.
 * Stops come from the player and from the time limits in StopReels, and both meet in Stop, which
 * lets a reel be stopped once. The fields run, game, landed and isReach belong to a single round
 * and are reset by Begin.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game24;

/// <summary>
/// Shows a round: the reels run, the player stops them one by one, or they stop by themselves, and what the page wins
/// lights up.
/// </summary>
public sealed class GameView : RoundView<Game24Result>
{
    private const float ButtonsOpen = 0.25f;
    private const float HandsShown = 2;

    private const int ScoreFrames = 45;

    /// <summary>
    /// True from the moment a reel is told to stop. It may still be moving then; landed counts the
    /// reels that have come to rest.
    /// </summary>
    private readonly bool[] stopLineState = new bool[Strips.Reels];
    private GameSpeed_G24 speed = null!;
    private Game24RollingBar[] reels = [];
    private BountyMode bounty = null!;
    private WinRun winRun = null!;
    /// <summary>
    /// Null from Begin until TakeRun, which is what Play waits for.
    /// </summary>
    private Packets.Game24RunPacket? run;
    /// <summary>
    /// Null until the packet is in. Stop does nothing before that, since the reels' places are not
    /// known yet.
    /// </summary>
    private Game24CentralDogma? game;
    /// <summary>
    /// A board that waits to be shown. ShowCounters sets it back to null, so each one is shown
    /// once.
    /// </summary>
    private Day[]? days;
    private int landed;
    private bool isReach;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    public Clown Clown { get; set; } = null!;

    private Game24Main Main => (Game24Main)Flow;

    private int[] Stops => Array.ConvertAll(reels, reel => reel.Position);

    /// <summary>
    /// Resume comes before ShowStake and ShowMode, because both read the bounty's stake. Prepare
    /// must have run, as it makes the reels and the bounty.
    /// </summary>
    public void EnterRoom(Packets.Machine machine)
    {
        foreach (var (reel, start) in reels.Zip(machine.Starts))
            reel.Show(start);
        Clown.Lights.Clear();
        Clown.History.Show(machine.Days);
        Clown.Counters.SetRunNum(machine.Runs);
        Clown.Counters.SetAwardTimeNum(machine.BountyRound, machine.BountyTimes);
        SetReplay(false);
        bounty.HasChance = machine.HasChance;
        bounty.Resume(machine.BountyRound, machine.BountyTimes);
        ShowStake();
        ShowMode();
    }

    /// <summary>
    /// Only stores the packet; Play goes on when its wait next looks.
    /// </summary>
    public void TakeRun(Packets.Game24RunPacket packet) => run = packet;

    /// <summary>The board changes with the end of the game.</summary>
    public void TakeHistory(Day[] board) => days = board;

    public void Close()
    {
        bounty.Close();
        SoundHolder.StopMusic();
    }

    protected override void Prepare()
    {
        speed = SpeedOf<GameSpeed_G24>(Scene.Game);
        reels = [.. Enumerable.Range(0, Strips.Reels).Select(reel => Game24RollingBar.Create(Kit, reel))];
        Kit.Reels.AddSprite("shade", 0, 0, (int)Kit.Shape.Size.X, (int)Kit.Shape.Size.Y, Kit.Bundle);
        foreach (var reel in reels)
        {
            reel.m_iChangeState1Tick = speed.g_iGame24RollingBar_iChangeState1Tick;
            reel.Landed.Add(OnLanded);
        }
        (bounty, winRun) = (new(Kit, Sound, Clown), new(Kit));
        Clown.Buttons.Pressed.Add(Stop);
        Panel.StopPressed.Add(StopAll);
        // The bounty takes the bet first, so that ShowStake shows the new stake.
        Panel.onBtnBetEvent.Add(() =>
        {
            bounty.TakeBet();
            ShowStake();
        });
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayLineAni = (playSound, lines) => ShowLines(lines, playSound);
        loop.g_dStopAllAni = Clown.Lines.Reset;
    }

    protected internal override IEnumerator Play()
    {
        // Begin sets run to null, so a packet taken before it would be lost and the wait below
        // would go on.
        Begin();
        yield return Wait.While(() => run == null);
        // a free game is used up only now: after a refusal it is still there
        SetReplay(false);
        // The game is built with the reels' present starts. The next ones, from the answer, may
        // therefore be set only after this.
        game = new(run!.Stake, run.Prize, Array.ConvertAll(reels, reel => reel.StartIndex));
        // Only a chance that is new lights the nose, or the horn would sound again in each game
        // while it lasts.
        if (run.HasChance && !bounty.HasChance)
            LightNose();
        yield return StopReels(game);
        Main.GetGameResult(game);
        yield return UntilResult();
        var check = Result.Check;
        foreach (var (reel, start) in reels.Zip(check.NextStarts))
            reel.StartIndex = start;
        yield return ShowWin(game, check);
        // The cast comes before the product, so that a large win at a high bet does not overflow
        // an int.
        Panel.ScoreValue += (long)game.PaidPoints * Panel.OneBetValue;
        yield return bounty.GoOn(check.BountyRound, check.BountyTimes, game.PaidPoints);
        ShowMode();
    }

    /// <summary>
    /// Sends the reels back to where they started. StartIndex is left alone, so the next game
    /// begins from the same places.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        EndStopping();
        foreach (var reel in reels)
            reel.StopRoll(reel.StartIndex);
        return Wait.Frames(1);
    }

    /// <summary>Each of a bounty's last games wins like a great win. That is shown once, for what the whole bounty has won.</summary>
    protected internal override void HandOver()
    {
        // run holds the stake of the game just played, bounty the present one. A game of the
        // finale with a bounty still on only counts up its score; if the bounty is over, the sum
        // of all its games is shown as one great win. Any other game, or none at all, takes the
        // usual way.
        if (run is not { Stake.IsFinale: true })
            base.HandOver();
        else if (bounty.Stake.IsBounty)
            Panel.DoRunScoreAfterFlash();
        else
            Panel.superWinControl!.Show(
                Clown.Sum.Win,
                Panel.TotalBetValue,
                GameControlPanel.IsAutoPlay,
                Panel.DoRunScoreAfterFlash
            );
    }

    protected internal override void OnRoundEnd()
    {
        bounty.PrepareBet(Panel.IsGotReplay);
        ShowStake();
    }

    private void Begin()
    {
        (run, game, landed, isReach) = (null, null, 0, false);
        Array.Clear(stopLineState);
        Clown.Lines.Reset();
        Clown.Lights.CloseEyes();
        // Without arguments this puts out the lamps of all pays.
        Clown.Pays.Light();
        foreach (var reel in reels)
            reel.StartRoll();
        Sound.PlaySound(Sounds.BarRun, loop: true);
    }

    /// <summary>
    /// Keeps the panel's flag and the lamp in step. OnRoundEnd reads the flag to prepare the next
    /// bet.
    /// </summary>
    private void SetReplay(bool isWon)
    {
        Panel.IsGotReplay = isWon;
        Clown.Lamps.ReplayLightActive(isWon);
    }

    private void LightNose()
    {
        bounty.HasChance = true;
        Sound.PlaySound(Sounds.Nose);
        Clown.Lamps.startGogoLight();
        bounty.PlayMusic();
    }

    /// <summary>
    /// All limits run on the one clock started here. With limits of 60, 80 and 100 the second reel
    /// stops by itself 20 ticks after the first, not 80.
    /// </summary>
    private IEnumerator StopReels(Game24CentralDogma page)
    {
        var clock = new TickClock();
        Later(ButtonsOpen, OpenButtons);
        for (var reel = 0; reel < reels.Length; reel++)
        {
            var last = speed.g_iAryGame24RollingMachine_stopSpeed[reel];
            // Ends at once for a reel that the player has already stopped, and the call to Stop
            // then changes nothing. The player may so take the reels in any order.
            yield return Wait.While(() => !stopLineState[reel] && clock.Now < last);
            Stop(reel);
        }
        // The last reel has only been told to stop; its sound goes on until all have landed.
        yield return Wait.While(() => landed < reels.Length);
        Sound.StopSound(Sounds.BarRun);
    }

    private void OpenButtons()
    {
        Clown.Buttons.Open();
        Panel.SetCanStop(true);
        Later(HandsShown, Clown.Buttons.HideHands);
    }

    private void Stop(int reel)
    {
        if (game == null || stopLineState[reel])
            return;
        stopLineState[reel] = true;
        reels[reel].StopRoll(game.Stops[reel]);
        Sound.PlaySound(Sounds.Stop);
        Clown.Buttons.Close(reel);
        if (Array.TrueForAll(stopLineState, stopped => stopped))
            EndStopping();
    }

    private void StopAll()
    {
        // Reels that already have their stop are passed over by Stop itself.
        for (var reel = 0; reel < reels.Length; reel++)
            Stop(reel);
    }

    private void EndStopping()
    {
        // Drops what Later has planned, so that the buttons do not open after the stopping is
        // over.
        CancelLater();
        Clown.Buttons.Close();
        Panel.SetCanStop(false);
        // Without a game StopReels does not get to silence the reels. With one, the sound must
        // last until they land.
        if (game == null)
            Sound.StopSound(Sounds.BarRun);
    }

    private void OnLanded(int reel)
    {
        // Counted before the return below, since StopReels waits for every reel, whether it brings
        // a reach or not.
        landed++;
        if (game == null || !Page.passibleLine(game.Stops, stopLineState, run!.Stake))
            return;
        isReach = true;
        Sound.PlaySound(Sounds.Reach);
        Clown.Lights.ShowReach();
    }

    private IEnumerator ShowWin(Game24CentralDogma page, Packets.Game24CheckPacket check)
    {
        // The numbers of the lines that won: None, Grapes, None, None, Cherry gives 1 and 4.
        int[] lines = [.. page.Wins.Index().Where(line => line.Item != LineType.None).Select(line => line.Index)];
        var loop = Panel.g_loopIconAndLineEffect;
        loop.SetNeedRun(lines.Length > 0);
        loop.SetLineData(lines, checkLoopStart: false);
        ShowCounters(check);
        // Takes the reach lights away again. The bounty has not gone on yet, so these are the
        // lights of the game just played.
        if (isReach)
            ShowMode();
        if (lines.Length == 0)
        {
            yield return Wait.Seconds(0.3f);
            yield break;
        }
        Clown.Pays.Light(page.Wins);
        if (page.replay)
        {
            SetReplay(true);
            Sound.PlaySound(Sounds.Replay);
            Clown.Lights.ShowReplay();
        }
        else
            Clown.Lights.ShowPrize(run!.Stake.IsBounty);
        if (run!.Stake.IsBounty || check.BountyRound > 0)
            Clown.Celebrate();
        // True only for the game that opens a bounty: it was played outside one, and the answer
        // names a round.
        if (!run!.Stake.IsBounty && check.BountyRound > 0)
        {
            Clown.Lamps.SetIntoGOGOShine();
            Clown.Lights.FlashSides();
        }
        yield return Wait.Seconds(0.2f);
        ShowLines(lines, playSound: true);
        yield return Wait.Seconds(0.8f);
        Clown.Lights.ShowScore();
        // A line can win without paying points. A short pause then takes the place of the count.
        if (page.PaidPoints > 0)
            yield return winRun.Show((long)page.PaidPoints * Panel.OneBetValue, ScoreFrames);
        else
            yield return Wait.Seconds(0.5f);
        Clown.Lines.Reset();
    }

    private void ShowCounters(Packets.Game24CheckPacket check)
    {
        Clown.Counters.SetRunNum(check.Runs);
        Clown.Counters.SetAwardTimeNum(check.BountyRound, check.BountyTimes);
        // The whole board goes first, as ShowToday then writes the newer numbers over its top row.
        if (days != null)
            Clown.History.Show(days);
        days = null;
        Clown.History.ShowToday(check.Today);
    }

    private void ShowLines(int[] lines, bool playSound)
    {
        if (playSound)
            Sound.PlaySound(Sounds.Lines);
        Clown.Lines.Show(lines, Stops);
    }

    /// <summary>What the present bet opens and pays.</summary>
    private void ShowStake()
    {
        Clown.Numbers.setLightByBet(bounty.Stake.Level);
        Clown.Pays.ShowPays(bounty.Stake, Panel.OneBetValue);
        // At level 0 no line is open, and the reels go dark.
        foreach (var reel in reels)
            reel.IsDark = bounty.Stake.Level == 0;
    }

    /// <summary>The lights between two games.</summary>
    private void ShowMode()
    {
        if (bounty.Stake.IsBounty)
        {
            // The chance has been kept once the bounty is here. The nose still blinks, because the
            // test below also asks for the bounty.
            bounty.HasChance = false;
            Clown.Lights.ShowBounty();
        }
        else
            Clown.Lights.Clear();
        if (bounty.HasChance || bounty.Stake.IsBounty)
            Clown.Lamps.startGogoLight();
        else
            Clown.Lamps.stopGogoLight();
    }
}
