using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>The course of a spin: reels, wins and coins, then the bonus, then the free games.</summary>
public abstract partial class MeterView : RoundView<SpinResult>
{
    private static readonly float[] AllAtOnce = new float[MeterRules.Width];

    private bool hasLandedAloud;

    // set by the scene

    public MeterSounds Sounds { get; set; } = null!;

    public MeterCollector m_coinCollector { get; set; } = null!;

    public MeterBoard Board { get; private set; } = null!;

    /// <summary>The round on which the reels stand or will stop.</summary>
    protected RoundData? CurrentRoundData { get; private set; }

    protected SlotScene Kit { get; private set; } = null!;

    /// <summary>The spin was begun before the program was.</summary>
    protected bool IsResumed { get; private set; }

    protected abstract FlowControlTimer Timer { get; }

    /// <summary>Otherwise frames show which icons have won.</summary>
    protected virtual bool DrawsLines => true;

    public virtual void Build(SlotScene kit, MeterRules rules)
    {
        (Kit, m_coinCollector.Sounds) = (kit, Sounds);
        Board = new(kit, DrawsLines ? rules.Lines : []);
        Board.Reels.ColumnLanded.Add(OnReelLanded);
    }

    public virtual void ReceiveFirstPacket(RoundData round, InitialData machine)
    {
        CurrentRoundData = round;
        Board.CoinValue = (machine.TotalBet != 0 ? machine.TotalBet : Panel.TotalBetValue) / MeterRules.BetUnit;
        Board.Show(round.g_iArrIcons);
        m_coinCollector.SetCoinAmount(machine.Outcome.Meter);
        Sounds.At(Moment.FirstBoard);
    }

    protected internal override IEnumerator Play()
    {
        IsResumed = false;
        Sounds.At(Moment.SpinPressed);
        Board.CoinValue = Panel.TotalBetValue / MeterRules.BetUnit;
        Board.ResetLockedWilds();
        yield return SpinReels(0);
        ArmLineLoop();
        yield return ShowBaseRound(Result.Rounds[0]);
        yield return PlayFeatures();
    }

    /// <summary>The first board stands on the reels; its lines and coins are not shown again.</summary>
    protected internal override IEnumerator Resume()
    {
        IsResumed = true;
        ArmLineLoop();
        Panel.ScoreValue = Result.Rounds[0].g_lScore;
        yield return PlayFeatures();
        Panel.ScoreValue = Result.Outcome.Win;
    }

    protected internal override IEnumerator StopWithoutResult()
    {
        Sounds.At(Moment.LastReelTold);
        Board.Set(CurrentRoundData?.g_iArrIcons ?? new int[MeterRules.Cells]);
        return StopReels(AllAtOnce);
    }

    protected internal override void OnRoundEnd() => Sounds.At(Moment.RoundEnd);

    /// <summary>The win and the coins of the first board, in the game's order.</summary>
    protected abstract IEnumerator ShowBaseRound(RoundData round);

    protected abstract IEnumerator PlayBonusGame();

    /// <summary>From the board that has won free games until the notice of them has gone.</summary>
    /// <param name="left">With those that it has won.</param>
    /// <param name="inFreeGame">They are not the first ones of this spin.</param>
    protected abstract IEnumerator AnnounceFreeGames(RoundData round, int left, bool inFreeGame);

    protected abstract IEnumerator TurnToWilds(RoundData round);

    protected abstract IEnumerator ShowFreeGameResult();

    /// <param name="left">After the one that begins.</param>
    protected virtual void ShowFreeGameSign(int left) => Panel.setFreeSpinCount(left);

    /// <summary>When each reel begins to stop, in seconds.</summary>
    protected abstract float[] StopTimesOf(RoundData round);

    /// <summary>A reel begins to stop in its turn, not at a press of the stop button.</summary>
    protected virtual void OnReelTold(int column)
    {
        if (column == MeterRules.Width - 1)
            Sounds.At(Moment.LastReelTold);
    }

    protected virtual Moment LandingOf(int column) => Moment.ReelLanded;

    /// <summary>After a press of the stop button only the first reel is heard.</summary>
    protected virtual void OnReelLanded(int column)
    {
        if (!IsStopPressed || !hasLandedAloud)
            Sounds.At(LandingOf(column));
        hasLandedAloud = true;
    }

    /// <summary>Lets the coins of the first board fly, if the server's meter has risen.</summary>
    protected IEnumerator CollectCoins(RoundData round) =>
        m_coinCollector.CollectCoins(
            Result.Outcome.Meter,
            Board.CoinValue,
            () =>
            {
                ClearBoard();
                Sounds.At(Moment.CoinsFly);
                return round.CoinCells.Select(FlyCoin);
            }
        );

    /// <summary>Ends when the coin of this cell is in the meter.</summary>
    protected abstract IEnumerator FlyCoin(int cell);

    private IEnumerator SpinReels(int index)
    {
        ClearBoard();
        Panel.g_loopIconAndLineEffect.CancelLoop();
        Sounds.At(Moment.ReelsStart);
        // coins run by until the first free game
        Board.Start(withCoins: index <= 1);
        yield return Wait.Seconds(Timer.g_iReelSpeedUpTick);
        yield return KeepSpinning((int)MathF.Ceiling(Timer.g_iReelSpinDuration * Time.Rate));
        var round = CurrentRoundData = Result.Rounds[index];
        hasLandedAloud = false;
        if (IsStopPressed)
            Sounds.At(Moment.StopPressed);
        Board.Set(round.g_iArrIcons);
        yield return IsStopPressed ? StopReels(AllAtOnce) : StopReels(StopTimesOf(round), OnReelTold);
    }

    /// <param name="times">Of each reel, in seconds from now.</param>
    /// <param name="told">This reel begins to stop.</param>
    private IEnumerator StopReels(float[] times, Action<int>? told = null)
    {
        var watch = new Watch();
        for (var column = 0; column < times.Length; column++)
        {
            yield return watch.Until(times[column]);
            Board.Reels.StopTargetReel(column);
            told?.Invoke(column);
        }
        yield return Board.UntilAtRest();
    }

    private IEnumerator PlayFeatures()
    {
        if (Result.HasBonus)
            yield return PlayBonusGame();
        yield return PlayFreeGames();
        if (!Result.HasFreeGames)
            yield break;
        Panel.closeFreeSpinSign();
        yield return ShowFreeGameResult();
        // the last free game's win would leave the board dark
        ClearBoard();
    }

    private IEnumerator PlayFreeGames()
    {
        var rounds = Result.Rounds;
        var course = new FreeGames
        {
            Announce = (board, left) => AnnounceFreeGames(rounds[board], left, inFreeGame: board > 0),
            ShowLeft = ShowFreeGameSign,
            Between = TurnToWilds,
            PlayBoard = PlayBoard,
        };
        return course.Play([.. rounds.Select(round => round.g_iFreeGameCount)]);

        IEnumerator TurnToWilds(int board)
        {
            if (rounds[board].g_iFreeGameCount > 0)
                yield return this.TurnToWilds(rounds[board]);
        }

        IEnumerator PlayBoard(int board)
        {
            yield return SpinReels(board);
            yield return ShowWin(rounds[board]);
        }
    }
}
