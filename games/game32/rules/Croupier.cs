using Games.Kit;

namespace Game32;

/// <summary>
/// Deals board and ring, and holds every win back until the player takes it or has lost it to the coin. Each toss is a
/// further step of the spin, which wins or loses as much as the steps before it. The coin is fair.
/// </summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>Each is a good win, and whether its player guesses right.</summary>
    private static readonly Dictionary<string, bool> DoubleDeals = new()
    {
        ["double win"] = true,
        ["double lose"] = false,
    };

    private bool? guessesRight;

    /// <summary>Without what others have paid meanwhile: by this the client knows what the round has won.</summary>
    private long afterRound;

    public override Protocol Protocol => Messages.Protocol;

    public override IReadOnlyCollection<string> Deals => [.. base.Deals, .. DoubleDeals.Keys];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["two games"] = spin => spin.HasFeature && Exits(spin) == 2,
            ["full garage"] = spin => Wins(spin, Judge.FullGarage),
            ["full tattoo"] = spin => Wins(spin, Judge.FullTattoo),
            ["both ends"] = spin =>
                Judge
                    .Examine(BoardOf(spin))
                    .Where(win => win is { full: false, IsWildRun: false })
                    .GroupBy(win => win.linePosition)
                    .Any(line => line.Count() > 1),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var (lineBet, board) = (totalBet / Judge.Lines, Dealer.DealBoard(random));
        var wins = Judge.Examine(board);
        List<DealtRound> rounds =
        [
            new(Array.ConvertAll(board, icon => (byte)icon), lineBet * wins.Sum(win => win.score)),
        ];
        var games = Judge.BonusTimes(wins);
        if (games > 0)
        {
            var stops = Dealer.DealMarry(random, games);
            rounds.Add(new(Messages.WriteMarry(stops), (long)lineBet * stops.Sum(Marry.PayOf)));
        }
        return Undecided(new(totalBet, rounds));
    }

    public override Spin Draw(Random random, int totalBet, string deal)
    {
        guessesRight = DoubleDeals.TryGetValue(deal, out var isRight) ? isRight : null;
        return base.Draw(random, totalBet, guessesRight == null ? deal : "good win");
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [(Messages.GuessLeft or Messages.GuessRight) and var side]:
                var before = Money;
                if (UnfinishedSpin is { AwaitsChoice: true } spin)
                    Toss(spin, side == Messages.GuessLeft);
                afterRound += Money - before;
                break;
            case [Messages.GameEndPacket]:
                RoundShown();
                Seat.Send(Messages.WriteFinalMoney(afterRound));
                break;
            default:
                if (payload.FirstOrDefault() == Protocol.Bet)
                    guessesRight = null;
                base.Received(payload);
                afterRound = Money;
                break;
        }
    }

    /// <summary>The coin can't be tossed after a return: who has lost his seat has taken his win.</summary>
    public override void Left() => RoundShown();

    protected override byte[] WriteResult(Spin spin) =>
        Messages.WriteResult(spin.Win, BoardOf(spin), spin.HasFeature ? Messages.ReadMarry(spin.Rounds[1].Cells) : []);

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(BoardOf(DrawPlain()));

    private static Spin Undecided(Spin spin) => spin with { AwaitsChoice = spin.Win is > 0 and < Round.MostToDouble };

    private static int[] BoardOf(Spin spin) => Array.ConvertAll(spin.Rounds[0].Cells, icon => (int)icon);

    private static int Exits(Spin spin) =>
        Messages.ReadMarry(spin.Rounds[1].Cells).Count(stop => stop.marryData == MarryByteData.Exit);

    private static bool Wins(Spin spin, int icon) => Judge.Examine(BoardOf(spin)).Any(win => win.destination == icon);

    private void Toss(Spin spin, bool choosesLeft)
    {
        var isRight = guessesRight ?? Seat.Random.Next(2) == 0;
        Choose(Undecided(spin with { Rounds = [.. spin.Rounds, new([], isRight ? spin.Win : -spin.Win)] }));
        Seat.Send(Messages.WriteSide(isLeft: choosesLeft == isRight));
    }
}
