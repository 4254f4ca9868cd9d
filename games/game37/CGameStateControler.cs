/*
 * Runs a round as nested coroutines that share the score on the panel and the board in shown.
 * EnterRoom plays the opening; Play waits for it, spins, stops the rings on the first board of the
 * result and counts its wins. If the result has a bonus, PlayBonus leads through the remaining
 * rounds, in which each winning board bursts into the next one. Prepare has to come before all of
 * these, as it builds the parts they use.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game37;

/// <summary>Leads a round from the turning rings through the wins of its lines, and through the bonus game.</summary>
public sealed class CGameStateControler : RoundView<GameData>
{
    private const int TurnFrames = 60;
    private const int TurnMusicFrame = 15;
    private const float AfterTotal = 1.5f;

    private SoundHolder sounds = null!;
    private GameSpeed_G37 speed = null!;
    private CGameRoll gameRoll = null!;
    private CWinItemDisplayer winItemDisplayer = null!;
    private CScoreMgr m_scoreMgr = null!;
    private CBonusRoll bonusRoll = null!;
    private CBonusAnimation bonusAnimation = null!;
    private CFlyingAnimation flyingAnimation = null!;
    private CRoundAnimation roundAnimation = null!;
    private Diamonds diamonds = null!;

    /// <summary>
    /// Kept so that Play can wait for its end, and so that EnterRoom doesn't start a second one
    /// while it runs.
    /// </summary>
    private Routine? opening;

    /// <summary>What stands on the rings.</summary>
    private BoardData shown = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Stand Stand { get; set; } = null!;

    public CEnergyBar EnergyBar { get; set; } = null!;

    /// <summary>A bonus round can chain many boards: the stop button cuts short what is left of it.</summary>
    private bool IsHurried => gameRoll.isBonus && Panel.IsNeedStopAll;

    /// <summary>The rings come in, and then the player may begin.</summary>
    public void EnterRoom()
    {
        // a service that has started anew lets the player in once more, perhaps in mid-round
        if (Panel.IsGameIdle() && opening is null or { Done: true })
            opening = Run(Opening());
    }

    protected override void Prepare()
    {
        (sounds, speed) = (new(Kit), SpeedOf<GameSpeed_G37>(Scene.Game));
        // The rings come first, because the diamonds and the bursts are handed them when they are
        // built.
        gameRoll = Stand.Rings.Add<CGameRoll>();
        gameRoll.Build(Kit, sounds, speed, new(Stand.Eye));
        bonusRoll = new(Kit, sounds, Stand.Cage, Stand.Front);
        bonusAnimation = Stand.Front.Add<CBonusAnimation>();
        bonusAnimation.Build(Kit, sounds);
        diamonds = Stand.Front.AddNode("Diamonds").Add<Diamonds>();
        diamonds.Build(Kit, sounds, gameRoll, EnergyBar);
        winItemDisplayer = Stand.Front.AddNode("Bursts").Add<CWinItemDisplayer>();
        winItemDisplayer.Build(Kit, sounds, gameRoll, EnergyBar);
        m_scoreMgr = new(Kit, Stand.Scores, Panel, speed);
        flyingAnimation = Kit.Notices.AddNode("Flight").Add<CFlyingAnimation>();
        flyingAnimation.Build(Kit);
        roundAnimation = new(Kit, sounds, speed);
    }

    protected internal override IEnumerator Play()
    {
        // The rings must have come in before they can be sent spinning.
        yield return opening;
        StartRings();
        // the same tune, with all of its band
        var music = Run(StartMusic("roll", TurnMusicFrame));
        yield return UntilResult();
        // Round 0 is the spin itself; those of the bonus game follow from index 1.
        var spin = Result.Rounds[0];
        yield return StopRings(spin.Boards[0]);
        // Cancels a start that is still pending: rings that stop before frame 15 would otherwise
        // have "roll" cut into the tune below.
        music.Stop();
        sounds.StartMusic("music", keepPlace: true);
        yield return Count(spin, shown);
        yield return gameRoll.EndCounting();
        if (Result.HasBonus)
        {
            yield return PlayBonus(spin.bonusLine);
            Kit.TellTotal();
        }
    }

    /// <summary>
    /// Until StopRings replaces it, shown is the board from before the spin, so the rings come to
    /// rest on what the player saw last.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        gameRoll.setRcvItem(shown.rollItem);
        sounds.StartMusic("music", keepPlace: true);
        EnergyBar.endGrow(12);
        yield return gameRoll.stopRoll(quick: true);
        yield return gameRoll.Lines.Grow();
    }

    private IEnumerator Opening()
    {
        // Play and bet stay locked until the rings have come in.
        Panel.SetCanPlay(false);
        Panel.SetBtnBetEnabled(false);
        sounds.StartMusic("music", fade: true);
        shown = CGameAnalysis.PlainBoard(Maths.Dice);
        yield return gameRoll.Opening(shown.rollItem);
        Panel.UpdatePlayButtonStatus();
        Panel.SetBtnBetEnabled(true);
    }

    private IEnumerator StartMusic(string name, int frame)
    {
        yield return Wait.Frames(frame);
        sounds.StartMusic(name, keepPlace: true);
    }

    private void StartRings()
    {
        gameRoll.startRoll();
        EnergyBar.startGrow(20, 3, 120);
    }

    /// <summary>The stop button waits until all rings are at full speed; auto play presses it at once.</summary>
    private IEnumerator StopRings(BoardData board)
    {
        // Noted before the rings stop, since the bonus game and the bursts later start from this
        // board.
        shown = board;
        gameRoll.setRcvItem(board.rollItem);
        // Started before the wait, so that the time to full speed counts towards the 60 frames:
        // rings that are ready at tick 40 spin for 20 more.
        var clock = new TickClock();
        yield return Wait.While(() => !gameRoll.stopable);
        if (!Panel.IsTurbo)
            yield return KeepSpinning(TurnFrames - clock.Now);
        EnergyBar.endGrow(12);
        yield return gameRoll.stopRoll(Panel.IsTurbo || IsStopPressed);
        sounds.PlaySound("line");
        // Not waited for: the lines grow during the pause below.
        Run(gameRoll.Lines.Grow());
        yield return Wait.Frames(speed.g_iCGameStateControler_WAITCOUNTING_Timer);
    }

    /// <summary>
    /// A board with wins takes as long as its wins do. One without keeps to marks that all count
    /// from the start of the clock: with the first values of the speed table, the sound comes at
    /// tick 15 and the end at 51.
    /// </summary>
    private IEnumerator Count(RoundData round, BoardData board)
    {
        gameRoll.startCounting(round, board);
        var clock = new TickClock();
        yield return clock.Until(speed.g_iCGameStateControler_COUNTING_Timer01);
        if (board.lineWin.Length > 0 && !gameRoll.isBonus)
            sounds.PlaySound(Kit.IsSmall(board.totalWin) ? "win_small" : "win_medium");
        foreach (var win in board.lineWin)
        {
            // Wins that are skipped here are not lost: PlayBonusRound finds the score short of its
            // due and adds the difference.
            if (IsHurried)
                yield break;
            // The score climbs while the win is shown, and the next win waits for both.
            var count = Run(m_scoreMgr.addScore(win));
            yield return winItemDisplayer.showWin(win);
            yield return count;
        }
        if (board.lineWin.Length > 0)
            yield break;
        yield return clock.Until(speed.g_iCGameStateControler_COUNTING_Timer02);
        sounds.PlaySound("no_win");
        yield return clock.Until(speed.g_iCGameStateControler_COUNTING_Timer03 + 1);
    }

    private IEnumerator PlayBonus(int line)
    {
        // Taken before the first bonus round, so that LeaveBonus can tell the bonus win from that
        // of the spin.
        var before = Panel.ScoreValue;
        yield return diamonds.startCollect(line);
        gameRoll.changeRoll(shown.rollItem);
        yield return flyingAnimation.play();
        yield return bonusAnimation.startSwitchBonusFrame(isBonus: true);
        // Runs from before the cage opens, so the opening is part of the time until the first
        // round.
        var clock = new TickClock();
        yield return bonusRoll.open();
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("bonus_opens");
        // Must not be waited for: it goes on into the lamp loop, which ends only after LeaveBonus
        // has switched the frame back.
        Run(bonusAnimation.downArm());
        yield return clock.Until(speed.g_iCGameStateControler_INTOBONUS_Timer);
        // The first round starts without a notice; index 1 is announced as round 2.
        foreach (var (number, round) in Result.Rounds[1..].Index())
        {
            if (number > 0)
                yield return roundAnimation.showRound(number + 1);
            yield return PlayBonusRound(round, isFirst: number == 0);
        }
        yield return LeaveBonus(Panel.ScoreValue - before);
    }

    /// <summary>The music gains an instrument with each board of a chain.</summary>
    private IEnumerator PlayBonusRound(RoundData round, bool isFirst)
    {
        // What the score must show after the whole chain. With boards that win 30, 20 and 0 it is
        // 50 above the present score, so a stop after the first board leaves 20 to add.
        var due = Panel.ScoreValue + round.Boards.Sum(board => board.totalWin);
        StartRings();
        if (isFirst)
            Run(StartMusic("bonus", speed.g_iCGameStateControler_StartPlayMusic_Timer));
        yield return StopRings(round.Boards[0]);
        Panel.SetCanStop(true);
        foreach (var (number, board) in round.Boards.Index())
        {
            yield return Count(round, board);
            // Only a board without a win may end the chain, as a winning one needs a successor at
            // number + 1.
            if (board.lineWin.Length == 0)
                continue;
            // If the score has already reached its due, nothing is left to sum up, and the usual
            // burst leads on.
            if (IsHurried && Panel.ScoreValue < due)
            {
                yield return ShowRest(board, round.Boards[^1], due - Panel.ScoreValue);
                break;
            }
            // Boards 0 and 1 bring in "bonus_2" and "bonus_3"; later ones keep the tune.
            if (number < 2)
                sounds.StartMusic($"bonus_{number + 2}", keepPlace: true);
            yield return Wait.Frames(speed.g_iCGameStateControler_EXPLODEITEM_Timer);
            shown = round.Boards[number + 1];
            yield return winItemDisplayer.explode(board, shown);
        }
        Panel.SetCanStop(false);
        // A chain of one board has not changed the tune, so there is nothing to set back.
        if (round.Boards.Length > 1)
            sounds.StartMusic("bonus", keepPlace: true);
        yield return gameRoll.EndCounting();
    }

    /// <summary>One burst leads to the last board, and all that the boards between them win comes in one sum.</summary>
    private IEnumerator ShowRest(BoardData board, BoardData last, long win)
    {
        // A copy of the last win carries the whole sum. The list can't be empty here, because the
        // caller has passed over boards without a win.
        var count = Run(m_scoreMgr.addScore(board.lineWin[^1] with { Pay = win }));
        yield return winItemDisplayer.explode(board, shown = last);
        yield return count;
    }

    private IEnumerator LeaveBonus(long win)
    {
        // The cage closes alongside the steps below and is waited for near the end, so isBonus
        // falls only when it is shut.
        var closing = Run(bonusRoll.close());
        diamonds.removeBonusItem();
        sounds.StartMusic("music", fade: true);
        yield return bonusAnimation.startSwitchBonusFrame(isBonus: false);
        Run(bonusAnimation.UpArm());
        yield return roundAnimation.ShowTotal(win);
        yield return Wait.Seconds(AfterTotal);
        yield return closing;
        gameRoll.isBonus = false;
        // Sent last, when the total has been shown and the stage is cleared.
        Flow.Send(Messages.BonusEnd);
    }
}
