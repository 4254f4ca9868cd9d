/*
 * Turns a finished bet result into a sequence of animations, each waited for before the next. Play
 * spins the reels, shows the paid round, and then the free games won by a coin, followed by those
 * won by icons. PlayRound is shared by paid and free rounds and adds each win to the panel's
 * score. The outcome is all in the result: this code only shows it. Prepare has to run before
 * anything else, since it makes the objects that the other methods use.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>
/// Shows a bet: boards that burst and refill, the coins that their wilds throw into the pot, the choose game, and the free
/// games with their growing factor.
/// </summary>
public sealed class GameMain : RoundView<BetResult, GameControlPanelCanvas>
{
    /// <summary>
    /// In seconds, like the two delays below; UntilStop turns it into frames.
    /// </summary>
    private const float timeToAutoStop = 1;
    private const float delayToPlayChooseGameTime = 1;
    private const float delayToPlayFreeGameTime = 0.5f;

    private ReelController reelController = null!;
    private CoinPot coinPot = null!;
    private WinShower winShower = null!;
    private FreeGameAnimation freeGameAnimation = null!;
    private FreeSpinBoard freeSpinBoard = null!;
    private ChooseGame chooseGame = null!;
    private ActiveSymbolsBoard activeSymbolsBoard = null!;

    /// <summary>On the reels of the paid game, to come back to.</summary>
    private GameResultAnalyser.Result lastBoard = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    /// <summary>
    /// Puts up the state that the game is entered with. Without a board the reels keep the icons
    /// they have.
    /// </summary>
    public void Init(Pot pot, int potCapacity, Icon[][]? board)
    {
        if (board != null)
            reelController.SetIcons(board);
        coinPot.Init(pot, potCapacity);
        Panel.ReturnToBet(pot.UsualBet);
        activeSymbolsBoard.ShowCanOpenHintForAWhile();
        Sounds.StartMusic("music");
    }

    protected override void Prepare()
    {
        reelController = new(Kit, Sounds);
        coinPot = CoinPot.Create(Kit, Sounds);
        winShower = new(Kit, Sounds);
        freeGameAnimation = new(Kit, Sounds);
        freeSpinBoard = new(Kit);
        chooseGame = ChooseGame.Create(Kit, Sounds);
        activeSymbolsBoard = ActiveSymbolsBoard.Create(Kit, Sounds, Panel);
        Panel.betController.onChangeBetValue.Add(OnBetValueChanged);
        // The board of symbols can be opened only while the bet can be changed.
        Panel.betController.onCanChangeBetValue.Add(canChange => activeSymbolsBoard.CanOpen = canChange);
        // Called by hand for the first bet, and last, because it needs the reels, the symbols
        // board and the pot.
        OnBetValueChanged();
    }

    protected internal override IEnumerator Play()
    {
        reelController.Spin();
        yield return UntilStop();
        var paid = Result.Paid;
        // The last step's board is what the reels show when the round is over. HideFreeGames puts
        // it back after the free games, so the icon animation below finds it on the reels even if
        // a coin's free games came first.
        lastBoard = paid.Steps[^1].Board;
        yield return PlayRound(paid);
        if (Result.ByCoin is { } byCoin)
        {
            // A result with ByCoin must have a coin in its paid round, or this throws.
            yield return PlayChooseGame(paid.Coin!.Value, isInFreeGame: false);
            yield return PlayFreeGames(byCoin);
        }
        if (Result.ByIcons is { } byIcons)
        {
            yield return reelController.PlayFreeGameIconAnimation(lastBoard);
            yield return PlayFreeGames(byIcons);
        }
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        // The reels are let up to full speed first, as in a normal spin, before they go back to
        // the board they had.
        yield return Wait.While(() => !reelController.AreAllReelsMaxSpeed);
        yield return reelController.StopAsBefore();
    }

    protected internal override void HandOver() => Panel.RunScoreAfterFlash();

    /// <summary>
    /// Everything that depends on the total bet is brought up to date here: the golden icons, the
    /// symbols on show and the pot.
    /// </summary>
    private void OnBetValueChanged()
    {
        reelController.SetWhichIconsAreGolden(Panel.TotalBetValue);
        activeSymbolsBoard.SetSymbols(Paytable.GetFirstGolden(Panel.TotalBetValue));
        coinPot.SetBet(Panel.TotalBetValue);
    }

    /// <summary>The reels run at full speed, and then until the player or the clock stops them.</summary>
    private IEnumerator UntilStop()
    {
        yield return Wait.While(() => !reelController.AreAllReelsMaxSpeed);
        // KeepSpinning gets frames, not seconds: 1 second at a rate of 60 is 60 frames.
        yield return KeepSpinning((int)(timeToAutoStop * Time.Rate));
    }

    /// <summary>Stops the running reels on a board, and plays it until it wins no more.</summary>
    private IEnumerator PlayRound(Round round, bool isInFreeGame = false)
    {
        // The reels stop one after another, unless the player has pressed stop.
        yield return reelController.Stop(round.Steps[0].Board, sequentially: !IsStopPressed);
        foreach (var (number, step) in round.Steps.Index())
        {
            // Comes before the check for a win, so that wilds on a losing board throw their coins
            // too.
            if (step.Board.NewWilds.Length > 0)
                yield return coinPot.PlayCoinFlyAnimationFromPositions(
                    Array.ConvertAll(step.Board.NewWilds, reelController.PositionOf)
                );
            if (step.Board.winRatio == 0)
                break;
            // The blinking runs alongside the score, and is waited for afterwards: the burst
            // starts only when both have ended.
            var blinking = Run(reelController.Blink(step.Board));
            yield return winShower.PlayRunScoreAnimation(step);
            yield return blinking;
            Panel.ScoreValue += step.Win;
            yield return reelController.Burst(step.Board);
            // Each winning step needs one after it, the board that refills it. A round therefore
            // has to end with a step whose winRatio is 0, where the loop breaks before it gets
            // here.
            var next = round.Steps[number + 1];
            if (isInFreeGame)
                yield return winShower.PlayAddMultiplierAnimation(next.Multiplier);
            // The refill starts from the board that has just burst, and comes after the new factor
            // has been shown.
            yield return reelController.Replenish(step.Board, next.Board);
        }
    }

    /// <summary>
    /// Leaves the choose game on the screen: the caller hides it on the way to the free games,
    /// through ShowFreeGames or chooseGame.Hide.
    /// </summary>
    private IEnumerator PlayChooseGame(CoinType coin, bool isInFreeGame)
    {
        if (coinPot.IsFull)
            yield return coinPot.PlayFullPotAnimation();
        else
            yield return Wait.Seconds(delayToPlayChooseGameTime);
        Sounds.StartMusic("choose", fade: true);
        yield return chooseGame.Enter(isInFreeGame);
        coinPot.UpdateImageByFullness();
        yield return chooseGame.Play(coin);
    }

    private IEnumerator PlayFreeGames(FreeRun run)
    {
        yield return freeGameAnimation.ShowStartFreeGame(run.Count, run.Multiplier);
        Sounds.StartMusic("free", fade: true);
        yield return Kit.Worlds.GoTo("free", () => ShowFreeGames(run));
        yield return Wait.Seconds(delayToPlayFreeGameTime);
        // Only for show: the loop goes through run.Rounds, whatever left says. With a count of 10
        // the first spin shows 9; if it adds 5, left becomes 14 and total 15.
        var (left, total) = (run.Count, run.Count);
        foreach (var round in run.Rounds)
        {
            freeSpinBoard.FreeSpinCount = --left;
            reelController.Spin();
            yield return UntilStop();
            yield return PlayRound(round, isInFreeGame: true);
            // A round can bring both a choose game and more free games by icons; each is added
            // separately.
            if (round.Coin is { } coin)
            {
                yield return PlayChooseGame(coin, isInFreeGame: true);
                yield return Add(Paytable.GetWinFreeGameCount(coin));
                Sounds.StartMusic("free", fade: true);
                // Back from the choose game to the free games, which are still set up, so only the
                // choose game has to be hidden.
                yield return Kit.Worlds.GoTo("free", chooseGame.Hide);
            }
            if (round.FreeGames > 0)
            {
                yield return reelController.PlayFreeGameIconAnimation(round.Steps[^1].Board);
                yield return Add(round.FreeGames);
                yield return Wait.Seconds(delayToPlayFreeGameTime);
            }
        }
        freeSpinBoard.SetComplete();
        yield return freeGameAnimation.ShowExitFreeGame(run.Win, total);
        Sounds.StartMusic("music", fade: true);
        yield return Kit.Worlds.GoTo("", HideFreeGames);

        IEnumerator Add(int count)
        {
            Log.Info($"觸發追加{count}場Free Game");
            (left, total) = (left + count, total + count);
            yield return freeGameAnimation.ShowAddFreeGame(count);
            // The board shows the higher number only after the announcement.
            freeSpinBoard.FreeSpinCount = left;
        }
    }

    /// <summary>
    /// Handed to the change of worlds. HideFreeGames has to undo what is set here, so keep the two
    /// in step.
    /// </summary>
    private void ShowFreeGames(FreeRun run)
    {
        // Done for both kinds of run, also when icons have started it and no choose game was
        // played.
        chooseGame.Hide();
        winShower.ShowMultiplierBoard(run.Multiplier);
        freeSpinBoard.FreeSpinCount = run.Count;
        activeSymbolsBoard.Hide();
        Kit.Title.Node.Active = false;
    }

    private void HideFreeGames()
    {
        winShower.HideMultiplierBoard();
        freeSpinBoard.Hide();
        activeSymbolsBoard.Show();
        Kit.Title.Node.Active = true;
        // The free rounds have left their own boards on the reels, so the paid game's last board
        // is put back.
        reelController.SetIcons(lastBoard);
    }
}
