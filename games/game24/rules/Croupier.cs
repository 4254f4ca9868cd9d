using Games.Kit;

namespace Game24;

/// <summary>
/// Draws a prize class, from which the client's page follows, and pays it when the client reports that page. The first
/// step of a spin holds what the client is told of its bet, and then the stops.
/// </summary>
public sealed class Croupier : SlotCroupier
{
    private const string MachineName = "machine";
    private const string HistoryName = "history";
    private const string LastEight = "last eight";
    private const string LastGame = "last game";

    private static readonly List<int[]> prizes = Tables.Load<int>(24, "prizes.txt");
    private static readonly Deck[] decks =
    [
        .. Enumerable.Range(1, Stake.MostLevels).Select(level => new Deck(prizes, level)),
    ];

    /// <summary>The day and the lamps that the client's board shows.</summary>
    private (DateOnly Date, int Lamps) told;

    /// <summary>The deal that somebody has asked for.</summary>
    private string? asked;

    public override Protocol Protocol => Packets.Protocol;

    /// <summary>No game wins more than 19 points, and only the dearest line with the lowest bet is a great win.</summary>
    public override IReadOnlyCollection<string> Deals =>
        ["plain", "small win", "good win", .. Feats.Keys, LastEight, LastGame];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["replay"] = spin => GameOf(spin).Prize == Prize.Replay,
            ["clowns"] = spin => HasLine(spin, LineType.Clowns),
            ["bells"] = spin => HasLine(spin, LineType.Bells),
            ["bonus game"] = spin => !GameOf(spin).Stake.IsBounty && Array.Exists(WinsOf(spin), MachineState.Opens),
        };

    private MachineState Machine => Seat.Recall<MachineState>(MachineName) ?? new(MachineState.DrawStarts(Seat.Random));

    private History History => Seat.Recall<History>(HistoryName) ?? History.Empty;

    private DateOnly Today => DateOnly.FromDateTime(Seat.Clock.UtcNow.ToLocalTime());

    /// <summary>A free game counts as its bet, and a bounty as what its thirty games win above theirs.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var stake = new Stake(Math.Clamp(totalBet / Protocol.BetUnit, 1, Stake.MostLevels));
        var prize = decks[stake.Level - 1].Draw(random);
        var game = new Game24CentralDogma(stake, prize, MachineState.DrawStarts(random, prize));
        var points = game.replay ? stake.Level : game.Points;
        return new(
            totalBet,
            [
                Step(stake, prize, game, points * totalBet / stake.Level),
                .. Prize.OpensBounty(prize) ? [new([], DrawBounty(random) * totalBet / stake.Level)] : (DealtRound[])[],
            ]
        );
    }

    public override Spin Draw(Random random, int totalBet, string deal)
    {
        asked = deal;
        return base.Draw(random, totalBet, deal is LastEight or LastGame ? "plain" : deal);
    }

    public override void Received(byte[] payload)
    {
        if (payload is [Packets.Stop, _, .. var stops])
            Check([.. stops]);
        else
            base.Received(payload);
    }

    /// <summary>No game goes on after a new start, so its win is there at the next login.</summary>
    public override void Left() => RoundShown();

    /// <summary>0, and so refused, for a bet that the machine can't take now.</summary>
    protected override long ReadBet(byte[] request) =>
        base.ReadBet(request) is var bet && Machine.ForcedLevel is { } level && bet != level * Protocol.BetUnit
            ? 0
            : bet;

    protected override bool TryCharge(int totalBet) => Machine.ReplayLevel != null || base.TryCharge(totalBet);

    /// <summary>The machine's own state decides what the drawn prize becomes.</summary>
    protected override Spin Complete(Spin spin)
    {
        var machine = asked switch
        {
            LastEight when Machine.BountyTimes == 0 => Machine.OpenBounty(Stake.FinaleGames + 1),
            LastGame when Machine.BountyTimes == 0 => Machine.OpenBounty(1),
            _ => Machine,
        };
        asked = null;
        var stake = machine.StakeOf(GameOf(spin).Stake.Level);
        var prize =
            stake.IsBounty ? DrawBountyPrize(Seat.Random, stake)
            : machine.Chance != Prize.None ? machine.Chance
            : GameOf(spin).Prize;
        var game = new Game24CentralDogma(stake, prize, machine.Starts);
        var next = machine.After(stake, prize, game, Seat.Random);
        Seat.Keep(MachineName, next);
        Seat.Keep(
            HistoryName,
            History.Count(Today, game.PaidPoints, game.Points > 0, next.BountyTimes == Stake.BountyGames)
        );
        return new(spin.TotalBet, [Step(stake, prize, game, (long)game.PaidPoints * Protocol.BetUnit)])
        {
            AwaitsChoice = true,
        };
    }

    protected override byte[] WriteResult(Spin spin) => GameOf(spin).Write();

    /// <summary>The client forgets a free game when it starts anew, so its bet comes back as money.</summary>
    protected override void SitDown()
    {
        RoundShown();
        Seat.Pay((long)(Machine.ReplayLevel ?? 0) * Protocol.BetUnit);
        Seat.Keep(MachineName, Machine with { ReplayLevel = null });
        base.SitDown();
    }

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        var machine = Machine;
        var days = History.DaysUntil(Today);
        told = (Today, days[0].Lamps);
        return new Packets.Machine(
            1,
            machine.Starts,
            days,
            machine.Runs,
            machine.BountyRound,
            machine.BountyTimes,
            machine.Chance != Prize.None
        ).Write();
    }

    private static DealtRound Step(Stake stake, int prize, Game24CentralDogma game, long win) =>
        new(
            [
                .. new Packets.Game24RunPacket(stake, prize, Prize.OpensBounty(prize)).Write(),
                .. game.Stops.Select(stop => (byte)stop),
            ],
            win
        );

    private static Packets.Game24RunPacket GameOf(Spin spin) => Packets.Game24RunPacket.Read(spin.Rounds[0].Cells);

    private static int[] StopsOf(Spin spin) => [.. spin.Rounds[0].Cells[^Strips.Reels..]];

    private static LineType[] WinsOf(Spin spin) => Page.Wins(StopsOf(spin), GameOf(spin).Stake);

    private static bool HasLine(Spin spin, LineType type) => WinsOf(spin).Contains(type);

    /// <summary>The cow comes most often, and in the last eight games alone; dearer lines keep the others from being alike.</summary>
    private static int DrawBountyPrize(Random random, Stake stake) =>
        (stake.IsFinale, random.Next(40)) switch
        {
            (true, < 28) => Prize.Finale,
            (false, < 12) => Prize.BountyCows,
            (false, < 14) => Prize.AnyGrapes,
            (false, < 16) => Prize.Clowns,
            (false, < 17) => Prize.Bells,
            _ => Prize.None,
        };

    /// <summary>The points of a bounty's games, less those of their bets.</summary>
    private static int DrawBounty(Random random)
    {
        var sum = 0;
        for (var times = Stake.BountyGames; times > 0; times--)
        {
            var stake = new Stake(Stake.LevelOfBounty(times), 1, times);
            var prize = DrawBountyPrize(random, stake);
            sum += new Game24CentralDogma(stake, prize, MachineState.DrawStarts(random)).Points - stake.Level;
        }
        return sum;
    }

    /// <summary>Pays the game, once, and says so. A page that the prize can't have brought is told to be wrong.</summary>
    private void Check(int[] reported)
    {
        var isRight = UnfinishedSpin is not { } spin || StopsOf(spin).SequenceEqual(reported);
        RoundShown();
        var (machine, days) = (Machine, History.DaysUntil(Today));
        if (told != (Today, days[0].Lamps))
            Seat.Send(Packets.WriteHistory(days));
        told = (Today, days[0].Lamps);
        Seat.Send(
            new Packets.Game24CheckPacket(
                isRight,
                machine.Points,
                machine.Starts,
                machine.Runs,
                days[0],
                machine.BountyRound,
                machine.BountyTimes,
                Money
            ).Write()
        );
    }
}
