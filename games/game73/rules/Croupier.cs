using Games.Kit;

namespace Game73;

/// <summary>
/// Deals the nine reels, and holds every win back until the player takes it or has played the double-up to its end.
/// Each round of the double-up is a further step of the spin, which wins or loses the difference.
/// </summary>
/// <remarks>Doubling returns a little less than it stakes, so the perfect player of the odds takes his win.</remarks>
public sealed class Croupier : SlotCroupier
{
    private const string BankName = "bank";

    /// <summary>Each is a good win, and what all rounds of its double-up come to.</summary>
    private static readonly Dictionary<string, Func<DoubleGameData, bool>> DoubleDeals = new()
    {
        ["double lose"] = round => round is { Result: enuDGResult.Lose, LineKind: null },
        ["double draw"] = round => round is { Result: enuDGResult.Draw, LineKind: null },
        ["double line"] = round => round is { Result: enuDGResult.Lose, LineKind: not null, HasSevenLine: false },
        ["double sevens"] = round => round is { Result: enuDGResult.Draw, HasSevenLine: true },
        ["double win"] = round => round is { Result: enuDGResult.Win, LineKind: null },
    };

    private Func<DoubleGameData, bool>? doubleDeal;

    /// <summary>Of the latest spin, with its double-up so far.</summary>
    private long win;

    public override Protocol Protocol => Messages.Protocol;

    public override IReadOnlyCollection<string> Deals => [.. base.Deals, .. DoubleDeals.Keys];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["full boat"] = spin => GameData.KindOf(BoardOf(spin)) != null,
            ["all different"] = spin => BoardOf(spin).Distinct().Count() == GameData.Cells,
            ["eight alike"] = spin => GameData.HasForecast(BoardOf(spin)) && GameData.KindOf(BoardOf(spin)) == null,
        };

    private Bank Bank => Seat.Recall<Bank>(BankName) ?? Bank.Empty;

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var board = Dealer.DealBoard(random);
        var score = GameData.CheckSlotGame(board, totalBet).Sum(record => record.Score);
        return new(totalBet, [Step(board, score)]) { AwaitsChoice = score > 0 };
    }

    public override Spin Draw(Random random, int totalBet, string deal) =>
        base.Draw(random, totalBet, DoubleDeals.TryGetValue(deal, out doubleDeal) ? "good win" : deal);

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [Messages.GotoDoubleGame]:
                Seat.Send(Messages.WriteBank(Bank));
                break;
            case [Messages.DoubleGameSelect, >= 1 and <= 3 and var cell]
                when UnfinishedSpin is { AwaitsChoice: true } spin:
                Double(spin, cell);
                break;
            case [Messages.GameEndData]:
                RoundShown();
                Seat.Send(Messages.WriteAmounts(Messages.GameEndData, Money, win));
                break;
            default:
                if (payload.FirstOrDefault() == Protocol.Bet)
                    doubleDeal = null;
                base.Received(payload);
                break;
        }
    }

    /// <summary>A double-up can't be resumed: who has lost his seat has taken his win.</summary>
    public override void Left() => RoundShown();

    protected override Spin Complete(Spin spin)
    {
        win = spin.Win;
        return spin;
    }

    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Money, spin.Win, BoardOf(spin));

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(DrawPlain().Rounds[0].Cells);

    private static int[] BoardOf(Spin spin) => [.. spin.Rounds[0].Cells];

    private static DealtRound Step(int[] board, long score) => new(Array.ConvertAll(board, icon => (byte)icon), score);

    private void Double(Spin spin, int cell)
    {
        var round = new DoubleGameData([], cell, spin.Rounds[0].Win, spin.Win, Bank);
        do round = round with { Board = Dealer.DealDoubleBoard(Seat.Random) };
        while (doubleDeal?.Invoke(round) == false);
        win = round.TotalMoney;
        Seat.Keep(BankName, round.BankAfter);
        Choose(
            spin with
            {
                Rounds = [.. spin.Rounds, Step(round.Board, win - spin.Win)],
                AwaitsChoice = round.Result == enuDGResult.Win && spin.Rounds.Count < DoubleGameData.MostRounds,
            }
        );
        Seat.Send(Messages.WriteDoubleBoard(round.Board));
    }
}
