using Communication;
using Games.Kit;

namespace Games.CoinMeter;

/// <summary>
/// Deals a coin-meter game and keeps the player's meter. The steps of a spin are its boards, and last the meter with its
/// bonus.
/// </summary>
/// <param name="capacity">So many coins open the bonus.</param>
public abstract class MeterCroupier(int game, MeterRules rules, MeterMessages messages, int capacity) : SlotCroupier
{
    private const string MeterKey = "meter";

    /// <summary>Free games win no more of them beyond this.</summary>
    private const int MostFreeGames = 100;

    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");

    public override Protocol Protocol => MeterMessages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["coins"] = spin => CoinsOf(spin.Rounds[0]) > 0 && !spin.HasFeature,
            ["free games"] = HasFreeGames,
            ["sticky wilds"] = spin => HasFreeGames(spin) && FirstRoundOf(spin).NewWildCells.Length > 0,
            ["retrigger"] = spin => HasFreeGames(spin) && spin.Rounds.Count - 2 > FirstRoundOf(spin).g_iFreeGameCount,
            ["bonus game"] = HasBonus,
            ["bonus and free games"] = spin => HasBonus(spin) && HasFreeGames(spin),
        };

    /// <summary>The player's meter between his spins.</summary>
    protected Meter KeptMeter
    {
        get => Seat.Recall<Meter>(MeterKey) ?? new(0, capacity, 0);
        set => Seat.Keep(MeterKey, value);
    }

    /// <summary>Without a seat the meter stands anywhere between empty and full, as it does in the long run.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var meter = new Meter(0, capacity, 0).With(random.Next(capacity), totalBet / MeterRules.BetUnit);
        return Collect(totalBet, DrawBoards(random, totalBet), meter, () => DrawPicks(random));
    }

    /// <summary>A deal with a bonus fills the player's meter for it.</summary>
    public override Spin Draw(Random random, int totalBet, string deal)
    {
        var spin = base.Draw(random, totalBet, deal);
        if (HasBonus(spin))
            KeptMeter = OutcomeOf(spin).Meter.With(-CoinsOf(spin.Rounds[0]), totalBet / MeterRules.BetUnit);
        return spin;
    }

    /// <summary>What a bonus adds to its multiplier of 1.</summary>
    protected abstract byte[] DrawPicks(Random random);

    /// <summary>The last word on a board that has come off the reels.</summary>
    protected virtual void Finish(Random random, byte[] board) { }

    /// <summary>Empties the meter if its time is up.</summary>
    /// <returns>The seconds that it has left; 0 if it has no countdown.</returns>
    protected virtual long CheckCountdown() => 0;

    /// <summary>A bonus has been won.</summary>
    protected virtual void ResetMeter() => KeptMeter = KeptMeter.Emptied();

    /// <summary>Puts the spin's coins into the player's own meter.</summary>
    protected override Spin Complete(Spin spin)
    {
        CheckCountdown();
        var drawn = OutcomeOf(spin).Picks;
        spin = Collect(spin.TotalBet, [.. spin.Rounds.SkipLast(1)], KeptMeter, Picks);
        KeptMeter = OutcomeOf(spin).Meter;
        if (HasBonus(spin))
            ResetMeter();
        return spin;

        byte[] Picks() => drawn.Length > 0 ? drawn : DrawPicks(Seat.Random);
    }

    /// <summary>The client counts a resumed spin whole, its first board too.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    protected override byte[] WriteResult(Spin spin) => messages.WriteResult(Money, OutcomeOf(spin));

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        var seconds = CheckCountdown();
        return messages.WriteInitialData(
            unfinished is { } spin
                ? new(OutcomeOf(spin), spin.TotalBet, spin.Rounds[0].Win, seconds)
                : new(OutcomeOf(DrawPlain()) with { Meter = KeptMeter }, ResetSeconds: seconds)
        );
    }

    private static int CoinsOf(DealtRound board) => board.Cells.AsSpan().Count((byte)MeterRules.COIN_INDEX);

    private static bool HasFreeGames(Spin spin) => spin.Rounds.Count > 2;

    private static bool HasBonus(Spin spin) => spin.Rounds[^1].Win > 0;

    private static Spin Collect(int totalBet, List<DealtRound> boards, Meter meter, Func<byte[]> drawPicks)
    {
        meter = meter.With(CoinsOf(boards[0]), totalBet / MeterRules.BetUnit);
        var bonus = new Outcome(0, meter, meter.Amount >= meter.Maximum ? drawPicks() : [], []);
        byte[] step = [.. 封包解析.數值轉byte_2(meter.Amount), .. 封包解析.數值轉byte_6(meter.Award), .. bonus.Picks];
        var last = new DealtRound(step, bonus.BonusWin);
        return new(totalBet, [.. boards, last])
        {
            Features = Spin.Tally(boards.Skip(1), bonus.Picks.Length > 0 ? [last] : []),
        };
    }

    private Outcome OutcomeOf(Spin spin)
    {
        var step = spin.Rounds[^1].Cells;
        var data = new 封包解析(step);
        var meter = new Meter(data.Get_UShort_2(), capacity, data.Get_Long(6));
        return new(spin.Win, meter, step[data.取得指標()..], [.. spin.Rounds.SkipLast(1).Select(board => board.Cells)]);
    }

    private RoundData FirstRoundOf(Spin spin) => rules.CreateRoundData(spin.Rounds[0].Cells, spin.TotalBet);

    private List<DealtRound> DrawBoards(Random random, int totalBet)
    {
        List<DealtRound> boards = [];
        List<int> wilds = [];
        var icons = new int[MeterRules.Cells];
        for (var freeGames = 0; boards.Count <= freeGames; )
        {
            (boards.Count == 0 ? reels : freeReels).Deal(random, MeterRules.Height, icons);
            var board = Array.ConvertAll(icons, icon => (byte)icon);
            foreach (var cell in wilds)
                board[MeterRules.ServerIndexOf(cell)] = MeterRules.WILD_INDEX;
            Finish(random, board);
            var round = rules.CreateRoundData(board, totalBet);
            if (freeGames + round.g_iFreeGameCount > MostFreeGames)
                continue;
            boards.Add(new(board, round.g_lScore));
            freeGames += round.g_iFreeGameCount;
            wilds.AddRange(round.NewWildCells);
        }
        return boards;
    }
}
